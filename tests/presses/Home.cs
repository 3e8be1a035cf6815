using Engine;
using Engine.Ui;
using Game.Ui;

namespace Presses;

/// <summary>The windows that a player opens at home.</summary>
public static class Home
{
    /// <summary>Three take the place of home, where the others are opened, and one changes the language of all.</summary>
    public static readonly WindowID[] LeadingAway =
        [WindowID.WindowID_Active, WindowID.WindowID_Challenge, WindowID.WindowID_BattleAchieve, WindowID.WindowID_Language];

    /// <summary>On one of them each event is open.</summary>
    public static readonly int[] EventDays = [1, 5, 12, 18, 24, 28];

    /// <summary>All windows that a player opens at home.</summary>
    public static WindowID[] HomeWindows() =>
        [.. UIResourceDefine.Ids.Where(static id =>
            UIResourceDefine.GetWindowData(id) is { State: WindowState.AtHome, Place: WindowPlace.InTurn })];

    /// <summary>Opens a window, and returns what is seen of it once it rests; null when its event is not open.</summary>
    public static SceneObject? Show(WindowID window)
    {
        WindowUI.ShowWindow(window);
        Wait(60);
        return WindowUI.IsWindowOpened(window) ? WindowUI.GetView(window) : null;
    }

    /// <summary>The next opening builds the window anew.</summary>
    public static void Forget(WindowID window) => WindowCacheData.Of(UIResourceDefine.GetWindowData(window)!.ClassName).RemoveCache();

    /// <summary>Turns to a tab of an open window. One without tabs has a first one. After its own tabs come those on its first page.</summary>
    public static bool Choose(WindowID window, int tab)
    {
        var view = WindowUI.GetView(window);
        var tabs = Sight.Parts<Toggle>(window).FindAll(toggle => toggle.SceneObject.GetComponentInParent<MediatorCtrlBase>()?.SceneObject == view);
        if (tab >= tabs.Count && tabs.Count > 0)
        {
            Turn(tabs[0]); // a window may open with any page: with one on which something waits
            tabs.AddRange(Sight.Parts<Toggle>(window).Except(tabs));
        }

        if (tab >= tabs.Count)
            return tab == 0;
        Turn(tabs[tab]);
        return WindowUI.IsWindowOpened(window);
    }

    public static void CloseAllBut(WindowID window)
    {
        foreach (var open in WindowUI.mAllList.Where(open => open != WindowID.WindowID_Main && open != window).ToArray())
            WindowUI.CloseWindow(open);
        Wait(4);
    }

    private static void Turn(Toggle tab)
    {
        if (tab.IsOn)
            return;
        tab.IsOn = true;
        Wait(30);
    }

    private static void Wait(int frames)
    {
        for (var i = 0; i < frames; i++)
            Singletons.Get<GameLoop>().RunFrame();
    }
}
