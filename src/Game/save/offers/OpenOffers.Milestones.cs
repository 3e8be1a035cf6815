using Game.App;
using Game.Ui;
using Qel.Util;

namespace Game.Save;

/// <summary>
/// Offers for milestones: a level of a building, a new piece of equipment, a
/// level of an artifact's place. Each source wakes one a day at most.
/// </summary>
public sealed partial class OpenOffers
{
    private const int NewEquipment = 0, ArtifactSlots = 4, LastWake = 381;

    public void OnBuilding(int building, int level)
    {
        if (building >= 0 && Tables.LimitNewGiftTable.GetAllBeans().Find(row => row.BuildType == building) is { } source
            && source.BuildGift.At(level) is { IntValue: >= 0 } gift)
            WakeMilestone(source.ID, gift.IntValue);
    }

    public void OnEquipment(int equipment)
    {
        if (Tables.Equip_equip.GetBeanById(equipment) is { AwakeGift: >= 0 and var gift })
            WakeMilestone(NewEquipment, gift);
    }

    public void OnArtifactPlace(int slot, int level)
    {
        if (slot >= 0 && Tables.ArtizanLevel.GetBeanById(slot) is not null
            && Tables.LimitNewGiftTable.GetBeanById(ArtifactSlots) is { } source
            && SlotGifts(source).FirstOrDefault(gift => gift.Place == slot && gift.Level == level) is { Offer: > 0 } gift)
            WakeMilestone(ArtifactSlots, gift.Offer);
    }

    public void WakeMilestone(int source, int id)
    {
        var buyer = save.Buyer;
        var today = save.GetOpenDayNum();
        if (Tables.LimitNewGiftTable.GetBeanById(source) is null || save.CustomData[LastWake + source] >= today || NowAt(source) >= 0
            || Row(id) is not { IsOpen: 1, ShowType: AtMilestones, GiftID: not byte.MaxValue, Condition: [var condition, ..] } offer)
            return;
        var isReached = condition.StrValue == "[获得装备]" ? source == NewEquipment : buyer.IsMet(offer.Condition);
        if (!isReached || buyer.SecondsLeft(offer) <= 0)
            return;
        Renew(buyer, offer);
        save.SetCustomData(LastWake + source, today);
    }

    /// <summary>The offer of a source that is open now; -1 when none is.</summary>
    public int NowAt(int source)
    {
        if (Tables.LimitNewGiftTable.GetBeanById(source) is not { } row)
            return -1;
        var buyer = save.Buyer;
        return GiftsOf(row)
            .FirstOrDefault(id => Row(id) is { IsOpen: 1, GiftID: not byte.MaxValue } offer && buyer.IsOnSale(offer), -1);
    }

    public static void ShowMilestone(int id)
    {
        if (Tables.LimitNewGiftTable.GetAllBeans().Find(row => GiftsOf(row).Contains(id)) is { } source)
            Notice.Send(NotifyConst.Windows.Milestone, new LimitNewGiftProxy.Transfer { Type = source.ID, PreciseID = id });
    }

    /// <summary>The first list that a source has counts.</summary>
    private static IEnumerable<int> GiftsOf(LimitNewGiftTable source)
    {
        if (source.GiftSet.Length > 0)
            return source.GiftSet;
        return source.BuildGift is { Length: > 0 } levels
            ? levels.Select(static gift => gift.IntValue)
            : SlotGifts(source).Select(static gift => gift.Offer);
    }

    /// <summary>Written as place=["level,offer"].</summary>
    private static IEnumerable<(int Place, int Level, int Offer)> SlotGifts(LimitNewGiftTable source) =>
        from entry in source.ArtizanGift ?? []
        from gift in Utils.ParseStringToString(entry.StrValue) ?? []
        let parts = gift.Split(',')
        where parts.Length == 2 && int.TryParse(parts[0], out _) && int.TryParse(parts[1], out _)
        select (int.TryParse(entry.KeyStr, out var key) ? key : entry.KeyInt, int.Parse(parts[0]), int.Parse(parts[1]));
}
