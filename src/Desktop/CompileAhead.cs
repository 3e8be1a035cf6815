using System.Runtime;
using Game.Ui;

namespace Desktop;

/// <summary>
/// Notes what has to be compiled. The next game compiles it on another core, before it gets there. One list does not reach as far as the
/// first battle, so each part of the way has its own.
/// </summary>
internal static class CompileAhead
{
    public static void Start()
    {
        ProfileOptimization.SetProfileRoot(AppContext.BaseDirectory);
        ProfileOptimization.StartProfile("start.profile");
    }

    /// <summary>Called when a window opens: what follows the log-in and home is compiled while the player looks at them.</summary>
    public static void Reach(WindowID window)
    {
        if (window == WindowID.WindowID_Account)
            ProfileOptimization.StartProfile("home.profile");
        else if (window == WindowID.WindowID_Main)
            ProfileOptimization.StartProfile("battle.profile");
    }
}
