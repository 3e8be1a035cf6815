using ClientLogic.Common;
using ClientLogic.Data;
using ClientLogic.NetPacket;
using Game.App;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;

namespace ClientLogic.Logic;

/// <summary>The player's quests.</summary>
public sealed partial class QuestLogic : ClientLogicBase
{
    private readonly DPlayerQuestBox m_QuestBox = new();

    public DPlayerQuestBox GetQuestBox() => m_QuestBox;

    public override void Init() => GetMainPlayer().GetEventBox().AddEventHandler((uint)MAX_PLAYER_EVENT.ON_RESET_DAILY, (_, _, _, _) => OnResetDaily_Quest());

    public override void CleanUp() => m_QuestBox.CleanUp();

    /// <summary>Claims the reward of a quest.</summary>
    public void SubmitQuest_OnRequest(ushort quest_id, uint obj_id) =>
        Send<PDSubmitQuest>(PE_QUEST_SUBMIT_CS, packet => (packet.NpcID, packet.QuestID) = (obj_id, quest_id));

    protected override void RegisterPacketEventList()
    {
        RegisterPacketEvent<PDAcceptQuestResult>(PE_QUEST_ACCEPT_RESULT_SC, AcceptQuest_OnResult);
        RegisterPacketEvent<PDSubmitQuestResult>(PE_QUEST_SUBMIT_RESULT_SC, SubmitQuest_OnResult);
        RegisterPacketEvent<PDQuestStatus>(PE_QUEST_STATUS_SC, OnQuestStatus);
        RegisterPacketEvent<PDQuestList>(PE_QUEST_LIST_SC, OnQuestList);
        RegisterPacketEvent<PDRemoveQuestResult>(PE_QUEST_REMOVE_RESULT_SC, QuestRemove_OnResult);
        RegisterPacketEvent<PDQuestUpdateInfo>(PE_QUEST_UPDATE_INFO_SC, OnQuestUpdateInfo);
        RegisterPacketEvent<PDNotifyAcceptQuest>(PE_QUEST_NOTIFY_ACCEPT_SC, packet => GetGraphicInterface().OnNotifyAcceptQuest(packet.QuestID));
    }

    private RowData? Row(ushort quest_id) => GetClientConfig().GetRow("Quest", quest_id);

    private void AcceptQuest_OnResult(PDAcceptQuestResult answer)
    {
        if (answer.Result != 0)
        {
            GetGraphicInterface().OnServerError(answer.Result, "");
            return;
        }

        if (Row(answer.Data.QuestID) is null)
            return;
        m_QuestBox.AcceptQuest(answer.Data);
        GetGraphicInterface().OnAcceptQuest(answer.Data.QuestID);
        Notice.Send(NotifyConst.Quest_Updata_OnCall);
    }

    private void SubmitQuest_OnResult(PDSubmitQuestResult answer)
    {
        if (Row(answer.QuestID) is null)
            return;
        m_QuestBox.SubmitQuest(answer.QuestID);
        m_QuestBox.GetDoingQuest(answer.QuestID)?.CleanUp();
        GetGraphicInterface().OnSubmitQuest(answer.QuestID);
        Notice.Send(NotifyConst.Quest_Updata_OnCall, true);
        Notice.Send(NotifyConst.On_QuestMoney_Updata_OnCall, 0);
    }

    private void OnQuestStatus(PDQuestStatus answer)
    {
        m_QuestBox.QuestUpdate(answer.Data);
        GetGraphicInterface().OnUpdateQuest(answer.Data.QuestID);
        Notice.Send(NotifyConst.Quest_Updata_OnCall);
        Notice.Send(NotifyConst.On_QuestMoney_Updata_OnCall, 0);
    }

    /// <summary>Quests that the tables do not know are left out.</summary>
    private void OnQuestList(PDQuestList answer)
    {
        m_QuestBox.CopyFrom(answer.Data);
        foreach (var quest in m_QuestBox.DoingQuest.AsSpan())
            if (quest.IsValid() && Row(quest.QuestID) is null)
                quest.CleanUp();
        GetGraphicInterface().OnInitQuest();
        Notice.Send(NotifyConst.Quest_Updata_OnCall);
    }

    private void QuestRemove_OnResult(PDRemoveQuestResult answer)
    {
        if (Row(answer.QuestID) is not { } row)
            return;
        m_QuestBox.IncDayTimes(answer.QuestID, answer.IsSubmit == 1 && row.GetInt("DayTotalTimes", -1) > 0);
        m_QuestBox.GetDoingQuest(answer.QuestID)?.CleanUp();
        GetGraphicInterface().OnRemoveQuest(answer.QuestID);
    }

    private void OnQuestUpdateInfo(PDQuestUpdateInfo answer)
    {
        m_QuestBox.QuestUpdateInfo_Update(answer.Data);
        GetGraphicInterface().OnUpdateQuest(answer.Data.QuestID);
    }

    /// <summary>Quests of the day begin anew, those that are taken too.</summary>
    private void OnResetDaily_Quest()
    {
        m_QuestBox.ResetDaysTimes();
        foreach (var id in GetClientConfig().DailyQuestList)
        {
            m_QuestBox.RemoveQuestDoneFlag(id);
            if (m_QuestBox.GetDoingQuest(id) is not { } doing)
                continue;
            doing.ResetQuestStatus();
            GetGraphicInterface().OnUpdateQuest(id);
        }

        ResetAllQuestMoney();
        Notice.Send(NotifyConst.Quest_Updata_OnCall);
    }
}
