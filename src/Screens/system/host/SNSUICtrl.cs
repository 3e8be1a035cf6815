namespace Screens.Systems;

/// <summary>Leads to the game's pages in social networks, which the platform opens.</summary>
[Window(WindowID.WindowID_SNS, "SNSPanel", State = WindowState.Anywhere)]
public sealed partial class SNSUICtrl : MediatorCtrlBase
{
    [View] private Label TitleText = null!, DescText = null!, DiscordText = null!, FaceBookText = null!;
    [View] private ButtonCtrl BgCloseBtn = null!, CloseBtn = null!, DiscordButton = null!, FaceBookButton = null!;

    public override void OnLanguageChange()
    {
        TitleText.Text = Text("SNS");
        DescText.Text = Text("关注有礼");
        DiscordText.Text = Text("Discord");
        FaceBookText.Text = Text("FaceBook");
    }

    protected override void OnInit()
    {
        ClosePanelAction = BgCloseBtn.onClick = CloseBtn.onClick = static () => WindowUI.CloseWindow(WindowID.WindowID_SNS);
        DiscordButton.onClick = static () => Sdk.SdkManager.Instance.GameCall("discordHome");
        FaceBookButton.onClick = static () => Sdk.SdkManager.Instance.GameCall("facebookHome");
    }
}
