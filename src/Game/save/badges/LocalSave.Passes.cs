using Game.Core;

namespace Game.Save;

/// <summary>Badges of passes, of the fund, of the week cards and of smaller events.</summary>
public sealed partial class LocalSave
{
    private const int Trail = 35, HighTrail = 78, Baking = 79, PearlShop = 2, PearlBox = 12;

    /// <summary>A new player first learns what a journey is.</summary>
    public bool HavePassPortRed()
    {
        var (pass, levels) = (Vip.Passport, LocalModelManager.Instance.Passport.GetAllBeans());
        if (!pass.IsValid() || pass.BuyCount <= 0 && RunData.GetWeeksInfo(0, 0).CurStage < 2 || levels is not [{ MaxLevel_2: >= 0 and var last }, ..])
            return false;
        return pass.Level >= last && pass.GainLevel < pass.Level
            || Enumerable.Range(0, Math.Min(levels.Count, last)).Any(level => level <= pass.Level && IsPassDue(pass.FreeFlagList, pass.PayFlagList, pass.BuyTime, level));
    }

    public bool IsHaveShiLianRed() => IsCarnivalOpen(Trail) && (IsHaveShiLianPassRed() || IsHaveShiLianQuestRed());

    public bool IsHaveShiLianPassRed() => LocalModelManager.Instance.SmallFestivalPassport.GetAllBeans()
        .Exists(level => RunData.FestivalBox.FestivalPassportHotSpotCount >= level.Exp_2 && IsPassDue(Vip.SmallFestPassport.FreeFlagList, Vip.SmallFestPassport.PayFlagList, Vip.SmallFestPassport.BuyTime, level.ID));

    /// <param name="type">0 each day, 1 once, -1 any.</param>
    public bool IsHaveShiLianQuestRed(int type = -1) => HasQuest(LocalModelManager.Instance.SmallFestivalPassportQuest, RunData.FestivalBox.FestivalPassportHotSpotBox, Trail, quest => type == -1 || quest.Type == type);

    public bool IsHaveShiLian2Red() => GameConfigValue(10105) is >= 0 and var week && RunData.GetMaxWeeks(0) >= week - 1 && IsCarnivalOpen(HighTrail)
        && (IsHaveShiLianPass2Red() || IsHaveShiLianBoxRed() || IsHaveShiLianQuest2Red());

    public bool IsHaveShiLianPass2Red()
    {
        var last = LocalModelManager.Instance.Passport2.GetBeanById(0)?.MaxLevel_2 ?? -1;
        return LocalModelManager.Instance.Passport2.GetAllBeans().Exists(level => (last <= 0 || level.ID < last) && RunData.PassportAndQuestHotSpotCount >= level.Exp_2
            && IsPassDue(Vip.Passport2.FreeFlagList, Vip.Passport2.PayFlagList, Vip.Passport2.BuyTime, level.ID));
    }

    /// <summary>Behind the last level there is a box for each further step.</summary>
    public bool IsHaveShiLianBoxRed() => LocalModelManager.Instance.Passport2.GetBeanById(0) is { MaxLevel_2: >= 0 and var last } first
        && first.Option?.FirstOrDefault(static option => option.KeyStr == "[经验]") is { IntValue: >= 0 and var step }
        && LocalModelManager.Instance.Passport2.GetBeanById(last - 1) is { Exp_2: >= 0 and var all } && RunData.PassportAndQuestHotSpotCount >= all + step * (Vip.Passport2.GainLevel + 1);

    public bool IsHaveShiLianQuest2Red() =>
        HasQuest(LocalModelManager.Instance.PassportQuest, RunData.PassportAndQuestHotSpot, HighTrail, quest => quest.Type == 0 || Vip.Passport2.BuyTime > 0);

    public bool IsHaveRanSePassRed() => LocalModelManager.Instance.DyinglPassport.GetAllBeans().Exists(level => Vip.DyingPassport.Level >= level.ID
        && (level.FreeReward_2 is not null && !Vip.DyingPassport.FreeFlagList[level.ID] || level.CurReward_2 is not null && Vip.DyingPassport.CurBuyTime >= 1 && !Vip.DyingPassport.CurFlagList[level.ID]));

    public bool IsHaveFineFoodRed() => IsCarnivalOpen(Baking) && (IsHaveFineFoodRewardPassRed() || IsHaveQianXiRankRed(Baking));

    public bool IsHaveFineFoodRewardPassRed() => LocalModelManager.Instance.PassportFood.GetAllBeans().Exists(level => Vip.PassportFineFood is var pass && pass.Level >= level.ID
        && (pass.Exp >= level.Exp_2 || level.ID != pass.Level) && IsPassDue(pass.FreeFlagList, pass.PayFlagList, pass.BuyTime, level.ID));

    /// <summary>Whether the reward of an event's ranking waits.</summary>
    public bool IsHaveQianXiRankRed(ushort carnival_id) => carnival_id switch { 43 => 18, 48 => 19, Baking => 22, _ => -1 } is > 0 and var type && IsCarnivalOpen(carnival_id) && HaveRankReward(type);

    public bool IsZhenZhuXunHuiOpen() => LocalModelManager.Instance.CollectPearl.GetBeanById(1)?.IsOpen == 1;

    public List<int> GetZhenZhuShopIDList() =>
        [.. LocalModelManager.Instance.Shop_Shop.GetAllBeans().Where(static row => row is { ShopType: PearlShop, ProductType: PearlBox }).Select(static row => row.ID).Distinct()];

    public bool HaveZhenZhuXunHuiRed()
    {
        var (found, shop) = (RunData.CollectPearl, GetZhenZhuShopIDList());
        if (!IsZhenZhuXunHuiOpen() || Vip.FirstCharge.LastFirstChargeRewardIndex is uint.MaxValue or < 2 || !PlayerPrefsEncrypt.GetBool("ZhenZhuXunHuiShowRed", false) || found.PearlIndex >= shop.Count)
            return false;
        return LocalModelManager.Instance.Shop_Shop.GetBeanById(shop[found.PearlIndex])?.SubProductType == found.PearlIndex
            && LocalModelManager.Instance.CollectPearl.GetBeanById(1)!.ScoreRewardList?.FirstOrDefault(box => box.KeyInt == found.PearlIndex) is { } need
            && (found.PearlIndex == 0 ? found.BuyPeralIndex == byte.MaxValue : found.BuyPeralIndex < found.PearlIndex) && CurrencyData[ClientLogic.GameCommon.Currency.Pearls] >= Math.Max(need.IntValue, 1);
    }

    public bool HaveFishActivityScoreBoxRed(int type) => type == 28 && BadgeChecks.HasScoreBox(GetTableRowData("FestivalScore", type), RunData.FishData.FishTimes, RunData.FishData.FishFlag);

    public bool HaveAprilFestScoreBoxRed(int type) => (type == 7 || IsCarnivalOpen(30)) && type switch
    {
        5 => (RunData.FestivalBox.SmallHotSpotCount, RunData.FestivalBox.SmallBoxFestivalGameFlagList),
        6 => (RunData.FestivalBox.SmallLottery2Count, RunData.FestivalBox.SmallLotteryType2FlagList),
        7 => (RunData.FestivalBox.GambBox.TotalRollTimes, RunData.FestivalBox.SmallTurnTableFlagList),
        _ => (0, (CustomBitArray?)null),
    } is var (points, taken) && BadgeChecks.HasScoreBox(GetTableRowData("FestivalScore", type), points, taken);

    /// <summary>Also while the player has not seen this run of the event.</summary>
    public bool IsHaveTouTaoBaoLiRed() => IsCarnivalOpen(13) && ((int)carnival_lg.FindCarnivalStatus(13)!.CarnivalID.GetCarnivalTime() != CustomData[386]
        || HasQuest(LocalModelManager.Instance.QuestConsume, RunData.FestivalBox.ConsumeHotSpotBox, 13, static quest => quest.CarnivalID == 13));

    public bool IsHaveFeedBackRed() => IsChaoZhiHuiKuiOpen() && (PlayerPrefsEncrypt.GetBool("ChaoZhiHuiKuiShowRed", true) || base_lg.GetPlayerDBWelfare().Feedback is { BuyTime: not -1 } thanks
        && LocalModelManager.Instance.Feedback.GetAllBeans().Exists(row => !thanks.FeedbackList[row.ID] && row.CondSet is [{ IntArray: [var mode, var week, var chapter, ..] }, ..]
            && LocalModelManager.Instance.CarnivalWeeks.GetConf(mode, week) is { } journey && journey.BeginStageIndex <= chapter && chapter <= journey.MaxStage
            && LocalModelManager.Instance.Stage_Level_stagechapter.IsWon(RunData, mode, week, chapter)));

    /// <summary>Also until the player has seen the fund.</summary>
    public bool HaveChengZhangJiJinRed() => GetLevel() >= GameConfigValue(161) && (!GetFundBuyRed()
        || IsBuyFund() && LocalModelManager.Instance.Fund.GetAllBeans().Exists(row => row.CondSet is [var level, ..] && GetLevel() >= level.IntValue && !IsReceivedFund(row.ID)));

    public bool IsHaveWeekCardRed() => IsCanWeekCardShow() && (!GetWeekCardRed() || CanRewardWeekCard(3) || CanRewardWeekCard(4) || CanRewardWeekCard(5));

    /// <summary>All that waits among the gifts.</summary>
    public bool HaveWelfareRed() => HaveBlessRed() || HaveBlessNewRed() || HaveBlessShovelRed() || HaveReChargeRed(6) || HaveReChargeRed(7) || HaveFestChargeRed() || HaveLuckyRechargeRed()
        || HaveLuckyRechargeNewRed() || HaveLuckyRechargeNewRed2() || IsHaveTouTaoBaoLiRed() || IsHaveKaiFuSignRed() || HaveChangeDayDiscountRed() || HaveAprilFestScoreBoxRed(7)
        || HaveKaiFuChargeRed() || HaveKaiFuDayChargeRed() || HaveChengZhangJiJinRed() || IsHaveWeekCardRed() || IsHaveShiLianRed() || IsHaveShiLian2Red() || IsHaveRanSePassRed()
        || HaveZhenZhuXunHuiRed() || HaveFishActivityScoreBoxRed(28) || IsHaveFeedBackRed() || IsHaveFineFoodRed();

    private bool HaveRankReward(int type) => Rank_lg.GetRankReward((byte)type)?.RewardData is { } rewards && !rewards.IsEmpty() && rewards[0] is var place
        && BadgeChecks.HasRankReward(type, place.RewardTime, place.Ranking, place.Rewarded);

    private static bool IsPassDue(CustomBitArray free, CustomBitArray paid, int bought, int level) => !free[level] || bought >= 1 && !paid[level];

    /// <summary>Whether a finished task of an event waits whose day has come.</summary>
    private bool HasQuest(LocalModel<EventQuest, int> quests, ClientLogic.Data.HotSpotBox box, int carnival, Predicate<EventQuest> fits)
    {
        var day = BadgeChecks.CarnivalDay(carnival_lg.FindCarnivalStatus((ushort)carnival));
        return box.HotSpotList.FirstOrNull(task => task.State == 1 && quests.GetBeanById(task.HotSpotID) is { } row && fits(row) && day >= row.DelayDay) is not null;
    }
}
