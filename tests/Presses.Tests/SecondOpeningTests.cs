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
        var faults = new List<string>();
        VisitAll(windows => windows.ForEach(id => faults.AddRange(ChangesOfSecondOpening(id))));
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Fact]
    public void After_a_change_of_language_no_text_is_left_in_the_old_one()
    {
        const int Pages = 5;
        var left = new List<string>();
        VisitAll(windows =>
        {
            LanguageManager.Instance.ChangeLanguage("CN_s");
            Look(windows, static _ => { });
            LanguageManager.Instance.ChangeLanguage("EN");
            Look(windows, place => left.AddRange(Sight.Read().Split('|').Where(static text => ChineseSign().IsMatch(text))
                .Select(text => $"{place}: {text}")));
        });
        Assert.True(left.Count == 0, string.Join('\n', left.Distinct()));

        void Look(List<WindowID> windows, Action<string> look)
        {
            for (var page = 0; page < Pages; page++)
            {
                Play($"click Button_{page}/Button\nrun 1");
                look($"page {page}");
            }

            // One calls each language by its own name, and one belongs to a currency.
            foreach (var id in windows.Where(static id => id is not (WindowID_Language or WindowID_CurrencyLock)))
            {
                Open(id);
                look($"{id}");
                CloseAllBut(WindowID_Main);
            }
        }
    }

    private static IEnumerable<string> ChangesOfSecondOpening(WindowID id)
    {
        // What was new has been seen now, and all is built anew.
        Forget(id);
        var first = Open(id)!;
        if (id is not (WindowID_Setting or WindowID_Language)) // there the player's choices stay
            foreach (var toggle in Sight.Parts<Toggle>(id))
                if (toggle.SceneObject.ActiveInHierarchy) // another tab may have hidden it
                    toggle.IsOn = true;
        foreach (var scroll in Sight.Parts<ScrollView>(id))
            if (scroll.Content is { } content)
                content.LocalPosition += new System.Numerics.Vector3(scroll.Horizontal ? 50 : 0, scroll.Vertical ? 50 : 0, 0);
        Run(30);
        CloseAllBut(WindowID_Main);
        var second = Open(id);
        CloseAllBut(WindowID_Main);
        return second is null ? [$"{id} does not open again"] : first.ChangesTo(second).Select(change => $"{id} {change}");
    }

    private static ViewLook? Open(WindowID id) => Show(id) is { } view ? Look(view) : null;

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
