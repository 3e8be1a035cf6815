using System.Text.RegularExpressions;
using Game.Ui;
using LocalServer;
using Presses;
using static Game.Ui.WindowID;

namespace Screens.Tests;

/// <summary>All windows of home that tell how long something still takes.</summary>
public sealed partial class OpenClockTests : TradeTest
{
    /// <summary>A clock may leave out the seconds.</summary>
    private const long Tolerance = 90;

    [Fact]
    public void A_clock_that_is_in_sight_while_the_machine_sleeps_is_right_afterwards()
    {
        ComeHomeWith(TakeAllThatComesBack);
        var seen = new HashSet<WindowID>();
        var wrong = new List<string>();
        foreach (var day in EventDays)
        {
            Play($"day {day}\nrun 1");
            foreach (var id in HomeWindows().Except(Absent.All).Except(seen).Where(static id => ReadClocks(id).Count > 0).ToList())
            {
                seen.Add(id);
                Open(id);
                ((FrameClock)Server.Clock).SkippedTime += TimeSpan.FromMinutes(65);
                Run(180);
                var text = Sight.Read(id);
                // An offer that ended meanwhile says so until the window opens anew, and is gone then.
                if (text.Contains("It is over"))
                    continue;
                var shown = ClocksIn(text);
                var right = ReadClocks(id);
                if (!AreAlike(shown, right))
                    wrong.Add($"{id} shows {string.Join(", ", shown)} seconds, not {string.Join(", ", right)}");
            }
        }

        Assert.True(wrong.Count == 0 && seen.Count > 20, $"{string.Join(' ', seen)}\n{string.Join('\n', wrong)}");
    }

    /// <summary>His stores are empty, and he has just drawn all that is free.</summary>
    private void TakeAllThatComesBack(LocalServer.Character player)
    {
        Players.All["rich"](player, Server);
        var now = (int)Server.Now;
        foreach (var building in player.Buildings.List.AsSpan())
        {
            building.ValueList.Set(0, 0);
            building.UpdateTime = now;
        }

        player.Run.LotteryType1FreeTime = player.Run.LotteryType2FreeTime = player.Run.LotteryType3FreeTime = now;
    }

    /// <summary>Opens a window anew, and reads its clocks.</summary>
    private static List<long> ReadClocks(WindowID id)
    {
        CloseAllBut(WindowID_Main);
        Open(id);
        var clocks = ClocksIn(Sight.Read(id));
        CloseAllBut(WindowID_Main);
        return clocks;
    }

    private static void Open(WindowID id)
    {
        WindowUI.ShowWindow(id);
        Run(20);
    }

    private static bool AreAlike(List<long> clocks, List<long> others) =>
        clocks.Count == others.Count && clocks.Zip(others).All(static pair => Math.Abs(pair.First - pair.Second) < Tolerance);

    /// <summary>The seconds of each time in a text, such as 3h 20m.</summary>
    private static List<long> ClocksIn(string text) =>
    [
        .. TimeText().Matches(text).Select(static time => time.Groups["part"].Captures
            .Sum(static part => long.Parse(part.ValueSpan[..^1]) * part.ValueSpan[^1] switch { 'd' => 86400, 'h' => 3600, 'm' => 60, _ => 1 })),
    ];

    [GeneratedRegex(@"\b(?<part>\d+[dhms])( (?<part>\d+[hms]))?\b")]
    private static partial Regex TimeText();
}
