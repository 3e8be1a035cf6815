using ClientLogic.Common;
using ClientLogic.Data;
using ClientLogic.GameCommon;
using Game.App;
using Game.Battle;

namespace ClientLogic.Logic;

/// <summary>Clears the counters of a day, week or month when the server tells that a new one begins.</summary>
public sealed partial class BaseLogic
{
    private const int EarliestReportSeconds = 300;
    private const int LatestReportSeconds = 3600;

    /// <summary>The setting that keeps the day on which questions were silenced.</summary>
    private const string SilencedDayKey = "Ingore_Tips_Day";

    /// <summary>Settings that silence a question until the next day.</summary>
    private static readonly string[] silencedTips =
    [
        "Ingore_SpecialShop_Tips", "Ingore_FestTurntable_Tips", "Ingore_BoxOpenSigle_Tips", "Ingore_ChongWuBaoKu_Tips",
        "Ingore_BuyTiLi_Tips", "Ingore_SaiJiDuiHuan_Tips", "Not_ReplaceEquipSkill_Tips", "Ingore_FoodDuiHuan_Tips",
    ];

    /// <summary>Brings silenced questions back on each new day, also when the game was closed at midnight.</summary>
    private static void EnableSilencedTips()
    {
        var settings = Singletons.Get<SettingsStore>();
        var today = (int)(TimeAPI.GetTime() / TimeAPI.Day);
        if (settings.GetInt(SilencedDayKey) == today)
            return;
        settings.Set(SilencedDayKey, today);
        foreach (var tip in silencedTips)
            settings.Set(tip, 0);
    }

    private void OnResetDaily()
    {
        GetMainPlayer().RaiseEvent(MAX_PLAYER_EVENT.ON_RESET_DAILY);
        ResetCustomData();
        otherBox.OnDailyReset();
        ResetRun(Run);
        ResetPayments();
        SmallFestivalPassportDailyReset();
        GetLogicBox().GetLogic<ItemLogic>().FestivalReset_Shop(carnivalID: -1, FESTIVAL_RESET_TYPE.FESTIVAL_RESET_TYPE_2);
        Save.Music.AwaitStory();
        // Rankings that ended with the day are final now.
        Save.Rank_Request();
        Save.RequestRankReward();
        UpdateCustomData(CUSTOM_DATA_LIST_DEFINE.WEEK_ID_DAY, Run.MaxWeeks);
        UpdateCustomData(CUSTOM_DATA_LIST_DEFINE.ToDayMaoXianNum, 0);
        UpdateCustomData(CUSTOM_DATA_LIST_DEFINE.ToDayZongShiNum, 0);
        UpdateCustomData(CUSTOM_DATA_LIST_DEFINE.ViewVideo_13_LastTime, 0);
        EnableSilencedTips();
        // Open windows show the new day at once, so nothing of the last one may be left by now.
        Notice.Send(NotifyConst.OnReset_Daily_OnCall);
        // Players report their logins spread over an hour.
        var reportTime = TimeAPI.GetDailyTime(TimeAPI.GetTime(), offset: 0)
            + (uint)GameLogic.Random(EarliestReportSeconds, LatestReportSeconds);
        UpdateCustomData(CUSTOM_DATA_LIST_DEFINE.LOGIN_REPORT_TIME, (int)reportTime);
        GetGraphicInterface().OnResetDaily();
    }

    private void OnResetWeek()
    {
        GetMainPlayer().RaiseEvent(MAX_PLAYER_EVENT.ON_RESET_WEEK);
        otherBox.OnWeekReset();
        Run.PayGiftData.OnWeekReset();
        Run.CollectPearl.WeekReset();
        GetLogicBox().GetLogic<ItemLogic>().FestivalReset_Shop(carnivalID: -1, FESTIVAL_RESET_TYPE.FESTIVAL_RESET_TYPE_1);
        GetMainPlayer().GetCurrencyBox().SetAmount(Currency.ChestPoints, 0);
        Notice.Send(NotifyConst.On_Lottery2EXP_Updata_OnCall, body: true);
        GetGraphicInterface().OnResetWeek();
    }

    private void OnResetMonth()
    {
        GetMainPlayer().RaiseEvent(MAX_PLAYER_EVENT.ON_RESET_MONTH);
        Run.PayGiftData.OnMonthReset();
        GetGraphicInterface().OnResetMonth();
    }

    private void ResetCustomData()
    {
        var setting = GetMainPlayer().GetSetting();
        for (var slot = 0; slot < setting.CustomData.GetSize(); slot++)
            if (setting.CustomDataFlag[slot])
                setting.CustomData[slot] = 0;
    }

    private static void ResetRun(DPlayerGameRunData run)
    {
        run.WishingingLottery1 = 0;
        run.WishingingLottery2 = 0;
        run.PayGiftData.OnDailyReset();
        run.MusicData.OnDaliyReset();
        run.SecretFreeTime = -1;
        run.VigourCount = 0;
        run.FreeReviveCount = 0;
        run.HuntingTimes = 0;
        run.HuntingFreeTimes = 0;
        run.StoneMoneyCountList.CleanUp();
        run.SecretPayTimes = 0;
        run.QuickGameEndTimes = 0;
        run.ViewVideoList.CleanUp();
        run.ViewVideoListFinish.CleanUp();
        run.FestivalBox.DailyReset();
        run.FestivalBox2.DailyReset();
        run.QuestActivityGameTimes = 0;
        run.BabyData.DailyReset();
        run.GuardTribe.DailyReset();
    }

    private void ResetPayments()
    {
        foreach (var data in (NewAccMoneyData[])[vipBox.MoneyData, vipBox.MoneyData4, vipBox.MoneyData5, vipBox.MoneyDataEnergy])
        {
            data.DayMoneyNum = 0;
            data.DayMoneyTime = -1;
        }

        foreach (var data in (NewAccMoneyData2[])[vipBox.MoneyData2, vipBox.MoneyData3])
        {
            data.DayMoneyNum = 0;
            data.DayMoneyTime = -1;
        }

        vipBox.AccMoneyNew2.OnReset();
    }

    /// <summary>The daily quests of the festival's pass begin anew while it runs.</summary>
    private void SmallFestivalPassportDailyReset()
    {
        if (!IsEventOpen(GameEvent.Trail))
            return;
        foreach (var quest in Run.FestivalBox.FestivalPassportHotSpotBox.HotSpotList.AsSpan())
            if (GetClientConfig().GetRow("SmallFestivalPassportQuest", quest.HotSpotID)?.GetInt("Type", -1) == 0)
                quest.CleanUp();
    }
}
