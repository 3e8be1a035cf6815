/*
 * Keeps the player's quest box in step with the server. RegisterPacketEventList binds the quest
 * packets to handlers; those that change the box do so first and only then call the graphic
 * interface or send notices, so that listeners read the new state. Answers about accepting,
 * submitting or removing a quest that is missing from the Quest table are dropped. Init ties the
 * daily reset to the main player's event box, and that reset puts back the daily quests and the
 * bounties.
 */
using ClientLogic.Common;
using ClientLogic.Data;
using ClientLogic.NetPacket;
using Game.App;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;

namespace ClientLogic.Logic;

/// <summary>The player's quests.</summary>
public sealed partial class QuestLogic : ClientLogicBase
{
    /// <summary>Tells the board of bounties that only its tasks have changed.</summary>
    private const int TasksChange = 0;

    /// <summary>
    /// Emptied or copied into but not replaced, so a reference from GetQuestBox keeps showing the
    /// current quests.
    /// </summary>
    private readonly DPlayerQuestBox questBox = new();

    public DPlayerQuestBox GetQuestBox() => questBox;

    public override void Init() =>
        GetMainPlayer().GetEventBox().AddEventHandler((uint)MAX_PLAYER_EVENT.ON_RESET_DAILY, (_, _, _, _) => OnResetDailyQuest());

    public override void CleanUp() => questBox.CleanUp();

    /// <summary>Claims the reward of a quest.</summary>
    public void SubmitQuest_OnRequest(ushort questID, uint objID) =>
        Send<PDSubmitQuest>(PE_QUEST_SUBMIT_CS, packet =>
        {
            packet.NpcID = objID;
            packet.QuestID = questID;
        });

    protected override void RegisterPacketEventList()
    {
        RegisterPacketEvent<PDAcceptQuestResult>(PE_QUEST_ACCEPT_RESULT_SC, AcceptQuestOnResult);
        RegisterPacketEvent<PDSubmitQuestResult>(PE_QUEST_SUBMIT_RESULT_SC, SubmitQuestOnResult);
        RegisterPacketEvent<PDQuestStatus>(PE_QUEST_STATUS_SC, OnQuestStatus);
        RegisterPacketEvent<PDQuestList>(PE_QUEST_LIST_SC, OnQuestList);
        RegisterPacketEvent<PDRemoveQuestResult>(PE_QUEST_REMOVE_RESULT_SC, QuestRemoveOnResult);
        RegisterPacketEvent<PDQuestUpdateInfo>(PE_QUEST_UPDATE_INFO_SC, OnQuestUpdateInfo);
        RegisterPacketEvent<PDNotifyAcceptQuest>(PE_QUEST_NOTIFY_ACCEPT_SC,
            packet => GetGraphicInterface().OnNotifyAcceptQuest(packet.QuestID));
    }

    private RowData? FindRow(ushort questID) => GetClientConfig().GetRow("Quest", questID);

    private void AcceptQuestOnResult(PDAcceptQuestResult answer)
    {
        // Any result but 0 is a refusal: the error goes to the interface and the box stays
        // untouched.
        if (answer.Result != 0)
        {
            GetGraphicInterface().OnServerError(answer.Result, "");
            return;
        }

        if (FindRow(answer.Data.QuestID) is null)
            return;
        questBox.AcceptQuest(answer.Data);
        GetGraphicInterface().OnAcceptQuest(answer.Data.QuestID);
        Notice.Send(NotifyConst.Quest_Updata_OnCall);
    }

    private void SubmitQuestOnResult(PDSubmitQuestResult answer)
    {
        if (FindRow(answer.QuestID) is null)
            return;
        questBox.SubmitQuest(answer.QuestID);
        // Cleans the running record after the box has booked the submission and before the
        // interface is told. The quest may have no such record, hence the null check.
        questBox.GetDoingQuest(answer.QuestID)?.CleanUp();
        GetGraphicInterface().OnSubmitQuest(answer.QuestID);
        Notice.Send(NotifyConst.Quest_Updata_OnCall, body: true);
        // A bounty is made of ordinary quests, so the submitted one may be a bounty's task and the
        // board is told as well.
        Notice.Send(NotifyConst.On_QuestMoney_Updata_OnCall, TasksChange);
    }

    private void OnQuestStatus(PDQuestStatus answer)
    {
        questBox.QuestUpdate(answer.Data);
        GetGraphicInterface().OnUpdateQuest(answer.Data.QuestID);
        Notice.Send(NotifyConst.Quest_Updata_OnCall);
        Notice.Send(NotifyConst.On_QuestMoney_Updata_OnCall, TasksChange);
    }

    /// <summary>Takes over all quests, except those that the tables do not know.</summary>
    private void OnQuestList(PDQuestList answer)
    {
        questBox.CopyFrom(answer.Data);
        // Must follow the copy, which brings in the quests as the server sent them. Cleaning here
        // keeps quests without a table row from the interface, which is told of the list next.
        foreach (var quest in questBox.DoingQuest.AsSpan())
            if (quest.IsValid() && FindRow(quest.QuestID) is null)
                quest.CleanUp();
        GetGraphicInterface().OnInitQuest();
        Notice.Send(NotifyConst.Quest_Updata_OnCall);
    }

    private void QuestRemoveOnResult(PDRemoveQuestResult answer)
    {
        if (FindRow(answer.QuestID) is not { } row)
            return;
        // The second argument is true only when IsSubmit is 1 and the row's DayTotalTimes is above
        // 0; a missing value reads as -1 and gives false.
        questBox.IncDayTimes(answer.QuestID, answer.IsSubmit == 1 && row.GetInt("DayTotalTimes", -1) > 0);
        questBox.GetDoingQuest(answer.QuestID)?.CleanUp();
        GetGraphicInterface().OnRemoveQuest(answer.QuestID);
    }

    private void OnQuestUpdateInfo(PDQuestUpdateInfo answer)
    {
        questBox.QuestUpdateInfo_Update(answer.Data);
        GetGraphicInterface().OnUpdateQuest(answer.Data.QuestID);
    }

    /// <summary>Begins the quests of the day anew, also those that the player has taken.</summary>
    private void OnResetDailyQuest()
    {
        questBox.ResetDaysTimes();
        foreach (var id in GetClientConfig().DailyQuestList)
        {
            // Stands before the check for a running record, so a daily quest that is done and no
            // longer running loses its flag too.
            questBox.RemoveQuestDoneFlag(id);
            if (questBox.GetDoingQuest(id) is not { } doing)
                continue;
            doing.ResetQuestStatus();
            GetGraphicInterface().OnUpdateQuest(id);
        }

        ResetAllQuestMoney();
        // Sent once, after both the daily quests and the bounties are reset, so that listeners do
        // not read a half-reset box.
        Notice.Send(NotifyConst.Quest_Updata_OnCall);
    }
}
