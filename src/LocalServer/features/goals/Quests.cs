using ClientLogic.Common.ConfigBase;
using ClientLogic.Data;
using ClientLogic.Logic;
using ClientLogic.NetPacket;
using static ClientLogic.Data.QUEST_STATUS;
using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;
using Told = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>
/// Quests begin by themselves as soon as they can. They are handed in by the player, for goods and for the points that open
/// the boxes of the day.
/// </summary>
internal static class Quests
{
    private const int Bounty = 10; // a kind of quest that is not taken by itself
    private const string Points = "[奖任务经验]";

    public static void Register(HandlerTable on)
    {
        on.Command(GAME_BUILD_LIST_OPTION_REQ_QUEST, r =>
        {
            Begin(r, isTold: false);
            r.Session.Tell<PDQuestList>(PE_QUEST_LIST_SC, a => a.Data.CopyFrom(r.Player.Quests));
        });
        on.Player<PDAcceptQuest>(PE_QUEST_SUBMIT_CS, HandIn);
        on.Player<PDAcceptQuest>(PE_QUEST_ACCEPT_CS, (_, wish) => throw new Refusal(RefusalCode.NotDone, $"quest {wish.QuestID} begins by itself when it can"));
        on.Player<PDAbandonQuest>(PE_QUEST_ABANDON_CS, (_, wish) => throw new Refusal(RefusalCode.Argument, $"quest {wish.QuestID} cannot be given up"));
        on.Command(GAME_BUILD_LIST_OPTION_GET_QUEST_BOX_REWARD, OpenBox);
    }

    public static void Count(Request r, Deed deed, int amount, bool isTotal)
    {
        foreach (var quest in r.Player.Quests.DoingQuest.AsSpan())
        {
            if (quest.Status != (byte)QS_ACCEPTED || Row(r, quest.QuestID) is not { } row || row.CountersOf(deed) is not { Count: > 0 } counters)
                continue;
            foreach (var counter in counters)
                quest.Flag[counter] = (short)Goals.Move(quest.Flag[counter], amount, isTotal, short.MaxValue);
            if (IsComplete(row, quest))
                quest.Status = (byte)QS_COMPLETE;
            r.Session.Tell<PDQuestStatus>(PE_QUEST_STATUS_SC, a => a.Data.CopyFrom(quest));
        }
    }

    /// <summary>Takes every quest that is open to the player.</summary>
    private static void Begin(Request r, bool isTold)
    {
        var box = r.Player.Quests;
        foreach (var row in r.Server.Rules.Store.GetTable("Quest")?.AllData ?? [])
        {
            var id = (ushort)row.FirstInt;
            if (box.IsDone(id) || !box.CanAccept(id) || row.GetInt("Type", -1) == Bounty
                || row.GetInt("PreQuest", -1) is var before and not -1 && !box.IsDone((ushort)before)
                || !Array.TrueForAll(row.GetDBCList("AcceptCheck") ?? [], check => IsMet(r, check)))
                continue;
            var quest = new DBQuest { QuestID = id, Status = (byte)QS_ACCEPTED, AcceptTime = r.Server.Now };
            box.AcceptQuest(quest);
            if (isTold)
                r.Session.Tell<PDAcceptQuestResult>(PE_QUEST_ACCEPT_RESULT_SC, a => a.Data.CopyFrom(quest));
        }
    }

    private static bool IsMet(Request r, DBCKeyValue check) => (QUEST_CONDITION)check.IntValue switch
    {
        QUEST_CONDITION.QAC_LEVEL => r.Player.Progress.Level >= check.GetArg(0, 0) && r.Player.Progress.Level <= check.GetArg(1, int.MaxValue),
        QUEST_CONDITION.QAC_ITEM => r.Player.Bag.GetItemCount((uint)check.GetArg(0, -1)) >= check.GetArg(1, 0),
        _ => false,
    };

    private static bool IsComplete(RowData row, DBQuest quest) =>
        Array.TrueForAll(row.GetDBCList("SubmitCheck") ?? [], check => quest.Flag[check.GetArg(0, 0)] >= check.GetArg(1, 0));

    private static void HandIn(Request r, PDAcceptQuest wish)
    {
        var (box, id) = (r.Player.Quests, wish.QuestID);
        if (Row(r, id) is not { } row || box.GetDoingQuest(id) is not { Status: (byte)QS_COMPLETE } quest)
            throw new Refusal(RefusalCode.NotDone, $"quest {id} is not there to be handed in");
        r.Give(Rewards.Read(row.GetDBCList("Reward")));
        if (Array.Find(row.GetDBCList("Reward") ?? [], entry => entry.StrValue == Points)?.GetArg(0, 0) is > 0 and var points)
            r.Answer(Told.CMD_QUEST_DAILY_EXP, box.DailyExp += points);

        var isDaily = row.GetInt("DayTotalTimes", -1) > 0;
        box.IncDayTimes(id, isDaily);
        box.SubmitQuest(id);
        box.Remove(quest, true);
        if (isDaily)
            r.Session.Tell<PDRemoveQuestResult>(PE_QUEST_REMOVE_RESULT_SC, a => (a.QuestID, a.IsSubmit) = (id, 1));
        r.Session.Tell<PDSubmitQuestResult>(PE_QUEST_SUBMIT_RESULT_SC, a => a.QuestID = id);
        r.Count(Deed.Quest);
        Begin(r, isTold: true);
    }

    /// <summary>The boxes are numbered from 1.</summary>
    private static void OpenBox(Request r)
    {
        var box = r.Player.Quests;
        var rows = r.Server.Rules.Store.GetTable("QuestReward")?.AllData.ToList() ?? [];
        var number = r.Number(1, 1, rows.Count);
        if (box.DailyFlag[number])
            throw new Refusal(RefusalCode.Taken, $"box {number} was opened today");
        if (box.DailyExp < rows[number - 1].GetInt("Exp", int.MaxValue))
            throw new Refusal(RefusalCode.NotDone, $"{box.DailyExp} points do not open box {number}");
        box.DailyFlag[number] = true;
        r.Show(Rewards.Read(rows[number - 1].GetDBCList("Rewards")));
        r.Answer(GAME_BUILD_LIST_OPTION_GET_QUEST_BOX_REWARD, number);
    }

    private static RowData? Row(Request r, ushort quest) => r.Server.Rules.Store.GetRow("Quest", quest);
}
