using static Game.App.NotifyConst;

namespace Screens.Shop;

public sealed class SpecialShopMediator() : MediatorBase("specialshopuipanel", "", Shop_Refresh_OnCall, Shop_Buy_OnCall);

public sealed class ShopSingleMediator() : MediatorBase("ShopSingleUIPanel", "", ShopUI.ShopUI_Update, Update_ChargedFlag_OnCall, Pay_Start_Charge_OnCall, On_ShopSalesUpdate_OnCall);

public sealed class PurChaseOKMediator() : MediatorBase("PurChaseOKUIPanel");

public sealed class GoldBuyMediator() : MediatorBase("GoldBuyUIPanel");

public sealed class GoldBuyActiveMediator() : MediatorBase("GoldBuyActiveUIPanel");

public sealed class BuyGoldSureMediator() : MediatorBase("BuyGoldSureUIPanel");

public sealed class BuyStoneMediator() : MediatorBase("BuyStonepanel", "Shop/", Buy_Stone_OnCall, OnReset_Daily_OnCall, Passport_Carnival_Reset_OnCall);

public sealed class LuckDrawMediator() : MediatorBase("luckdrawpanel", "Shop/", On_ViewVideo_LuckDraw_OnCall);
