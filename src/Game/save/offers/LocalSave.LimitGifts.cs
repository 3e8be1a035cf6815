using Game.App;
using Game.Ui;
using Qel.Util;

namespace Game.Save;

/// <summary>Offers for milestones: a level of a building, a new piece of equipment, a level of an artifact's place. Each source wakes one a day at most.</summary>
public sealed partial class LocalSave
{
    private const int NewEquipment = 0, ArtifactPlaces = 4, LastWake = 381;

    private static List<LimitNewGiftTable> Milestones => LocalModelManager.Instance.LimitNewGiftTable.GetAllBeans();

    public void AwakeLimitGiftBuild(int BuildType, int BuildLevel)
    {
        if (BuildType >= 0 && Milestones.Find(row => row.BuildType == BuildType) is { } source && source.BuildGift.At(BuildLevel) is { IntValue: >= 0 } gift)
            AwakeLimitGift(source.ID, gift.IntValue);
    }

    public void AwakeLimitGiftEquip(int EquipID)
    {
        if (LocalModelManager.Instance.Equip_equip.GetBeanById(EquipID) is { AwakeGift: >= 0 and var gift })
            AwakeLimitGift(NewEquipment, gift);
    }

    public void AwakeLimitGiftArtizan(int SlotIndex, int SlotLevel)
    {
        if (SlotIndex >= 0 && LocalModelManager.Instance.ArtizanLevel.GetBeanById(SlotIndex) is not null && LocalModelManager.Instance.LimitNewGiftTable.GetBeanById(ArtifactPlaces) is { } source
            && PlaceGifts(source).FirstOrDefault(gift => gift.Place == SlotIndex && gift.Level == SlotLevel) is { Offer: > 0 } gift)
            AwakeLimitGift(ArtifactPlaces, gift.Offer);
    }

    public void AwakeLimitGift(int limitID, int PreciseID)
    {
        var (buyer, today) = (Buyer, GetOpenDayNum());
        if (LocalModelManager.Instance.LimitNewGiftTable.GetBeanById(limitID) is null || CustomData[LastWake + limitID] >= today || GetAwakeLimitGiftID(limitID) >= 0
            || OfferRow(PreciseID) is not { IsOpen: 1, ShowType: AtMilestones, GiftID: not byte.MaxValue, Condition: [var condition, ..] } offer
            || !(condition.StrValue == "[获得装备]" ? limitID == NewEquipment : buyer.IsMet(offer.Condition)) || buyer.SecondsLeft(offer) <= 0)
            return;
        Renew(buyer, offer);
        SetCustomData(LastWake + limitID, today);
    }

    /// <summary>The offer of a source that is open now; -1 when none is.</summary>
    public int GetAwakeLimitGiftID(int ID)
    {
        var buyer = Buyer;
        return LocalModelManager.Instance.LimitNewGiftTable.GetBeanById(ID) is { } source
            ? GiftsOf(source).FirstOrDefault(id => OfferRow(id) is { IsOpen: 1, GiftID: not byte.MaxValue } offer && buyer.IsActive(offer) && buyer.SecondsLeft(offer) > 0, -1) : -1;
    }

    public void ShowLimitGiftPanel(int PreciseID)
    {
        if (Milestones.Find(row => GiftsOf(row).Contains(PreciseID)) is { } source)
            Notice.Send(NotifyConst.Windows.Milestone, new LimitNewGiftProxy.Transfer { Type = source.ID, PreciseID = PreciseID });
    }

    /// <summary>The pack of the month; -1 when none is open.</summary>
    public int GetNowMonthGiftID()
    {
        var buyer = Buyer;
        return LocalModelManager.Instance.Config_config.GetValueList(10035).FirstOrDefault(id => OfferRow(id) is { IsOpen: 1, ShowType: 8, GiftID: < Places } offer
            && buyer.RecordOf(offer).UpdateTime != uint.MaxValue && !buyer.IsSoldOut(offer) && buyer.IsActive(offer) && buyer.SecondsLeft(offer) > 0, -1);
    }

    /// <summary>Whether the village says thanks for chapters won.</summary>
    public bool IsChaoZhiHuiKuiOpen() => GameConfigValue(Tuning.ThanksDay) is >= 0 and var day && GameConfigValue(Tuning.ThanksJourney) >= 0 && GetOpenDayNum() >= day - 1
        && CustomData[PlayerSlot.Thanks] > 0;

    /// <summary>Tells who has bought something before that first purchases bring more again.</summary>
    public void OpenChargeResetTipsPanel() => Notice.Send(NotifyConst.Windows.StallReset);

    /// <summary>The first list that a source has counts.</summary>
    private static IEnumerable<int> GiftsOf(LimitNewGiftTable source) => source.GiftSet.Length > 0 ? source.GiftSet
        : source.BuildGift is { Length: > 0 } levels ? levels.Select(static gift => gift.IntValue) : PlaceGifts(source).Select(static gift => gift.Offer);

    /// <summary>Written as place=["level,offer"].</summary>
    private static IEnumerable<(int Place, int Level, int Offer)> PlaceGifts(LimitNewGiftTable source) =>
        from place in source.ArtizanGift ?? []
        from gift in Utils.ParseStringToString(place.StrValue) ?? []
        let parts = gift.Split(',')
        where parts.Length == 2 && int.TryParse(parts[0], out _) && int.TryParse(parts[1], out _)
        select (int.TryParse(place.KeyStr, out var key) ? key : place.KeyInt, int.Parse(parts[0]), int.Parse(parts[1]));
}
