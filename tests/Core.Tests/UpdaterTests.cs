using Engine;
using Engine.Tests;
using Game.Battle;
using Qel.Util;

namespace Core.Tests;

public sealed class UpdaterTests : EngineTest
{
    private readonly List<string> calls = [];

    [Fact]
    public void A_pause_stops_all_but_those_who_ignore_it()
    {
        Updater.AddUpdate("ignores", _ => calls.Add("ignores"), ignoreTimeScale: true);
        Updater.AddUpdate("scaled", _ => calls.Add("scaled"));
        Updater.AddUpdateUI(_ => calls.Add("ui"));
        Updater.AddLateUpdate(() => calls.Add("late"));
        Updater.AddFixedUpdate(() => calls.Add("fixed"));
        Run(1);
        Assert.Equal(["fixed", "ignores", "scaled", "ui", "late"], calls);

        calls.Clear();
        GameLogic.SetPause(true);
        GameLogic.SetPause(true);
        GameLogic.SetPause(false);
        Run(1);
        Assert.Equal(["ignores"], calls);
        GameLogic.SetPause(false);
        Run(1);
        Assert.Contains("scaled", calls);
    }

    [Fact]
    public void One_resume_too_many_does_not_swallow_the_next_pause()
    {
        GameLogic.SetPause(false);
        GameLogic.SetPause(true);
        Assert.True(GameLogic.Paused);
        Assert.Equal(0, GameTime.Scale);
        GameLogic.ResetPause();
        Assert.Equal(1, GameTime.Scale);
    }

    [Fact]
    public void A_fault_in_one_callback_does_not_stop_the_others()
    {
        Updater.AddUpdate("broken", _ => throw new InvalidOperationException("broken"));
        Updater.AddUpdate("sound", _ => calls.Add("sound"));
        Run(2);
        Assert.Equal(["sound", "sound"], calls);
        Assert.Equal(2, Errors.Count);
    }

    [Fact]
    public void Who_comes_or_goes_in_a_run_counts_from_the_next_one()
    {
        Updater.AddUpdate("first", First);
        Run(1);
        Assert.Equal(["first"], calls);
        Run(1);
        Assert.Equal(["first", "second"], calls);

        void First(float delta)
        {
            calls.Add("first");
            Updater.RemoveUpdate("first", First);
            Updater.AddUpdate("second", _ => calls.Add("second"));
        }
    }

    [Fact]
    public void The_hub_ends_with_the_battle()
    {
        Updater.RemoveUpdate("nobody", _ => { });
        Assert.Equal(0, Singletons.Get<Scene>().Count);
        Updater.AddUpdate("old", _ => calls.Add("old"));
        Updater.UpdaterDeinit();
        Updater.AddUpdate("new", _ => calls.Add("new"));
        Run(2);
        Assert.Equal(["new", "new"], calls);
        Assert.Equal(1, Singletons.Get<Scene>().Count);
    }

    [Fact]
    public void A_clock_keeps_its_rate_and_its_number()
    {
        Updater.delta = 0.5f;
        var clock = TimeClock.Register("clock", 0.75f, () => calls.Add(GameTime.FrameCount.ToString()));
        Run(9);
        Assert.Equal(["2", "3", "5", "6", "8", "9"], calls);
        TimeClock.Unregister(clock);
        TimeClock.Unregister(99);
        Run(3);
        Assert.Equal(6, calls.Count);
        TimeClock.Clear();
        Assert.Equal(1, TimeClock.Register("clock", 1, () => { }));
    }

    [Theory]
    [InlineData(true, "60 120 180")]
    [InlineData(false, "120 180")]
    public void A_repeat_begins_after_its_delay(bool first, string frames)
    {
        // The half frame keeps rounding out of it.
        TimeRegister.Register("repeat", 1, () => calls.Add(GameTime.FrameCount.ToString()), first, 1 - GameTime.FrameSeconds / 2);
        Run(185);
        Assert.Equal(frames, string.Join(' ', calls));
    }

    [Fact]
    public void A_battle_of_clocks_makes_no_garbage()
    {
        for (var i = 0; i < 100; i++)
            TimeClock.Register("clock", 0.1f, () => { });
        Run(10);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Run(100);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }
}
