using Game.Services;
using Game.Ui;

namespace Game.Core;

/// <summary>The platform's centre for players calls these by name when somebody signs in there.</summary>
public sealed partial class ApplicationEvent
{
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
