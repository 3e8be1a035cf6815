using Com.Define;
using Game.App;
using LuaInterfaces;

namespace Screens.Systems;

/// <summary>What is new in this version of the game, or will be in the next one.</summary>
[Window(WindowID.WindowID_UpdateVersion, "Notice/UpdateVersionPanel", Layer = eFrontNet, State = WindowState.Anywhere)]
public sealed class UpdateVersionUICtrl() : ReadingUICtrl(WindowID.WindowID_UpdateVersion)
{
    /// <summary>The address at which the web service has the news of a version.</summary>
    public static string VersionNewsUrl(bool isNext) =>
        $"{BaseInterface.GetMainUrl()}?p=I&c=Gamever&a=getVer&gi={Uri.EscapeDataString(BaseInterface.GetPlatformID())}"
            + $"&pack={GameConst.BundleIdentifier}{(isNext ? "&type=1" : "")}";

    protected override void OnOpen()
    {
        if (UpdateVersionModuleProxy.Arguments is not { } version)
            return;
        var title = Text(version.IsNext ? "下次更新" : "更新说明");
        var news = version.IsNext ? version.NextnoticeString : version.noticeString;
        Show(title, news);
        if (news.Length == 0)
            WebTexts.Fetch(VersionNewsUrl(version.IsNext), answer =>
            {
                if (bOpened && UpdateVersionModuleProxy.Arguments == version && VersionNews.ReadNews(answer, version.IsNext) is { } text)
                    Show(title, text);
            });
    }
}
