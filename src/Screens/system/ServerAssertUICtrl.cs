namespace Screens.Systems;

/// <summary>Tells that the server is closed, and until when or why.</summary>
[Window(WindowID.WindowID_ServerAssert, "ServerAssertUIPanel", Layer = eFrontNet,
    State = WindowState.Anywhere, Place = WindowPlace.OverAll)]
public sealed partial class ServerAssertUICtrl : MediatorCtrlBase
{
    /// <summary>The shortest time that is shown, even if less is left, or the time is over.</summary>
    private const int MinMinutes = 10;

    [View] private Label Text_Title = null!, Text_Content = null!, CloseText = null!;
    [View] private ButtonCtrl CloseBtn = null!;

    public override void OnLanguageChange()
    {
        Text_Title.Text = Text("serverassert_title");
        CloseText.Text = Text("确定");
    }

    protected override void OnInit() =>
        ClosePanelAction = CloseBtn.onClick = static () => WindowUI.CloseWindow(WindowID.WindowID_ServerAssert);

    protected override void OnOpen()
    {
        var message = ServerAssertProxy.ArgumentsOf(nameof(ServerAssertUICtrl), "proxy is null.",
            "proxy is null.", "proxy.Data is not a ServerAssertProxy.Transfer.");
        if (message is null or { assertendtime: 0 })
            SdkManager.CrashReport(nameof(ServerAssertUICtrl), "mTransfer is invalid.");
        if (message is not null)
            Text_Content.Text = message.assertendtime < 1
                ? message.Tips
                : Text("serverassert_content", TimeLeftText(message.assertendtime));
    }

    private static string TimeLeftText(long end)
    {
        var minutes = (end - Singletons.Get<Device>().Time.GetUtcNow().ToUnixTimeSeconds()) / 60;
        var hours = minutes / 60;
        var days = hours / 24;
        if (days > 0)
            return Text("time_day", days);
        return hours > 0 ? Text("time_hour", hours) : Text("time_minute", Math.Max(MinMinutes, minutes));
    }
}
