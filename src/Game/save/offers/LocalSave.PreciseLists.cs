using Game.App;
using Game.Ui;

namespace Game.Save;

/// <summary>Which offers are open, and for how long.</summary>
public sealed partial class LocalSave
{
    private const int Cards = 9;

    /// <summary>The open offers of a kind in their order.</summary>
    /// <param name="showType">Where they are shown.</param>
    /// <param name="IsCompareBuyCount">Set: without those that are sold out.</param>
    public List<int> GetPreciseIDList(int showType, bool IsCompareBuyCount)
    {
        var buyer = Buyer;
        return [.. Open(buyer, showType).Where(offer => !IsCompareBuyCount || !buyer.IsSoldOut(offer)).OrderBy(static offer => offer.Sort).Select(static offer => offer.ID)];
    }

    /// <summary>The offer that the home screen names; null when there is none.</summary>
    public PreciseGift? GetForwardGiftData(int showType)
    {
        var buyer = Buyer;
        return Offers.Where(offer => offer.IsOpen == 1 && offer.ShowType == showType && buyer.IsActive(offer) && buyer.SecondsLeft(offer) > 0).MinBy(static offer => offer.Sort);
    }

    /// <summary>Seconds until the first of the open offers ends; -1 when none is open.</summary>
    public int PreciseGiftLeftTime() => Soonest(1, 2);

    public int PreciseGiftLeftTime2(int showType) => Soonest(showType);

    public int PreciseGiftLeftTime4() => CustomData[PlayerSlot.Help] > 0 ? Soonest(AfterDefeats) : -1;

    public bool IsNeedShowForwardGift3()
    {
        var buyer = Buyer;
        return !HaveShowForwardGift3 || Offers.DistinctBy(static offer => offer.GiftID).Any(offer => offer.ShowType is 3 or 9 && buyer.IsActive(offer) && !buyer.IsCurrent(offer));
    }

    public void ShowForwardGift3(bool IsCompareBuyCount) => ShowList(3, IsCompareBuyCount);

    public void ShowGiftCardPanel(bool IsCompareBuyCount, List<int>? IDList = null) => ShowList(Cards, IsCompareBuyCount, IDList);

    private static IEnumerable<PreciseGift> Open(Buyer buyer, params int[] types) =>
        Offers.Where(offer => offer.IsOpen == 1 && types.Contains(offer.ShowType) && buyer.IsCurrent(offer) && buyer.IsActive(offer) && buyer.SecondsLeft(offer) > 0);

    private int Soonest(params int[] types)
    {
        var buyer = Buyer;
        return (int)Open(buyer, types).Where(offer => !types.Contains(AfterDefeats) || !buyer.IsSoldOut(offer))
            .Select(offer => Math.Min(buyer.SecondsLeft(offer), buyer.RecordOf(offer).EndTime - buyer.Now)).DefaultIfEmpty(-1).Min();
    }

    private static void Show(int kind) => Notice.Send(NotifyConst.Windows.Offers, null, kind);

    private void ShowList(int kind, bool asks, List<int>? chosen = null) =>
        Notice.Send(NotifyConst.Windows.Offers, new ForwardGiftProxy.Transfer { PreciseIDList = chosen ?? GetPreciseIDList(kind, asks), IsShowSureTips = asks }, kind);
}
