using static Game.App.NotifyConst;

namespace Screens.Offers;

public sealed class PreciseGiftMediator() : MediatorBase("SpecialOfferPanel", "MainUI/SpecialOffer/", Precise_Gift_Active_OnCall, Precise_Gift_Buy_OnCall);

public sealed class ForwardGiftMediator() : MediatorBase("LimitBuyGiftPanel", "MainUI/SpecialOffer/", Precise_Gift_Active_OnCall, Precise_Gift_Buy_OnCall);

public sealed class ForwardGift2Mediator() : MediatorBase("LimitBuyGift01Panel", "MainUI/SpecialOffer/", Precise_Gift_Active_OnCall, Precise_Gift_Buy_OnCall);

public sealed class GiftCradMediator() : MediatorBase("GiftCradPanel", "MainUI/SpecialOffer/", Precise_Gift_Buy_OnCall, Reload_DiscountGift_OnCall);

public sealed class LimitNewGiftMediator() : MediatorBase("LimitNewGiftPanel", "MainUI/SpecialOffer/", Precise_Gift_Buy_OnCall);

public sealed class DiscountGiftMediator() : MediatorBase("DiscountGiftPanel", "", Update_BuyDiscountGift_OnCall, Reload_DiscountGift_OnCall, Pay_Start_Gift_OnCall, Shop_Refresh_OnCall,
    Shop_Buy_OnCall, CurrencyNum_Change_OnCall, Goto_DiscountGift_OnCall, Update_MonthCardInfo_OnCall, Pay_Start_Charge_OnCall, Update_ReturnReward_Flag_OnCall, OnReset_Daily_OnCall, On_QuestGoto_OnCall);

public sealed class DisGiftTipMediator() : MediatorBase("DisGiftTipPanel", "", Update_BuyDiscountGift_OnCall);

public sealed class WelfareCardMediator() : MediatorBase("Welfare_CardPanel", "", Update_MonthCardInfo_OnCall, Pay_Start_Charge_OnCall, Update_ReturnReward_Flag_OnCall);

public sealed class GiftCard01Mediator() : MediatorBase("GiftCard01Panel", "MainUI/SpecialOffer/");

public sealed class SuperVipMediator() : MediatorBase("SuperVipPanel", "Shop/");

public sealed class FirstChargeMediator() : MediatorBase("firstrechargeuipanel");

public sealed class FirstChargeNewMediator() : MediatorBase("firstrechargenewpanel", "", FirstCharge_Update_OnCall, OnReset_Daily_OnCall);

public sealed class ChargeReSetTipsMediator() : MediatorBase("rechargeuipanel");

public sealed class RecommendGoodsMediator() : MediatorBase("RecommendGoodsPanel", "Shop/RecommendGoods/", Precise_Gift_Buy_OnCall);
