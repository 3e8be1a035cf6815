using Com.Config;
using Com.Define;
using Game.App;
using LuaInterfaces;

namespace Screens.Account;

/// <summary>What the player can read before he enters: the news, the notes on versions, and the agreement.</summary>
public sealed partial class AccountUICtrl
{
    private const string AgreementKey = "IsClick_Agreement";

    /// <summary>The link in the licence line that leads to the public register of games.</summary>
    private const string RegisterLink = "6";

    [View] private SceneObject AgreementObj = null!, AgreementCheckImg = null!;
    [View] private Button AgreementBtn = null!;
    [View] private Label AgreementText1 = null!, AgreementText = null!, NextVersionText = null!, mNoticeText = null!;
    [View] private ButtonCtrl NoticeButton = null!, VersionBtn = null!, NextVersionBtn = null!;

    private HTTPJsonData? HTTPJsonData => Game?.AllJsonData;

    private static bool IsAgreed
    {
        get
        {
            var agreesByDefault = GameConfig.IsOperation_Ostrel || GameConfig.IsShowAllLang;
            return Settings.GetInt(AgreementKey, agreesByDefault ? 1 : 0) != 0;
        }
    }

    private static bool IsAgreementHidden => ServerConfig.IsSwitchedOn(AppMask.HideAgreement) || Words.IsLanguageClose;

    private void InitNotices()
    {
        NoticeButton.onClick = () => ShowNews(keepButton: true);
        VersionBtn.onClick = WhenIdle(() => ShowUpdateInfo(isNext: false));
        NextVersionBtn.onClick = () => ShowUpdateInfo(isNext: true);
        ButtonAddClick(AgreementBtn, () =>
        {
            Settings.Set(AgreementKey, IsAgreed ? 0 : 1);
            AgreementCheckImg.SetActive(IsAgreed);
        });
        AgreementText.SceneObject.GetComponent<TestClickRichText>()!.SetClickFunc(static (link, _) => AgreementPages.ShowLinkText(link));
        mNoticeText.SceneObject.GetComponent<TestClickRichText>()!.SetClickFunc(static (link, _) =>
        {
            if (link == RegisterLink)
                WebPages.Open(BaseInterface.GetGameConfig("LICENSE_URL"));
            else if (link.Contains("http"))
                WebPages.Open(link);
        });
    }

    private void OpenNotices()
    {
        mNoticeText.Text = HTTPJsonData?.NetworkLicense ?? "";
        NoticeButton.SceneObject.SetActive(HTTPJsonData?.Notice.Length > 0);
        if (!GameConfig.IsOperation_Ostrel && Save.GetIsGameReturn())
            ShowNews(keepButton: false);
        VersionBtn.SceneObject.SetActive(HTTPJsonData?.UpdateInfo == "1");
        NextVersionBtn.SceneObject.SetActive(HTTPJsonData?.NextUpdateInfo == "1");
        if (HTTPJsonData is { NextUpdateInfo: "1" } news)
            NextVersionText.Text = $"{Text("下次更新")}\n{news.CustomInfo1}";
    }

    private void ShowAgreement()
    {
        AgreementObj.SetActive(!IsAgreementHidden);
        AgreementCheckImg.SetActive(IsAgreed);
    }

    /// <summary>Shows the news. They are loaded again, as the player may have chosen another language since the start.</summary>
    private void ShowNews(bool keepButton) => WebTexts.Fetch(AssetsPath.ServerInfoUrl, answer =>
    {
        TryStoreNews(answer);
        if (bOpened)
            ShowStoredNews(keepButton);
    });

    private bool TryStoreNews(string? answer)
    {
        if (string.IsNullOrEmpty(answer) || HTTPJsonData.Read(answer) is not { } news)
            return false;
        if (Game is not { } game)
            return false;
        game.AllJsonData = game.AllJsonData is { } current ? current with { Notice = news.Notice } : news;
        return true;
    }

    private void ShowStoredNews(bool keepButton)
    {
        var notice = HTTPJsonData?.Notice ?? "";
        NoticeButton.SceneObject.SetActive(keepButton || notice.Length > 0);
        if (notice.Length > 0)
            WindowUI.ShowWindow(WindowID.WindowID_NoticePanel, new NoticeModuleProxy(new() { noticeString = notice, NeedRequest = true }));
    }

    /// <summary>
    /// Shows the notes on this version or on the next one. The minute in the address keeps caches from sending an old answer.
    /// </summary>
    private static void ShowUpdateInfo(bool isNext)
    {
        var url = $"{BaseInterface.GetMainUrl()}?&p=I&c=Gamever&a=getVer_new"
            + $"&gi={Uri.EscapeDataString(BaseInterface.GetPlatformID())}&pi={BaseInterface.GetRunPlatform()}"
            + $"&type={(isNext ? 1 : 0)}&pack={GameConst.BundleIdentifier}"
            + $"&date={Singletons.Get<Device>().Time.GetLocalNow().Minute}&lang={Words.GetLanguageID()}";
        WebTexts.Fetch(url, answer =>
        {
            if (VersionNews.ReadNews(answer, isNext) is { Length: > 0 } news)
                WindowUI.ShowWindow(WindowID.WindowID_UpdateVersion,
                    new UpdateVersionModuleProxy(isNext
                        ? new() { NextnoticeString = news, IsNext = true }
                        : new() { noticeString = news }));
        });
    }

    /// <summary>Sends the player to the store when the application is too old. The question stays until he goes there.</summary>
    private void CheckAppVersion()
    {
        if (HTTPJsonData?.getGroupVersion.Split('|') is not [{ Length: > 0 } version, { Length: > 0 } page, var news, ..])
            return;
        var installedVersion = BaseInterface.GetAppVersion();
        Debug.Log($"Local app version:{installedVersion},Need update version:{version}");
        if (AssetsPath.CompareVersion(installedVersion, version, includeEquality: false))
            WindowUI.Ask(new()
            {
                title = Text("客户端版本更新1"),
                content = Text(news),
                isShowCanel = false,
                isForceShow = true,
                IsUpdate = true,
                sureName = "客户端版本更新_前往",
                callback = () => GoToStore(page),
            });
    }

    private static void GoToStore(string page)
    {
        Debug.Log(page);
        if (GameConfig.IsOperation_Ostrel)
            Sdk.SdkManager.Instance.GameCall("GotoGooglePlay");
        else
            WebPages.Open(page);
    }
}
