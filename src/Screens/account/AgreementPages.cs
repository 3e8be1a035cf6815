using System.Collections.Frozen;
using Com.Define;
using Game.App;
using LuaInterfaces;

namespace Screens.Account;

/// <summary>What the player agrees to: a line with links, which open pages of the web service.</summary>
internal static class AgreementPages
{
    /// <summary>The link to the page about the age of players.</summary>
    public const string AgeLimitLink = "10";

    /// <summary>The pages by the ids of their links: the type by which the web service knows a page, and its title.</summary>
    private static readonly FrozenDictionary<string, (int Type, string Title)> pages = new Dictionary<string, (int, string)>
    {
        ["1"] = (0, "用户协议"),
        ["2"] = (1, "用户隐私协议"),
        ["3"] = (2, "隐私政策"),
        ["4"] = (1, "用户协议"),
        ["5"] = (2, "隐私政策"),
        [AgeLimitLink] = (3, "适龄提醒"),
    }.ToFrozenDictionary();

    private static LanguageManager Words => LanguageManager.Instance;

    /// <summary>The line with the links.</summary>
    public static string LinkText => Text(GameConfig.IsOperation_Ostrel ? "隐私政策文字描述" : "用户协议与隐私政策文字描述");

    /// <summary>Shows the page behind a link. One publisher has pages of its own for most languages.</summary>
    public static void ShowLinkText(string link)
    {
        if (!pages.TryGetValue(link, out var page))
            return;
        if (GameConfig.IsShowAllLang && !Words.IsTraditionalChinese)
        {
            if (link is "4" or "5")
                Sdk.SdkManager.Instance.GameCall("ShowPrivacy", ("privacytext", link == "4" ? "agreement" : "privacy"));
            return;
        }

        var url = $"{BaseInterface.GetMainUrl()}?p=I&c=Notice&a=getUserAgreement"
            + $"&gi={Uri.EscapeDataString(BaseInterface.GetPlatformID())}&type={page.Type}"
            + $"&pack={GameConst.BundleIdentifier}&lang={Words.GetLanguageID()}";
        WebTexts.Fetch(url, text =>
        {
            if (text is { Length: > 0 })
                WindowUI.ShowWindow(WindowID.WindowID_NoticePanel,
                    new NoticeModuleProxy(new() { titleString = Text(page.Title), noticeString = text }));
        });
    }
}
