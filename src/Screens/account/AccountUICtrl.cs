using Com.Config;
using Com.Define;
using Com.Main;
using Game.App;
using LuaInterfaces;
using static Game.App.NotifyConst;

namespace Screens.Account;

/// <summary>The first screen: the player chooses a server and enters the game. It also opens when he logs out.</summary>
[Window(WindowID.WindowID_Account, "Account/AccountUIPanel", Layer = eFrontNet, IsPop = false, Place = WindowPlace.Page)]
[Listens(AccountLoginOnCall, AccountSdkLoginOnCall, Account_GetServerList_OnCall, Account_ShowPanelInfo_OnCall, Account_ZoneList_OnCall,
    Account_DefineZone_OnCall, Account_Login_OnResult, Account_DefineZoneUpdate_OnCall, On_AccountProgessUpdate_OnCall)]
public sealed partial class AccountUICtrl : MediatorCtrlBase, IUpdate
{
    private const float AskForServersSeconds = 30;

    /// <summary>Seconds after which a hidden panel for the login comes back by itself.</summary>
    private const float HiddenPanelSeconds = 5;

    [View] private Image m_BgImg = null!, CancelImg = null!;
    [View] private SceneObject InputObj = null!, ServerBtnObj = null!, RotatingObj = null!, AgeLimitObj = null!;
    [View] private InputField userInputField = null!, passwordInputField = null!;
    [View] private ButtonCtrl enterGameButton = null!, SelectServerBtn = null!, CancelBtn = null!, ContactBtn = null!, AgeLimitBtn = null!;
    [View]
    private Label GameName = null!, enterGameText = null!, progressText = null!,
        SelectServerText = null!, ContactText = null!, AgeLimitText = null!, AgeLimitText2 = null!;
    [View] private Label AppVersionText = null!, ResVersionText = null!, RotateTipText = null!;

    private Sequence? askForServers;
    private Sequence? panelDelay;

    private static SettingsStore Settings => Singletons.Get<SettingsStore>();

    private static LanguageManager Words => LanguageManager.Instance;

    private static int PlatformNumber => int.TryParse(GameConfig.PLATFORM_ID, out var number) ? number : -1;

    /// <summary>Whether the player types his account, as he does on two platforms.</summary>
    private static bool IsAccountTyped => GameConfig.PLATFORM_ID is "4" or "5";

    public override void OnLanguageChange()
    {
        enterGameText.Text = Text("登录");
        HotText.Text = Text("爆满");
        BusyText.Text = Text("繁忙");
        SmoothText.Text = Text("流畅");
        DefendText.Text = Text("维护");
        SelectServerText.Text = Text("选服");
        progressText.Text = Text("加载配置，不耗费用户流量");
        RotateTipText.Text = Text("正在切换区域，请耐心等待。。。");
        ContactText.Text = Text("联系客服");
        ServerListTitle.Text = Text("选择服务器");
        RegionText1.Text = Text("北美");
        RegionText2.Text = Text("欧洲");
        AgeLimitText.Text = Text("年龄限制");
        AgeLimitText2.Text = Text("适龄提醒");
        AgreementText1.Text = Text("我已详细阅读并同意");
        AgreementText.Text = AgreementPages.LinkText;
        if (PlatformNumber is 9 or 10 or (>= 100 and <= 149) || GameConfig.IsOperation_Ostrel)
            SpriteManager.GetMain("MainPanel2_93", CancelImg);
    }

    public override void OnHandleNotification(INotification notification)
    {
        switch (notification.Name)
        {
            case AccountLoginOnCall:
                LogIn();
                break;
            case AccountSdkLoginOnCall:
                OnHostLogin(notification.Body is int type ? type : 0, isOtherUser: notification.Type == "1");
                break;
            case Account_Login_OnResult:
                ShowProgress(1);
                break;
            case On_AccountProgessUpdate_OnCall:
                UpdateProgress(notification.Body as int? ?? -1);
                break;
            case Account_ShowPanelInfo_OnCall:
                ShowLoginPanel(notification.Body as bool? ?? true);
                break;
            case Account_GetServerList_OnCall:
                OnServerList();
                break;
            case Account_DefineZone_OnCall:
                SwitchRegion(GameConfig.REGION_ID, openPanel: false);
                break;
            case Account_DefineZoneUpdate_OnCall:
                SwitchRegion(notification.Body as string ?? "", openPanel: true);
                break;
        }
    }

    protected override void OnInitBefore()
    {
        bInitSize = false;
        if (BaseInterface.GetGameConfig("IS_LOAD_SPLASH", "0") == "1")
            SpriteManager.LoadSplash(m_BgImg);
    }

    protected override void OnInit()
    {
        passwordInputField.IsSecret = true;
        var user = AccountInterface.GetUserName();
        var password = AccountInterface.GetPassWord();
        var isKnown = user.Length > 0 && password.Length > 0;
        userInputField.Text = isKnown ? user : "";
        passwordInputField.Text = isKnown ? password : "";
        GameName.Text = GameConst.ProductName;
        enterGameButton.onClick = passwordInputField.EnterPressed = Enter;
        userInputField.EnterPressed = passwordInputField.Focus;
        CancelBtn.onClick = WhenIdle(() => Notice.TellScripts(UI_EVENT_TYPE.UI_EVENT_CANCEL_ACCOUNT, 0));
        ContactBtn.onClick = WhenIdle(() => Sdk.SdkManager.Instance.GameCall("GameOpenCustomerService"));
        AgeLimitBtn.onClick = () => AgreementPages.ShowLinkText(AgreementPages.AgeLimitLink);
        InitServers();
        InitNotices();
    }

    protected override void OnOpen()
    {
        if (GameConfig.IsShowAllLang)
            Sdk.SdkManager.Instance.GameCall("GetLanguageID");
        LeaveGame();
        SoundManager.Instance?.PlayBackgroundMusic(BackgroundMusicType.eAccount);
        InputObj.SetActive(IsAccountTyped);
        enterGameButton.SceneObject.SetActive(IsAccountTyped || PlatformNumber is not (8 or 10));
        ContactBtn.SceneObject.SetActive(GameConfig.IsOperation_Ostrel);
        CancelBtn.SceneObject.SetActive(CanShowAccountButton(PlatformNumber));
        AgeLimitObj.SetActive(ServerConfig.IsSwitchedOn(AppMask.ShowAgeLimit));
        AppVersionText.Text = "App:" + BaseInterface.GetAppVersion();
        ResVersionText.Text = "Res:" + BaseInterface.GetResVersion();
        Notice.TellScripts(UI_EVENT_TYPE.UI_EVENT_STAGE_ENTER);
        ShowAgreement();
        Notice.TellScripts(UI_EVENT_TYPE.UI_EVENT_ACCOUNT_UI_CTRL_OPEN);
        AskForServers();
        OpenNotices();
        StopProgress();
        HideServerList();
        lastServerID = Settings.GetString(LastServerSetting);
        Sdk.SdkManager.Instance.SetServerID(AccountInterface.GetServerID());
        if (GameConfig.IsShowAllLang)
            ShowEntry(true);
        else if (GameConfig.IsOperation_Ostrel)
            ShowLoginPanel(!GameConfig.IsHideAccountPanel);
        SetServerListStr();
    }

    protected override void OnClose()
    {
        Save.SetIsGameReturn(false);
        askForServers?.Kill();
        panelDelay?.Kill();
        regionSwitch?.Kill();
        Unlock();
        CloseServers();
    }

    /// <summary>Closes everything of the game that the player has just left.</summary>
    private void LeaveGame()
    {
        WindowUI.CloseWindow(WindowID.WindowID_CreateName);
        WindowUI.ShowNetDoing(false);
        Save.IsCanShowNetDoing = false;
        Save.Resumption.Find();
        WindowUI.CloseWindow(WindowID.WindowID_ForwardGift2);
        Notice.Send(NotifyConst.Clean_ForwardGiftTimer_OnCall);
        RotatingObj.SetActive(false);
        AppFacade.getInstance().PanelMgr?.CloseLoading(delay: 5);
        AppFacade.getInstance().PanelMgr?.ShowGameLoading();
        AccountInterface.NetStop(); // a connection that is still being made would log the player in
        WindowUI.CloseWindow(WindowID.WindowID_Main);
    }

    /// <summary>Whether the player may change to another account.</summary>
    private static bool CanShowAccountButton(int platform) =>
        GameConfig.IsOperation_Ostrel || GameConfig.IsShowAllLang || platform is >= 8 and <= 10 or >= 100 and <= 149 and not 106;

    /// <summary>Makes an action that does nothing while a login is under way.</summary>
    private static Action WhenIdle(Action action) => () =>
    {
        if (CanClickEnter)
            action();
    };

    /// <summary>Asks the scripts for the list of servers every half minute, while the screen is open.</summary>
    private void AskForServers()
    {
        askForServers?.Kill();
        askForServers = Tweens.New().InRealTime().Wait(AskForServersSeconds)
            .Call(static () => Notice.TellScripts(UI_EVENT_TYPE.UI_EVENT_STAGE_ENTER)).Loop();
    }

    /// <summary>Shows or hides what the player needs to enter. It is hidden while the region is not known yet.</summary>
    private void ShowEntry(bool isShown)
    {
        if (IsAgreementHidden)
            return;
        InputObj.SetActive(false);
        ServerBtnObj.SetActive(isShown);
        enterGameButton.Transform.Parent!.SceneObject.SetActive(isShown);
        AgreementObj.SetActive(isShown);
    }

    /// <summary>Shows or hides what the player needs to enter. When hidden, it comes back by itself after some seconds.</summary>
    private void ShowLoginPanel(bool isShown)
    {
        if (!GameConfig.IsOperation_Ostrel)
            return;
        panelDelay?.Kill();
        ShowEntry(isShown);
        if (!isShown)
            panelDelay = Tweens.New().InRealTime().Wait(HiddenPanelSeconds).Call(() =>
            {
                opensListWhenLoaded = false;
                Notice.Send(NotifyConst.Account_GetServerList_OnCall);
                ShowEntry(true);
            });
    }
}
