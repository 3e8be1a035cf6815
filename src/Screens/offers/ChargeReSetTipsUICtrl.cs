using Screens.Shared;

namespace Screens.Offers;

/// <summary>Tells the player that the bonus for first purchases can be had once again.</summary>
[Window(WindowID.WindowID_ChargeReSetTipsUI, "rechargeuipanel")]
public sealed partial class ChargeReSetTipsUICtrl : MediatorCtrlBase
{
    [View] private Label TitleText = null!, DescText1 = null!, DescText2 = null!, NoticeText = null!, GotoBtnText = null!;
    [View] private ButtonCtrl CloseBtn = null!, GotoBtn = null!;

    public override void OnLanguageChange()
    {
        TitleText.Text = Text("首充重置");
        DescText1.Text = Text("首充重置广告语1");
        DescText2.Text = Text("首充重置广告语2");
        NoticeText.Text = Text("首充重置说明文字");
        GotoBtnText.Text = Text("前往商城");
    }

    protected override void OnInit()
    {
        ClosePanelAction = CloseBtn.onClick = CloseWindow;
        GotoBtn.onClick = static () =>
        {
            CloseWindow();
            ShopWay.GoToDiamondShop();
        };
    }

    private static void CloseWindow() => WindowUI.CloseWindow(WindowID.WindowID_ChargeReSetTipsUI);
}
