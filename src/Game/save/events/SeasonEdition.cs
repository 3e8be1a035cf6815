using ClientLogic.Data;
using Game.Ui;
using static Game.Ui.WindowID;

namespace Game.Save;

/// <summary>The phases of a season, in their order.</summary>
public enum SeasonPhase
{
    Closed,
    /// <summary>Before the season: there are tasks and packs.</summary>
    Eve,
    /// <summary>The day between the eve and the season, on which the loot of the eve is handed out.</summary>
    Loot,
    Played,
    /// <summary>After the season: what was won can still be exchanged.</summary>
    Truce,
}

/// <summary>
/// What differs between the two seasons that take turns: events, windows, lists, boxes. Both share their screens, which ask here.
/// </summary>
/// <param name="Play">The event that is open while the season is played.</param>
/// <param name="Season">The event that is open until what was won has been exchanged.</param>
/// <param name="Eve">The event before the season.</param>
/// <param name="Preparation">The event in which the players are told that a season will come.</param>
/// <param name="EveLoot">The event in which the loot of the eve is handed out.</param>
/// <param name="Row">The id of the season in its table.</param>
/// <param name="Mode">The mode of its battles, as <see cref="Station"/> numbers it.</param>
/// <param name="FirstTrack">The <see cref="ScoreBoxes"/> of its first track of points. The other tracks follow.</param>
public sealed partial record SeasonEdition(
    [IdOf("EventCalendar")] int Play, [IdOf("EventCalendar")] int Season, [IdOf("EventCalendar")] int Eve,
    [IdOf("EventCalendar")] int Preparation, [IdOf("EventCalendar")] int EveLoot, int Row, int Mode, int FirstTrack)
{
    public static readonly SeasonEdition
        A = new(GameEvent.SeasonPlay, GameEvent.Season, GameEvent.SeasonEve, GameEvent.SeasonPreparation,
            GameEvent.SeasonEveLoot, Row: 1, Mode: Station.Season, FirstTrack: ScoreBoxes.FirstTrack)
        {
            HubWindow = WindowID_SaiJiUI, WelcomeWindow = WindowID_SaiJiEnterUI,
            EveWindow = WindowID_SaiJiEveUI, TruceWindow = WindowID_OffSaiJiUI,
            StarLevelWindow = WindowID_SaiJiStarSelectUI, StarQuestWindow = WindowID_SaiJiStarAchieveUI,
            StarNoticeWindow = WindowID_SaiJiStarOpenUI,
            ExchangeShop = 12, BlessingShop = 13,
            Rank = RankList.Season, EveRank = RankList.EveLoot, EndlessRank = RankList.EveRun,
            EndlessBoxType = ScoreBoxes.EveRun, LootBoxType = ScoreBoxes.EveLoot,
            DropPage = 3, Letter = "A", Folder = "XinSaiJi/",
            Quests = QuestSource.Season,
            BlessingTable = static tables => tables.SeasonAddition,
            Key = static run => run.FestivalBox.QuestActivityCarnivalMainKey,
            HasLetter = static run => !run.FestivalBox.QuestActivityEndReward,
        },
        B = new(GameEvent.SeasonPlay2, GameEvent.Season2, GameEvent.SeasonEve2, GameEvent.SeasonPreparation2,
            GameEvent.SeasonEveLoot2, Row: 2, Mode: Station.Season2, FirstTrack: ScoreBoxes.FirstTrack2)
        {
            HubWindow = WindowID_NewSaiJiUI, WelcomeWindow = WindowID_NewSaiJiEnterUI,
            EveWindow = WindowID_NewSaiJiEveUI, TruceWindow = WindowID_NewOffSaiJiUI,
            StarLevelWindow = WindowID_SaiJiStarSelect2UI, StarQuestWindow = WindowID_SaiJiStarAchieve2UI,
            StarNoticeWindow = WindowID_SaiJiStarOpen2UI,
            ExchangeShop = 17, BlessingShop = 18,
            Rank = RankList.Season2, EveRank = RankList.EveLoot2, EndlessRank = RankList.EveRun2,
            EndlessBoxType = ScoreBoxes.EveRun2, LootBoxType = ScoreBoxes.EveLoot2,
            DropPage = 4, Letter = "B", Folder = "XinSaiJi2/",
            Quests = QuestSource.Season2,
            BlessingTable = static tables => tables.SeasonAddition2,
            Key = static run => run.FestivalBox.QuestActivity2CarnivalMainKey,
            HasLetter = static run => !run.FestivalBox.QuestActivity2EndReward,
        };

    public static readonly SeasonEdition[] All = [A, B];

    /// <summary>The season that is played in a mode; null in all others.</summary>
    public static SeasonEdition? Of(int mode) => Array.Find(All, season => season.Mode == mode);

    /// <summary>The season of which a certain event is open, such as its eve; null when it is closed in both.</summary>
    public static SeasonEdition? FindWithOpen(Func<SeasonEdition, int> eventOf) => Array.Find(All, season => IsOpen(eventOf(season)));

    /// <summary>The season that is in any phase but closed; null when both are closed.</summary>
    public static SeasonEdition? Now => Array.Find(All, static season => season.Phase != SeasonPhase.Closed);

    /// <summary>The event whose end is the end of the present phase.</summary>
    [IdOf("EventCalendar")] public int PhaseEvent => Phase switch
    {
        SeasonPhase.Eve => Eve,
        SeasonPhase.Loot => EveLoot,
        SeasonPhase.Played => Play,
        _ => Season,
    };

    /// <summary>The bit that stands for a blessing of either season; null for an item that is no blessing.</summary>
    public static int? BlessingFlagOf(LocalModelManager tables, int itemID) =>
        All.Select(season => season.BlessingTable(tables).GetBeanById(itemID)?.Flag).FirstOrDefault(static flag => flag is not null);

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

    /// <summary>The window of the season. The six after it are its announcements and the windows of its star levels.</summary>
    public WindowID HubWindow { get; private init; }

    /// <inheritdoc cref="HubWindow"/>
    public WindowID WelcomeWindow { get; private init; }

    /// <inheritdoc cref="HubWindow"/>
    public WindowID EveWindow { get; private init; }

    /// <inheritdoc cref="HubWindow"/>
    public WindowID TruceWindow { get; private init; }

    /// <inheritdoc cref="HubWindow"/>
    public WindowID StarLevelWindow { get; private init; }

    /// <inheritdoc cref="HubWindow"/>
    public WindowID StarQuestWindow { get; private init; }

    /// <inheritdoc cref="HubWindow"/>
    public WindowID StarNoticeWindow { get; private init; }

    /// <summary>The tasks of the season.</summary>
    public required QuestSource Quests { get; init; }

    /// <summary>The shop that exchanges the season's currency for things.</summary>
    public int ExchangeShop { get; private init; }

    /// <summary>The shop that exchanges the season's currency for blessings.</summary>
    public int BlessingShop { get; private init; }

    /// <summary>The list that ranks the players of the season.</summary>
    public int Rank { get; private init; }

    /// <summary>The list that ranks players by the loot of the eve.</summary>
    public int EveRank { get; private init; }

    /// <summary>The list that ranks players by the endless run of the eve.</summary>
    public int EndlessRank { get; private init; }

    /// <summary>The <see cref="ScoreBoxes"/> that open by the endless run of the eve.</summary>
    public int EndlessBoxType { get; private init; }

    /// <summary>The <see cref="ScoreBoxes"/> that open by the loot of the eve.</summary>
    public int LootBoxType { get; private init; }

    /// <summary>The page of the season in the window that shows what can drop.</summary>
    public int DropPage { get; private init; }

    /// <summary>The letter by which text ids tell the two seasons apart.</summary>
    public string Letter { get; private init; } = "";

    /// <summary>The table of the blessings, which last as long as the season.</summary>
    public required Func<LocalModelManager, LocalModel<SeasonAddition, int>> BlessingTable { get; init; }

    /// <summary>The time of this season that is noted in a player's record.</summary>
    public required Func<DPlayerGameRunData, CarnivalKey> Key { get; init; }

    /// <summary>Whether a player has not taken the last letter of the season.</summary>
    public required Func<DPlayerGameRunData, bool> HasLetter { get; init; }

    private string Folder { get; init; } = "";

    private bool IsSecond => Row == 2;

    /// <summary>Whether the season has star levels, and a player has won all its islands, which opens them.</summary>
    public bool HasStarLevels(LocalModelManager tables, DPlayerGameRunData run) =>
        tables.Season.GetBeanById(Row) is { } season
            && season.SeasonTimes >= tables.Config_config.GetValue<int>(Tuning.StarSeason)
            && tables.CarnivalWeeks.IsAllWon(run, Mode);

    /// <summary>The text id for this season: in the second one a B follows the word "赛季".</summary>
    public string Words(string id) => IsSecond ? id.Replace("赛季", "赛季B") : id;

    /// <summary>The view of a page of this season: in the second one its name ends in 2.</summary>
    public string View(string name) => Folder + name + (IsSecond ? "2" : "");

    private static bool IsOpen([IdOf("EventCalendar")] int id) => LocalSave.Instance.IsCarnivalOpen(id);
}
