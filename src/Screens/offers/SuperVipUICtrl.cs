using Screens.Systems;

namespace Screens.Offers;

/// <summary>Thanks players who have bought a lot, and tells them how to reach the publisher.</summary>
[Window(WindowID.WindowID_SuperVipUI, "Shop/SuperVipPanel", Layer = eFront)]
public sealed partial class SuperVipUICtrl : MediatorCtrlBase
{
    private const int ThanksEffect = 10008555;

    [View] private Label TitleText = null!, DescText = null!, TipsTitleText = null!, NoticeText = null!, LineText = null!;
    [View] private ButtonCtrl CloseBtn = null!;
    [View] private SceneObject EffectTran = null!;

    private readonly EffectLoader light = new();

    public override void OnLanguageChange()
    {
        TitleText.Text = Text("超级VIP福利专区");
        DescText.Text = Text("超级VIP福利专区描述文字");
        TipsTitleText.Text = Text("赢福利");
        NoticeText.Text = Text("超级VIP福利内容描述文字");
        LineText.Text = Text("官方微信号文字", WenXinTiShiUICtrl.ContactOf(key: 0) ?? "");
    }

    protected override void OnInit() =>
        ClosePanelAction = CloseBtn.onClick = static () => WindowUI.CloseWindow(WindowID.WindowID_SuperVipUI);

    protected override void OnOpen() => light.PlayUIEffect(ThanksEffect, EffectTran.Transform);

    protected override void OnClose() => light.StopLoad();
}
