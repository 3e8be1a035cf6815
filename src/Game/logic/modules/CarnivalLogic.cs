using ClientLogic.Data;
using ClientLogic.NetPacket;
using Game.App;

namespace ClientLogic.Logic;

/// <summary>Which of the timed events are open, and until when. An event's id is its place in the list.</summary>
public sealed partial class CarnivalLogic : ClientLogicBase
{
    public const int MAX_CARNIVAL_NUM = 128;

    private const uint None = uint.MaxValue;

    /// <summary>The state of all events.</summary>
    public CustomArray<CarnivalStatus> CarnivalStatusList { get; } = new(MAX_CARNIVAL_NUM, typeof(ushort));

    /// <summary>The state of an event; null when there is no such event.</summary>
    public CarnivalStatus? FindCarnivalStatus([IdOf("EventCalendar")] ushort carnivalID) =>
        carnivalID < CarnivalStatusList.GetMaxNum() ? CarnivalStatusList[carnivalID] : null;

    public override void CleanUp() => CarnivalStatusList.CleanUp();

    protected override void RegisterPacketEventList()
    {
        RegisterPacketEvent<PDCarnivalStatusList>(GAME_PACKET_LIST.PE_CARNIVAL_STATUS_LIST_SC, CarnivalStatusListOnResult);
        RegisterPacketEvent<PDCarnivalStatus>(GAME_PACKET_LIST.PE_CARNIVAL_STATUS_SC, CarnivalStatusOnResult);
    }

    private void CarnivalStatusListOnResult(PDCarnivalStatusList packet)
    {
        CarnivalStatusList.CopyFrom(packet.StatusList);
        GetLogicBox().GetLogic<BaseLogic>().QuestActivityBox_Collection();
        GetGraphicInterface().OnCarnivalStatusList();
        Notice.Send(NotifyConst.On_ShopSalesUpdate_OnCall);
    }

    /// <summary>An event without an old state starts, one without a new state ends.</summary>
    private void CarnivalStatusOnResult(PDCarnivalStatus packet)
    {
        var oldId = packet.OldStatus.CarnivalID.GetCarnivalIndex();
        var newId = packet.NewStatus.CarnivalID.GetCarnivalIndex();
        var changedId = newId == None ? oldId : newId;
        if (changedId == None)
            return;
        if (changedId >= CarnivalStatusList.GetMaxNum())
        {
            Debug.LogWarning($"The server tells of event {changedId}, which cannot be.");
            return;
        }

        CarnivalStatusList.Update((int)changedId, packet.NewStatus);
        GetGraphicInterface().OnUpdateCarnivalStatus((ushort)changedId, newId != None);
        var concernsTorches = oldId is GameEvent.Torches or GameEvent.Torches2 || newId is GameEvent.Torches or GameEvent.Torches2;
        if (concernsTorches)
            Notice.Send(NotifyConst.Get_BlessUpdate_OnCall);
        else if (oldId is GameEvent.Weekend)
            Notice.Send(NotifyConst.On_ShopSalesUpdate_OnCall);
    }
}
