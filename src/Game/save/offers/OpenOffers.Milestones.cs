using Game.App;
using Game.Ui;
using Qel.Util;

namespace Game.Save;

/// <summary>
/// Offers for milestones: a level of a building, a new piece of equipment, a level of an artifact's place. The table
/// LimitNewGiftTable lists these sources. Each source opens one offer a day at most.
/// </summary>
public sealed partial class OpenOffers
{
    /// <summary>Sources, by their rows in the table.</summary>
    private const int EquipmentSource = 0, ArtifactSource = 4;

    public void OnBuildingRaised(int buildingType, int level)
    {
        if (buildingType < 0)
            return;
        var source = Tables.LimitNewGiftTable.GetAllBeans().Find(row => row.BuildType == buildingType);
        if (source?.BuildGift.EntryAt(level) is { IntValue: >= 0 } gift)
            TriggerMilestone(source.ID, gift.IntValue);
    }

    public void OnEquipmentFound(int equipID)
    {
        var gift = Tables.Equip_equip.GetBeanById(equipID)?.AwakeGift ?? -1;
        if (gift >= 0)
            TriggerMilestone(EquipmentSource, gift);
    }

    public void OnArtifactSlotRaised(int slot, int level)
    {
        if (slot < 0 || Tables.ArtizanLevel.GetBeanById(slot) is null)
            return;
        if (Tables.LimitNewGiftTable.GetBeanById(ArtifactSource) is not { } source)
            return;
        var gift = SlotGifts(source).FirstOrDefault(other => other.Place == slot && other.Level == level);
        if (gift.Offer > 0)
            TriggerMilestone(ArtifactSource, gift.Offer);
    }

    /// <summary>Opens an offer of a source, if its condition is met and the source has not opened another one today.</summary>
    public void TriggerMilestone(int source, int id)
    {
        if (Tables.LimitNewGiftTable.GetBeanById(source) is null)
            return;
        var today = save.GetOpenDayNum();
        if (save.CustomData[PlayerSlot.MilestoneDay + source] >= today || CurrentMilestone(source) >= 0)
            return;
        if (FindRow(id) is not { ShowType: AtMilestones, Condition: [var condition, ..] } offer || !IsSold(offer))
            return;
        var buyer = save.Buyer;
        // Only the new piece of equipment itself can tell that it was found.
        var isReached = condition.StrValue == "[获得装备]" ? source == EquipmentSource : buyer.IsMet(offer.Condition);
        if (!isReached || buyer.SecondsLeft(offer) <= 0)
            return;
        Reopen(buyer, offer);
        save.SetCustomData(PlayerSlot.MilestoneDay + source, today);
    }

    /// <summary>The offer of a source that is open now; -1 when none is.</summary>
    public int CurrentMilestone(int source)
    {
        if (Tables.LimitNewGiftTable.GetBeanById(source) is not { } row)
            return -1;
        var buyer = save.Buyer;
        return GiftsOf(row).FirstOrDefault(id => FindRow(id) is { } offer && IsSold(offer) && buyer.IsOnSale(offer), -1);
    }

    public static void ShowMilestone(int id)
    {
        if (Tables.LimitNewGiftTable.GetAllBeans().Find(row => GiftsOf(row).Contains(id)) is { } source)
            Notice.Send(NotifyConst.Windows.Milestone, new LimitNewGiftProxy.Transfer { Type = source.ID, PreciseID = id });
    }

    /// <summary>Whether an offer is sold at all. Only offers with a number of their own can be opened; 255 stands for none.</summary>
    private static bool IsSold(PreciseGift offer) => offer is { IsOpen: 1, GiftID: not byte.MaxValue };

    /// <summary>
    /// The offers of a source. It has one of three lists: for equipment, for levels of a building, or for places of artifacts.
    /// </summary>
    private static IEnumerable<int> GiftsOf(LimitNewGiftTable source)
    {
        if (source.GiftSet.Length > 0)
            return source.GiftSet;
        if (source.BuildGift is { Length: > 0 } levels)
            return levels.Select(static gift => gift.IntValue);
        return SlotGifts(source).Select(static gift => gift.Offer);
    }

    /// <summary>The offers for levels of artifact places. The table writes them as place=["level,offer"].</summary>
    private static IEnumerable<(int Place, int Level, int Offer)> SlotGifts(LimitNewGiftTable source)
    {
        foreach (var entry in source.ArtizanGift ?? [])
        {
            var slot = int.TryParse(entry.KeyStr, out var key) ? key : entry.KeyInt;
            foreach (var gift in Utils.ParseStringToString(entry.StrValue) ?? [])
            {
                var parts = gift.Split(',');
                if (parts.Length == 2 && int.TryParse(parts[0], out var level) && int.TryParse(parts[1], out var offer))
                    yield return (slot, level, offer);
            }
        }
    }
}
