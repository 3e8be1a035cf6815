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
    /// <summary>They belong to a socket, a new chapter, a letter and a new pet.</summary>
    private static readonly WindowID[] partsOfOthers = [WindowID_GemPanel, WindowID_UnlockStage, WindowID_MailInfo, WindowID_BoxOpenOne];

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
}
