namespace Screens.Shared;

/// <summary>
/// What differs between the two great festivals: their windows, events, rankings, boxes and constants. Both festivals share the code of
/// their pages.
/// </summary>
/// <param name="Letter">The letter that text ids of this festival have after their first word; empty for none.</param>
/// <param name="SourcesEvent">The event of the page that says where points come from. Points can be exchanged for as long.</param>
public sealed record FestivalEdition(WindowID Window, string Letter, [IdOf("EventCalendar")] int Festival, QuestSource Quests,
    [IdOf("EventCalendar")] int SourcesEvent, [IdOf("EventCalendar")] int WishesEvent,
    [IdOf("EventCalendar")] int GiftsEvent, [IdOf("EventCalendar")] int Endless)
{
    public static readonly FestivalEdition Kites = new(WindowID.WindowID_FestivalUI, Letter: "", GameEvent.Kites, QuestSource.Kites,
        GameEvent.KitePoints, GameEvent.KiteWishes, GameEvent.KitePacks, GameEvent.KiteRun)
    {
        PointRankType = RankList.Kites,
        EndlessRankType = RankList.KiteRun,
        QuestBoxType = ScoreBoxes.KiteErrands,
        PointBoxType = ScoreBoxes.KitePoints,
        WishBoxType = ScoreBoxes.KiteWishes,
        EndlessBoxType = ScoreBoxes.KiteRun,
        PacksRow = Tuning.KitePacks,
        FirstGoodsRows = [9051, 9052],
        Folder = "Festival/",
        Suffix = "",
        Music = BackgroundMusicType.SpringFestival,
        Effect = 10008548,
    };

    public static readonly FestivalEdition Drums = new(WindowID.WindowID_Festival2UI, "B", GameEvent.Drums, QuestSource.Drums,
        GameEvent.DrumPoints, GameEvent.DrumWishes, GameEvent.DrumPacks, GameEvent.DrumRun)
    {
        PointRankType = RankList.Drums,
        EndlessRankType = RankList.DrumRun,
        QuestBoxType = ScoreBoxes.DrumErrands,
        PointBoxType = ScoreBoxes.DrumPoints,
        WishBoxType = ScoreBoxes.DrumWishes,
        EndlessBoxType = ScoreBoxes.DrumRun,
        PacksRow = Tuning.DrumPacks,
        FirstGoodsRows = [10043, 10044],
        Folder = "Festival2/",
        Suffix = "2",
        Music = BackgroundMusicType.SpringFestivalB,
        Effect = 10009071,
    };

    /// <summary>The types of the rankings: by points, and by the endless run.</summary>
    public int PointRankType { get; private init; }

    /// <inheritdoc cref="PointRankType"/>
    public int EndlessRankType { get; private init; }

    /// <summary>The kinds of points that open boxes: for errands, for points, for wishes, and for the endless run.</summary>
    public int QuestBoxType { get; private init; }

    /// <inheritdoc cref="QuestBoxType"/>
    public int PointBoxType { get; private init; }

    /// <inheritdoc cref="QuestBoxType"/>
    public int WishBoxType { get; private init; }

    /// <inheritdoc cref="QuestBoxType"/>
    public int EndlessBoxType { get; private init; }

    /// <summary>The constants that name its packs and the two goods beside the points.</summary>
    [IdOf("Config_config")] public int PacksRow { get; private init; }

    /// <inheritdoc cref="PacksRow"/>
    public int[] FirstGoodsRows { get; private init; } = [];

    public BackgroundMusicType Music { get; private init; }

    /// <summary>The effect that plays when the window of the festival opens.</summary>
    [IdOf("Fx_fx")] public int Effect { get; private init; }

    private string Folder { get; init; } = "";

    private string Suffix { get; init; } = "";

    /// <summary>Whether an errand can be handed in.</summary>
    public bool HasErrand(int day = -1, int type = -1) =>
        this == Kites ? Save.Badges.HasKiteErrand(day, type) : Save.Badges.HasDrumErrand(day, type);

    /// <summary>The path of the view of a page, for this festival.</summary>
    public string View(string name) => Folder + name + Suffix;
}

/// <summary>A page that both festivals have.</summary>
public interface IFestivalPage
{
    FestivalEdition Edition { get; set; }
}
