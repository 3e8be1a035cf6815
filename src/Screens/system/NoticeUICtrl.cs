using Com.Define;
using Game.App;
using LuaInterfaces;

namespace Screens.Systems;

/// <summary>Shows the notices of the publisher, and the terms to which the player agrees.</summary>
[Window(WindowID.WindowID_NoticePanel, "Notice/NoticePanel", Layer = eFrontNet, State = WindowState.Anywhere, Name = "NoticeUIMediator")]
public sealed class NoticeUICtrl() : ReadingUICtrl(WindowID.WindowID_NoticePanel)
{
    private static LanguageManager Texts => LanguageManager.Instance;

    protected override void OnOpen()
    {
        if (NoticeModuleProxy.Arguments is not { } notice)
            return;
        var hasText = notice.noticeString.Length > 0 && !(notice.NeedRequest && GameConfig.IsShowAllLang);
        Show(notice.titleString.Length > 0 ? notice.titleString : Text("common_notice"), hasText ? notice.noticeString : "");
        if (!hasText)
            FetchNotice(notice);
    }

    private void FetchNotice(NoticeModuleProxy.Transfer notice)
    {
        var url = $"{BaseInterface.GetMainUrl()}?p=I&c=Notice&a=getNotice"
            + $"&gi={Uri.EscapeDataString(BaseInterface.GetPlatformID())}&type=0&pi={BaseInterface.GetRunPlatform()}"
            + $"&pack={GameConst.BundleIdentifier}&lang={Texts.GetLanguageID()}";
        WebTexts.Fetch(url, text =>
        {
            // The window may show something else by now.
            if (text is not null && bOpened && NoticeModuleProxy.Arguments == notice)
                Show(Text("common_notice"), text);
        });
    }
}
