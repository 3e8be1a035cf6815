using System.Runtime;
using Game.Ui;

namespace Desktop;

/// <summary>
/// Notes what has to be compiled. The next game compiles it on another core, before it gets there. One list does not reach as far as the
/// first battle, so each part of the way has its own.
/// </summary>
internal sealed class CompileAhead
{
    /// <summary>The windows that end a part of the way, and the list of what follows.</summary>
    private readonly Dictionary<WindowID, string> nextLists = new()
    {
        [WindowID.WindowID_Account] = "home.profile",
        [WindowID.WindowID_Main] = "battle.profile",
    };

    public static void Start()
    {
        ProfileOptimization.SetProfileRoot(AppContext.BaseDirectory);
        ProfileOptimization.StartProfile("start.profile");
    }

    /// <summary>Called when a window opens: what follows the log-in and home is compiled while the player looks at them.</summary>
    public void Reach(WindowID window)
    {
        // Whoever comes home from a battle would begin the list anew, and leave out what he has compiled for the first one.
        if (nextLists.Remove(window, out var list))
            ProfileOptimization.StartProfile(list);
    }
}
