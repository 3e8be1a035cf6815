namespace Screens.Home;

/// <summary>Asks whether the player wants to change to another journey, which he already knows.</summary>
[Window(WindowID.WindowID_ChangeZhouMu, "MainUI/Tribe/ChangeZhouMuPanel", Layer = eFront)]
[Listens(NotifyConst.Change_ZhouMu_OnCall)]
public sealed partial class ChangeZhouMuUICtrl : MediatorCtrlBase
{
    [View] private ButtonCtrl SureBtn = null!, CloseBtn = null!;
    [View] private Label TitleText = null!, DescText = null!, SureText = null!, NumText = null!;

    private int journey;

    public override void OnLanguageChange() => SureText.Text = Text("确定");

    public override void OnHandleNotification(INotification notification)
    {
        if (notification.Name != NotifyConst.Change_ZhouMu_OnCall)
            return;
        WindowUI.CloseWindow(WindowID.WindowID_ChangeZhouMu);
        WindowUI.ShowWindow(WindowID.WindowID_ChangeZhouMuSucc);
    }

    protected override void OnInit()
    {
        SureBtn.onClick = () => Journeys.SwitchTo(journey);
        ClosePanelAction = CloseBtn.onClick = static () =>
        {
            Save.Badges.ClickZhouMuNum = -1;
            WindowUI.CloseWindow(WindowID.WindowID_ChangeZhouMu);
        };
    }

    protected override void OnOpen()
    {
        journey = Journeys.PickedJourney;
        NumText.Text = $"{journey + 1}";
        TitleText.Text = Text(Journeys.IsSeason ? "切换赛场" : "切换周目");
        DescText.Text = Text(Journeys.IsSeason ? "是否切换赛场？" : "是否切换周目？");
        if (!Journeys.IsSeason && Save.Badges.WaitingBoxCount(journey) is > 0 and var boxes)
            DescText.Text = $"{Text("周目宝箱等待", boxes)}\n{DescText.Text}";
    }
}
