using ClientLogic.Logic;
using Com.Define;
using Game.App;
using LuaInterfaces;
using Screens.Account;
using Screens.Console;
using Screens.Equipment;

namespace Screens.Systems;

/// <summary>The settings, the version, and what the player can do with the account.</summary>
[Window(WindowID.WindowID_Setting, "SettingUIPanel")]
[Listens(NotifyConst.Bind_GoogleOrFacebook_OnCall)]
public sealed partial class SettingUICtrl : MediatorCtrlBase
{
    /// <summary>The row of the configuration with the platforms on which the player can delete his account here.</summary>
    private const int DeletingPlatformsRow = 10091;

    [View] private Label Text_Title = null!, Text_Version = null!, Text_UserID = null!;
    [View] private Label Text_ChangeAccount = null!, BindAccountText = null!,
        BindPhoneBtnText = null!, ContactText = null!, NoticeText = null!;
    [View] private ButtonCtrl Button_Close = null!, Button_Shadow = null!;
    [View] private ButtonCtrl Button_ChangeAccount = null!, BindAccountBtn = null!,
        BindPhoneBtn = null!, ContactBtn = null!, NoticeButton = null!;
    [View] private RedNodeCtrl BindAccountRed = null!;
    [View] private SceneObject ZhuXiaoParent = null!, mServices = null!;
    [View] private Label ZhuXiaoText = null!, ZhuXiaoBtnText = null!, AgreementText = null!;
    [View] private ButtonCtrl ZhuXiaoBtn = null!, GM = null!;
    [View] private SettingLanguageCtrl mLanguageCtrl = null!;
    [View] private List<SettingCtrl> mSettings = [];
    [View] private List<SettingLink> mLinks = [];

    private static LanguageManager Texts => LanguageManager.Instance;

    private static TableTool.Config_configModel Config => Tables.Config_config;

    /// <summary>Whether the player can request the deletion here. If not, he reads what he loses, and to whom to write.</summary>
    private static bool DeletesAtOnce => Config.GetValueList(DeletingPlatformsRow).Contains(GameConfig.GetPlatfromID());

    /// <summary>Whether accounts can be deleted on this platform. The row names either a list of platforms or a single one.</summary>
    private static bool CanDelete => DeletesAtOnce
        || Config.GetBeanById(DeletingPlatformsRow) is not null && Config.GetValue<int>(DeletingPlatformsRow) == GameConfig.GetPlatfromID();

    public override void OnLanguageChange()
    {
        Text_Title.Text = Text("设置_标题");
        if (AccountInterface.GetUserName() is { Length: > 0 } user)
            Text_UserID.Text = Text("UID:%s1", user);
        Text_Version.Text = AttributeTexts.Labelled(Text("AppVersion"), BaseInterface.GetAppVersion());
        Text_ChangeAccount.Text = Text("切换账号");
        BindAccountText.Text = Text("绑定账号");
        BindPhoneBtnText.Text = Text("绑定手机");
        ContactText.Text = Text("联系客服");
        NoticeText.Text = Text("common_notice");
        ZhuXiaoText.Text = Text("注销");
        ZhuXiaoBtnText.Text = Text("注销账号");
        AgreementText.Text = AgreementPages.LinkText;
        foreach (var setting in mSettings)
            setting.UpdateLanguage();
        foreach (var link in mLinks)
            link.UpdateLanguage();
        mLanguageCtrl.UpdateLanguage();
        UpdateButtonState();
    }

    public override void OnHandleNotification(INotification notification)
    {
        if (notification.Name == NotifyConst.Bind_GoogleOrFacebook_OnCall)
            UpdateBadge(GameConfig.IsOperation_Ostrel);
    }

    /// <summary>The picture of a button in the strip, which differs from those of its neighbours.</summary>
    public static string GetBtnSpriteName(int btnIndex) => btnIndex % 2 == 0 ? "Equip_Back_01_06" : "BtnYellowShdow";

    protected override void OnInit()
    {
        ClosePanelAction = Button_Close.onClick = Button_Shadow.onClick = CloseWindow;
        Button_ChangeAccount.onClick = ChangeAccount;
        BindAccountBtn.onClick = () =>
        {
            if (GameConfig.IsOperation_Ostrel)
                WindowUI.ShowWindow(WindowID.WindowID_BindAccountUI);
            else
                CallSdk("BindAccount");
        };
        BindPhoneBtn.onClick = () => CallSdk("BindPhone");
        ContactBtn.onClick = () => CallSdk("GameOpenCustomerService");
        NoticeButton.onClick = () => CallSdk("OpenBbs");
        ZhuXiaoBtn.onClick = static () =>
        {
            if (DeletesAtOnce)
                TipsUIManager.Instance.ShowByTID("账号注销已申请，请联系客服");
            else
                WindowUI.ShowWindow(WindowID.WindowID_WenXinTiShiUI);
        };
        AgreementText.SceneObject.GetComponent<TestClickRichText>()!.SetClickFunc(static (link, _) => AgreementPages.ShowLinkText(link));
    }

    protected override void OnOpen()
    {
        GMCtrl.OpenFrom(GM);
        SoundManager.Instance?.PlayUI(Sounds.Open);
        ZhuXiaoParent.SetActive(CanDelete);
        var isHidden = Com.Config.ServerConfig.IsSwitchedOn(AppMask.HideAgreement) || Texts.IsLanguageClose;
        AgreementText.SceneObject.SetActive(!isHidden);
    }

    private static void CloseWindow() => WindowUI.CloseWindow(WindowID.WindowID_Setting);

    private static void CallSdk(string command) => Sdk.SdkManager.Instance.GameCall(command);

    /// <summary>Shows the buttons of the services that this publisher offers.</summary>
    private void UpdateButtonState()
    {
        var isOperator = GameConfig.IsOperation_Ostrel;
        var isPublisher = GameConfig.IsShowAllLang;
        mServices.SetActive(isOperator || isPublisher);
        BindPhoneBtn.SceneObject.SetActive(!isOperator && isPublisher && !Texts.IsJapanese);
        NoticeButton.SceneObject.SetActive(!isOperator && isPublisher);
        UpdateBadge(isOperator || isPublisher);
        UpdateButtonImg();
    }

    private void UpdateButtonImg()
    {
        ButtonCtrl[] buttonStrip = [Button_ChangeAccount, NoticeButton, BindAccountBtn, BindPhoneBtn, ContactBtn];
        var visible = buttonStrip.Where(static button => button.SceneObject.ActiveInHierarchy);
        foreach (var (index, button) in visible.Index())
            SpriteManager.GetUICommon(GetBtnSpriteName(index), button.SceneObject.GetComponent<Image>());
    }

    private void UpdateBadge(bool isShown) =>
        UpdateRedNode(BindAccountRed, isShown && Save.Badges.HasUnboundAccount(), isShown ? RedNodeType.eWarning : RedNodeType.eInvalid);

    /// <summary>Goes back to the login, where the player can use another account.</summary>
    private static void ChangeAccount()
    {
        var logic = LogicClient.GetSingleton().GetLogicBox();
        logic.GetLogic<BaseLogic>().Account_NotifyQuit();
        logic.CleanUp();
        var platforms = BaseInterface.GetGameConfig("CANCEL_ACCOUNT"); // empty for all platforms
        if (platforms.Contains(GameConfig.PLATFORM_ID) || platforms.Length == 0
            || GameConfig.IsOperation_Ostrel || GameConfig.IsShowAllLang)
        {
            Notice.TellScripts(UI_EVENT_TYPE.UI_EVENT_CANCEL_ACCOUNT, 1);
            Save.SetIsGameReturn(true);
        }

        WindowUI.CloseWindow(WindowID.WindowID_Main);
        WindowUI.ShowAccount();
        CloseWindow();
        Save.SetIsFirstLogin(true);
    }
}
