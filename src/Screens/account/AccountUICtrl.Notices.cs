using Com.Config;
using Com.Define;
using Game.App;
using LuaInterfaces;

namespace Screens.Account;

/// <summary>What there is to read before the game: news, what is new in each version, and what the player agrees to.</summary>
public sealed partial class AccountUICtrl
{
    private const string AgreementKey = "IsClick_Agreement";

    /// <summary>The link of the licence line to the register in which the game stands.</summary>
    private const string Registration = "6";

    [View] private SceneObject AgreementObj = null!, AgreementCheckImg = null!;
    [View] private Button AgreementBtn = null!;
    [View] private Label AgreementText1 = null!, AgreementText = null!, NextVersionText = null!, mNoticeText = null!;
    [View] private ButtonCtrl NoticeButton = null!, VersionBtn = null!, NextVersionBtn = null!;

    private HTTPJsonData? HTTPJsonData => Game?.AllJsonData;

    private static bool IsAgreed => Settings.GetInt(AgreementKey, GameConfig.IsOperation_Ostrel || GameConfig.IsShowAllLang ? 1 : 0) != 0;

    private static bool IsAgreementHidden => ServerConfig.Has(AppMask.HideAgreement) || Words.IsLanguageClose;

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
            if (link == Registration || link.Contains("http"))
                WebPages.Open(link == Registration ? BaseInterface.GetGameConfig("LICENSE_URL") : link);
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

    /// <summary>The news of the start may be in another language than the one that the player has chosen since.</summary>
    private void ShowNews(bool keepButton) => WebTexts.Ask(AssetsPath.ServerInfoUrl, answer =>
    {
        TakeNews(answer);
        if (bOpened)
            OnNotice(keepButton);
    });

    private bool TakeNews(string? answer)
    {
        if (!(answer?.Length > 0) || HTTPJsonData.Read(answer) is not { } news || Game is not { } game)
            return false;
        game.AllJsonData = game.AllJsonData is { } current ? current with { Notice = news.Notice } : news;
        return true;
    }

    private void OnNotice(bool keepButton)
    {
        var notice = HTTPJsonData?.Notice ?? "";
        NoticeButton.SceneObject.SetActive(keepButton || notice.Length > 0);
        if (notice.Length > 0)
            WindowUI.ShowWindow(WindowID.WindowID_NoticePanel, new NoticeModuleProxy(new() { noticeString = notice, NeedRequest = true }));
    }

    /// <summary>The minute keeps old answers out that lie between the service and the game.</summary>
    private static void ShowUpdateInfo(bool isNext)
    {
        var url = $"{BaseInterface.GetMainUrl()}?&p=I&c=Gamever&a=getVer_new"
            + $"&gi={Uri.EscapeDataString(BaseInterface.GetPlatformID())}&pi={BaseInterface.GetRunPlatform()}"
            + $"&type={(isNext ? 1 : 0)}&pack={GameConst.BundleIdentifier}"
            + $"&date={Singletons.Get<Device>().Time.GetLocalNow().Minute}&lang={Words.GetLanguageID()}";
        WebTexts.Ask(url, answer =>
        {
            if (VersionNews.In(answer, isNext) is { Length: > 0 } news)
                WindowUI.ShowWindow(WindowID.WindowID_UpdateVersion,
                    new UpdateVersionModuleProxy(isNext
                        ? new() { NextnoticeString = news, IsNext = true }
                        : new() { noticeString = news }));
        });
    }

    /// <summary>An application that is too old leads the player to the newer one. The question stays until he goes.</summary>
    private void OnGroupVersion()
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
