using Game.App;

namespace Screens.Account;

/// <summary>Binds the account to one that the player has elsewhere, so that it is not lost with the device.</summary>
[Window(WindowID.WindowID_BindAccountUI, "BindAccountPanel", State = WindowState.Anywhere)]
[Listens(NotifyConst.Bind_GoogleOrFacebook_OnCall)]
public sealed partial class BindAccountUICtrl : MediatorCtrlBase
{
    [View] private Label TitleText = null!, DescTect = null!, GooleText = null!, FaceBookText = null!, IOSText = null!;
    [View] private ButtonCtrl BgCloseBtn = null!, CloseBtn = null!, GooleButton = null!, FaceBookButton = null!, IOSButton = null!;
    [View] private RedNodeCtrl GooleRed = null!, FaceBookRed = null!, IOSRed = null!;

    private Service[] services = [];

    public override void OnLanguageChange()
    {
        TitleText.Text = Text("绑定账号");
        DescTect.Text = Text("绑定账号文字描述");
        InitUI();
    }

    public override void OnHandleNotification(INotification notification)
    {
        if (notification.Name != NotifyConst.Bind_GoogleOrFacebook_OnCall)
            return;
        InitUI();
        if (notification.Body is >= 0 and <= 2 and int bound)
            TipsUIManager.Instance.ShowByTID(services[bound].SuccessText);
    }

    protected override void OnInit()
    {
        ClosePanelAction = BgCloseBtn.onClick = CloseBtn.onClick = static () => WindowUI.CloseWindow(WindowID.WindowID_BindAccountUI);
        // The host names the services by their places in this list.
        services =
        [
            new(GooleButton, GooleText, GooleRed,
                "Google Play Bind", "是否绑定Google Play？", "BindGoogle", "Google Play 绑定成功", static () => GameConfig.IsBindGoogle),
            new(FaceBookButton, FaceBookText, FaceBookRed,
                "Facebook Bind", "是否绑定Facebook？", "BindFacebook", "Facebook 绑定成功", static () => GameConfig.IsBindFacebook),
            new(IOSButton, IOSText, IOSRed,
                "IOS Bind", "是否绑定IOS账号？", "BindIOS", "IOS 绑定成功", static () => GameConfig.IsBindIOS),
        ];
        foreach (var service in services)
            service.Button.onClick = () => WindowUI.ShowPopWindowUI(Text(service.Title), Text(service.Question),
                () => Sdk.SdkManager.Instance.GameCall(service.HostCall));
    }

    protected override void OnOpen() => InitUI();

    private void InitUI()
    {
        GooleButton.SceneObject.SetActive(Game.Core.PlatformHelper.IsAndroid());
        IOSButton.SceneObject.SetActive(Game.Core.PlatformHelper.IsIOS());
        foreach (var service in services)
        {
            var isBound = service.IsBound();
            service.Text.Text = Text(isBound ? "已绑定" : service.Title);
            service.Button.SetEnable(!isBound);
            UpdateRedNode(service.RedNode, Save.Badges.HasUnboundAccount(), RedNodeType.eWarning);
        }
    }

    /// <summary>A service at which the player may have an account.</summary>
    private sealed record Service(ButtonCtrl Button, Label Text, RedNodeCtrl RedNode,
        string Title, string Question, string HostCall, string SuccessText, Func<bool> IsBound);
}
