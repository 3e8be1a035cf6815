namespace ClientLogic.Data;

/// <summary>What the player has done in the festivals and quest activities of a season.</summary>
[DataRecord]
public partial class DFestivalBox
{
    [Wire] public readonly FestivalHotSpotBox HotSpotBox = new();
    [Wire] public readonly FestivalGambBox GambBox = new(); // small festival turntable counters
    [Wire] public int HotSpotCount; // festival quest points, measured against the quest-score rewards
    [Wire] public int Lottery2Count; // draws of the festival's type-2 lottery, measured against the draw-count rewards
    // Claimed end boxes of the festival; the quest-score end box is bit 1, in the second box bit 25.
    [Wire] public readonly CustomBitArray BoxFlagList = new(60);
    // Claimed exchange-score rewards by reward index.
    [Wire] public readonly CustomBitArray BoxExchageScoreFlagList = new(20);
    [Wire] public readonly CustomBitArray BoxLotteryType2FlagList = new(20); // claimed draw-count rewards
    [Wire] public readonly CustomBitArray BoxFestivalGameFlagList = new(20); // claimed festival-game score rewards
    [Wire] public int FesivalGameTimes; // festival game plays of the day
    [Wire] public int FestivalGameTotalScore;
    [Wire] public readonly SmallFestivalHotSpotBox SmallHotSpotBox = new();
    [Wire] public int SmallHotSpotCount; // small festival quest points
    [Wire] public readonly CustomBitArray SmallBoxFestivalGameFlagList = new(20); // claimed small festival rewards
    [Wire] public int SmallLottery2Count; // draws of the small festival's type-2 lottery
    [Wire] public readonly CustomBitArray SmallLotteryType2FlagList = new(20); // claimed small festival draw-count rewards
    [Wire] public readonly QuestActivityHotSpotBox QuestActivityBox = new();
    [Wire] public int QuestActivityCount; // points of quest activity 1
    [Wire] public readonly CarnivalKey QuestActivityCarnivalMainKey = new();
    // Claimed score rewards of quest activity 1 per category.
    [Wire] public readonly QuestActivityRewardBox QuestActivityGameFlagList = new();
    // Score of quest activity 1 per category, the category being column "HotSpotIndex" of the quest's row.
    [Wire] public readonly CArray<int> QuestActivitySeasonHotspotList = new(12, defaultVal: 0);
    [Wire] public readonly CustomBitArray SmallTurnTableFlagList = new(20); // claimed spin-count rewards of the turntable
    [Wire] public readonly QuestConsumeHotSpotBox ConsumeHotSpotBox = new(); // consumption quests
    [Wire] public readonly SmallFestivalPassportHotSpotBox FestivalPassportHotSpotBox = new();
    [Wire] public int FestivalPassportHotSpotCount;
    [Wire] public readonly QuestActivityHotSpotBox QuestActivity2Box = new(); // quests of quest activity 2
    [Wire] public int QuestActivity2Count; // points of quest activity 2
    [Wire] public readonly CarnivalKey QuestActivity2CarnivalMainKey = new(); // the carnival of quest activity 2
    // Claimed score rewards of quest activity 2 per category.
    [Wire] public readonly QuestActivityRewardBox QuestActivity2GameFlagList = new();
    // Score of quest activity 2 per category.
    [Wire] public readonly CArray<int> QuestActivity2SeasonHotspotList = new(12, defaultVal: 0);
    // Claimed rewards for tasks on the eve of quest activity 1.
    [Wire] public readonly CustomBitArray QuestActivityGameFlagPre = new(20);
    // Claimed rewards for tasks on the eve of quest activity 2.
    [Wire] public readonly CustomBitArray QuestActivity2GameFlagPre = new(20);
    [Wire] public bool QuestActivityEndReward; // end reward of quest activity 1 taken
    [Wire] public bool QuestActivity2EndReward; // end reward of quest activity 2 taken
    [Wire] public int SeasonPreFesivalGameTimes; // pre-season festival game plays of the day
    [Wire] public int SeasonPreFestivalGameTotalScore;
    [Wire] public readonly CustomBitArray SeasonPreBoxFestivalGameFlagList = new(20); // claimed pre-season game rewards
    [Wire] public readonly CustomBitArray SeasonPreScoreFlagList = new(60); // claimed pre-season score rewards

    /// <summary>Clears the plays and spins of the day.</summary>
    public void DailyReset()
    {
        GambBox.DailyReset();
        FesivalGameTimes = 0;
        SeasonPreFesivalGameTimes = 0;
    }
}

/// <summary>What the player has done in the second great festival and in the second edition of the season.</summary>
public sealed class DFestivalBox2 : DFestivalBox;

/// <summary>The turntable of the small festival.</summary>
[DataRecord]
public sealed partial class FestivalGambBox
{
    [Wire] public int RollCount; // spins of the day
    [Wire] public int TotalRollTimes; // spins in all; the spin-count rewards are measured against it
    [Wire] public byte DailyDiscTimes; // paid spins of the day; the price tier of the next paid spin follows it

    public void DailyReset()
    {
        RollCount = 0;
        DailyDiscTimes = 0;
    }
}

/// <summary>The score rewards taken in a quest activity, by category.</summary>
[DataRecord]
public sealed partial class QuestActivityRewardBox
{
    [Wire] public readonly CArrayEx<QuestActivityRewardInfo> GameBox = new(12);

    [ForScripts]
    public void OnReset() => CleanUp();
}

/// <summary>The score rewards taken in one category.</summary>
[DataRecord]
public sealed partial class QuestActivityRewardInfo
{
    [Wire] public readonly CustomBitArray GameBoxFlag = new(20);

    [ForScripts]
    public void OnReset() => CleanUp();
}
