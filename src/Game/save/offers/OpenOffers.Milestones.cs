using Game.App;
using Game.Ui;
using Qel.Util;

namespace Game.Save;

/// <summary>Offers for milestones: a level of a building, a new piece of equipment, a level of an artifact's place. Each source wakes one a day at most.</summary>
public sealed partial class OpenOffers
{
    private const int NewEquipment = 0, ArtifactPlaces = 4, LastWake = 381;

    public void OnBuilding(int building, int level)
    {
        if (building >= 0 && Tables.LimitNewGiftTable.GetAllBeans().Find(row => row.BuildType == building) is { } source && source.BuildGift.At(level) is { IntValue: >= 0 } gift)
            WakeMilestone(source.ID, gift.IntValue);
    }

    public void OnEquipment(int equipment)
    {
        if (Tables.Equip_equip.GetBeanById(equipment) is { AwakeGift: >= 0 and var gift })
            WakeMilestone(NewEquipment, gift);
    }

    public void OnArtifactPlace(int place, int level)
    {
        if (place >= 0 && Tables.ArtizanLevel.GetBeanById(place) is not null && Tables.LimitNewGiftTable.GetBeanById(ArtifactPlaces) is { } source
            && PlaceGifts(source).FirstOrDefault(gift => gift.Place == place && gift.Level == level) is { Offer: > 0 } gift)
            WakeMilestone(ArtifactPlaces, gift.Offer);
    }

    public void WakeMilestone(int source, int id)
    {
        var (buyer, today) = (save.Buyer, save.GetOpenDayNum());
        if (Tables.LimitNewGiftTable.GetBeanById(source) is null || save.CustomData[LastWake + source] >= today || NowAt(source) >= 0
            || Row(id) is not { IsOpen: 1, ShowType: AtMilestones, GiftID: not byte.MaxValue, Condition: [var condition, ..] } offer
            || !(condition.StrValue == "[获得装备]" ? source == NewEquipment : buyer.IsMet(offer.Condition)) || buyer.SecondsLeft(offer) <= 0)
            return;
        Renew(buyer, offer);
        save.SetCustomData(LastWake + source, today);
    }

    /// <summary>The offer of a source that is open now; -1 when none is.</summary>
    public int NowAt(int source)
    {
        var buyer = save.Buyer;
        return Tables.LimitNewGiftTable.GetBeanById(source) is { } row
            ? GiftsOf(row).FirstOrDefault(id => Row(id) is { IsOpen: 1, GiftID: not byte.MaxValue } offer && buyer.IsOnSale(offer), -1) : -1;
    }

    public static void ShowMilestone(int id)
    {
        if (Tables.LimitNewGiftTable.GetAllBeans().Find(row => GiftsOf(row).Contains(id)) is { } source)
            Notice.Send(NotifyConst.Windows.Milestone, new LimitNewGiftProxy.Transfer { Type = source.ID, PreciseID = id });
    }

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
