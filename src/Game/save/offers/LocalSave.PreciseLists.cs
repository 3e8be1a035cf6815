using Game.Ui;

namespace Game.Save;

/// <summary>Which offers are open, for how long, and the windows that show them as soon as nothing else is in their way.</summary>
public sealed partial class LocalSave
{
    private const int Pause = 600;

    private static readonly WindowID[] goesBefore =
    [
        WindowID.WindowID_CreateName, WindowID.WindowID_GuideChat, WindowID.WindowID_CheckBattleIn, WindowID.WindowID_PopWindow, WindowID.WindowID_SaiJiEnterUI, WindowID.WindowID_NewSaiJiEnterUI,
        WindowID.WindowID_ForwardGift, WindowID.WindowID_ForwardGift2, WindowID.WindowID_GiftCradUI, WindowID.WindowID_LimitNewGiftUI, WindowID.WindowID_RecommendGoodsUI,
    ];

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

    public int PreciseGiftLeftTime4() => CustomData[DefeatGift] > 0 ? Soonest(AfterDefeats) : -1;

    public bool PreciseGift5IsOpen(List<int> IDList)
    {
        var buyer = Buyer;
        return Offers.Any(offer => offer is { IsOpen: 1, ShowType: OfCharacter } && IDList.Contains(offer.ID) && buyer.IsCurrent(offer) && buyer.SecondsLeft(offer) > 0);
    }

    public bool IsNeedShowForwardGift3()
    {
        var buyer = Buyer;
        return !HaveShowForwardGift3 || Offers.DistinctBy(static offer => offer.GiftID).Any(offer => offer.ShowType is 3 or 9 && buyer.IsActive(offer) && !buyer.IsCurrent(offer));
    }

    public void ShowForwardGift()
    {
        if (ForwardPreciseID >= 0 && Show(WindowID.WindowID_ForwardGift, new() { PreciseID = ForwardPreciseID }))
            ForwardPreciseID = -1;
    }

    public void ShowForwardGift2()
    {
        if (ForwardPreciseIDList.Count > 0 && Show(WindowID.WindowID_ForwardGift2, new() { PreciseIDList = [.. ForwardPreciseIDList] }))
            ForwardPreciseIDList.Clear();
    }

    public void ShowForwardGift3(bool IsCompareBuyCount) => ShowList(WindowID.WindowID_ForwardGift2, GetPreciseIDList(3, IsCompareBuyCount), IsCompareBuyCount);

    public void ShowForwardGift4()
    {
        if (ForwardPreciseIDList4.Count > 0 && CanShow(WindowID.WindowID_RecommendGoodsUI) && WindowUI.ShowWindow(WindowID.WindowID_RecommendGoodsUI))
            ForwardPreciseIDList4.Clear();
    }

    public void ShowGiftCradPanel()
    {
        if (CardPreciseIDList.Count > 0 && Show(WindowID.WindowID_GiftCradUI, new() { PreciseIDList = [.. CardPreciseIDList] }))
            CardPreciseIDList.Clear();
    }

    public void ShowGiftCardPanel(bool IsCompareBuyCount, List<int>? IDList = null) =>
        ShowList(WindowID.WindowID_GiftCradUI, IDList ?? GetPreciseIDList(9, IsCompareBuyCount), IsCompareBuyCount);

    /// <summary>Until then no offer comes up by itself, in seconds since the start of the game.</summary>
    public double QuietUntil { get; set; }

    /// <summary>Tells of what has begun; else shows one of the offers that have opened in the meantime, and the next one after a good while.</summary>
    public void ShowWaitingOffers()
    {
        if (GameTime.Real < QuietUntil)
            return;
        if (!TellNews())
            ShowNextOffer();
        if (Array.Exists(goesBefore, WindowUI.IsWindowOpened))
            QuietUntil = GameTime.Real + Pause;
    }

    private void ShowNextOffer()
    {
        if (CardPreciseIDList.Count > 0)
            ShowGiftCradPanel();
        else if (ForwardPreciseIDList.Count > 0)
            ShowForwardGift2();
        else if (ForwardPreciseID >= 0)
            ShowForwardGift();
        else
            ShowForwardGift4();
    }

    private static IEnumerable<PreciseGift> Open(Buyer buyer, params int[] types) =>
        Offers.Where(offer => offer.IsOpen == 1 && types.Contains(offer.ShowType) && buyer.IsCurrent(offer) && buyer.IsActive(offer) && buyer.SecondsLeft(offer) > 0);

    private int Soonest(params int[] types)
    {
        var buyer = Buyer;
        return (int)Open(buyer, types).Where(offer => !types.Contains(AfterDefeats) || !buyer.IsSoldOut(offer))
            .Select(offer => Math.Min(buyer.SecondsLeft(offer), buyer.RecordOf(offer).EndTime - buyer.Now)).DefaultIfEmpty(-1).Min();
    }

    /// <summary>What the player is doing goes before any offer, and one offer before the next.</summary>
    private bool CanShow(WindowID window) => !IsGuideNow && !Array.Exists([.. goesBefore, window], WindowUI.IsWindowOpened);

    private bool Show(WindowID window, ForwardGiftProxy.Transfer offers) => CanShow(window) && WindowUI.ShowWindow(window, new ForwardGiftProxy(offers));

    private void ShowList(WindowID window, List<int> offers, bool asks)
    {
        if (offers.Count > 0 && !IsInBattle && Show(window, new() { PreciseIDList = offers, IsShowSureTips = asks }))
            HaveShowForwardGift3 = true;
    }
}
