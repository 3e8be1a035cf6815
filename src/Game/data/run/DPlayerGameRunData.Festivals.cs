using ClientLogic.GameCommon;
using static ClientLogic.GameCommon.CUSTOM_DATA_LIST_DEFINE;

namespace ClientLogic.Data;

/// <summary>
/// Begins events anew: what the player did in their last run is forgotten. Client and server do the same to their records.
/// </summary>
public sealed partial class DPlayerGameRunData
{
    /// <summary>The slots of custom data in which screens keep what they remember of a season.</summary>
    public static IEnumerable<CUSTOM_DATA_LIST_DEFINE> SeasonSlots =>
    [
        Cur_Activity_StageNum, SaiJiOpenZhouMuIndex, SaiJiSuccessStage, SaiJiAchieveIndex,
        .. Enumerable.Range((int)SaiJiWeekHuoJuNum_1, SaiJiWeekHuoJuNum_20 - SaiJiWeekHuoJuNum_1 + 1)
            .Select(static slot => (CUSTOM_DATA_LIST_DEFINE)slot),
    ];

    /// <param name="kind">The number that results give the event.</param>
    /// <param name="key">The new run of the event. Without a valid one only the scores are forgotten.</param>
    /// <param name="openTime">When the season's first week opened.</param>
    /// <param name="firstStage">Where that week begins; null when the season has none.</param>
    public void BeginFestival(FestivalKind kind, CarnivalKey key, int openTime = 0, int? firstStage = null)
    {
        switch (kind)
        {
            case FestivalKind.First: BeginFestival(FestivalBox, key); break;
            case FestivalKind.Second: BeginFestival(FestivalBox2, key); break;
            case FestivalKind.Small: BeginSmallFestival(key); break;
            case FestivalKind.Season:
                FestivalBox.QuestActivityCarnivalMainKey.CopyFrom(key);
                BeginSeason(key, FestivalBox.QuestActivityBox, openTime, firstStage);
                FestivalBox.QuestActivityEndReward = false;
                ForgetSeason();
                break;
            case FestivalKind.Season2:
                FestivalBox.QuestActivity2CarnivalMainKey.CopyFrom(key);
                BeginSeason(key, FestivalBox.QuestActivity2Box, openTime, firstStage);
                FestivalBox.QuestActivity2EndReward = false;
                ForgetSeason2();
                break;
            case FestivalKind.Spending when key.IsValid(): FestivalBox.ConsumeHotSpotBox.OnReset(); break;
            case FestivalKind.Wheel:
                FestivalBox.GambBox.CleanUp();
                FestivalBox.SmallTurnTableFlagList.CleanUp();
                break;
            case FestivalKind.Fishing when key.IsValid(): FishData.CleanUp(); break;
            case FestivalKind.Eve:
                ForgetSeason();
                FestivalBox.QuestActivityGameFlagPre.CleanUp();
                BeginEve(key, FestivalBox);
                break;
            case FestivalKind.Eve2:
                ForgetSeason2();
                FestivalBox.QuestActivity2GameFlagPre.CleanUp();
                BeginEve(key, FestivalBox2);
                break;
        }
    }

    /// <summary>Begins a round of the hero road.</summary>
    public void BeginRound(CarnivalKey key, int round)
    {
        Caninval.CopyFrom(key);
        CanivalRoundNum = round;
        GetEliteStageNum = 0;
        EliteStageNum = 0;
        CurEliteStage = 1;
        CarnivalGameRewardFlag.CleanUp();
        EliteWeeks = GetMaxWeeks(Station.Story);
    }

    /// <summary>
    /// Counts a chapter of the hero road that the player has won for the first time. <see cref="CurEliteStage"/> moves on only when
    /// it was that chapter: a player can win later ones before it.
    /// </summary>
    /// <param name="nextChapter">The chapter behind the one that was won.</param>
    /// <returns>How many chapters he has won in this round.</returns>
    public int CountHeroChapter(int nextChapter)
    {
        if (nextChapter == CurEliteStage + 1)
            CurEliteStage = nextChapter;
        GetEliteStageNum++;
        return GetEliteStageNum;
    }

    private static void BeginFestival(DFestivalBox box, CarnivalKey key)
    {
        box.HotSpotCount = 0;
        box.Lottery2Count = 0;
        box.FestivalGameTotalScore = 0;
        box.BoxFlagList.CleanUp();
        box.BoxExchageScoreFlagList.CleanUp();
        box.BoxLotteryType2FlagList.CleanUp();
        box.BoxFestivalGameFlagList.CleanUp();
        if (key.IsValid())
            box.HotSpotBox.OnReset();
    }

    private static void BeginEve(CarnivalKey key, DFestivalBox box)
    {
        box.SeasonPreBoxFestivalGameFlagList.CleanUp();
        box.SeasonPreFestivalGameTotalScore = 0;
        if (key.IsValid())
            box.SeasonPreScoreFlagList.CleanUp();
    }

    private void BeginSmallFestival(CarnivalKey key)
    {
        if (key.IsValid())
            FestivalBox.SmallHotSpotBox.OnReset();
        FestivalBox.SmallLottery2Count = 0;
        FestivalBox.SmallHotSpotCount = 0;
        FestivalBox.SmallBoxFestivalGameFlagList.CleanUp();
        FestivalBox.SmallLotteryType2FlagList.CleanUp();
    }

    private void ForgetSeason()
    {
        FestivalBox.QuestActivityCount = 0;
        FestivalBox.QuestActivitySeasonHotspotList.CleanUp();
        FestivalBox.QuestActivityGameFlagList.CleanUp();
    }

    private void ForgetSeason2()
    {
        FestivalBox.QuestActivity2Count = 0;
        FestivalBox.QuestActivity2SeasonHotspotList.CleanUp();
        FestivalBox.QuestActivity2GameFlagList.CleanUp();
    }

    private void BeginSeason(CarnivalKey key, QuestActivityHotSpotBox quests, int openTime, int? firstStage)
    {
        if (!key.IsValid())
            return;
        quests.OnReset();
        ActivityWeekList.CleanUp();
        ActivityWeekOpenTimeList.CleanUp();
        CurActivityWeeks = 0;
        ActivityMaxWeeks = 0;
        SeasonAdditionGainFlagList.CleanUp();
        SeasonAdditionActiveFlagList.CleanUp();
        SeasonGameStar.CleanUp();
        if (firstStage is not { } stage)
            return;
        ActivityWeekList.Add(new DWeeksInfo { WeeksID = 0, CurStage = stage });
        ActivityWeekOpenTimeList.Add(openTime);
    }
}

/// <summary>The events that can begin anew, with the numbers that results use.</summary>
public enum FestivalKind
{
    First = 0,
    FirstShop = 1,
    Small = 5,
    Season = 6,
    Spending = 7,
    Wheel = 8,
    Second = 9,
    SecondShop = 10,
    Fishing = 14,
    Season2 = 15,
    Eve = 16,
    Eve2 = 17,
    Birthday = 19,
}
