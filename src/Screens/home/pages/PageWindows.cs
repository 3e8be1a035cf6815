using Game.Battle;
using Mvc.Interfaces;

namespace Screens.Home;

/// <summary>A page of the home screen that stands for itself.</summary>
/// <param name="page">Its view.</param>
public abstract partial class PageWindowCtrl(WindowID window, string page) : MediatorCtrlBase
{
    [View] private SceneObject Page = null!;
    [View] private ButtonCtrl CloseBtn = null!;

    private MediatorCtrlBase? shown;

    public override void OnLanguageChange() => shown?.OnLanguageChange();

    public override void OnHandleNotification(INotification notification) => shown?.OnHandleNotification(notification);

    protected override void OnInit()
    {
        ClosePanelAction = CloseBtn.onClick = () => WindowUI.CloseWindow(window);
        Singletons.Get<Templates>().Load("UIPanel/MainUI/" + page, view =>
        {
            GameTools.SetParentNormal(view, Page);
            shown = view.GetComponentInChildren<MediatorCtrlBase>(alsoInactive: true);
            shown?.Init();
            if (bOpened)
                OnOpen();
        });
    }

    protected override void OnOpen()
    {
        shown?.Open();
        shown?.OnLanguageChange();
    }

    protected override void OnClose() => shown?.Close();
}

[Window(WindowID.WindowID_Char, "CharacterUIPanel2", Layer = eRoot, IsPop = false, Name = "CharModuleMediator")]
public sealed class CharWindowCtrl() : PageWindowCtrl(WindowID.WindowID_Char, "Char");

[Window(WindowID.WindowID_Shop, "ShopUIPanel", Name = "ShopMediator")]
public sealed class ShopWindowCtrl() : PageWindowCtrl(WindowID.WindowID_Shop, "Shop");
