using Game.App;

namespace Game.Ui;

/// <summary>A bar with the player's currencies. All bars are registered under the same name, so that only one can be open.</summary>
public abstract class CurrencyBarMediator : MediatorBase
{
    protected CurrencyBarMediator(string path) : base(path, "",
        NotifyConst.PUB_UI_UPDATE_CURRENCY, NotifyConst.UI_Currency.UseCurrency,
        NotifyConst.UI_Currency.GetCurrency, NotifyConst.UI_Currency.UseCurrencyKey,
        NotifyConst.UI_Currency.CurrencyKeyRotate, NotifyConst.MainUI.MainUI_FullScreen, NotifyConst.Build_Complete_OnCall,
        NotifyConst.Update_Guide_Tribe_NewCurrency, NotifyConst.Player_ExpNum_Change_OnCall, NotifyConst.Buy_Stone_OnCall,
        NotifyConst.On_RoleIcon_UnLock_OnCall, NotifyConst.On_RoleIcon_Wear_OnCall, NotifyConst.Get_Item_OnCall,
        NotifyConst.Update_Custom_Data) =>
        MediatorName = CurrencyModuleMediator.NAME;
}

/// <summary>The bar of the home screen.</summary>
[Window(WindowID.WindowID_Currency, Layer = WindowMediator.LayerType.eFront2,
    IsPop = false, State = WindowState.Uncounted, Place = WindowPlace.Fixed)]
public sealed class CurrencyModuleMediator() : CurrencyBarMediator("CurrencyUIPanel")
{
    public const string NAME = nameof(CurrencyModuleMediator);
}

/// <summary>The bar above the equipment.</summary>
[Window(WindowID.WindowID_CurrencyEquip, Layer = WindowMediator.LayerType.eFront,
    IsPop = false, State = WindowState.Anywhere, Place = WindowPlace.Fixed)]
public sealed class CurrencyEquipMediator() : CurrencyBarMediator("CurrencyEquipUIPanel");

/// <summary>The bar in a battle.</summary>
[Window(WindowID.WindowID_CurrencyBattleKey, Layer = WindowMediator.LayerType.eRoot,
    IsPop = false, State = WindowState.Anywhere, Place = WindowPlace.Fixed)]
public sealed class CurrencyBattleKeyMediator() : CurrencyBarMediator("CurrencyBattleKeyUIPanel");
