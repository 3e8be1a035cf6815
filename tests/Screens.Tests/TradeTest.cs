using Desktop.Drive;
using Engine;
using Engine.Ui;
using Game.Ui;
using Presses;
using static Game.Ui.WindowID;

namespace Screens.Tests;

/// <summary>A player who presses whatever costs something, and counts what he has.</summary>
public abstract class TradeTest : ScreenTest
{
    /// <summary>On one of them each event is open.</summary>
    protected static readonly int[] EventDays = [1, 5, 12, 18, 24, 28];

    /// <summary>They belong to a socket, a new chapter and a letter.</summary>
    private static readonly WindowID[] partsOfOthers = [WindowID_GemPanel, WindowID_UnlockStage, WindowID_MailInfo];

    /// <summary>On: the player taps all buttons twice.</summary>
    protected bool IsTwice { get; set; }

    /// <summary>All that the player has; leaves are of a type of their own.</summary>
    protected Dictionary<(int Type, int Id), long> Wealth() => Sight.Wealth(Server);

    /// <summary>Says yes to what is asked, and tells what could be read meanwhile.</summary>
    protected string Agree()
    {
        var read = "";
        foreach (var question in (WindowID[])
        [
            WindowID_PopWindow, WindowID_PopWindow2, WindowID_PopWindow3, WindowID_BuyGoldSure, WindowID_PopWindow,
        ])
            if (Parts<ButtonCtrl>(question).Find(static button => button.SceneObject.Name is "Button_Sure" or "SureBtn") is { } yes)
            {
                read += Sight.Read(question);
                Press(yes);
                Run(30); // until another question takes an answer
            }

        return read;
    }

    /// <summary>Presses a button, and perhaps again before the server can have answered, if a finger could.</summary>
    protected void Press(ButtonCtrl button)
    {
        button.Press();
        if (!IsTwice || button.SceneObject.Name == "Add_Button") // there each press is one more level
            return;
        Run(4);
        if (button.Exists() && button.IsUsable
            && Singletons.Get<Pointers>().NodeAt(Nodes.Centre(button.SceneObject))?.GetComponentInParent<ButtonCtrl>() == button)
            button.Press();
    }

    /// <summary>All that can be read now.</summary>
    protected static string Read() => Sight.Read();

    /// <summary>What can be used in a window.</summary>
    protected static List<T> Parts<T>(WindowID window) where T : Control => Sight.Parts<T>(window);

    /// <summary>All windows that a player opens at home.</summary>
    protected static WindowID[] HomeWindows() =>
        [.. UIResourceDefine.Ids.Where(static id =>
            UIResourceDefine.GetWindowData(id) is { State: WindowState.AtHome, Place: WindowPlace.InTurn })];

    /// <summary>Comes home on several days, and hands on the windows that open for the first time.</summary>
    protected void VisitAll(Action<List<WindowID>> visit)
    {
        ComeHomeWith(player => Players.All["rich"](player, Server));
        var left = HomeWindows().Except(partsOfOthers).Except(Absent.All).ToList();
        foreach (var day in EventDays)
        {
            Play($"day {day}\nrun 1");
            var open = left.FindAll(static id =>
            {
                var isOpen = Show(id) is not null;
                CloseAllBut(WindowID_Main);
                return isOpen;
            });
            left = [.. left.Except(open)];
            visit(open);
        }

        Assert.Empty(left);
    }

    /// <summary>Opens a window, and returns what is seen of it once it rests; null when its event is not open.</summary>
    protected static SceneObject? Show(WindowID window)
    {
        WindowUI.ShowWindow(window);
        Run(60);
        return WindowUI.IsWindowOpened(window) ? WindowUI.GetView(window) : null;
    }

    /// <summary>The next opening builds the window anew.</summary>
    protected static void Forget(WindowID window) => WindowCacheData.Of(UIResourceDefine.GetWindowData(window)!.ClassName).RemoveCache();

    /// <summary>Turns to a tab of an open window. One without tabs has a first one.</summary>
    protected static bool Choose(WindowID window, int tab)
    {
        var tabs = Parts<Toggle>(window);
        if (tab >= tabs.Count)
            return tab == 0;
        if (!tabs[tab].IsOn)
        {
            tabs[tab].IsOn = true;
            Run(30);
        }

        return WindowUI.IsWindowOpened(window);
    }

    protected static void CloseAllBut(WindowID window)
    {
        foreach (var open in WindowUI.mAllList.Where(open => open != WindowID_Main && open != window).ToArray())
            WindowUI.CloseWindow(open);
        Run(4);
    }
}
