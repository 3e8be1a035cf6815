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

    /// <summary>Some windows, and now and then just a page, in another order for each seed.</summary>
    /// <param name="turn">The next turn goes on with the next windows: in the end each was visited, however few belong to a turn.</param>
    public static IEnumerable<Beginning> Draw(ulong seed, int turn, int count)
    {
        var order = new Luck(seed);
        WindowID[] places = [.. windows, .. Enumerable.Repeat(WindowID_Main, windows.Length / 2)];
        places = [.. places.OrderBy(_ => order.Draw(int.MaxValue))];
        var luck = new Luck(seed + (ulong)turn);
        return Enumerable.Range(turn * count, count)
            .Select(index => new Beginning(luck.Draw(Enum.GetValues<PAGE_TYPE>()), places[index % places.Length], luck.Draw(MostTabs)));
    }

    public override string ToString() => Window == WindowID_Main ? $"{Page}" : $"{Page} > {Window}, tab {Tab}";
}
