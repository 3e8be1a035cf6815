using Game.Core;

namespace Game.Save;

/// <summary>Badges of passes, of the fund, of the week cards and of smaller events.</summary>
public sealed partial class Badges
{
    private const int PearlShop = 2, PearlBox = 12;

    /// <summary>Which gifts the acorn pass has in this round.</summary>
    public int PassEdition =>
        ElitePass.Edition(LocalModelManager.Instance, save.Vip.Passport, (uint)save.base_lg.GetFirstOpenTime(), (uint)TimeAPI.GetTime());

    /// <summary>A new player first learns what a journey is.</summary>
    public bool HasElitePass()
    {
        var pass = save.Vip.Passport;
        var levels = LocalModelManager.Instance.Passport.GetAllBeans();
        if (!pass.IsValid() || pass.BuyCount <= 0 && save.RunData.GetWeeksInfo(Station.Story, 0).CurStage < 2
            || levels is not [{ MaxLevel_2: >= 0 and var last }, ..])
            return false;
        return pass.Level >= last && pass.GainLevel < pass.Level
            || Enumerable.Range(0, Math.Min(levels.Count, last))
                .Any(level => level <= pass.Level && IsPassDue(pass.FreeFlagList, pass.PayFlagList, pass.BuyTime, level));
    }

    public bool HasTrail() => save.IsCarnivalOpen(GameEvent.Trail) && (HasTrailGift() || HasTrailErrand());

    public bool HasTrailGift() => PassKind.Trail.HasReward();

    /// <param name="type">0 each day, 1 once, -1 any.</param>
    public bool HasTrailErrand(int type = -1) => save.Events.HasQuestReward(QuestSource.Trail, type: type);

    public bool HasHighTrail() => LocalSave.GameConfigValue(Tuning.HighTrailJourney) is >= 0 and var week
        && save.RunData.GetMaxWeeks(Station.Story) >= week - 1 && save.IsCarnivalOpen(GameEvent.HighTrail)
        && (HasHighTrailGift() || HasHighTrailBox() || HasHighTrailErrand());

    public bool HasHighTrailGift() => PassKind.HighTrail.HasReward();

    /// <summary>Behind the last level there is a box for each further step.</summary>
    public bool HasHighTrailBox() => PassKind.HighTrail.IsChestDue(LocalModelManager.Instance, save.RunData, save.Vip);

    /// <summary>Some tasks are for those who bought the pass.</summary>
    public bool HasHighTrailErrand() => save.Events.HasQuestReward(QuestSource.HighTrail, type: save.Vip.Passport2.BuyTime > 0 ? -1 : 0);

    /// <summary>The gift of its first level waits in every new record, also before there is a picture.</summary>
    public bool HasPainting() => save.IsCarnivalOpen(GameEvent.Colours)
        && LocalModelManager.Instance.DyinglPassport.GetAllBeans().Exists(level => save.Vip.DyingPassport.Level >= level.ID
        && (level.FreeReward_2 is not null && !save.Vip.DyingPassport.FreeFlagList[level.ID]
            || level.CurReward_2 is not null && save.Vip.DyingPassport.CurBuyTime >= 1 && !save.Vip.DyingPassport.CurFlagList[level.ID]));

    public bool HasBaking() => save.IsCarnivalOpen(GameEvent.BakeOff) && (HasBakingGift() || HasEventRank(GameEvent.BakeOff));

    public bool HasBakingGift() => PassKind.Baking.HasReward();

    /// <summary>Whether the reward of an event's ranking waits.</summary>
    public bool HasEventRank([IdOf("EventCalendar")] ushort carnivalID) =>
        carnivalID switch { GameEvent.SeasonEveLoot =>
            RankList.EveLoot, GameEvent.SeasonEveLoot2 => RankList.EveLoot2, GameEvent.BakeOff => RankList.BakeOff,
            _ => -1 } is > 0 and var type && save.IsCarnivalOpen(carnivalID)
        && HasRankReward(type);

    public bool ArePearlsOpen() => LocalModelManager.Instance.CollectPearl.GetBeanById(1)?.IsOpen == 1;

    public List<int> PearlBoxes() =>
        [.. LocalModelManager.Instance.Shop_Shop.GetAllBeans()
            .Where(static row => row is { ShopType: PearlShop, ProductType: PearlBox })
            .Select(static row => row.ID).Distinct()];

    public bool HasPearlBox()
    {
        var found = save.RunData.CollectPearl;
        var shop = PearlBoxes();
        if (!ArePearlsOpen() || save.Vip.FirstCharge.LastFirstChargeRewardIndex is uint.MaxValue or < 2
            || !PlayerPrefsEncrypt.GetBool("ZhenZhuXunHuiShowRed", false) || found.PearlIndex >= shop.Count)
            return false;
        return LocalModelManager.Instance.Shop_Shop.GetBeanById(shop[found.PearlIndex])?.SubProductType == found.PearlIndex
            && LocalModelManager.Instance.CollectPearl.GetBeanById(1)!.ScoreRewardList.At(found.PearlIndex) is { } need
            && (found.PearlIndex == 0 ? found.BuyPeralIndex == byte.MaxValue : found.BuyPeralIndex < found.PearlIndex)
            && save.CurrencyData[Currency.Pearls] >= Math.Max(need.IntValue, 1);
    }

    public bool HasBayBox(int type) => type == ScoreBoxes.Bay && save.Events.HasBox(ScoreBoxes.Of(type)!);

    public bool HasBlossomBox(int type) => (type == ScoreBoxes.PetalWheel
        || type is ScoreBoxes.BlossomErrands or ScoreBoxes.BlossomWishes && save.IsCarnivalOpen(GameEvent.Blossoms))
        && save.Events.HasBox(ScoreBoxes.Of(type)!);

    /// <summary>Also while the player has not seen this run of the event.</summary>
    public bool HasWellSpent() => save.IsCarnivalOpen(GameEvent.WellSpent)
        && ((int)save.carnival_lg.FindCarnivalStatus(GameEvent.WellSpent)!.CarnivalID.GetCarnivalTime() != save.CustomData[PlayerSlot.SeenWellSpent]
        || save.Events.HasQuestReward(QuestSource.WellSpent));

    public bool HasThanks() => save.IsChaoZhiHuiKuiOpen()
        && (PlayerPrefsEncrypt.GetBool("ChaoZhiHuiKuiShowRed", true)
            || save.base_lg.GetPlayerDBWelfare().Feedback is { BuyTime: not -1 } thanks
        && LocalModelManager.Instance.Feedback.GetAllBeans().Exists(row => !thanks.FeedbackList[row.ID]
            && row.CondSet is [{ IntArray: [var mode, var week, var chapter, ..] }, ..]
            && LocalModelManager.Instance.CarnivalWeeks.GetConf(mode, week) is { } journey
            && journey.BeginStageIndex <= chapter && chapter <= journey.MaxStage
            && LocalModelManager.Instance.Stage_Level_stagechapter.IsWon(save.RunData, mode, week, chapter)));

    /// <summary>Also until the player has seen the fund.</summary>
    public bool HasSeed() => save.GetLevel() >= LocalSave.GameConfigValue(Tuning.FundLevel) && (!save.GetFundBuyRed()
        || save.Cards.HasFund()
            && LocalModelManager.Instance.Fund.GetAllBeans()
                .Exists(row => row.CondSet is [var level, ..] && save.GetLevel() >= level.IntValue && !save.Cards.IsFundTaken(row.ID)));

    public bool HasWeekCard() => save.Cards.AreOffered() && (!save.GetWeekCardRed() || save.Cards.IsOwnDue());

    /// <summary>All that waits among the gifts.</summary>
    public bool HasGifts() => HasTorches() || HasTorchDays() || HasGlowTorches()
        || HasMarket(GameEvent.Market) || HasMarket(GameEvent.Market2)
        || HasLanterns() || HasPicnic()
        || HasBasket() || HasBasket2() || HasWellSpent() || HasFirstMorning()
        || save.Packs.HasNewChoice() || HasBlossomBox(ScoreBoxes.PetalWheel)
        || HasGlow() || HasGlowOfTheDay() || HasSeed() || HasWeekCard() || HasTrail() || HasHighTrail() || HasPainting()
        || HasPearlBox() || HasBayBox(ScoreBoxes.Bay) || HasThanks() || HasBaking();

    internal bool HasRankReward(int type) => save.Rank_lg.GetRankReward((byte)type)?.RewardData is { } rewards
        && !rewards.IsEmpty() && rewards[0] is var entry
        && BadgeChecks.HasRankReward(type, entry.RewardTime, entry.Ranking, entry.Rewarded);

    private static bool IsPassDue(CustomBitArray free, CustomBitArray paid, int bought, int level) =>
        !free[level] || bought >= 1 && !paid[level];
}
