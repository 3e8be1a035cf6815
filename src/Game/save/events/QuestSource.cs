using ClientLogic.Data;
using ClientLogic.Logic;
using Game.Services;

namespace Game.Save;

/// <summary>The tasks of one event: their table, how far the player is with them, and how a finished one is claimed.</summary>
/// <param name="Event">The event whose days say when each task begins.</param>
/// <param name="Words">The text id of a task, with {0} for its number.</param>
/// <param name="PointCurrency">The currency that stands for the points of a task; -1 where they are not shown.</param>
/// <param name="ClaimSound">The sound that plays when a reward is claimed.</param>
public abstract partial record QuestSource(
    [IdOf("EventCalendar")] int Event, string Words, int PointCurrency = -1, int ClaimSound = Sounds.ClaimTask)
{
    public const int Running = 0, Done = 1, Taken = 2;

    public static readonly QuestSource Kites = new KiteQuests(), Drums = new DrumQuests(), BlossomMornings = new BlossomQuests(),
        BlossomErrands = BlossomMornings with { Event = GameEvent.BlossomErrands, PointCurrency = Currency.Petals },
        Trail = new TrailQuests(), HighTrail = new HighTrailQuests(), WellSpent = new SpendingQuests(),
        Season = new SeasonQuests(), Season2 = new Season2Quests();

    /// <summary>The condition of a task that asks for the pages of a book.</summary>
    public const string BookCondition = "[指定采集物]";

    private const string WinChapter = "[章节通关]", Equipment = "[指定装备]", Feats = "[赛季成就]";

    /// <summary>Conditions whose first number says what is counted, and the second one how often.</summary>
    private static readonly string[] conditionsWithTarget = ["[通关章节次数]", "[祈祷次数]"];

    /// <summary>The tasks of this event in the order of the table; one table serves several events.</summary>
    public IEnumerable<EventQuest> Quests =>
        Table(LocalModelManager.Instance).GetAllBeans().Where(quest => quest.CarnivalID == -1 || quest.CarnivalID == Event);

    /// <summary>Whether the points stand before the other rewards of a task, not behind them.</summary>
    protected virtual bool ShowsPointsFirst => false;

    /// <summary>How much has to be done for a task: how many deeds, or how many pages.</summary>
    public static int GetQuestNeedNum(EventQuest quest)
    {
        if (quest.CompleteSet is not [var deed, ..])
            return 0;
        var countIndex = conditionsWithTarget.Contains(deed.StrValue) ? 1 : 0;
        return deed.StrValue switch
        {
            WinChapter => 1,
            BookCondition => Pages(deed).Count,
            _ => deed.GetArg((byte)countIndex, 0),
        };
    }

    /// <summary>All tasks of its table.</summary>
    public abstract LocalModel<EventQuest, int> Table(LocalModelManager tables);

    /// <summary>The tasks that have begun for a player.</summary>
    public abstract HotSpotBox Box(DPlayerGameRunData run);

    /// <summary>Asks the server for the reward of a task.</summary>
    public abstract void Claim(BaseLogic logic, int questID);

    /// <summary>The things that a task asks for, and which of them the player has. Empty for a task that only counts deeds.</summary>
    public List<TaskPart> Parts(DPlayerGameRunData run, EventQuest quest)
    {
        if (quest.CompleteSet is not [var deed, ..])
            return [];
        var flags = Find(run, quest.ID)?.FlagList[0] ?? 0;
        var isFinished = StateOf(run, quest.ID) != Running;
        var targetIds = (deed.IntArray ?? []).Skip(1);
        return deed.StrValue switch
        {
            BookCondition => Pages(deed).ConvertAll(page => new TaskPart(TaskPartKind.Page, page.ID, isFinished || Has(page.Index))),
            Equipment => [.. targetIds.Select((piece, index) => new TaskPart(TaskPartKind.Equipment, piece, isFinished || Has(index)))],
            Feats => [.. targetIds.Select(other => new TaskPart(TaskPartKind.Task, other, StateOf(run, other) != Running))],
            _ => [],
        };

        bool Has(int index) => (flags & 1 << index) != 0;
    }

    /// <summary>How much of a task is done.</summary>
    public int GetQuestNowNum(DPlayerGameRunData run, EventQuest quest) => Find(run, quest.ID) switch
    {
        null => 0,
        { State: Done or Taken } => GetQuestNeedNum(quest),
        _ when quest.CompleteSet is [{ StrValue: WinChapter }, ..] => 0,
        _ when Parts(run, quest) is { Count: > 0 } parts => parts.Count(static part => part.IsDone),
        var spot => spot.FlagList[0],
    };

    /// <summary>The text id of a task's name.</summary>
    public string NameIdOf(int questID) => string.Format(Words.Replace("描述", "名称"), questID);

    /// <summary>How far the player is with a task; null before it has begun for him.</summary>
    public FestivalHotSpot? Find(DPlayerGameRunData run, int questID) =>
        Box(run).FindQuest((ushort)questID) is { HotSpotID: not ushort.MaxValue } spot ? spot : null;

    public int StateOf(DPlayerGameRunData run, int questID) => Find(run, questID)?.State ?? Running;

    /// <summary>What a task gives, with the points that open boxes.</summary>
    public List<LocalSave.RewardData> Rewards(EventQuest quest)
    {
        var rewards = quest.RewardList.Rewards();
        if (PointCurrency > 0 && quest.HotSpotCount > 0)
            rewards.Insert(ShowsPointsFirst ? 0 : rewards.Count, LocalSave.RewardData.OfCurrency(PointCurrency, quest.HotSpotCount));
        return rewards;
    }

    /// <summary>Puts tasks that can be claimed first, and claimed ones last.</summary>
    public List<EventQuest> Sort(DPlayerGameRunData run, IEnumerable<EventQuest> quests) =>
        [.. quests.OrderBy(quest => StateOf(run, quest.ID) switch { Done => 0, Taken => 2, _ => 1 })
            .ThenBy(static quest => quest.Sort).ThenBy(static quest => quest.ID)];

    /// <summary>Whether a finished task waits to be claimed.</summary>
    /// <param name="today">How many days the event has been open.</param>
    /// <param name="day">Only those that began on this day; -1 for any.</param>
    /// <param name="type">Only those of a kind; -1 for any.</param>
    public bool HasReward(DPlayerGameRunData run, int today, int day = -1, int type = -1) => Quests.Any(quest =>
        quest.DelayDay <= today && (day == -1 || quest.DelayDay == day)
            && (type == -1 || quest.Type == type) && StateOf(run, quest.ID) == Done);

    private static List<Collection> Pages(DBCKeyValue deed) =>
        LocalModelManager.Instance.Collection.GetAllBeans().FindAll(page => page.GroupID == deed.GetArg(1, 0));
}

/// <summary>The kinds of things that a task can ask for.</summary>
public enum TaskPartKind
{
    /// <summary>A page of a book, which lies in a room.</summary>
    Page,
    Equipment,
    /// <summary>Another task.</summary>
    Task,
}

/// <summary>One of the things that a task asks for.</summary>
public sealed record TaskPart(TaskPartKind Kind, int Id, bool IsDone);
