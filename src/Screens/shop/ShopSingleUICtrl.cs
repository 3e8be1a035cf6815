using Game.App;
using static Game.App.NotifyConst;

namespace Screens.Shop;

/// <summary>One section of the shop in a window, which opens anywhere when the player has too little gold or too few diamonds.</summary>
[Window(WindowID.WindowID_ShopSingle, "ShopSingleUIPanel", Layer = eFront, State = WindowState.Anywhere)]
[Listens(ShopUI.ShopUI_Update, Update_ChargedFlag_OnCall, Pay_Start_Charge_OnCall, On_ShopSalesUpdate_OnCall, Get_SeasonRefresh_OnCall)]
public sealed partial class ShopSingleUICtrl : MediatorCtrlBase
{
    private const float Top = 100;

    [View] private ScrollRectBase mScrollRect = null!;
    [View] private ButtonCtrl Button_Close = null!;

    private ShopOneBase? section;
    private Action? onClosed;

    public override void OnLanguageChange()
    {
        if (section.Exists())
            section.OnLanguageChange();
    }

    public override void OnHandleNotification(INotification notification)
    {
        if (!section.Exists())
            return;
        if (notification is { Name: Pay_Start_Charge_OnCall, Body: int product })
            section.AddFlyCurrency(product);
        else if (notification.Name == Update_ChargedFlag_OnCall)
            section.UpdateNet();
        else if (notification.Name == Get_SeasonRefresh_OnCall)
            section.Init(id: -1); // some events add something to a purchase
    }

    protected override void OnInit() =>
        ClosePanelAction = Button_Close.onClick = static () => WindowUI.CloseWindow(WindowID.WindowID_ShopSingle);

    protected override void OnOpen()
    {
        WindowUI.ShowCurrency(WindowID.WindowID_Currency, over: SceneObject);
        onClosed = Mvc.Patterns.Facade.Instance.RetrieveProxy(ShopSingleProxy.NAME)?.Event_Para0;
        if (ShopSingleProxy.ArgumentsOf(nameof(ShopSingleUICtrl), "OnOpen ShopSingleProxy is error.") is not { } given)
        {
            WindowUI.CloseWindow(WindowID.WindowID_ShopSingle);
            return;
        }

        var name = given.type == ShopSingleProxy.SingleType.eGold ? "ShopOneGold" : "ShopOneDiamond";
        Singletons.Get<Templates>().Load("UIPanel/ShopUI/" + name, sectionObject =>
        {
            if (section.Exists())
                section.SceneObject.Destroy();
            sectionObject.Transform.SetParent(mScrollRect.Content!, keepWorldPlace: false);
            section = sectionObject.GetComponent<ShopOneBase>()!;
            section.Init(id: -1);
            section.mRectTransform.AnchoredPosition = new(0, -Top);
            var height = Top + section.mRectTransform.Rect.Height;
            mScrollRect.Content!.SizeDelta = mScrollRect.Content.SizeDelta with { Y = height };
            mScrollRect.Ends = height > mScrollRect.Rect.Size.Y ? ScrollEnds.Elastic : ScrollEnds.Clamped;
        });
    }

    protected override void OnClose()
    {
        WindowUI.CloseCurrency();
        onClosed?.Invoke();
        Notice.Send(PUB_UI_UPDATE_CURRENCY);
    }
}

/// <summary>Shows the receipt of a purchase.</summary>
[Window(WindowID.WindowID_PurchaseOK, "PurChaseOKUIPanel")]
public sealed partial class PurChaseOKUICtrl : MediatorCtrlBase
{
    [View] private Label Text_Title = null!, Text_ID = null!, Text_Receipt = null!;
    [View] private ScrollRectBase mScrollRect = null!;
    [View] private ButtonCtrl Button_Close = null!, Button_Shadow = null!;

    public override void OnLanguageChange()
    {
        // The receipt is shown as the store has written it.
    }

    protected override void OnInit() =>
        ClosePanelAction = Button_Close.onClick = Button_Shadow.onClick = static () => WindowUI.CloseWindow(WindowID.WindowID_PurchaseOK);

    protected override void OnOpen()
    {
        var purchase = PurChaseOKProxy.Arguments ?? new();
        Text_Title.Text = "读取消息流失败";
        Text_ID.Text = purchase.id;
        Text_Receipt.Text = purchase.receipt.Length > 0 ? purchase.receipt : "empty";
        mScrollRect.Content!.Size = mScrollRect.Content.Size with { Y = Text_Receipt.PreferredHeight };
        mScrollRect.VerticalPosition = 1;
    }
}
