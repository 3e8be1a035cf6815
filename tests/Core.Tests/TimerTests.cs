using Engine;
using Engine.Tests;
using NUtils;

namespace Core.Tests;

public sealed class TimerTests : EngineTest
{
    private readonly List<long> calls = [];

    [Fact]
    public void A_delay_calls_once_and_is_forgotten()
    {
        _ = new DelayTimer(1, Note);
        new DelayTimer(1, Note).Cleanup();
        Run(200);
        Assert.Equal([60], calls);
        Assert.Equal(0, TimerManager.Instance.Count);
    }

    [Fact]
    public void A_pause_keeps_the_time_that_was_left()
    {
        var timer = new DelayTimer(1, Note);
        Run(30);
        timer.Pause();
        Run(120);
        Assert.Equal(2.5, timer.Elapse, 3);
        timer.Continue();
        Assert.Equal(0.5, timer.Elapse, 3);
        Run(100);
        Assert.Equal([180], calls);
    }

    [Fact]
    public void A_real_time_timer_ignores_the_pause_of_the_game()
    {
        GameTime.Scale = 0;
        _ = new DelayTimer(1, Note);
        _ = new DelayTimer(2, Note, realTime: true);
        Run(150);
        Assert.Equal([120], calls);
    }

    [Fact]
    public void A_counted_timer_calls_so_often_and_ends()
    {
        var timer = new IntervalSafeTimer(0, 0, false, Note) { OnLifeEnd = _ => calls.Add(-1) };
        timer.SetTimeByCount(1, 3);
        timer.Active();
        Run(200);
        Assert.Equal([0, 60, 120, -1], calls);
        Assert.True(timer.IsDead);
    }

    [Fact]
    public void A_safe_timer_makes_up_for_missed_calls()
    {
        var timer = new IntervalSafeTimer(1, 0, false, Note);
        timer.Active();
        TimerManager.Instance.Enabled = false;
        Run(210);
        TimerManager.Instance.Enabled = true;
        Run(1);
        Assert.Equal([211, 211, 211], calls);
    }

    private void Note(NUtils.Timer timer) => calls.Add(GameTime.FrameCount);
}
