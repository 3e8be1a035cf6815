namespace Game.Save;

/// <summary>What the player can claim in a season, and what he has not seen yet.</summary>
public sealed partial record SeasonEdition
{
    /// <summary>Types of tasks. Lower numbers are tasks of the season's islands.</summary>
    public const int DailyTask = 100, WeeklyTask = 101, EveTask = 102, StarTask = 103;

    /// <summary>The track of points that star tasks bring. It opens together with the star levels.</summary>
    private const int StarTrack = 10;

    /// <summary>Which tasks are meant: those whose points count for a track, those without such points, or both.</summary>
    public enum TaskFilter
    {
        All,
        WithTrack,
        WithoutTrack,
    }

    /// <summary>The tasks of the season's eve, with the currency that they bring.</summary>
    public QuestSource EveTasks => Quests with { Event = Eve, PointCurrency = Currency.StarryLaurels };

    /// <summary>The tasks that are done on the season's star levels, with the currency that they bring.</summary>
    public QuestSource StarTasks => Quests with { PointCurrency = Currency.StarryLaurels };

    /// <summary>Whether the season has been played, but its currency can still be exchanged.</summary>
    public bool IsInTruce => IsOpen(Season) && !IsOpen(Play);

    public bool CanOpenStars => Save.IsCanOpenSaiJiStar(Mode);

    /// <summary>Whether a week has opened that the player has not seen yet.</summary>
    public bool HasNewWeek => Save.CustomData[PlayerSlot.SeenSeasonWeek] < Save.RunData.GetMaxWeeks(Mode);

    /// <summary>Whether the player has been welcomed to this season, or has found the way by himself.</summary>
    public bool IsWelcomed => Save.CustomData[PlayerSlot.SeenSeason] == OpeningTime;

    public bool HasRankReward => IsOpen(Season) && Save.Badges.HasRankReward(Rank);

    /// <summary>Whether the player has a blessing that he has not activated.</summary>
    public bool HasBlessing => IsOpen(Season) && BlessingTable(LocalModelManager.Instance).GetAllBeans().Exists(static blessing =>
        Save.RunData.SeasonAdditionGainFlagList[blessing.Flag] && !Save.RunData.SeasonAdditionActiveFlagList[blessing.Flag]);

    /// <summary>Whether anything in the season waits for the player. Islands and blessings only count while it is played.</summary>
    public bool HasNews
    {
        get
        {
            if (!IsOpen(Season))
                return false;
            var hasIslandNews = Save.RunData.QuestActivityGameTimes == 0 || HasNewWeek || HasBlessing;
            return IsOpen(Play) && hasIslandNews || HasTask() || HasRankReward;
        }
    }

    private int OpeningTime => (int)Key(Save.RunData).GetCarnivalTime();

    private static LocalSave Save => LocalSave.Instance;

    public void MarkWelcomed()
    {
        if (!IsWelcomed)
            Save.SetCustomData(PlayerSlot.SeenSeason, OpeningTime);
    }

    /// <summary>
    /// Whether a task is listed: its day has come, and the island was won that it requires. A fall can take that island away again, but not
    /// what was done.
    /// </summary>
    public bool IsDue(EventQuest task) =>
        Quests.StateOf(Save.RunData, task.ID) != QuestSource.Running
            || Save.Events.DaysOpen(task.Type == EveTask ? Eve : Play) >= task.DelayDay
                && Save.Badges.IsStageWon(task.PreCheckSet?.FirstOrDefault());

    /// <summary>Tasks of a type that have begun, in the order of the lists.</summary>
    public List<EventQuest> TasksOf(int type) =>
        Quests.Sort(Save.RunData,
            Quests.Quests.Where(task => task.Type == type && Quests.Find(Save.RunData, task.ID) is not null && IsDue(task)));

    /// <summary>Whether a task of a type can be claimed.</summary>
    public bool HasTaskOf(int type) => TasksOf(type).Exists(IsDone);

    /// <summary>Whether a task can be claimed, or a box that opens by the points of tasks.</summary>
    /// <param name="excludedType">A type of tasks that does not count; -1 for none.</param>
    /// <param name="kind">The tasks that count. For plain ones boxes are left out.</param>
    public bool HasTask(int excludedType = -1, TaskFilter kind = TaskFilter.All)
    {
        if (!IsOpen(Season))
            return false;
        if (Quests.Quests.Any(task => Counts(task) && IsDone(task)))
            return true;
        return kind != TaskFilter.WithoutTrack && HasBox(excludedType);

        bool Counts(EventQuest task)
        {
            var hasTrack = task.HotSpotIndex >= 0;
            var isWanted = kind switch
            {
                TaskFilter.WithTrack => hasTrack,
                TaskFilter.WithoutTrack => !hasTrack,
                _ => true,
            };
            return isWanted && task.Type != excludedType && (task.Type != StarTask || CanOpenStars);
        }
    }

    /// <summary>Whether a box of any track of points can be taken.</summary>
    /// <param name="excludedType">A type of tasks whose tracks are left out; -1 for none.</param>
    public bool HasBox(int excludedType = -1) => Quests.Quests.Where(task => task.Type != excludedType && task.HotSpotIndex >= 0)
        .Select(static task => task.HotSpotIndex).Distinct()
        .Any(track => (track != StarTrack || CanOpenStars) && HasBoxOf(track));

    public bool HasBoxOf(int track) => ScoreBoxes.Of(FirstTrack + track) is { } boxes && Save.Events.HasBox(boxes);

    private bool IsDone(EventQuest task) => Quests.StateOf(Save.RunData, task.ID) == QuestSource.Done;
}
