using Game.Ui;
using Presses;
using Screens.Home;
using static Game.Ui.WindowID;

namespace Far;

/// <summary>Where a player begins to press: on a page of home, or in a window over it.</summary>
public sealed record Beginning(PAGE_TYPE Page, WindowID Window, int Tab)
{
    private const int MostTabs = 4;

    private static readonly WindowID[] windows = [.. Home.HomeWindows().Except(Home.LeadingAway).Except(Absent.All)];

    /// <summary>One time in two a page, and else a window over it.</summary>
    public static Beginning Draw(Luck luck) => new(luck.Draw(Enum.GetValues<PAGE_TYPE>()),
        luck.Draw(2) == 0 ? WindowID_Main : luck.Draw(windows), luck.Draw(MostTabs));

    public override string ToString() => Window == WindowID_Main ? $"{Page}" : $"{Page} > {Window}, tab {Tab}";
}
