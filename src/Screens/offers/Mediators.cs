using static Game.App.NotifyConst;

namespace Screens.Offers;

public sealed class PreciseGiftMediator() : MediatorBase("SpecialOfferPanel", "MainUI/SpecialOffer/", Precise_Gift_Active_OnCall, Precise_Gift_Buy_OnCall);

public sealed class ForwardGiftMediator() : MediatorBase("LimitBuyGiftPanel", "MainUI/SpecialOffer/", Precise_Gift_Active_OnCall, Precise_Gift_Buy_OnCall);

public sealed class ForwardGift2Mediator() : MediatorBase("LimitBuyGift01Panel", "MainUI/SpecialOffer/", Precise_Gift_Active_OnCall, Precise_Gift_Buy_OnCall);

public sealed class GiftCradMediator() : MediatorBase("GiftCradPanel", "MainUI/SpecialOffer/", Precise_Gift_Buy_OnCall, Reload_DiscountGift_OnCall);

public sealed class LimitNewGiftMediator() : MediatorBase("LimitNewGiftPanel", "MainUI/SpecialOffer/", Precise_Gift_Buy_OnCall);
