/*
 * Checks the progress bar that runs through levels as experience is gained. The constructor sets a
 * callback that writes down level-ups and ends, then starts at level 1 with 20. Gain adds
 * progress, Wait runs frames and counts them, and the reports in told carry the time at 60 frames
 * a second.
 */
using Game.Services;

namespace App.Tests;

public sealed class ProgressTests : AppTest
{
    /// <summary>
    /// The length of each level, where 1 is shown as 100; level 3 therefore runs to 300.
    /// </summary>
    private static readonly Dictionary<int, float> levels = new() { [1] = 1, [2] = 2, [3] = 3, [4] = 4 };

    private readonly ProgressAniManager bar = new() { MaxLevel = 5 };
    private readonly List<string> told = [];
    private int frames;

    public ProgressTests()
    {
        bar.SetUpdate(shown =>
        {
            if (shown.islevelup || shown.isend)
                told.Add($"{(shown.islevelup ? "up to" : "end in")} {shown.currentlevel} at {frames / 60f:0.0}: {shown.value:0}");
        });
        bar.Init(1, 20, levels);
    }

    [Fact]
    public void A_completed_level_is_reported_when_the_bar_is_full()
    {
        Gain(1.1f);
        // The bar holds its final state before any frame has run: 0.2 + 1.1 = 1.3, which is level
        // 1 and 0.3 of level 2.
        Assert.Equal((2, 30), (bar.currentlevel, MathF.Round(bar.currentvalue)));
        Wait(120);
        Assert.Equal(["up to 2 at 0.8: 0", "end in 2 at 1.0: 30"], told);
    }

    [Fact]
    public void Two_levels_at_once_are_two_reports()
    {
        Gain(2.9f);
        Wait(180);
        // 0.2 + 2.9 = 3.1 = 1 + 2 + 0.1, hence the 10 at the end.
        Assert.Equal(["up to 2 at 0.8: 0", "up to 3 at 1.8: 0", "end in 3 at 1.8: 10"], told);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(7)]
    [InlineData(200)]
    public void Nothing_is_lost_or_won_however_fast_gains_follow(int wait)
    {
        for (var i = 0; i < 12; i++)
        {
            Gain(0.35f);
            Wait(wait);
        }

        // 0.2 + 12 * 0.35 = 4.4 = 1 + 2 + 1.4
        Wait(300);
        Assert.Equal((3, 140), (bar.currentlevel, MathF.Round(bar.currentvalue)));
        Assert.Equal(2, told.Count(t => t.StartsWith("up")));
        Assert.EndsWith(": 140", told[^1]);
    }

    /// <summary>
    /// Starts the bar again from the state Play has just reached, while the movement may still be
    /// under way; that must not lose progress or a report.
    /// </summary>
    private void Gain(float value)
    {
        bar.Play(value);
        bar.Init(bar.currentlevel, bar.currentvalue, levels);
    }

    private void Wait(int count)
    {
        for (var i = 0; i < count; i++, frames++)
            Run(1);
    }
}
