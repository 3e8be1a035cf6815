namespace Game.Save;

/// <summary>Badges that gather those of a whole window, and the one that gathers all of them.</summary>
public sealed partial class LocalSave
{
    /// <summary>Whether something waits behind a button beside the map of the tribe.</summary>
    private bool HaveTribeButtonRed() =>
        HaveFirstChargeRed()
        || IsRoleItemCanUnLock()
        || HaveFestivalRed()
        || HaveFestivalRed2()
        || IsHaveAprilFestRed()
        || IsHaveZhouNianSignRed()
        || GetNewMailNum() > 0
        || HaveWelfareRed()
        || IsHaveKaiFuActivityRed()
        || HaveAchieveRed() || HaveQuestRewardBoxRed() || HaveQuestRed()
        || HaveXuanShangRed()
        || HavePassPortRed()
        || HaveWelfareReward() || HaveReturnReward() || HaveDiscountRed();

    /// <summary>The festival of kites.</summary>
    public bool HaveFestivalRed() => HaveFestivalScoreBoxRed(AnyOf) || HaveFestivalRankRed() || HaveFestivalQuestRed(AnyOf, AnyOf) || HaveFestivalDuiHuanRed();

    /// <summary>The festival of drums.</summary>
    public bool HaveFestivalRed2() => HaveFestivalScoreBoxRed2(AnyOf) || HaveFestivalRankRed2() || HaveFestivalQuestRed2(AnyOf, AnyOf) || HaveFestivalDuiHuanRed2();

    public bool IsHaveAprilFestRed() => IsCarnivalOpen(GameEvent.Blossoms)
        && (HasQuestReward(QuestSource.BlossomMornings) || HasQuestReward(QuestSource.BlossomErrands) || HasBoxes(ScoreBoxes.BlossomErrands) || HasBoxes(ScoreBoxes.BlossomWishes));

    /// <summary>A box for nothing lies with the packs of the opening days.</summary>
    public bool IsHaveKaiFuJiFenRed([IdOf("EventCalendar")] ushort carnival_id) => IsOpeningEvent(carnival_id)
        && !item_lg.GetPlayerDBShopBox().FindItem((ushort)GameConfigValue(Tuning.FreeOpeningBox)).IsValid();

    /// <summary>A place among the collectors of the opening days has its reward.</summary>
    public bool IsHaveKaiFuJiFenRankRed([IdOf("EventCalendar")] ushort carnival_id) => IsOpeningEvent(carnival_id) && carnival_id switch
    {
        GameEvent.OpeningRanks => HaveRankReward(RankList.Opening),
        GameEvent.OpeningRanks2 => HaveRankReward(RankList.Opening2),
        _ => false,
    };

    public bool IsHaveKaiFuActivityRed() =>
        IsHaveKaiFuJiFenRed(GameEvent.OpeningDays) || IsHaveKaiFuJiFenRed(GameEvent.OpeningDays2) || IsHaveKaiFuJiFenRankRed(GameEvent.OpeningRanks) || IsHaveKaiFuJiFenRankRed(GameEvent.OpeningRanks2);

    private bool IsOpeningEvent([IdOf("EventCalendar")] ushort id) => GameConfigValue(Tuning.HasOpeningDays) == 1 && IsCarnivalOpen(id);

    /// <summary>Wishes open boxes only where there are wishes.</summary>
    public bool HasBoxes(int type) => (type is not (ScoreBoxes.KiteWishes or ScoreBoxes.BlossomWishes or ScoreBoxes.DrumWishes) || GameConfigValue(Tuning.HasWishBoxes) == 1)
        && HasScoreBox(ScoreBoxes.Of(type)!);

    /// <summary>Whether badges tell of what the player can pay at stalls.</summary>
    public bool TellsOfBargains
    {
        get => CustomData[PlayerSlot.TellsOfBargains] == 1;
        set => SetCustomData(PlayerSlot.TellsOfBargains, value ? 1 : 0);
    }

    /// <summary>Whether the player can pay for something at the stall of an event, and wants to hear of it.</summary>
    public bool HasBargain(int shop, [IdOf("EventCalendar")] int carnival) => TellsOfBargains && LocalModelManager.Instance.FestivalShop.GetAllBeans().Exists(offer =>
        offer.ShopType == shop && offer.CarnivalID == carnival && offer.IsOpenIn(RunData.GetMaxWeeks(0)) && !offer.IsSoldOut(GetFestivalShopBought(offer.ID))
        && offer.ConsumeSet.Costs().TrueForAll(IsCovered));
}
