using Screens.Shared;

namespace Screens.Offers;

/// <summary>The gift of the day for players who buy something, whatever it is. The gift comes by mail.</summary>
[Window(WindowID.WindowID_FirstCharge, "firstrechargeuipanel", Layer = eFront, IsPop = false)]
[Listens(NotifyConst.OnReset_Daily_OnCall)]
public sealed partial class FirstChargeUICtrl : MediatorCtrlBase
{
    private const int GiftCount = 8;

    [View] private Label Desc_Text = null!, Title_Text = null!, Text_Content = null!, Rechard_Content = null!, Text_Charge = null!;
    [View] private ButtonCtrl Button_Charge = null!, Button_Close = null!;
    [View] private SceneObject m_ItemParent = null!;
    [View] private RewardZhanShiOne RewardCopyItem = null!;

    private RewardCells cells = null!;

    public override void OnLanguageChange()
    {
        Desc_Text.Text = Text("首充更划算！");
        Title_Text.Text = Text("首充优惠");
        Text_Content.Text = Text("充值任意金额即送");
        Text_Charge.Text = Text("前往");
    }

    public override void OnHandleNotification(INotification notification)
    {
        if (notification.Name == NotifyConst.OnReset_Daily_OnCall)
            ShowToday();
    }

    protected override void OnInit()
    {
        cells = new(m_ItemParent, RewardCopyItem);
        ClosePanelAction = Button_Close.onClick = CloseWindow;
        Button_Charge.onClick = static () =>
        {
            CloseWindow();
            ShopWay.GoToDiamondShop();
        };
    }

    protected override void OnOpen() => ShowToday();

    private void ShowToday()
    {
        var day = Save.GetOpenDayNum();
        InitRewardList(day % GiftCount + 1);
        var isTaken = Save.CustomData[PlayerSlot.PaidGiftDay] == day;
        Button_Charge.SceneObject.SetActive(!isTaken);
        Rechard_Content.Text = Text(isTaken ? "已领取" : "立刻充值！");
        if (isTaken && Save.CustomData[PlayerSlot.SeenPaidGift] != day)
            Save.base_lg.UpdateCustomData(PlayerSlot.SeenPaidGift, day, resetsDaily: false);
    }

    private static void CloseWindow() => WindowUI.CloseWindow(WindowID.WindowID_FirstCharge);

    private void InitRewardList(int day) => cells.Show(Tables.Charge_First.GetGifts(day));
}
