/*
 * Checks the parts that act over time: the manager framework, the game's time scale, work on a
 * second thread, clocks, timers and the frame rate display. Frames are advanced by hand with Run,
 * and clocks are fed with chosen values, so most results do not depend on real time. The thread
 * tests do wait for real, with limits that turn a hang into a failure.
 */
using Assets.Scripts.Utility;
using Engine;
using Engine.Tests;

namespace Core.Tests;

public sealed class FrameworkTests : EngineTest
{
    private sealed class Story : LogicObject
    {
        public int Updates, Fixed;

        public override int OnInitialize() => 5;

        public override int OnUpdate() => ++Updates;

        public override void OnFixedUpdate() => Fixed++;
    }

    [Fact]
    public void Managers_that_nobody_has_written_are_missed_and_the_others_have_their_turns()
    {
        var framework = Framework.Instance;
        var story = new Story();
        // The maker has to be registered before OnInitialize, which logs errors for managers that
        // have none. The 16 errors are the total after both calls.
        framework.Makers[ManagerType.StoryManager] = () => story;
        framework.OnInitialize();
        framework.OnInitialize();
        Assert.Equal(16, Errors.Count);
        framework.Update();
        framework.FixedUpdate();
        framework.OnRelease();
        framework.Update();
        // The second Update comes after the release and no longer counts, so Updates stays at 1.
        // Releasing clears IsInitialize but not IsCreate, and Man.Use goes on returning the same
        // object.
        Assert.Equal((1, 0, false, true), (story.Updates, story.Fixed, story.IsInitialize, story.IsCreate));
        Assert.Same(story, Man.Use(ManagerType.StoryManager));
    }

    [Fact]
    public void The_stronger_wish_for_the_speed_of_the_game_holds_for_its_time()
    {
        var time = TimeController.Instance;
        // The last argument ranks the wishes: the second call, with rank 0, is refused while the
        // first, with rank 1, is running.
        Assert.Equal((true, false), (time.ChangeTimeScale(2, 0.5f, 1), time.ChangeTimeScale(2, 0.2f, 0)));
        time.AddHitTimeScaleChange(0.5f, 0.1f, 0);
        // A hit multiplies the current scale instead of replacing it: 0.5 * 0.1 = 0.05.
        Assert.Equal(0.05f, GameTime.Scale, 0.001f);
        time.PauseTime(true);
        Assert.Equal(0, GameTime.Scale);
        time.PauseTime(false);
        Run(60);
        // By now the short hit effect has run out, and the longer wish for 0.5 is left on its own
        // until it ends too.
        Assert.Equal(0.5f, GameTime.Scale);
        Run(61);
        Assert.Equal(1, GameTime.Scale);
    }

    [Fact]
    public void What_a_thread_marks_as_changed_is_told_once_on_the_main_thread()
    {
        var sync = new CEngineSyncThread();
        using var done = new ManualResetEventSlim();
        var told = new List<string>();
        sync.onChangeValue += (key, value) => told.Add($"{key}{value}{Environment.CurrentManagedThreadId == main}");
        sync.Start(1, start =>
        {
            sync.SetValue("a", start, markChange: true);
            sync.SetValue("b", 2, markChange: true);
            sync.SetValue("c", 3, markChange: true);
            // Setting c again without a mark withdraws the earlier mark, so c is never told
            // although its value 4 is kept.
            sync.SetValue("c", 4, markChange: false);
            done.Set();
        }, _ => told.Add("end"), bLoopUpdate: false);
        Assert.True(done.Wait(10_000, TestContext.Current.CancellationToken));
        Run(3);
        sync.Stop();
        // Changes arrive newest first, b before a, and the end callback follows them.
        Assert.Equal(["b2True", "a1True", "end"], told);
        Assert.Equal(4, sync.GetValue("c"));
    }

    [Fact]
    public void Repeated_work_rests_while_it_is_paused()
    {
        var sync = new CEngineSyncThread();
        using var turns = new SemaphoreSlim(0);
        sync.Start(null, _ =>
        {
            // Pausing comes before the release, so the work is already paused when the test sees
            // the turn. The second wait must therefore time out.
            sync.Pause(true);
            turns.Release();
        }, null, bLoopUpdate: true);
        Assert.True(turns.Wait(10_000, TestContext.Current.CancellationToken));
        Assert.False(turns.Wait(20, TestContext.Current.CancellationToken));
        sync.Pause(false);
        Assert.True(turns.Wait(10_000, TestContext.Current.CancellationToken));
        sync.Stop();
    }

    private readonly int main = Environment.CurrentManagedThreadId;

    [Fact]
    public void The_time_of_a_web_page()
    {
        var clock = new Clock();
        clock.Parse(string.Join("\r\n", ["t=new Date;", "a=1;", "b=2;", "c=3;", "d=4;", "e=5;", "f=6;", "g=7;", "h=8;"]));
        // The numbers come from the second to the eighth line; the first and the ninth are
        // ignored.
        Assert.Equal([1, 2, 3, 4, 5, 6, 7], clock.netTime);
        clock.Parse("t\na=9;;");
        // A page that is too short leaves the earlier numbers in place.
        Assert.Equal(1, clock.netTime[0]);
    }

    [Fact]
    public void An_owners_clock_decides_when_it_is_time()
    {
        var timer = new TimeClass();
        var calls = "";
        void Later() => calls += "l";
        void Always() => calls += "a";
        // Due at 5 + 2 = 7, so 6.9 is still too early.
        timer.StartCallBack(5, 2, Later);
        timer.StartPerFrame(Always);
        // Registering the same method twice must not call it twice: "ala" holds one a for each
        // update.
        timer.StartPerFrame(Always);
        timer.UpdateTimeClass(6.9f);
        Assert.False(timer.IsCallBackOver(Later));
        Assert.Equal((false, true), (timer.m_TimeList[0].IsDelayOver(6.9f), timer.m_TimeList[0].IsDelayOver(7)));
        timer.UpdateTimeClass(7);
        Assert.Equal(("ala", true), (calls, timer.IsCallBackOver(Later)));
    }

    [Fact]
    public void The_frame_rate_is_that_of_the_clock_on_the_wall()
    {
        var seconds = 0.0;
        Singletons.Get<GameClock>().ReadStopwatch = () => seconds;
        var display = new SceneObject("rate").AddComponent<FPSBehaviour>();
        for (var i = 0; i < 40; i++)
        {
            // A sixteenth is exact in binary, so forty steps add up to 2.5 seconds without
            // rounding error.
            seconds += 1 / 16.0;
            Run(1);
        }

        Assert.Equal((16, new Engine.Color(1, 0, 0)), (display.cur_fps, FPSBehaviour.ColorOf(display.cur_fps)));
    }
}
