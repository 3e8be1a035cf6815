namespace Screens.Systems;

/// <summary>Asks a player who has come far to rate the game in the store.</summary>
[Window(WindowID.WindowID_GameJudgeUI, "YouXiPingJiaPanel", State = WindowState.Anywhere)]
public sealed partial class GameJudgeUICtrl : MediatorCtrlBase
{
    [View] private Label NoticeText = null!, JudgeBtnText = null!, RefuseBtnText = null!;
    [View] private ButtonCtrl JudgeBtn = null!, RefuseBtn = null!;

    public override void OnLanguageChange()
    {
        NoticeText.Text = Text("感谢您的支持，给个评价吧!");
        JudgeBtnText.Text = Text("前往评价");
        RefuseBtnText.Text = Text("拒绝评价");
    }

    protected override void OnInit()
    {
        ClosePanelAction = RefuseBtn.onClick = CloseWindow;
        JudgeBtn.onClick = static () =>
        {
            Sdk.SdkManager.Instance.GameCall("GameGoGooglePlay");
            CloseWindow();
        };
    }

    private static void CloseWindow() => WindowUI.CloseWindow(WindowID.WindowID_GameJudgeUI);
}
