using ClientLogic.Common;
using ClientLogic.Data;
using ClientLogic.NetPacket;
using Game.App;

namespace ClientLogic.Logic;

/// <summary>The player's achievements. After a logout they stay until the next player's come.</summary>
public sealed partial class AchieveLogic : ClientLogicBase
{
    private readonly PlayerDBAchieveBox m_AchieveBox = new();

    public PlayerDBAchieveBox GetAchieveBox() => m_AchieveBox;

    public override void Init() =>
        GetMainPlayer().GetEventBox().AddEventHandler((uint)MAX_PLAYER_EVENT.ON_ENTER_SCENE_FIRST, (_, _, _, _) => GetAchieve_OnRequest());

    public void GetAchieve_OnRequest() => Send<PDGetAchieve>(GAME_PACKET_LIST.PE_GET_ACHIEVE_CS);

    /// <summary>Claims the reward of a finished achievement.</summary>
    public void SubmitAchieve_OnRequest(ushort achieve_id)
    {
        if (achieve_id != ushort.MaxValue)
            Send<PDAchieveSubmit>(GAME_PACKET_LIST.PE_ACHIEVE_SUBMIT_CS, packet => packet.AchieveID = achieve_id);
    }

    protected override void RegisterPacketEventList()
    {
        RegisterPacketEvent<PDGetAchieveResult>(GAME_PACKET_LIST.PE_GET_ACHIEVE_RESULT_SC, GetAchieve_OnResult);
        RegisterPacketEvent<PDAchieveUpdate>(GAME_PACKET_LIST.PE_ACHIEVE_UPDATE_SC, AchieveUpdate_OnResult);
    }

    private void GetAchieve_OnResult(PDGetAchieveResult answer)
    {
        m_AchieveBox.CopyFrom(answer.AchieveBox);
        GetGraphicInterface().OnGetAchieveResult();
        Notice.Send(NotifyConst.Achieve_Updata_OnCall);
    }

    private void AchieveUpdate_OnResult(PDAchieveUpdate answer)
    {
        if (answer.Index >= m_AchieveBox.AchieveList.GetMaxNum())
            return;
        m_AchieveBox.AchieveList.Update(answer.Index, answer.Info);
        GetGraphicInterface().OnAchieveUpdate(answer);
        Notice.Send(NotifyConst.Achieve_Updata_OnCall);
    }
}
