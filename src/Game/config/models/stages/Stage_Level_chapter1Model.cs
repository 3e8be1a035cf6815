namespace TableTool;

/// <summary>
/// The first chapter, and with it the rooms of all chapters of the player's week: their monsters and traps are as strong as
/// the week wants them.
/// </summary>
public sealed partial class Stage_Level_chapter1Model(LocalModelManager tables) : Stage_Level_chapterBaseModel(tables, 1)
{
    /// <summary>How many rooms a chapter has as long as nothing is known.</summary>
    private const int UsualRoomCount = 26;

    private readonly Dictionary<int, Stage_LevelData> chapters = [];
    private int firstChapter = -1, lastChapter = -1;

    /// <summary>Whether the tables have changed since the rooms were made, perhaps during a battle.</summary>
    private bool isOutdated;

    /// <summary>The mode for which the rooms were made.</summary>
    public int IsElite { get; private set; }

    /// <summary>The week for which the rooms were made.</summary>
    public int WeekID { get; private set; } = -1;

    /// <summary>
    /// Takes the chapters of the player's week in a mode, unless they are there. While a battle starts they stay as they are.
    /// </summary>
    public void Init(int mode, bool forceInit)
    {
        var week = Tables.Player.RunData?.GetCurWeeks(mode) ?? 0;
        isOutdated |= forceInit;
        var areThere = mode == IsElite && week == WeekID && firstChapter >= 0;
        if (Tables.Battle.IsStarting || (areThere && !isOutdated))
            return;
        isOutdated = false;
        IsElite = mode;
        WeekID = week;
        firstChapter = -1;
        lastChapter = -1;
        chapters.Clear();
        if (Tables.CarnivalWeeks.GetConf(IsElite, WeekID) is { } row)
        {
            firstChapter = row.BeginStageIndex;
            lastChapter = row.MaxStage;
        }
    }

    /// <summary>
    /// A chapter of the week. For a chapter of another week it is the first one of this week, and in the secret realm the chapter that was
    /// drawn.
    /// </summary>
    public Stage_LevelData? GetStageLevel(int chapter)
    {
        if (Tables.Player.HeroMode == Station.Realm)
            chapter = Tables.Player.GodsPunishStage;
        if (firstChapter < 0)
            return null;
        if (chapter < firstChapter || chapter > lastChapter)
            chapter = firstChapter;
        return chapters.GetValueOrDefault(chapter) ?? OnChapterModelInit(chapter);
    }

    /// <summary>Makes the rooms of a chapter as strong as the week wants them.</summary>
    public Stage_LevelData OnChapterModelInit(int chapter) =>
        chapters[chapter] = new(chapter, Tables.GetStageLevelChapter(chapter)?.GetAllBeans() ?? [], new(Tables, WeekID));

    /// <summary>The attribute texts of a room's monsters; null when nothing is known of its chapter.</summary>
    public List<string>? GetStageLevel_Attributes(int chapter, int room) =>
        GetStageLevel(chapter)?.GetAttributes(room, Tables.Player.HeroMode);

    public List<string>? GetStageLevel_MapAttributes(int chapter, int room) =>
        GetStageLevel(chapter)?.GetMapAttributes(room, Tables.Player.HeroMode);

    public long GetStageLevel_Defence(int chapter, int room) => GetStageLevel(chapter)?.GetDefence(room) ?? Stage_LevelData.UsualDefence;

    public int GetStageLevel_MaxLevel(int chapter)
    {
        if (Tables.Player.HeroMode == Station.Realm && Tables.Stage_Level_stagechapter.GetBeanByChapter(chapter) is { } row)
            return row.ArgsOpen;
        return GetStageLevel(chapter)?.Count ?? UsualRoomCount;
    }

    /// <summary>Draws the chapter that the secret realm plays.</summary>
    public int SetRanChapter()
    {
        var count = firstChapter < 0 ? 0 : lastChapter - firstChapter + 1;
        var chapter = GameRandom.Range(1, count);
        Tables.Player.GodsPunishStage = chapter;
        return chapter;
    }
}
