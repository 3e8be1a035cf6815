using Screens.Shared;

namespace Screens.Offers;

/// <summary>One offer that has just opened.</summary>
[Window(WindowID.WindowID_ForwardGift, "MainUI/SpecialOffer/LimitBuyGiftPanel")]
[Listens(NotifyConst.Precise_Gift_Active_OnCall, NotifyConst.Precise_Gift_Buy_OnCall)]
public sealed class ForwardGiftUICtrl() : OfferWindow(WindowID.WindowID_ForwardGift, "限时抢购", ForwardGiftProxy.NAME)
{
    protected override IEnumerable<Offer?> GivenOffers => [Offer.Of(ForwardGiftProxy.Arguments?.PreciseID ?? -1)];
}

/// <summary>Offers for what the hero has reached, or for the weekend.</summary>
[Window(WindowID.WindowID_ForwardGift2, "MainUI/SpecialOffer/LimitBuyGift01Panel")]
[Listens(NotifyConst.Precise_Gift_Active_OnCall, NotifyConst.Precise_Gift_Buy_OnCall)]
public sealed class ForwardGift2UICtrl() : OfferWindow(WindowID.WindowID_ForwardGift2, "限时抢购", ForwardGiftProxy.NAME)
{
    private const int MaxOffers = 3;

    protected override IEnumerable<Offer?> GivenOffers =>
        ForwardGiftProxy.Arguments is { } given ? given.PreciseIDList.Take(MaxOffers).Select(id => Offer.Of(id, given)) : [];
}

/// <summary>Cards from the festivals and seasons.</summary>
[Window(WindowID.WindowID_GiftCradUI, "MainUI/SpecialOffer/GiftCradPanel", IsPop = false)]
[Listens(NotifyConst.Precise_Gift_Buy_OnCall, NotifyConst.Reload_DiscountGift_OnCall)]
public sealed class GiftCradUICtrl() : OfferWindow(WindowID.WindowID_GiftCradUI, "限时礼包", ForwardGiftProxy.NAME)
{
    /// <summary>The kind of the offers that this window shows.</summary>
    public const int CardOfferKind = 9;

    private const float ReloadDelaySeconds = 0.5f;

    private Sequence? reloadDelay;

    protected override IEnumerable<Offer?> GivenOffers => ForwardGiftProxy.Arguments?.PreciseIDList.Select(static id => Offer.Of(id)) ?? [];

    /// <summary>Shows the offers that are open now whenever the server has changed the table of offers.</summary>
    public override void OnHandleNotification(INotification notification)
    {
        if (notification.Name != NotifyConst.Reload_DiscountGift_OnCall)
            base.OnHandleNotification(notification);
        else if (notification.Body is nameof(PreciseGift) && reloadDelay is null)
            reloadDelay = Tweens.After(ReloadDelaySeconds, () =>
            {
                reloadDelay = null;
                if (Offer.Open(CardOfferKind) is [_, ..] open)
                    Show(open);
            }).InRealTime();
    }

    protected override void OnClose()
    {
        base.OnClose();
        reloadDelay?.Kill();
        reloadDelay = null;
    }
}

/// <summary>An offer for a milestone in the village.</summary>
[Window(WindowID.WindowID_LimitNewGiftUI, "MainUI/SpecialOffer/LimitNewGiftPanel", IsPop = false)]
[Listens(NotifyConst.Precise_Gift_Buy_OnCall)]
public sealed class LimitNewGiftUICtrl() : OfferWindow(WindowID.WindowID_LimitNewGiftUI, "限时礼包", LimitNewGiftProxy.NAME)
{
    protected override IEnumerable<Offer?> GivenOffers => [Offer.Of(LimitNewGiftProxy.Arguments?.PreciseID ?? -1)];
}
