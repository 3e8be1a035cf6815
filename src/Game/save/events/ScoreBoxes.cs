using System.Collections.Frozen;
using ClientLogic.Data;
using Currencies = ClientLogic.GameCommon.Currency;

namespace Game.Save;

/// <summary>
/// Boxes that open by points of one kind, as a row of the table FestivalScore lists them. Badges, windows and the server ask
/// here what the points are and which boxes were taken.
/// </summary>
/// <param name="Type">The kind of points, which is also the id of the row.</param>
/// <param name="TakenFlags">Which boxes the player has taken, with a bit for each.</param>
/// <param name="Points">How many the player has; null where they are a currency.</param>
/// <param name="Currency">The currency that is counted; -1 for none.</param>
/// <param name="LastEvent">The event with which the boxes close, where they outlive the one that the row names; 0 where they don't.</param>
/// <param name="ClaimEvent">
/// For points with a single box for all steps: the event in which it can be claimed, when that of the row is over. 0 where each step
/// has a box of its own.
/// </param>
public sealed record ScoreBoxes(
    int Type, Func<DPlayerGameRunData, CustomBitArray> TakenFlags, Func<DPlayerGameRunData, int>? Points = null, int Currency = -1,
    [IdOf("EventCalendar")] int LastEvent = 0, [IdOf("EventCalendar")] int ClaimEvent = 0)
{
    /// <summary>Points of the two great festivals, named by what brings them.</summary>
    public const int KiteErrands = 1, KitePoints = 2, KiteWishes = 3, KiteRun = 4,
        DrumErrands = 25, DrumPoints = 26, DrumRun = 27, DrumWishes = 46;

    public const int BlossomErrands = 5, BlossomWishes = 6, PetalWheel = 7, Bay = 28;

    /// <summary>Points of the eve of both seasons: for tasks, the endless run and loot.</summary>
    public const int EveTasks = 44, EveTasks2 = 45, EveRun = 47, EveRun2 = 48, EveLoot = 49, EveLoot2 = 50;

    /// <summary>The first tracks of points of both seasons. The types of the other tracks follow them.</summary>
    public const int FirstTrack = 8, FirstTrack2 = 29;

    /// <summary>How many tracks of points a season has.</summary>
    private const int TrackCount = 11;

    private static readonly FrozenDictionary<int, ScoreBoxes> boxesByType = new ScoreBoxes[]
    {
        // the two great festivals: errands, points, wishes, the endless run
        new(KiteErrands, static run => run.FestivalBox.BoxFlagList,
            static run => run.FestivalBox.HotSpotCount, ClaimEvent: GameEvent.Kites),
        new(KitePoints, static run => run.FestivalBox.BoxExchageScoreFlagList, Currency: Currencies.FestivalPoints),
        new(KiteWishes, static run => run.FestivalBox.BoxLotteryType2FlagList, static run => run.FestivalBox.Lottery2Count),
        new(KiteRun, static run => run.FestivalBox.BoxFestivalGameFlagList, static run => run.FestivalBox.FestivalGameTotalScore),
        new(DrumErrands, static run => run.FestivalBox2.BoxFlagList,
            static run => run.FestivalBox2.HotSpotCount, ClaimEvent: GameEvent.Drums),
        new(DrumPoints, static run => run.FestivalBox2.BoxExchageScoreFlagList, Currency: Currencies.FestivalPoints),
        new(DrumWishes, static run => run.FestivalBox2.BoxLotteryType2FlagList, static run => run.FestivalBox2.Lottery2Count),
        new(DrumRun, static run => run.FestivalBox2.BoxFestivalGameFlagList, static run => run.FestivalBox2.FestivalGameTotalScore),
        // the small festival: errands, wishes; the wheel; the bay
        new(BlossomErrands, static run => run.FestivalBox.SmallBoxFestivalGameFlagList, static run => run.FestivalBox.SmallHotSpotCount),
        new(BlossomWishes, static run => run.FestivalBox.SmallLotteryType2FlagList, static run => run.FestivalBox.SmallLottery2Count),
        new(PetalWheel, static run => run.FestivalBox.SmallTurnTableFlagList, static run => run.FestivalBox.GambBox.TotalRollTimes),
        new(Bay, static run => run.FishData.FishFlag, static run => run.FishData.FishTimes),
        // the eve of each season: the endless run, loot, tasks
        new(EveRun, static run => run.FestivalBox.SeasonPreBoxFestivalGameFlagList,
            static run => run.FestivalBox.SeasonPreFestivalGameTotalScore),
        new(EveRun2, static run => run.FestivalBox2.SeasonPreBoxFestivalGameFlagList,
            static run => run.FestivalBox2.SeasonPreFestivalGameTotalScore),
        new(EveLoot, static run => run.FestivalBox.SeasonPreScoreFlagList, Currency: Currencies.SeasonLoot),
        new(EveLoot2, static run => run.FestivalBox2.SeasonPreScoreFlagList, Currency: Currencies.SeasonLoot),
        new(EveTasks, static run => run.FestivalBox.QuestActivityGameFlagPre, static run => run.FestivalBox.QuestActivityCount),
        new(EveTasks2, static run => run.FestivalBox.QuestActivity2GameFlagPre, static run => run.FestivalBox.QuestActivity2Count),
    }.Concat(Enumerable.Range(0, TrackCount).SelectMany(static track => new ScoreBoxes[]
    {
        new(FirstTrack + track, run => run.FestivalBox.QuestActivityGameFlagList.GameBox[track].GameBoxFlag,
            run => run.FestivalBox.QuestActivitySeasonHotspotList[track], LastEvent: GameEvent.Season),
        new(FirstTrack2 + track, run => run.FestivalBox.QuestActivity2GameFlagList.GameBox[track].GameBoxFlag,
            run => run.FestivalBox.QuestActivity2SeasonHotspotList[track], LastEvent: GameEvent.Season2),
    })).ToFrozenDictionary(static boxes => boxes.Type);

    /// <summary>The boxes for a kind of points; null for points that open none.</summary>
    public static ScoreBoxes? Of(int type) => boxesByType.GetValueOrDefault(type);

    /// <summary>What a box holds. Blessings help in the battles of the event only, so they are in it until those are over.</summary>
    public static List<LocalSave.RewardData> ContentsOf(LocalModelManager tables, FestivalScore row, int box, bool isEventOpen)
    {
        var contents = row.ShowReward.EntriesAt(box).Rewards();
        if (!isEventOpen)
            contents.RemoveAll(reward => SeasonEdition.BlessingFlagOf(tables, reward.id) is not null);
        return contents;
    }

    /// <summary>How far a bar is filled, 0 to 1, on which all boxes stand at equal distances.</summary>
    public static float FilledPart(IReadOnlyList<DBCKeyValue> boxes, int points)
    {
        var filled = 0f;
        var before = 0;
        foreach (var (index, box) in boxes.Index())
        {
            if (points >= box.IntValue)
                filled = (index + 1f) / boxes.Count;
            else if (points > before)
                filled += (points - before) / (float)(box.IntValue - before) / boxes.Count;
            before = box.IntValue;
        }

        return filled;
    }

    /// <summary>The event in which the boxes can be taken; below 1 for boxes that never close.</summary>
    public int EventOf(FestivalScore row) => LastEvent > 0 ? LastEvent : row.EndCarnivalID;

    public bool IsTaken(DPlayerGameRunData run, int box) => TakenFlags(run)[BitOf(box)];

    /// <summary>The bit that stands for a box.</summary>
    public int BitOf(int box) => ClaimEvent > 0 ? Type : box;
}
