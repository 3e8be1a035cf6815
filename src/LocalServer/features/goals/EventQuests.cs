using ClientLogic.Common.ConfigBase;
using ClientLogic.Data;
using ClientLogic.NetPacket;
using Game.Save;
using TableTool;
using static Game.Save.LocalSave;

namespace LocalServer;

/// <summary>
/// The quests of festivals, seasons, passes and other events. When an event opens, all its quests are put into the player's records.
/// </summary>
internal static class EventQuests
{
    private const byte Running = 0, Done = 1, Taken = 2;

    /// <summary>The type of quests that can only be handed in with the golden card of their pass.</summary>
    private const int CardQuest = 1;

    private static readonly QuestBook[] questBooks =
    [
        new KiteBook(), new DrumBook(), new BlossomBook(), new SpendingBook(), new FireflyBook(), new SnowLanternBook(),
        new TrailBook(), new HighTrailBook(),
    ];

    public static void Register(HandlerTable on)
    {
        foreach (var book in questBooks)
            on.Command(book.ClaimCommand, request => HandIn(request, book));
    }

    /// <summary>Puts all quests of an event that has opened into the player's records, also those of later days.</summary>
    public static void Begin(EventRun run)
    {
        foreach (var book in questBooks)
        {
            var rows = book.Rows(run.Server.Rules).GetAllBeans();
            var followers = rows.Select(static quest => quest.NextID).ToHashSet();
            foreach (var quest in rows.Where(quest => book.EventOf(quest) == run.Event))
                Begin(run.Player, run.Session, book, quest, followers.Contains(quest.ID) ? Taken : Running);
        }
    }

    /// <summary>Begins daily and weekly quests anew. Those that are done but were not handed in are paid first.</summary>
    public static void BeginDay(GameServer server, Character player, Session? session, bool isNewWeek)
    {
        var unclaimed = new List<RewardData>();
        foreach (var book in questBooks)
            foreach (var quest in book.Rows(server.Rules).GetAllBeans())
            {
                var isDue = quest.Type == book.DailyType || (isNewWeek && quest.Type == book.WeeklyType);
                if (!isDue || !player.Events.IsOpen(book.PlayEventOf(quest)))
                    continue;
                if (book.BoxOf(player).FindQuest((ushort)quest.ID).State == Done)
                    unclaimed.AddRange(PayUnclaimed(server, player, session, book, quest));
                Begin(player, session, book, quest, Running);
            }

        Letters.SendForErrands(server, player, session, unclaimed);
        Count(server, player, session, Deed.Login, amount: 1, isTotal: false, subject: -1);
    }

    /// <inheritdoc cref="Goals.Count(Request, Deed, int, bool, int)"/>
    public static void Count(GameServer server, Character player, Session? session, Deed deed, int amount, bool isTotal, int subject)
    {
        foreach (var book in questBooks)
            foreach (var quest in book.BoxOf(player).HotSpotList.AsSpan())
            {
                if (quest.State != Running
                    || book.Rows(server.Rules).GetBeanById(quest.HotSpotID) is not { CompleteSet: { } goals } row)
                    continue;
                if (!IsCountedNow(server, player, book.PlayEventOf(row), deed) || !IsOpen(server, player, book, row))
                    continue;
                var hasAdvanced = false;
                foreach (var (index, goal) in goals.Index())
                {
                    if (!goal.Counts(deed, subject) || !HasStars(player, goal))
                        continue;
                    quest.FlagList[index] = (int)Goals.Advance(quest.FlagList[index], amount, isTotal, goal.NeededTimes());
                    hasAdvanced = true;
                }

                if (!hasAdvanced)
                    continue;
                quest.State = goals.Index().All(goal => quest.FlagList[goal.Index] >= goal.Item.NeededTimes()) ? Done : Running;
                SendQuest(session, book, quest);
            }
    }

    /// <summary>Whether a running quest still lacks a page of a season's book.</summary>
    public static bool NeedsPage(Request request, Collection page) => FindQuestFor(request, page) is not null;

    /// <summary>Gives a page of a season's book to the quest that asks for it.</summary>
    /// <returns>False when no quest does.</returns>
    public static bool GivePage(Request request, Collection page)
    {
        if (FindQuestFor(request, page) is not var (book, quest))
            return false;
        quest.FlagList[0] |= 1 << page.Index;
        var allPages = request.Server.Rules.Collection.GetAllBeans().Where(other => other.GroupID == page.GroupID)
            .Aggregate(0, static (bits, other) => bits | 1 << other.Index);
        quest.State = (quest.FlagList[0] & allPages) == allPages ? Done : Running;
        SendQuest(request.Session, book, quest);
        return true;
    }

    /// <summary>Hands in all quests that are done, since their event closes. Returns their goods.</summary>
    public static List<RewardData> TakeUnclaimed(EventRun run)
    {
        var unclaimed = new List<RewardData>();
        foreach (var book in questBooks)
            foreach (var quest in book.BoxOf(run.Player).HotSpotList.AsSpan())
                if (quest.State == Done && book.Rows(run.Server.Rules).GetBeanById(quest.HotSpotID) is { } row
                    && book.EventOf(row) == run.Event && !NeedsCard(run.Player, book, row))
                {
                    quest.State = Taken;
                    SendQuest(run.Session, book, quest);
                    unclaimed.AddRange(PayUnclaimed(run.Server, run.Player, run.Session, book, row));
                }

        return unclaimed;
    }

    /// <summary>The quests of an event that are done and not handed in, each with its followers, which pay for the same deed.</summary>
    public static IEnumerable<EventQuest> UnclaimedQuests(GameServer server, Character player, [IdOf("EventCalendar")] int ofEvent)
    {
        foreach (var book in questBooks)
        {
            var rows = book.Rows(server.Rules);
            foreach (var quest in book.BoxOf(player).HotSpotList.AsSpan().ToArray())
            {
                if (quest.State != Done)
                    continue;
                for (var row = rows.GetBeanById(quest.HotSpotID);
                    row is not null && book.EventOf(row) == ofEvent && !NeedsCard(player, book, row);
                    row = rows.GetBeanById(row.NextID))
                    yield return row;
            }
        }
    }

    /// <summary>The running quest that asks for a page of a season's book and has not got it yet.</summary>
    private static (QuestBook Book, FestivalHotSpot Quest)? FindQuestFor(Request request, Collection page)
    {
        foreach (var book in questBooks.Where(static book => book.PlayEvent > 0))
            foreach (var quest in book.BoxOf(request.Player).HotSpotList.AsSpan())
            {
                var row = book.Rows(request.Server.Rules).GetBeanById(quest.HotSpotID);
                if (quest.State != Running || row?.CompleteSet is not [{ StrValue: QuestSource.BookCondition } goal, ..])
                    continue;
                var hasPage = (quest.FlagList[0] & 1 << page.Index) != 0;
                if (hasPage || goal.GetArg(1, 0) != page.GroupID
                    || !IsCountedNow(request.Server, request.Player, book.PlayEvent, Deed.Room)
                    || !IsOpen(request.Server, request.Player, book, row))
                    continue;
                return (book, quest);
            }

        return null;
    }

    /// <summary>
    /// Pays for a quest that was done but never handed in, and for its followers. The points count at once, and the goods are returned.
    /// </summary>
    private static List<RewardData> PayUnclaimed(GameServer server, Character player, Session? session, QuestBook book, EventQuest quest)
    {
        var points = book.AddPoints(player, quest); // these count even when the player is offline
        session?.SendResult(book.Result, points);
        Achievements.Count(server, player, session, Deed.EventQuest, amount: 1, isTotal: false);
        var rewards = Points.CollectPoints(player, session, quest.RewardList.Rewards());
        if (book.Rows(server.Rules).GetBeanById(quest.NextID) is { } follower && !NeedsCard(player, book, follower))
            rewards.AddRange(PayUnclaimed(server, player, session, book, follower));
        return rewards;
    }

    private static void Begin(Character player, Session? session, QuestBook book, EventQuest row, byte state)
    {
        var records = book.BoxOf(player).HotSpotList;
        var record = new FestivalHotSpot { HotSpotID = (ushort)row.ID, State = state };
        var index = records.Find(record);
        if (index >= 0)
            records[index].CopyFrom(record);
        else if (records.Add(record) < 0)
            throw new Refusal(RefusalCode.Argument, $"there is no room for quest {row.ID} of kind {book.Kind}");
        SendQuest(session, book, record);
    }

    /// <summary>Whether an event counts a deed now. A battle that began during the event also counts after its end.</summary>
    private static bool IsCountedNow(GameServer server, Character player, [IdOf("EventCalendar")] int playEvent, Deed deed)
    {
        if (player.Events.IsOpen(playEvent))
            return true;
        if (!deed.IsInBattle() || !player.Journey.IsRunning)
            return false;
        var lastRun = server.Rules.EventCalendar.GetBeanById(playEvent)?.LastOpenDays(player.Progress.FirstDay, player.Progress.Day);
        return lastRun is { } run
            && player.Run.FirstTime >= run.From * TimeOfDay.Day && player.Run.FirstTime < run.To * TimeOfDay.Day;
    }

    /// <summary>
    /// Whether deeds count for a quest: its day has come, and the player has won the chapters that it asks for beforehand. Feats of stars
    /// wait until he can choose the stars.
    /// </summary>
    private static bool IsOpen(GameServer server, Character player, QuestBook book, EventQuest quest)
    {
        var opened = player.Events.Opened[book.EventOf(quest)];
        if (opened == 0)
            return false;
        if (!book.CountsFromFirstDay && quest.DelayDay > player.Progress.Day - opened / TimeOfDay.Day)
            return false;
        if (quest.Type == SeasonEdition.StarTask && Array.Find(SeasonEdition.All, season => season.Play == book.PlayEvent) is { } season
            && !season.HasStarLevels(server.Rules, player.Run))
            return false;
        return Array.TrueForAll(quest.PreCheckSet ?? [],
            need => server.Rules.Stage_Level_stagechapter.IsWon(player.Run, need.GetArg(1, 0), need.GetArg(2, 0), need.GetArg(3, 0)));
    }

    /// <summary>Whether a battle has the stars that a goal asks for. Only the islands of a season have any.</summary>
    private static bool HasStars(Character player, DBCKeyValue goal)
    {
        var stars = goal.GetArg(2, 0);
        return stars == 0 || Station.IsSeason(player.Run.RunIsElite) && stars <= player.Run.SeasonGameStar.SeasonStar;
    }

    private static bool NeedsCard(Character player, QuestBook book, EventQuest quest) =>
        book is HighTrailBook && quest.Type == CardQuest && player.Vip.Passport2.BuyTime < 1;

    private static void HandIn(Request request, QuestBook book)
    {
        var questID = request.Argument(0, max: ushort.MaxValue - 1);
        if (book.Rows(request.Server.Rules).GetBeanById(questID) is not { } row || !request.Player.Events.IsOpen(book.EventOf(row)))
            throw new Refusal(RefusalCode.Closed, $"quest {questID} of kind {book.Kind} is not open");
        var quest = book.BoxOf(request.Player).FindQuest((ushort)questID);
        if (quest.State != Done)
            throw new Refusal(quest.State == Taken ? RefusalCode.Taken : RefusalCode.NotDone,
                $"quest {questID} of kind {book.Kind} is not to be handed in");
        if (NeedsCard(request.Player, book, row))
            throw new Refusal(RefusalCode.Closed, $"quest {questID} needs the card");
        quest.State = Taken;
        SendQuest(request.Session, book, quest);
        // The same deed pays once more, with the card.
        if (book.Rows(request.Server.Rules).GetBeanById(row.NextID) is { } follower)
            Begin(request.Player, request.Session, book, follower, Done);
        request.GiveWithMessage(row.RewardList.Rewards());
        request.Answer(book.Result, book.AddPoints(request.Player, row));
        request.Count(Deed.EventQuest);
    }

    private static void SendQuest(Session? session, QuestBook book, FestivalHotSpot quest) =>
        session?.SendPacket<PDHotSpotUpdate>(GAME_PACKET_LIST.PE_HOT_SPOT_UPDATE_SC, answer =>
        {
            answer.HotSpotType = book.Kind;
            answer.HotSpot.CopyFrom(quest);
        });
}
