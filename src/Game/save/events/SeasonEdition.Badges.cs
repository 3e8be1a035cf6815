namespace Game.Save;

/// <summary>What waits for the player in a season.</summary>
public sealed partial record SeasonEdition
{
    /// <summary>Types of tasks beside those of the islands.</summary>
    public const int Daily = 100, Weekly = 101, EveTask = 102, StarTask = 103;

    private const int StarTrack = 10;

    /// <summary>Tasks that feed a track of points, tasks that don't, or both.</summary>
    public enum Tasks
    {
        All, OfTracks, Plain,
    }

    /// <summary>The tasks of its eve, whose points lengthen the tally.</summary>
    public QuestSource EveTasks => Quests with { Event = Eve, Points = Currency.StarryLaurels };

    /// <summary>Its feats that are done with stars. They can be done as long as it has stars.</summary>
    public QuestSource StarTasks => Quests with { Points = Currency.StarryLaurels };

    /// <summary>Whether it is over, and its goods can still be exchanged.</summary>
    public bool IsOff => IsOpen(Season) && !IsOpen(Play);

    public bool CanOpenStars => Save.IsCanOpenSaiJiStar(Mode);

    /// <summary>A week has opened that the player was not told of.</summary>
    public bool HasNewWeek => Save.CustomData[PlayerSlot.SeenSeasonWeek] < Save.RunData.GetMaxWeeks(Mode);

    public bool HasRankReward => IsOpen(Season) && Save.Badges.HasRankReward(Rank);

    /// <summary>A blessing that can be put to use.</summary>
    public bool HasBlessing => IsOpen(Season) && Additions(LocalModelManager.Instance).GetAllBeans().Exists(static blessing =>
        Save.RunData.SeasonAdditionGainFlagList[blessing.Flag] && !Save.RunData.SeasonAdditionActiveFlagList[blessing.Flag]);

    /// <summary>Anything in the season. Islands and blessings are closed when it rests.</summary>
    public bool HasNews => IsOpen(Season)
        && (IsOpen(Play) && (Save.RunData.QuestActivityGameTimes == 0 || HasNewWeek || HasBlessing) || HasTask() || HasRankReward);

    private static LocalSave Save => LocalSave.Instance;

    /// <summary>Whether the day of a task has come, and what had to be won before it is.</summary>
    public bool IsDue(EventQuest task) =>
        Save.Events.EventDay(task.Type == EveTask ? Eve : Play) >= task.DelayDay && Save.Badges.IsWon(task.PreCheckSet?.FirstOrDefault());

    /// <summary>Tasks of a type that have begun, in the order of the lists.</summary>
    public List<EventQuest> TasksOf(int type) =>
        Quests.Sort(Save.RunData,
            Quests.Quests.Where(task => task.Type == type && Quests.Find(Save.RunData, task.ID) is not null && IsDue(task)));

    /// <summary>Whether a task of a type can be handed in.</summary>
    public bool HasTaskOf(int type) => TasksOf(type).Exists(IsDone);

    /// <summary>Whether a task can be handed in, or a box be opened by its points.</summary>
    /// <param name="except">A type that does not count; -1 for none.</param>
    /// <param name="which">Boxes count unless only plain tasks do.</param>
    public bool HasTask(int except = -1, Tasks which = Tasks.All)
    {
        return IsOpen(Season) && (Quests.Quests.Any(task => Counts(task) && IsDone(task) && IsDue(task))
            || which != Tasks.Plain && HasBox(except));

        bool Counts(EventQuest task) => task.Type != except && (task.Type != StarTask || CanOpenStars)
            && (which == Tasks.All || which == Tasks.OfTracks == task.HotSpotIndex >= 0);
    }

    /// <param name="except">A type of tasks whose points do not count; -1 for none.</param>
    public bool HasBox(int except = -1) => Quests.Quests.Where(task => task.Type != except && task.HotSpotIndex >= 0)
        .Select(static task => task.HotSpotIndex).Distinct()
        .Any(track => (track != StarTrack || CanOpenStars) && HasBoxOf(track));

    public bool HasBoxOf(int track) => ScoreBoxes.Of(FirstTrack + track) is { } boxes && Save.Events.HasBox(boxes);

    private bool IsDone(EventQuest task) => Quests.StateOf(Save.RunData, task.ID) == QuestSource.Done;
}
