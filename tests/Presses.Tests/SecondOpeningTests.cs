using System.Text.RegularExpressions;
using Engine;
using Engine.Ui;
using Game.Services;
using Game.Ui;
using Presses;
using static Game.Ui.WindowID;

namespace Screens.Tests;

/// <summary>All windows of home. Whatever was turned, scrolled and looked at in one, it begins anew the next time.</summary>
public sealed partial class SecondOpeningTests : TradeTest
{
    [Fact]
    public void A_window_opens_again_as_it_opened_first()
    {
        ComeHomeWith(player => Players.All["rich"](player, Server));
        Play("day 9\nrun 1");
        var faults = new List<string>();
        var opened = 0;
        foreach (var id in HomeWindows().Where(static id => id != WindowID_GemPanel)) // that one belongs to a socket
        {
            if (Open(id) is null)
                continue;
            // What was new has been seen now, and all is built anew.
            CloseAllBut(WindowID_Main);
            Forget(id);
            var first = Open(id)!;
            opened++;
            if (id is not (WindowID_Setting or WindowID_Language)) // there the player's choices stay
                foreach (var toggle in Sight.Parts<Toggle>(id))
                    toggle.IsOn = true;
            foreach (var scroll in Sight.Parts<ScrollView>(id))
                if (scroll.Content is { } content)
                    content.LocalPosition += new System.Numerics.Vector3(scroll.Horizontal ? 50 : 0, scroll.Vertical ? 50 : 0, 0);
            Run(30);
            CloseAllBut(WindowID_Main);
            if (Open(id) is not { } second)
                faults.Add($"{id} does not open again");
            else
                faults.AddRange(first.ChangesTo(second).Select(change => $"{id} {change}"));
            CloseAllBut(WindowID_Main);
        }

        Assert.True(faults.Count == 0 && opened > 50, $"{opened} windows\n{string.Join('\n', faults)}");
    }

    [Fact]
    public void After_a_change_of_language_no_text_is_left_in_the_old_one()
    {
        ComeHomeWith(player => Players.All["rich"](player, Server));
        Play("day 9\nrun 1");
        LanguageManager.Instance.ChangeLanguage("CN_s");
        VisitAll(static _ => { });
        LanguageManager.Instance.ChangeLanguage("EN");
        var left = new List<string>();
        VisitAll(place => left.AddRange(Sight.Read().Split('|').Where(static text => ChineseSign().IsMatch(text))
            .Select(text => $"{place}: {text}")));
        Assert.True(left.Count == 0, string.Join('\n', left.Distinct()));
    }

    /// <summary>The pages of home and all windows. One calls each language by its own name, and one belongs to a currency.</summary>
    private void VisitAll(Action<string> look)
    {
        const int Pages = 5;
        for (var page = 0; page < Pages; page++)
        {
            Play($"click Button_{page}/Button\nrun 1");
            look($"page {page}");
        }

        foreach (var id in HomeWindows().Where(static id => id is not (WindowID_Language or WindowID_CurrencyLock)).Except(Absent.All))
        {
            Open(id);
            look($"{id}");
            CloseAllBut(WindowID_Main);
        }
    }

    private static ViewLook? Open(WindowID id)
    {
        WindowUI.ShowWindow(id);
        Run(60);
        return WindowUI.IsWindowOpened(id) && WindowUI.GetView(id) is { } view ? Look(view) : null;
    }

    /// <summary>A page that was turned to has no news left, and no arrow leads to it.</summary>
    private static ViewLook Look(SceneObject view) => new(view,
        static node => node.GetComponent<RedNodeCtrl>() is not null || node.GetComponent<MoreMark>() is not null,
        static part => part switch
        {
            Label label => Digits().Replace(label.Text, "#"),
            Image image => image.Sprite?.Name,
            ScrollView { Content: { } content } => $" at {(int)content.LocalPosition.X} {(int)content.LocalPosition.Y}",
            Toggle toggle => $" {toggle.IsOn}",
            _ => "",
        });

    [GeneratedRegex(@"\p{IsCJKUnifiedIdeographs}")]
    private static partial Regex ChineseSign();

    /// <summary>Clocks go on.</summary>
    [GeneratedRegex(@"\d+")]
    private static partial Regex Digits();
}
