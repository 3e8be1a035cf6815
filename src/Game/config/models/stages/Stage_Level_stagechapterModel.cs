using ClientLogic.Data;
using Game.Services;

namespace TableTool;

/// <summary>The chapters of all modes.</summary>
public sealed partial class Stage_Level_stagechapterModel(LocalModelManager tables) : LocalModel<Stage_Level_stagechapter, int>(tables)
{
    /// <summary>The first chapter of the modes that have their own.</summary>
    private const int FirstOwnChapter = 10000;

    private const int DrumChapterRow = 10084;
    private const string FirstStyle = "0101";

    private readonly Dictionary<int, int> maxLayers = [];
    private int? maxChapter;

    private bool IsDrumFestival => !Tables.Player.IsCarnivalOpen(GameEvent.KiteRun) && Tables.Player.IsCarnivalOpen(GameEvent.DrumRun);

    public Stage_Level_stagechapter? GetBeanByChapter(int chapter) => GetBeanById(RowIdOf(chapter));

    public Stage_Level_stagechapter? GetCurrentStageLevel() => GetBeanByChapter(Tables.Battle.Stage);

    /// <summary>The first chapter of the story that gives at least as much experience as a stage of another mode.</summary>
    public int GetComparableChapter(int stage)
    {
        var experience = GetBeanById(stage)?.ExpBase;
        return Enumerable.Range(1, stage).First(chapter => GetBeanByChapter(chapter) is not { } row || row.ExpBase >= experience);
    }

    /// <summary>The last chapter of the player's week in a mode; 0 when there is none.</summary>
    public int GetMaxChapter(int mode) =>
        Tables.Player.RunData is { } run ? Tables.CarnivalWeeks.GetConf(mode, run.GetCurWeeks(mode))?.MaxStage ?? 0 : 0;

    /// <summary>The last chapter of all journeys.</summary>
    public int GetMaxChapter_Hero() =>
        maxChapter ??= Enumerable.Range(1, 99).TakeWhile(chapter => GetBeanById(chapter + 100) is not null).LastOrDefault(1);

    /// <summary>How many rooms a chapter has.</summary>
    public int GetCurrentMaxLevel(int chapter) => Tables.Stage_Level_chapter1?.GetStageLevel_MaxLevel(chapter) ?? 0;

    /// <summary>How many rooms the chapter's own table has.</summary>
    public int GetCurrentMaxLevelNew(int chapter) => Tables.GetStageLevelChapter(chapter)?.GetAllBeans().Count ?? 0;

    /// <summary>Whether a chapter of a journey was won.</summary>
    public bool IsWon(DPlayerGameRunData run, int mode, int week, int chapter)
    {
        var progress = run.GetWeeksInfo(mode, week);
        if (progress.CurStage != chapter)
            return progress.CurStage > chapter;
        return progress.StageNum >= GetCurrentMaxLevelNew(chapter);
    }

    /// <summary>How many rooms there are up to the end of a chapter. Nothing comes before those of other modes.</summary>
    public int GetAllMaxLevel(int chapter)
    {
        if (chapter > FirstOwnChapter)
            return 0;
        if (maxLayers.TryGetValue(chapter, out var knownRooms))
            return knownRooms;
        var rooms = Enumerable.Range(1, Math.Max(0, chapter)).Sum(GetCurrentMaxLevel);
        maxLayers[chapter] = rooms;
        return rooms;
    }

    public bool IsMaxLevel(int chapter, int room) => room >= GetCurrentMaxLevel(chapter);

    public List<string>? GetStageLevelAttributes(int chapter, int layer) =>
        Tables.Stage_Level_chapter1?.GetStageLevel_Attributes(chapter, layer);

    public List<string>? GetStageLevelAttributes(int layer) => GetStageLevelAttributes(Tables.Battle.Stage, layer);

    public List<string>? GetStageLevelMapAttributes(int chapter, int layer) =>
        Tables.Stage_Level_chapter1?.GetStageLevel_MapAttributes(chapter, layer);

    public long GetStageLevelStandardDefence(int chapter, int layer) =>
        Tables.Stage_Level_chapter1?.GetStageLevel_Defence(chapter, layer) ?? Stage_LevelData.UsualDefence;

    /// <summary>By how much a room of the chapter raises the gold in it: "GoldDrop% + 50" is 1.5.</summary>
    public float GetGoldDropPercent(int layer)
    {
        var gold = Goods_goods.GetGoodDatas(GetStageLevelAttributes(layer)).Find(data => data.goodType == "GoldDrop%");
        return gold is null ? 1 : 1 + gold.value / 10000;
    }

    public string GetChapterFullName(int chapter)
    {
        var texts = LanguageManager.Instance;
        var mode = Tables.Player.HeroMode == Station.HeroRoad ? texts.GetLanguageByTID("Chapter_HeroMode") : "";
        return $"{mode}{chapter}.{texts.GetLanguageByTID($"ChapterName_{chapter}")}";
    }

    /// <summary>Red for the hero mode, else white.</summary>
    public Engine.Color GetChapterColor(int chapter) =>
        Tables.Player.HeroMode == Station.HeroRoad ? new(1, 59 / 255f, 83 / 255f) : Engine.Color.White;

    /// <summary>The look of a room of the running battle.</summary>
    public string GetStyleString(int room)
    {
        if (Tables.Player.HeroMode == Station.Realm)
            return GetBeanByChapter(Tables.Player.GodsPunishStage)?.GetStyle(room) ?? FirstStyle;
        if (Tables.Battle.GameMode == BattleView.LevelMode)
            return GetCurrentStageLevel()?.GetStyle(room) ?? FirstStyle;
        // Without looks of its own an activity has those of the chapter that lends its rooms.
        var activity = Tables.Stage_Level_activity.GetBeanById(Tables.Battle.ActiveID);
        if (activity?.StyleSequence is { Length: > 0 } styles)
            return Stage_Level_stagechapter.StyleOf(room, styles);
        var lender = int.TryParse(activity?.StandardRoom, out var chapter) ? GetBeanByChapter(chapter) : null;
        return lender?.GetStyle(room) ?? FirstStyle;
    }

    /// <summary>The number of the running room's style; 1 while there is none.</summary>
    public int GetStyleID()
    {
        if (Tables.Battle.Room == 0)
            return 1;
        return int.TryParse(GetStyleString(Tables.Battle.Room).AsSpan(0, 2), out var style) ? style : 0;
    }

    protected override void OnReload()
    {
        maxLayers.Clear();
        maxChapter = null;
    }

    private int RowIdOf(int chapter)
    {
        if (chapter <= FirstOwnChapter)
            return chapter + 100;
        if (Tables.Player.HeroMode != Station.Endless || !IsDrumFestival)
            return chapter;
        // This festival plays the endless game in a chapter of its own.
        var festivalChapter = Tables.Config_config.GetValue<int>(DrumChapterRow);
        return festivalChapter >= 1 ? festivalChapter : chapter;
    }
}
