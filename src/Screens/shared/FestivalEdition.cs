namespace Screens.Shared;

/// <summary>
/// What differs between the two great festivals: their windows, events, lists, boxes and constants. All their pages are written
/// once over it.
/// </summary>
/// <param name="Letter">What the text ids of this festival have behind their first word.</param>
/// <param name="Sources">The event of the page that tells where the goods come from; points are exchanged as long.</param>
public sealed record FestivalEdition(WindowID Window, string Letter, [IdOf("EventCalendar")] int Festival, QuestSource Quests,
    [IdOf("EventCalendar")] int Sources, [IdOf("EventCalendar")] int Wishes,
    [IdOf("EventCalendar")] int Gifts, [IdOf("EventCalendar")] int Endless)
{
    public static readonly FestivalEdition Kites = new(WindowID.WindowID_FestivalUI, "", GameEvent.Kites, QuestSource.Kites,
        GameEvent.KitePoints, GameEvent.KiteWishes, GameEvent.KitePacks, GameEvent.KiteRun)
    {
        PointRank = RankList.Kites,
        EndlessRank = RankList.KiteRun,
        QuestBox = ScoreBoxes.KiteErrands,
        PointBoxes = ScoreBoxes.KitePoints,
        WishBoxes = ScoreBoxes.KiteWishes,
        EndlessBoxes = ScoreBoxes.KiteRun,
        Packs = 9050,
        FirstGoods = [9051, 9052],
        Folder = "Festival/",
        Suffix = "",
        Music = BackgroundMusicType.SpringFestival,
        Effect = 10008548,
    };

    public static readonly FestivalEdition Drums = new(WindowID.WindowID_Festival2UI, "B", GameEvent.Drums, QuestSource.Drums,
        GameEvent.DrumPoints, GameEvent.DrumWishes, GameEvent.DrumPacks, GameEvent.DrumRun)
    {
        PointRank = RankList.Drums,
        EndlessRank = RankList.DrumRun,
        QuestBox = ScoreBoxes.DrumErrands,
        PointBoxes = ScoreBoxes.DrumPoints,
        WishBoxes = ScoreBoxes.DrumWishes,
        EndlessBoxes = ScoreBoxes.DrumRun,
        Packs = 10042,
        FirstGoods = [10043, 10044],
        Folder = "Festival2/",
        Suffix = "2",
        Music = BackgroundMusicType.SpringFestivalB,
        Effect = 10009071,
    };

    /// <summary>The lists of points and of the endless run.</summary>
    public int PointRank { get; private init; }

    /// <inheritdoc cref="PointRank"/>
    public int EndlessRank { get; private init; }

    /// <summary>Kinds of points that open boxes.</summary>
    public int QuestBox { get; private init; }

    /// <inheritdoc cref="QuestBox"/>
    public int PointBoxes { get; private init; }

    /// <inheritdoc cref="QuestBox"/>
    public int WishBoxes { get; private init; }

    /// <inheritdoc cref="QuestBox"/>
    public int EndlessBoxes { get; private init; }

    /// <summary>The constants that name its packs and the two goods beside the points.</summary>
    [IdOf("Config_config")] public int Packs { get; private init; }

    /// <inheritdoc cref="Packs"/>
    public int[] FirstGoods { get; private init; } = [];

    public BackgroundMusicType Music { get; private init; }

    /// <summary>Plays when its window opens.</summary>
    [IdOf("Fx_fx")] public int Effect { get; private init; }

    private string Folder { get; init; } = "";

    private string Suffix { get; init; } = "";

    /// <summary>Whether an errand can be handed in.</summary>
    public bool HasErrand(int day = -1, int type = -1) =>
        this == Kites ? Save.Badges.HasKiteErrand(day, type) : Save.Badges.HasDrumErrand(day, type);

    /// <summary>The view of one of its pages.</summary>
    public string View(string name) => Folder + name + Suffix;
}

/// <summary>A page that both festivals have.</summary>
public interface IFestivalPage
{
    FestivalEdition Edition { get; set; }
}
