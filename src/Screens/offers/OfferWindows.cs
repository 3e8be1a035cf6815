using Screens.Shared;

namespace Screens.Offers;

/// <summary>One offer that has just opened.</summary>
public sealed class ForwardGiftUICtrl() : OfferWindow(WindowID.WindowID_ForwardGift, "限时抢购", ForwardGiftProxy.NAME)
{
    protected override IEnumerable<Offer?> Given => [Offer.Of(ForwardGiftProxy.Given?.PreciseID ?? -1)];
}

/// <summary>Offers for what the hero has reached, or for the weekend.</summary>
public class ForwardGift2UICtrl(WindowID window, string title) : OfferWindow(window, title, ForwardGiftProxy.NAME)
{
    private const int Most = 4;

    public ForwardGift2UICtrl() : this(WindowID.WindowID_ForwardGift2, "限时抢购")
    {
    }

    protected override IEnumerable<Offer?> Given => ForwardGiftProxy.Given is { } given ? given.PreciseIDList.Take(Most).Select(id => Offer.Of(id, given.IsShowSureTips)) : [];
}

/// <summary>Cards from the festivals and seasons.</summary>
public sealed class GiftCradUICtrl() : ForwardGift2UICtrl(WindowID.WindowID_GiftCradUI, "限时礼包");

/// <summary>An offer for a milestone in the village.</summary>
public sealed class LimitNewGiftUICtrl() : OfferWindow(WindowID.WindowID_LimitNewGiftUI, "限时礼包", LimitNewGiftProxy.NAME)
{
    protected override IEnumerable<Offer?> Given => [Offer.Of(LimitNewGiftProxy.Given?.PreciseID ?? -1)];
}
