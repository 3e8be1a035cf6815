namespace Screens.Home;

/// <summary>Tells the player that he has changed to another journey.</summary>
[Window(WindowID.WindowID_ChangeZhouMuSucc, "MainUI/Tribe/ChangeZhouMuSuccessPanel", Layer = eFront)]
public sealed partial class ChangeZhouMuSuccUICtrl : MediatorCtrlBase
{
    private const int SuccessEffect = 10008066;

    [View] private ButtonCtrl SureBtn = null!, CloseBtn = null!;
    [View] private Label TitleText = null!, SureText = null!, NumText = null!, ZhouMuText = null!, ZhouMuDes = null!;
    [View] private Transform EffectTran = null!;

    private readonly EffectLoader effect = new();

    public override void OnLanguageChange()
    {
        TitleText.Text = Text("切换成功");
        SureText.Text = Text("确定");
    }

    protected override void OnInit() => ClosePanelAction = SureBtn.onClick = CloseBtn.onClick = Leave;

    protected override void OnOpen()
    {
        NumText.Text = $"{Journeys.PickedJourney + 1}";
        ZhouMuText.Text = Journeys.IsSeason ? Text("赛场") : Text("周目");
        ZhouMuDes.Text = Journeys.ChaptersText;
        effect.PlayUIEffect(SuccessEffect, EffectTran);
    }

    protected override void OnClose()
    {
        effect.StopLoad();
        Save.Badges.ClickZhouMuNum = -1;
    }

    private static void Leave() => WindowUI.CloseWindow(WindowID.WindowID_ChangeZhouMuSucc);
}
