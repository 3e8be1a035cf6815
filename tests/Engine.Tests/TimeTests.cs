namespace Engine.Tests;

public sealed class TimeTests : EngineTest
{
    [Fact]
    public void Real_time_becomes_whole_frames_and_a_stall_is_not_made_up_for()
    {
        Loop.Advance(2.5 / 60);
        Assert.Equal(2, GameTime.FrameCount);
        Assert.Equal(0.5f, Loop.Blend, 0.001f);
        Loop.Advance(0.6 / 60);
        Assert.Equal(3, GameTime.FrameCount);
        Loop.Advance(10);
        Assert.Equal(9, GameTime.FrameCount);
        Loop.Advance(0.5 / 60);
        Assert.Equal(9, GameTime.FrameCount);
    }

    [Fact]
    public void A_sequence_runs_its_steps_in_order_each_once()
    {
        var calls = new List<string>();
        var last = -1f;
        Tweens.New().Call(() => calls.Add("a")).Wait(0.1f).Change(0.1f, t => last = t, Ease.Linear)
            .Call(() => calls.Add("b")).OnComplete(() => calls.Add("done"));
        Run(7);
        Assert.Equal(["a"], calls);
        Assert.InRange(last, 0.01f, 0.99f);
        Run(7);
        Assert.Equal(["a", "b", "done"], calls);
        Assert.Equal(1, last);
        Run(1);
        Assert.Equal(0, Singletons.Get<Tweens>().Count);
    }

    [Fact]
    public void Loops_keep_their_count_whatever_the_frames_and_go_back_if_asked()
    {
        var ticks = 0;
        Tweens.Every(0.05f, () => ticks++);
        Run(60);
        Assert.InRange(ticks, 19, 20);

        var values = new List<float>();
        Tweens.New().Change(0.1f, values.Add, Ease.Linear).Loop(2, alternate: true);
        Run(13);
        Assert.Equal(1, values.Max());
        Assert.Equal(0, values[^1]);
    }

    [Fact]
    public void Only_real_time_sequences_move_in_a_pause()
    {
        var scaled = 0;
        var real = 0;
        Tweens.After(0.1f, () => scaled++);
        Tweens.After(0.1f, () => real++).InRealTime();
        GameTime.Scale = 0;
        Run(30);
        Assert.Equal((0, 1), (scaled, real));
    }

    /// <summary>What comes later in that frame would lie over the window that pauses.</summary>
    [Fact]
    public void A_pause_holds_up_the_rest_of_the_frame_in_which_it_begins()
    {
        var calls = 0;
        Tweens.New().Call(static () => GameTime.Scale = 0);
        Tweens.After(GameTime.FrameSeconds / 2, () => calls++);
        Run(2);
        Assert.Equal(0, calls);
    }

    [Fact]
    public void A_kept_sequence_runs_again_without_garbage()
    {
        var count = 0;
        var sequence = Tweens.New().Change(0.05f, static _ => { }).Call(() => count++);
        Run(200);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 50; i++)
        {
            sequence.Restart();
            Run(5);
        }

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.Equal(51, count);
    }

    [Fact]
    public void A_routine_waits_for_frames_seconds_conditions_and_inner_routines()
    {
        var steps = new List<int>();
        var open = false;
        Routines.Run(Outer());
        Run(1);
        Assert.Equal([1], steps);
        Run(1);
        Assert.Equal([1, 2], steps);
        Run(7);
        Assert.Equal([1, 2, 3], steps);
        open = true;
        Run(1);
        Assert.Equal([1, 2, 3, 4], steps);

        System.Collections.IEnumerator Outer()
        {
            steps.Add(1);
            yield return null;
            yield return Inner();
            yield return (Func<bool>)(() => open);
            steps.Add(4);
        }

        System.Collections.IEnumerator Inner()
        {
            steps.Add(2);
            yield return 0.1f;
            steps.Add(3);
        }
    }
}
