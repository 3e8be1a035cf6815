using Game.Core;

namespace Game.Save;

/// <summary>Badges of passes, of the fund, of the week cards and of smaller events.</summary>
public sealed partial class LocalSave
{
    private const int PearlShop = 2, PearlBox = 12;

    /// <summary>Which gifts the acorn pass has in this round.</summary>
    public int PassEdition => ElitePass.Edition(LocalModelManager.Instance, Vip.Passport, (uint)base_lg.GetFirstOpenTime(), (uint)TimeAPI.GetTime());

    /// <summary>A new player first learns what a journey is.</summary>
    public bool HavePassPortRed()
    {
        var (pass, levels) = (Vip.Passport, LocalModelManager.Instance.Passport.GetAllBeans());
        if (!pass.IsValid() || pass.BuyCount <= 0 && RunData.GetWeeksInfo(0, 0).CurStage < 2 || levels is not [{ MaxLevel_2: >= 0 and var last }, ..])
            return false;
        return pass.Level >= last && pass.GainLevel < pass.Level
            || Enumerable.Range(0, Math.Min(levels.Count, last)).Any(level => level <= pass.Level && IsPassDue(pass.FreeFlagList, pass.PayFlagList, pass.BuyTime, level));
    }

    public bool IsHaveShiLianRed() => IsCarnivalOpen(GameEvent.Trail) && (IsHaveShiLianPassRed() || IsHaveShiLianQuestRed());

    public bool IsHaveShiLianPassRed() => PassKind.Trail.HasReward();

    /// <param name="type">0 each day, 1 once, -1 any.</param>
    public bool IsHaveShiLianQuestRed(int type = -1) => HasQuestReward(QuestSource.Trail, type: type);

    public bool IsHaveShiLian2Red() => GameConfigValue(Tuning.HighTrailJourney) is >= 0 and var week && RunData.GetMaxWeeks(0) >= week - 1 && IsCarnivalOpen(GameEvent.HighTrail)
        && (IsHaveShiLianPass2Red() || IsHaveShiLianBoxRed() || IsHaveShiLianQuest2Red());

    public bool IsHaveShiLianPass2Red() => PassKind.HighTrail.HasReward();

    /// <summary>Behind the last level there is a box for each further step.</summary>
    public bool IsHaveShiLianBoxRed() => PassKind.HighTrail.IsChestDue(LocalModelManager.Instance, RunData, Vip);

    /// <summary>Some tasks are for those who bought the pass.</summary>
    public bool IsHaveShiLianQuest2Red() => HasQuestReward(QuestSource.HighTrail, type: Vip.Passport2.BuyTime > 0 ? -1 : 0);

    /// <summary>The gift of its first level waits in every new record, also before there is a picture.</summary>
    public bool IsHaveRanSePassRed() => IsCarnivalOpen(GameEvent.Colours) && LocalModelManager.Instance.DyinglPassport.GetAllBeans().Exists(level => Vip.DyingPassport.Level >= level.ID
        && (level.FreeReward_2 is not null && !Vip.DyingPassport.FreeFlagList[level.ID] || level.CurReward_2 is not null && Vip.DyingPassport.CurBuyTime >= 1 && !Vip.DyingPassport.CurFlagList[level.ID]));

    public bool IsHaveFineFoodRed() => IsCarnivalOpen(GameEvent.BakeOff) && (IsHaveFineFoodRewardPassRed() || IsHaveQianXiRankRed(GameEvent.BakeOff));

    public bool IsHaveFineFoodRewardPassRed() => PassKind.Baking.HasReward();

    /// <summary>Whether the reward of an event's ranking waits.</summary>
    public bool IsHaveQianXiRankRed([IdOf("EventCalendar")] ushort carnival_id) =>
        carnival_id switch { GameEvent.SeasonEveLoot => RankList.EveLoot, GameEvent.SeasonEveLoot2 => RankList.EveLoot2, GameEvent.BakeOff => RankList.BakeOff,
            _ => -1 } is > 0 and var type && IsCarnivalOpen(carnival_id)
        && HaveRankReward(type);

    public bool IsZhenZhuXunHuiOpen() => LocalModelManager.Instance.CollectPearl.GetBeanById(1)?.IsOpen == 1;

    public List<int> GetZhenZhuShopIDList() =>
        [.. LocalModelManager.Instance.Shop_Shop.GetAllBeans().Where(static row => row is { ShopType: PearlShop, ProductType: PearlBox }).Select(static row => row.ID).Distinct()];

    public bool HaveZhenZhuXunHuiRed()
    {
        var (found, shop) = (RunData.CollectPearl, GetZhenZhuShopIDList());
        if (!IsZhenZhuXunHuiOpen() || Vip.FirstCharge.LastFirstChargeRewardIndex is uint.MaxValue or < 2 || !PlayerPrefsEncrypt.GetBool("ZhenZhuXunHuiShowRed", false) || found.PearlIndex >= shop.Count)
            return false;
        return LocalModelManager.Instance.Shop_Shop.GetBeanById(shop[found.PearlIndex])?.SubProductType == found.PearlIndex
            && LocalModelManager.Instance.CollectPearl.GetBeanById(1)!.ScoreRewardList.At(found.PearlIndex) is { } need
            && (found.PearlIndex == 0 ? found.BuyPeralIndex == byte.MaxValue : found.BuyPeralIndex < found.PearlIndex) && CurrencyData[Currency.Pearls] >= Math.Max(need.IntValue, 1);
    }

    public bool HaveFishActivityScoreBoxRed(int type) => type == ScoreBoxes.Bay && HasScoreBox(ScoreBoxes.Of(type)!);

    public bool HaveAprilFestScoreBoxRed(int type) => (type == ScoreBoxes.PetalWheel
        || type is ScoreBoxes.BlossomErrands or ScoreBoxes.BlossomWishes && IsCarnivalOpen(GameEvent.Blossoms)) && HasScoreBox(ScoreBoxes.Of(type)!);

    /// <summary>Also while the player has not seen this run of the event.</summary>
    public bool IsHaveTouTaoBaoLiRed() => IsCarnivalOpen(GameEvent.WellSpent)
        && ((int)carnival_lg.FindCarnivalStatus(GameEvent.WellSpent)!.CarnivalID.GetCarnivalTime() != CustomData[PlayerSlot.SeenWellSpent]
        || HasQuestReward(QuestSource.WellSpent));

    public bool IsHaveFeedBackRed() => IsChaoZhiHuiKuiOpen() && (PlayerPrefsEncrypt.GetBool("ChaoZhiHuiKuiShowRed", true) || base_lg.GetPlayerDBWelfare().Feedback is { BuyTime: not -1 } thanks
        && LocalModelManager.Instance.Feedback.GetAllBeans().Exists(row => !thanks.FeedbackList[row.ID] && row.CondSet is [{ IntArray: [var mode, var week, var chapter, ..] }, ..]
            && LocalModelManager.Instance.CarnivalWeeks.GetConf(mode, week) is { } journey && journey.BeginStageIndex <= chapter && chapter <= journey.MaxStage
            && LocalModelManager.Instance.Stage_Level_stagechapter.IsWon(RunData, mode, week, chapter)));

    /// <summary>Also until the player has seen the fund.</summary>
    public bool HaveChengZhangJiJinRed() => GetLevel() >= GameConfigValue(Tuning.FundLevel) && (!GetFundBuyRed()
        || IsBuyFund() && LocalModelManager.Instance.Fund.GetAllBeans().Exists(row => row.CondSet is [var level, ..] && GetLevel() >= level.IntValue && !IsReceivedFund(row.ID)));

    public bool IsHaveWeekCardRed() => IsCanWeekCardShow() && (!GetWeekCardRed() || CanRewardWeekCard(3) || CanRewardWeekCard(4) || CanRewardWeekCard(5));

    /// <summary>All that waits among the gifts.</summary>
    public bool HaveWelfareRed() => HaveBlessRed() || HaveBlessNewRed() || HaveBlessShovelRed() || HaveReChargeRed(GameEvent.Market) || HaveReChargeRed(GameEvent.Market2)
        || HaveFestChargeRed() || HaveLuckyRechargeRed()
        || HaveLuckyRechargeNewRed() || HaveLuckyRechargeNewRed2() || IsHaveTouTaoBaoLiRed() || IsHaveKaiFuSignRed() || HaveChangeDayDiscountRed() || HaveAprilFestScoreBoxRed(ScoreBoxes.PetalWheel)
        || HaveKaiFuChargeRed() || HaveKaiFuDayChargeRed() || HaveChengZhangJiJinRed() || IsHaveWeekCardRed() || IsHaveShiLianRed() || IsHaveShiLian2Red() || IsHaveRanSePassRed()
        || HaveZhenZhuXunHuiRed() || HaveFishActivityScoreBoxRed(ScoreBoxes.Bay) || IsHaveFeedBackRed() || IsHaveFineFoodRed();

    internal bool HaveRankReward(int type) => Rank_lg.GetRankReward((byte)type)?.RewardData is { } rewards && !rewards.IsEmpty() && rewards[0] is var place
        && BadgeChecks.HasRankReward(type, place.RewardTime, place.Ranking, place.Rewarded);

    private static bool IsPassDue(CustomBitArray free, CustomBitArray paid, int bought, int level) => !free[level] || bought >= 1 && !paid[level];
}
