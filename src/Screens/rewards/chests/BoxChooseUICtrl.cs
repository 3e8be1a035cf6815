namespace Screens.Rewards;

/// <summary>Shows both chests of the shop in a window, which opens from any page of the home screen.</summary>
[Window(WindowID.WindowID_BoxChoose, "BoxChooseUIPanel")]
[Listens(NotifyConst.OnReset_Daily_OnCall)]
public sealed partial class BoxChooseUICtrl : MediatorCtrlBase
{
    [View] private Label Text_Title = null!;
    [View] private ButtonCtrl Button_Close = null!;
    [View] private List<ShopItemDiamondBoxBase> mList = null!;

    public override void OnLanguageChange()
    {
        Text_Title.Text = Text("宝箱_标题");
        mList.ForEach(static chest => chest.OnLanguageChange());
    }

    public override void OnHandleNotification(INotification notification) => mList.ForEach(static chest => chest.UpdateBox());

    protected override void OnInit() =>
        ClosePanelAction = Button_Close.onClick = static () => WindowUI.CloseWindow(WindowID.WindowID_BoxChoose);

    protected override void OnOpen() => mList.ForEach(static chest => chest.Init());

    protected override void OnClose() => mList.ForEach(static chest => chest.Deinit());
}
