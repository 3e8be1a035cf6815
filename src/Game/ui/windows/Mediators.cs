using Game.App;

namespace Game.Ui;

// A window without rules of its own is one line here: its view, the view's folder, and what it listens to.

public sealed class BattleLoadMediator() : MediatorBase("BattleLoadUIPanel", "", NotifyConst.BATTLE_ON_MAPLOADED);

public sealed class CurrencyModuleMediator() : MediatorBase("CurrencyUIPanel", "", NotifyConst.PUB_UI_UPDATE_CURRENCY, NotifyConst.UI_Currency.UseCurrency,
    NotifyConst.UI_Currency.GetCurrency, NotifyConst.UI_Currency.UseCurrencyKey, NotifyConst.UI_Currency.CurrencyKeyRotate, NotifyConst.MainUI.MainUI_FullScreen,
    NotifyConst.Build_Complete_OnCall, NotifyConst.Update_Guide_Tribe_NewCurrency, NotifyConst.Player_ExpNum_Change_OnCall, NotifyConst.Buy_Stone_OnCall,
    NotifyConst.On_RoleIcon_UnLock_OnCall, NotifyConst.On_RoleIcon_Wear_OnCall, NotifyConst.Get_Item_OnCall);

public sealed class KeyBuyMediator() : MediatorBase("KeyBuyUIPanel", "", NotifyConst.On_KeyBuy_OnCall);

public sealed class LevelUpMediator() : MediatorBase("LevelUpUIPanel");

public sealed class CheckBattleInMediator() : MediatorBase("CheckBattleInUIPanel");

public sealed class CurrencyLockMediator() : MediatorBase("CurrencyLockPanel", "MainUI/Tribe/");

public sealed class CurrencyInfoMediator() : MediatorBase("CurrencyInfoUIPanel");
