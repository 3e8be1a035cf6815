using ClientLogic.Data;
using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using static ClientLogic.GameCommon.CUSTOM_DATA_LIST_DEFINE;

namespace ClientLogic.Logic;

/// <summary>A festival or a season begins anew: what the player did in the last one is forgotten.</summary>
public sealed partial class BaseLogic
{
    /// <summary>The kind, the new run's id, and when it opened.</summary>
    private void OnFestivalRun(PDWorldClientToClientSC r)
    {
        var key = new CarnivalKey((ulong)r.GetArg_INT64(1));
        var first = Run.FestivalBox;
        switch (r.GetArg(0))
        {
            case 0: BeginFestival(first, key); break;
            case 9: BeginFestival(Run.FestivalBox2, key); break;
            case 1 or 10: ResetShop(key); break;
            case 5:
                if (key.IsValid())
                    first.SmallHotSpotBox.OnReset();
                first.SmallLottery2Count = first.SmallHotSpotCount = 0;
                first.SmallBoxFestivalGameFlagList.CleanUp();
                break;
            case 6:
                first.QuestActivityCarnivalMainKey.CopyFrom(key);
                BeginSeason(key, first.QuestActivityBox, STATION_TYPE.SEASON, r.GetArg(2));
                ForgetSeason();
                break;
            case 15:
                first.QuestActivity2CarnivalMainKey.CopyFrom(key);
                BeginSeason(key, first.QuestActivity2Box, STATION_TYPE.SEASON2, r.GetArg(2));
                ForgetSeason2();
                break;
            case 7 when key.IsValid(): first.ConsumeHotSpotBox.OnReset(); break;
            case 8:
                first.GambBox.CleanUp();
                first.SmallTurnTableFlagList.CleanUp();
                break;
            case 14 when key.IsValid(): Run.FishData.CleanUp(); break;
            case 16:
                ForgetSeason();
                first.QuestActivityGameFlagPre.CleanUp();
                BeginPreSeason(key, first);
                break;
            case 17:
                ForgetSeason2();
                first.QuestActivity2GameFlagPre.CleanUp();
                BeginPreSeason(key, Run.FestivalBox2);
                break;
            case 19 when key.IsValid(): m_SignData.ResetLaceWeddingSign(); break;
        }
    }

    private void ResetShop(CarnivalKey key) => Items.FestivalReset_Shop((int)key.GetCarnivalIndex(), FESTIVAL_RESET_TYPE.FESTIVAL_RESET_TYPE_0);

    private void BeginFestival(DFestivalBox box, CarnivalKey key)
    {
        box.HotSpotCount = box.Lottery2Count = box.FestivalGameTotalScore = 0;
        box.BoxFlagList.CleanUp();
        box.BoxExchageScoreFlagList.CleanUp();
        box.BoxLotteryType2FlagList.CleanUp();
        box.BoxFestivalGameFlagList.CleanUp();
        if (key.IsValid())
            box.HotSpotBox.OnReset();
        ResetShop(key);
    }

    private static void BeginPreSeason(CarnivalKey key, DFestivalBox box)
    {
        box.SeasonPreBoxFestivalGameFlagList.CleanUp();
        box.SeasonPreFestivalGameTotalScore = 0;
        if (key.IsValid())
            box.SeasonPreScoreFlagList.CleanUp();
    }

    private void ForgetSeason()
    {
        Run.FestivalBox.QuestActivityCount = 0;
        Run.FestivalBox.QuestActivitySeasonHotspotList.CleanUp();
        Run.FestivalBox.QuestActivityGameFlagList.CleanUp();
    }

    private void ForgetSeason2()
    {
        Run.FestivalBox.QuestActivity2Count = 0;
        Run.FestivalBox.QuestActivity2SeasonHotspotList.CleanUp();
        Run.FestivalBox.QuestActivity2GameFlagList.CleanUp();
    }

    private void BeginSeason(CarnivalKey key, QuestActivityHotSpotBox quests, STATION_TYPE station, int opened)
    {
        ResetShop(key);
        if (key.IsValid())
        {
            quests.OnReset();
            Run.ActivityWeekList.CleanUp();
            Run.ActivityWeekOpenTimeList.CleanUp();
            Run.CurActivityWeeks = Run.ActivityMaxWeeks = 0;
            Run.SeasonAdditionGainFlagList.CleanUp();
            Run.SeasonAdditionActiveFlagList.CleanUp();
            Run.SeasonGameStar.CleanUp();
            if (GetClientConfig().GetCarnivalWeeks((int)station, 0) is { } week)
            {
                Run.ActivityWeekList.Add(new DWeeksInfo { WeeksID = 0, CurStage = week.GetInt("BeginStageIndex", -1) });
                Run.ActivityWeekOpenTimeList.Add(opened);
            }
        }

        foreach (var slot in (CUSTOM_DATA_LIST_DEFINE[])[Cur_Activity_StageNum, SaiJiOpenZhouMuIndex, SaiJiSuccessStage, SaiJiAchieveIndex])
            UpdateCustomData(slot, 0);
        for (var slot = SaiJiWeekHuoJuNum_1; slot <= SaiJiWeekHuoJuNum_20; slot++)
            UpdateCustomData(slot, 0);
    }
}
