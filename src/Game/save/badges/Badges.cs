using Game.App;

namespace Game.Save;

/// <summary>Whether the buttons of the home screen have a badge: something behind them can be taken, or was not seen yet.</summary>
public sealed partial class Badges(LocalSave save)
{
    /// <summary>Platforms, as <see cref="AssetsPath.RunPlatform"/> numbers them.</summary>
    private const int Apple = 8, Android = 11;

    /// <summary>Whether the player wants badges for what he can pay at the stalls of festivals.</summary>
    public bool ShowsBargains
    {
        get => save.CustomData[PlayerSlot.ShowsBargains] == 1;
        set => save.SetCustomData(PlayerSlot.ShowsBargains, value ? 1 : 0);
    }

    /// <summary>Whether anything waits in the festival of kites.</summary>
    public bool HasKites() => HasKiteGift() || HasKiteBargain();

    public bool HasKiteGift() => HasKiteBox(Any) || HasKiteRank() || HasKiteErrand(Any, Any);

    /// <summary>Whether anything waits in the festival of drums.</summary>
    public bool HasDrums() => HasDrumGift() || HasDrumBargain();

    public bool HasDrumGift() => HasDrumBox(Any) || HasDrumRank() || HasDrumErrand(Any, Any);

    public bool HasBlossoms() => save.IsCarnivalOpen(GameEvent.Blossoms)
        && (save.Events.HasQuestReward(QuestSource.BlossomMornings)
            || save.Events.HasQuestReward(QuestSource.BlossomErrands)
            || HasScoreBox(ScoreBoxes.BlossomErrands) || HasScoreBox(ScoreBoxes.BlossomWishes));

    /// <summary>Whether the player has not taken the free box of the opening days yet.</summary>
    public bool HasOpeningBox([IdOf("EventCalendar")] ushort carnivalID) => IsOpeningEvent(carnivalID)
        && !save.item_lg.GetPlayerDBShopBox().FindItem((ushort)LocalSave.GameConfigValue(Tuning.FreeOpeningBox)).IsValid();

    /// <summary>Whether the reward for the player's rank in the opening days waits.</summary>
    public bool HasOpeningRank([IdOf("EventCalendar")] ushort carnivalID) => IsOpeningEvent(carnivalID) && carnivalID switch
    {
        GameEvent.OpeningRanks => HasRankReward(RankList.Opening),
        GameEvent.OpeningRanks2 => HasRankReward(RankList.Opening2),
        _ => false,
    };

    public bool HasOpeningDays() =>
        HasOpeningBox(GameEvent.OpeningDays) || HasOpeningBox(GameEvent.OpeningDays2)
            || HasOpeningRank(GameEvent.OpeningRanks) || HasOpeningRank(GameEvent.OpeningRanks2);

    /// <summary>Whether a box for points of this kind can be taken. Boxes for wishes can be switched off.</summary>
    public bool HasScoreBox(int type)
    {
        var isWishes = type is ScoreBoxes.KiteWishes or ScoreBoxes.BlossomWishes or ScoreBoxes.DrumWishes;
        return (!isWishes || LocalSave.GameConfigValue(Tuning.HasWishBoxes) == 1) && save.Events.HasBox(ScoreBoxes.Of(type)!);
    }

    /// <summary>Whether the player can pay for something at the stall of an event, and wants badges for that.</summary>
    public bool HasBargain(int shopType, [IdOf("EventCalendar")] int carnivalID)
    {
        if (!ShowsBargains)
            return false;
        var journey = save.RunData.GetMaxWeeks(Station.Story);
        return LocalModelManager.Instance.FestivalShop.GetAllBeans().Exists(offer => IsOffered(offer) && CanBuy(offer));

        bool IsOffered(FestivalShop offer) => offer.ShopType == shopType && offer.CarnivalID == carnivalID && offer.IsOpenIn(journey);

        bool CanBuy(FestivalShop offer) => !offer.IsSoldOut(save.GetFestivalShopBought(offer.ID))
            && offer.ConsumeSet.Costs().TrueForAll(save.IsCovered) && save.Wardrobe.NeedsAnyOf(offer.RewardList.Rewards());
    }

    /// <summary>Whether the player can still bind his account to one that outlives the device.</summary>
    public bool HasUnboundAccount() => !GameConfig.IsBindFacebook && AssetsPath.RunPlatform switch
    {
        Android => !GameConfig.IsBindGoogle,
        Apple => !GameConfig.IsBindIOS,
        _ => true,
    };

    /// <summary>Whether something waits behind a button beside the map of the tribe.</summary>
    private bool HasNewsBesideMap() =>
        save.Packs.HasFirstPurchaseGift()
        || CanGetPortrait()
        || HasKites()
        || HasDrums()
        || HasBlossoms()
        || HasBirthdayMorning()
        || save.GetNewMailNum() > 0
        || HasGifts()
        || HasOpeningDays()
        || HasAchievement() || HasQuestBox() || HasQuest()
        || HasBounty()
        || HasElitePass()
        || save.Packs.HasCardGift() || save.Packs.HasRefund() || save.Packs.HasNews()
        || HasSeason() || HasDefence();

    private bool IsOpeningEvent([IdOf("EventCalendar")] ushort carnivalID) =>
        LocalSave.GameConfigValue(Tuning.HasOpeningDays) == 1 && save.IsCarnivalOpen(carnivalID);
}
