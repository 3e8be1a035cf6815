using Game.Services;
using Game.Ui;
using static Game.Ui.WindowID;

namespace Game.Core;

public sealed partial class ApplicationEvent
{
    private const string NoticeKey = "first_test_notice";

    /// <summary>Set once the application ends: whoever writes on a thread of its own finishes.</summary>
    public static bool bQuit => Singletons.Get<QuitFlag>().IsSet;

    /// <summary>Two days after the first start: tells testers, once, what the test is about.</summary>
    public static bool CheckNotice()
    {
        var sinceFirstStart = Singletons.Get<Device>().Time.GetUtcNow().Ticks - SdkManager.first_setup_time;
        if (sinceFirstStart < 2 * TimeSpan.TicksPerDay || PlayerPrefsEncrypt.HasKey(NoticeKey))
            return false;
        PlayerPrefsEncrypt.SetInt(NoticeKey, 0);
        return Show(WindowID_TestNotice);
    }

    /// <summary>Whether a player is signed in has changed.</summary>
    public void on_gamecenter_change(string message)
    {
        Debugger.Log("授权 on_gamecenter_change = " + message);
        if (message == "true" || SdkManager.GameCenter_get_login_count() == 0)
            WindowUI.TryLogin();
        else
            SdkManager.GameCenter_add_login_count();
    }

    /// <summary>Somebody has signed in; the game goes by its own accounts.</summary>
    public void on_login_callback(string gamecenterid) => Debugger.Log("授权 on_login_callback = " + gamecenterid);
}
