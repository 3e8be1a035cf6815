using ClientLogic.Data;
using Game.Ui;
using static Game.Ui.WindowID;

namespace Game.Save;

/// <summary>How far a season is.</summary>
public enum SeasonPhase
{
    Closed,
    /// <summary>Tasks and packs before it begins.</summary>
    Eve,
    /// <summary>The day between, on which the loot of the eve is handed out.</summary>
    Loot,
    Played,
    /// <summary>It has been played; what was won can still be exchanged.</summary>
    Truce,
}

/// <summary>
/// What differs between the two seasons that take turns: events, windows, lists, boxes. All their screens are written once over it.
/// </summary>
/// <param name="Play">The event while it is played, and the others around it.</param>
/// <param name="Row">Its row of the table of seasons.</param>
/// <param name="Mode">The kind of its weeks, which is also the hero's mode.</param>
/// <param name="FirstTrack">The boxes of its first track of points.</param>
public sealed partial record SeasonEdition(
    [IdOf("EventCalendar")] int Play, [IdOf("EventCalendar")] int Season, [IdOf("EventCalendar")] int Eve,
    [IdOf("EventCalendar")] int Preparation, [IdOf("EventCalendar")] int EveLoot, int Row, int Mode, int FirstTrack)
{
    public static readonly SeasonEdition
        A = new(GameEvent.SeasonPlay, GameEvent.Season, GameEvent.SeasonEve, GameEvent.SeasonPreparation,
            GameEvent.SeasonEveLoot, Row: 1, Mode: Station.Season, FirstTrack: 8)
        {
            Hub = WindowID_SaiJiUI, Welcome = WindowID_SaiJiEnterUI, EveNotice = WindowID_SaiJiEveUI, TruceNotice = WindowID_OffSaiJiUI,
            StarLevel = WindowID_SaiJiStarSelectUI, StarQuests = WindowID_SaiJiStarAchieveUI, StarNotice = WindowID_SaiJiStarOpenUI,
            Exchange = 12, Blessings = 13,
            Rank = RankList.Season, EveRank = RankList.EveLoot, EndlessRank = RankList.EveRun,
            EndlessBoxes = ScoreBoxes.EveRun, LootBoxes = ScoreBoxes.EveLoot,
            DropPage = 3, Letter = "A", Folder = "XinSaiJi/",
            Quests = QuestSource.Season,
            Additions = static tables => tables.SeasonAddition,
            Key = static run => run.FestivalBox.QuestActivityCarnivalMainKey,
            HasLetter = static run => !run.FestivalBox.QuestActivityEndReward,
        },
        B = new(GameEvent.SeasonPlay2, GameEvent.Season2, GameEvent.SeasonEve2, GameEvent.SeasonPreparation2,
            GameEvent.SeasonEveLoot2, Row: 2, Mode: Station.Season2, FirstTrack: 29)
        {
            Hub = WindowID_NewSaiJiUI, Welcome = WindowID_NewSaiJiEnterUI,
            EveNotice = WindowID_NewSaiJiEveUI, TruceNotice = WindowID_NewOffSaiJiUI,
            StarLevel = WindowID_SaiJiStarSelect2UI, StarQuests = WindowID_SaiJiStarAchieve2UI, StarNotice = WindowID_SaiJiStarOpen2UI,
            Exchange = 17, Blessings = 18,
            Rank = RankList.Season2, EveRank = RankList.EveLoot2, EndlessRank = RankList.EveRun2,
            EndlessBoxes = ScoreBoxes.EveRun2, LootBoxes = ScoreBoxes.EveLoot2,
            DropPage = 4, Letter = "B", Folder = "XinSaiJi2/",
            Quests = QuestSource.Season2,
            Additions = static tables => tables.SeasonAddition2,
            Key = static run => run.FestivalBox.QuestActivity2CarnivalMainKey,
            HasLetter = static run => !run.FestivalBox.QuestActivity2EndReward,
        };

    public static readonly SeasonEdition[] All = [A, B];

    /// <summary>The season that is played in a mode; null in all others.</summary>
    public static SeasonEdition? Of(int mode) => Array.Find(All, season => season.Mode == mode);

    /// <summary>The season of which a certain event is open.</summary>
    public static SeasonEdition? With(Func<SeasonEdition, int> part) => Array.Find(All, season => IsOpen(part(season)));

    /// <summary>The one of which anything is open; null when both rest.</summary>
    public static SeasonEdition? Now => Array.Find(All, static season => season.Phase != SeasonPhase.Closed);

    /// <summary>The event with which its present phase ends.</summary>
    [IdOf("EventCalendar")] public int Ends => Phase switch
    {
        SeasonPhase.Eve => Eve,
        SeasonPhase.Loot => EveLoot,
        SeasonPhase.Played => Play,
        _ => Season,
    };

    /// <summary>The bit of a blessing, in whichever season it comes; null for any other thing.</summary>
    public static int? BlessingOf(LocalModelManager tables, int item) =>
        All.Select(season => season.Additions(tables).GetBeanById(item)?.Flag).FirstOrDefault(static flag => flag is not null);

    public SeasonPhase Phase
    {
        get
        {
            if (IsOpen(Eve))
                return SeasonPhase.Eve;
            if (IsOpen(Season))
                return IsOpen(Play) ? SeasonPhase.Played : SeasonPhase.Truce;
            return IsOpen(EveLoot) ? SeasonPhase.Loot : SeasonPhase.Closed;
        }
    }

    /// <summary>Its windows: the hub, the announcements, and those of the stars.</summary>
    public WindowID Hub { get; private init; }

    /// <inheritdoc cref="Hub"/>
    public WindowID Welcome { get; private init; }

    /// <inheritdoc cref="Hub"/>
    public WindowID EveNotice { get; private init; }

    /// <inheritdoc cref="Hub"/>
    public WindowID TruceNotice { get; private init; }

    /// <inheritdoc cref="Hub"/>
    public WindowID StarLevel { get; private init; }

    /// <inheritdoc cref="Hub"/>
    public WindowID StarQuests { get; private init; }

    /// <inheritdoc cref="Hub"/>
    public WindowID StarNotice { get; private init; }

    /// <summary>All that it asks for, as long as it can be handed in.</summary>
    public required QuestSource Quests { get; init; }

    /// <summary>The shops where its money is exchanged, for things and for blessings.</summary>
    public int Exchange { get; private init; }

    /// <inheritdoc cref="Exchange"/>
    public int Blessings { get; private init; }

    /// <summary>The lists of the season, of the eve's loot and of the endless run.</summary>
    public int Rank { get; private init; }

    /// <inheritdoc cref="Rank"/>
    public int EveRank { get; private init; }

    /// <inheritdoc cref="Rank"/>
    public int EndlessRank { get; private init; }

    /// <summary>Kinds of points that open boxes on the eve.</summary>
    public int EndlessBoxes { get; private init; }

    /// <inheritdoc cref="EndlessBoxes"/>
    public int LootBoxes { get; private init; }

    /// <summary>Its page of what can drop.</summary>
    public int DropPage { get; private init; }

    /// <summary>Stands in text ids that each season has of its own.</summary>
    public string Letter { get; private init; } = "";

    /// <summary>The blessings that last as long as it does.</summary>
    public required Func<LocalModelManager, LocalModel<SeasonAddition, int>> Additions { get; init; }

    /// <summary>Which run of it a player has begun.</summary>
    public required Func<DPlayerGameRunData, CarnivalKey> Key { get; init; }

    /// <summary>Whether its last letter waits for a player.</summary>
    public required Func<DPlayerGameRunData, bool> HasLetter { get; init; }

    private string Folder { get; init; } = "";

    /// <summary>A text of which the second season has one of its own: "赛季" begins both, and a B stands behind it there.</summary>
    public string Words(string id) => Row == 2 ? id.Replace("赛季", "赛季B") : id;

    /// <summary>The view of one of its pages; those of the second season end in 2.</summary>
    public string View(string name) => Folder + name + (Row == 2 ? "2" : "");

    private static bool IsOpen([IdOf("EventCalendar")] int id) => LocalSave.Instance.IsCarnivalOpen(id);
}
