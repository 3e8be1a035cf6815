using ClientLogic.Common;
using ClientLogic.Data;
using ClientLogic.NetPacket;
using Game.App;

namespace ClientLogic.Logic;

/// <summary>The player's achievements. After a logout they stay until those of the next player come.</summary>
public sealed partial class AchieveLogic : ClientLogicBase
{
    private readonly PlayerDBAchieveBox achieveBox = new();

    public PlayerDBAchieveBox GetAchieveBox() => achieveBox;

    public override void Init() =>
        GetMainPlayer().GetEventBox().AddEventHandler((uint)MAX_PLAYER_EVENT.ON_ENTER_SCENE_FIRST, (_, _, _, _) => GetAchieve_OnRequest());

    public void GetAchieve_OnRequest() => Send<PDGetAchieve>(GAME_PACKET_LIST.PE_GET_ACHIEVE_CS);

    /// <summary>Claims the reward of a finished achievement.</summary>
    public void SubmitAchieve_OnRequest(ushort achieveID)
    {
        if (achieveID != ushort.MaxValue)
            Send<PDAchieveSubmit>(GAME_PACKET_LIST.PE_ACHIEVE_SUBMIT_CS, packet => packet.AchieveID = achieveID);
    }

    protected override void RegisterPacketEventList()
    {
        RegisterPacketEvent<PDGetAchieveResult>(GAME_PACKET_LIST.PE_GET_ACHIEVE_RESULT_SC, GetAchieveOnResult);
        RegisterPacketEvent<PDAchieveUpdate>(GAME_PACKET_LIST.PE_ACHIEVE_UPDATE_SC, AchieveUpdateOnResult);
    }

    private void GetAchieveOnResult(PDGetAchieveResult answer)
    {
        achieveBox.CopyFrom(answer.AchieveBox);
        GetGraphicInterface().OnGetAchieveResult();
        Notice.Send(NotifyConst.Achieve_Updata_OnCall);
    }

    private void AchieveUpdateOnResult(PDAchieveUpdate answer)
    {
        if (answer.Index >= achieveBox.AchieveList.GetMaxNum())
            return;
        achieveBox.AchieveList.Update(answer.Index, answer.Info);
        GetGraphicInterface().OnAchieveUpdate(answer);
        Notice.Send(NotifyConst.Achieve_Updata_OnCall);
    }
}
