using ClientLogic.Common.ConfigBase;
using ClientLogic.Data;
using ClientLogic.Logic;
using ClientLogic.NetPacket;
using TableTool;
using static ClientLogic.Data.QUEST_STATUS;
using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;
using static Game.Save.LocalSave;
using Result = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>
/// The player's quests. They begin by themselves as soon as they can, but of some kinds only one is chosen for each day. The player hands
/// them in for goods, and for points that open the boxes of the day.
/// </summary>
internal static class Quests
{
    /// <summary>The first and the last of the kinds of quests of which only one is chosen for each day.</summary>
    private const int FirstChosenKind = 2, LastChosenKind = 5;

    /// <summary>The kind of quests that begin with a board of bounties.</summary>
    private const int BountyKind = 10;

    private const string PointsReward = "[奖任务经验]";

    public static void Register(HandlerTable on)
    {
        on.Command(GAME_BUILD_LIST_OPTION_REQ_QUEST, request =>
        {
            BeginOpenQuests(request.Server, request.Player);
            SendQuests(request.Session, request.Player);
        });
        on.PacketFromPlayer<PDAcceptQuest>(PE_QUEST_SUBMIT_CS, HandIn);
        on.PacketFromPlayer<PDAcceptQuest>(PE_QUEST_ACCEPT_CS,
            (_, body) => throw new Refusal(RefusalCode.NotDone, $"quest {body.QuestID} begins by itself when it can"));
        on.PacketFromPlayer<PDAbandonQuest>(PE_QUEST_ABANDON_CS,
            (_, body) => throw new Refusal(RefusalCode.Argument, $"quest {body.QuestID} cannot be given up"));
        on.Command(GAME_BUILD_LIST_OPTION_GET_QUEST_BOX_REWARD, OpenBox);
    }

    /// <summary>Clears the daily quests of yesterday, done or not, and begins those of the new day.</summary>
    public static void BeginDay(GameServer server, Character player)
    {
        foreach (var id in server.Rules.Store.DailyQuestList)
        {
            player.Quests.RemoveQuestDoneFlag(id);
            player.Quests.GetDoingQuest(id)?.CleanUp();
        }

        player.Quests.QuestMoney.CleanUp();
        BeginOpenQuests(server, player);
    }

    /// <summary>
    /// Returns what the player has earned on a day but not taken. Quests that are done count as handed in, since their points may open more
    /// boxes of the day, and they may finish a board.
    /// </summary>
    public static List<RewardData> TakeUnclaimed(GameServer server, Character player)
    {
        var quests = player.Quests;
        var unclaimed = new List<RewardData>();
        foreach (var quest in quests.DoingQuest.AsSpan())
            if (quest.Status == (byte)QS_COMPLETE && FindRow(server, quest.QuestID) is { } row && IsDaily(row))
            {
                unclaimed.AddRange(Rewards.Read(row.GetDBCList("Reward")));
                quests.DailyExp += PointsOf(row);
                quests.IncDayTimes(quest.QuestID, countsForDay: true);
            }

        foreach (var (index, box) in server.Rules.QuestReward.GetAllBeans().Index())
            if (quests.DailyExp >= box.Exp && !quests.DailyFlag[index + 1])
                unclaimed.AddRange(box.Rewards.Rewards());
        return [.. unclaimed, .. Bounties.TakeUnclaimed(server, player)];
    }

    public static void SendQuests(Session session, Character player) =>
        session.SendPacket<PDQuestList>(PE_QUEST_LIST_SC, answer => answer.Data.CopyFrom(player.Quests));

    /// <inheritdoc cref="Goals.Count(Request, Deed, int, bool, int)"/>
    public static void Count(GameServer server, Character player, Session? session, Deed deed, int amount, bool isTotal)
    {
        foreach (var quest in player.Quests.DoingQuest.AsSpan())
        {
            if (quest.Status != (byte)QS_ACCEPTED || FindRow(server, quest.QuestID) is not { } row)
                continue;
            var counters = row.CountersOf(deed);
            if (counters.Count == 0)
                continue;
            foreach (var counter in counters)
                quest.Flag[counter] = (short)Goals.Advance(quest.Flag[counter], amount, isTotal, short.MaxValue);
            if (IsComplete(row, quest))
                quest.Status = (byte)QS_COMPLETE;
            else if (IsOver(server, player, row))
                Complete(row, quest);
            session?.SendPacket<PDQuestStatus>(PE_QUEST_STATUS_SC, answer => answer.Data.CopyFrom(quest));
        }

        if (deed is Deed.Level or Deed.Building)
            BeginOpenQuests(server, player, session);
    }

    /// <summary>Begins a quest. If it asks for something that the player can no longer do, it is complete at once.</summary>
    public static void Begin(GameServer server, Character player, Session? session, int id)
    {
        var quest = new DBQuest { QuestID = (ushort)id, Status = (byte)QS_ACCEPTED, AcceptTime = server.Now };
        if (FindRow(server, quest.QuestID) is { } row && IsOver(server, player, row))
            Complete(row, quest);
        player.Quests.AcceptQuest(quest);
        session?.SendPacket<PDAcceptQuestResult>(PE_QUEST_ACCEPT_RESULT_SC, answer => answer.Data.CopyFrom(quest));
    }

    /// <summary>Begins the quests that are open to the player. Of some kinds only one begins, which is chosen at random.</summary>
    private static void BeginOpenQuests(GameServer server, Character player, Session? session = null)
    {
        var questsByKind = (server.Rules.Store.GetTable("Quest")?.AllData ?? []).Where(row => CanBegin(player, row)).ToLookup(KindOf);
        foreach (var kind in questsByKind)
        {
            if (kind.Key is < FirstChosenKind or > LastChosenKind)
            {
                foreach (var row in kind)
                    Begin(server, player, session, row.FirstInt);
                continue;
            }

            if (HasKindToday(server, player, kind.Key))
                continue;
            var possible = kind.Where(row => DeedsOf(row).All(deed => DeedLimits.IsPossible(server, player, deed))).ToList();
            if (possible.Count > 0)
                Begin(server, player, session, player.TakeRandom(possible).FirstInt);
        }

        Bounties.Begin(server, player, session);
    }

    private static bool CanBegin(Character player, RowData row)
    {
        var id = (ushort)row.FirstInt;
        if (KindOf(row) == BountyKind || player.Quests.IsDone(id) || !player.Quests.CanAccept(id))
            return false;
        var previousQuest = row.GetInt("PreQuest", -1);
        if (previousQuest != -1 && !player.Quests.IsDone((ushort)previousQuest))
            return false;
        var building = row.GetInt("BuildType", -1);
        if (building >= 0 && player.Buildings.LevelOf(building) < 1)
            return false;
        return Array.TrueForAll(row.GetDBCList("AcceptCheck") ?? [], check => IsMet(player, check));
    }

    /// <summary>Whether a quest of this kind was already chosen today: it is running, or done.</summary>
    private static bool HasKindToday(GameServer server, Character player, int kind)
    {
        foreach (var quest in player.Quests.DoingQuest.AsSpan())
            if (quest.IsValid() && FindRow(server, quest.QuestID) is { } row && KindOf(row) == kind)
                return true;
        foreach (var quest in player.Quests.TimesQuest.AsSpan())
            if (FindRow(server, quest.QuestID) is { } row && KindOf(row) == kind)
                return true;
        return false;
    }

    private static IEnumerable<Deed> DeedsOf(RowData row) => (row.GetDBCList("HookEvent") ?? []).Select(static hook => (Deed)hook.IntValue);

    /// <summary>Whether a quest asks for deeds that have nothing left to raise: then it counts as done.</summary>
    private static bool IsOver(GameServer server, Character player, RowData row) =>
        DeedsOf(row).Any() && DeedsOf(row).All(deed => DeedLimits.IsOver(server, player, deed));

    private static void Complete(RowData row, DBQuest quest)
    {
        quest.Status = (byte)QS_COMPLETE;
        foreach (var check in row.GetDBCList("SubmitCheck") ?? [])
            quest.Flag[check.GetArg(0, 0)] = (short)check.GetArg(1, 0);
    }

    private static int KindOf(RowData row) => row.GetInt("Type", -1);

    private static bool IsDaily(RowData row) => row.GetInt("DayTotalTimes", -1) > 0;

    private static int PointsOf(RowData row) =>
        Array.Find(row.GetDBCList("Reward") ?? [], static entry => entry.StrValue == PointsReward)?.GetArg(0, 0) ?? 0;

    private static bool IsMet(Character player, DBCKeyValue check) => (QUEST_CONDITION)check.IntValue switch
    {
        QUEST_CONDITION.QAC_LEVEL => player.Progress.Level >= check.GetArg(0, 0) && player.Progress.Level <= check.GetArg(1, int.MaxValue),
        QUEST_CONDITION.QAC_ITEM => player.Bag.GetItemCount((uint)check.GetArg(0, -1)) >= check.GetArg(1, 0),
        _ => false,
    };

    private static bool IsComplete(RowData row, DBQuest quest) =>
        Array.TrueForAll(row.GetDBCList("SubmitCheck") ?? [], check => quest.Flag[check.GetArg(0, 0)] >= check.GetArg(1, 0));

    private static void HandIn(Request request, PDAcceptQuest body)
    {
        var quests = request.Player.Quests;
        var questID = body.QuestID;
        if (FindRow(request.Server, questID) is not { } row || quests.GetDoingQuest(questID) is not { Status: (byte)QS_COMPLETE } quest)
            throw new Refusal(RefusalCode.NotDone, $"quest {questID} is not there to be handed in");
        request.Give(Rewards.Read(row.GetDBCList("Reward")));
        var points = PointsOf(row);
        if (points > 0)
        {
            quests.DailyExp += points;
            request.Answer(Result.CMD_QUEST_DAILY_EXP, quests.DailyExp);
        }

        var isDaily = IsDaily(row);
        quests.IncDayTimes(questID, isDaily);
        quests.SubmitQuest(questID);
        quests.Remove(quest, isSubmit: true);
        if (isDaily)
            request.Session.SendPacket<PDRemoveQuestResult>(PE_QUEST_REMOVE_RESULT_SC, answer =>
            {
                answer.QuestID = questID;
                answer.IsSubmit = 1;
            });
        request.Session.SendPacket<PDSubmitQuestResult>(PE_QUEST_SUBMIT_RESULT_SC, answer => answer.QuestID = questID);
        request.Count(Deed.Quest);
        BeginOpenQuests(request.Server, request.Player, request.Session);
    }

    /// <summary>Opens a box of the day. Boxes are numbered from 1.</summary>
    private static void OpenBox(Request request)
    {
        var quests = request.Player.Quests;
        var boxes = request.Server.Rules.QuestReward.GetAllBeans();
        var boxNumber = request.Argument(1, min: 1, max: boxes.Count);
        if (quests.DailyFlag[boxNumber])
            throw new Refusal(RefusalCode.Taken, $"box {boxNumber} was opened today");
        if (quests.DailyExp < boxes[boxNumber - 1].Exp)
            throw new Refusal(RefusalCode.NotDone, $"{quests.DailyExp} points do not open box {boxNumber}");
        quests.DailyFlag[boxNumber] = true;
        request.GiveWithMessage(boxes[boxNumber - 1].Rewards.Rewards());
        request.Answer(GAME_BUILD_LIST_OPTION_GET_QUEST_BOX_REWARD, boxNumber);
    }

    private static RowData? FindRow(GameServer server, ushort quest) => server.Rules.Store.GetRow("Quest", quest);
}
