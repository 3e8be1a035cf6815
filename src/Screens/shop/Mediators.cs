using static Game.App.NotifyConst;

namespace Screens.Shop;

public sealed class SpecialShopMediator() : MediatorBase("specialshopuipanel", "", Shop_Refresh_OnCall, Shop_Buy_OnCall);
