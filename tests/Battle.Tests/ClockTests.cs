/*
 * Tests how BulletManager gives its widgets their turns, through pauses, slow motion, errors,
 * removal and the end of a room. Put registers a Thing, which counts its logic and drawing frames
 * and can be told to throw; the tests run frames and compare the counters. Two more tests look at
 * the arguments a widget is given and at which bullets end with the fight.
 */
using Engine;
using Game.Battle;

namespace Battle.Tests;

/// <summary>The battle clock and the things that it drives.</summary>
public sealed class ClockTests : BattleTest
{
    private static BulletManager Table => GameLogic.Release.Bullet;

    [Fact]
    public void Logic_frames_keep_their_rate_and_stand_still_while_the_battle_does()
    {
        var widget = Put();
        Run(60);
        // One logic frame comes for every four drawn ones, so 60 give 15; the range allows one
        // more at the start.
        Assert.InRange(widget.Logic, 15, 16);
        Assert.Equal(60, widget.Frames);

        GameLogic.SetPause(true);
        // None of these 600 frames may count, so the next 60 lead to 30 and 120 in all.
        Run(600);
        GameLogic.SetPause(false);
        Run(60);
        Assert.InRange(widget.Logic, 30, 31);
        Assert.Equal(120, widget.Frames);

        GameTime.Scale = 0.5f;
        // At half speed 120 frames last as long as 60, which adds 15 logic frames.
        Run(120);
        Assert.InRange(widget.Logic, 45, 46);
    }

    [Fact]
    public void One_broken_thing_stops_no_other()
    {
        var before = Put();
        // Registered between the other two, so that one neighbour has its turn before the error
        // and one after it.
        var broken = Put();
        var after = Put();
        broken.Broken = true;
        Run(10);
        Assert.Equal((10, 10), (before.Frames, after.Frames));
        Assert.True(before.Logic > 1 && before.Logic == after.Logic);
        Assert.Contains(Errors, line => line.Contains("broken"));
    }

    [Fact]
    public void A_thing_that_leaves_and_comes_back_at_once_has_one_turn_a_frame()
    {
        var widget = Put();
        Run(2);
        Table.RemoveWidget(widget);
        // No frame passes between leaving and returning; registered twice, it would gain 40 frames
        // below instead of 20.
        Table.AddWidget(widget);
        var frames = widget.Frames;
        Run(20);
        Assert.Equal(frames + 20, widget.Frames);
        Assert.Equal(1, Table.Count);

        Table.RemoveWidget(widget);
        // Removing it a second time must change nothing.
        Table.RemoveWidget(widget);
        Run(5);
        Assert.Equal(0, Table.Count);
    }

    [Fact]
    public void Arguments_are_typed_and_belong_to_one_use()
    {
        var widget = Put();
        // The first Range wins over the later 9, the comma in 1,000 separates thousands, and of
        // a:1:2 only the 1 is the value.
        widget.SetArgs(["Range:3", "Speed:1.5", "Name:abc", "Time:1,000", "Range:9", "alone", "a:1:2"]);
        Assert.Equal((3, 1.5f, "abc", 1000f),
            (widget.GetInputParamInt("Range", 0), widget.GetInputParamFloat("Speed", 0),
                widget.GetInputParamStr("Name", ""), widget.GetInputParamFloat("Time", 0)));
        // A whole number can be read as a float, but not as text, which yields the default. The
        // word without a colon is found by its position, 5.
        Assert.Equal((3f, "x", "alone", 1),
            (widget.GetInputParamFloat("Range", 0), widget.GetInputParamStr("Range", "x"),
                widget.GetInputParamStr(5, ""), widget.GetInputParamInt("a", 0)));
        // New arguments replace the old ones entirely, so Speed falls back to its default.
        widget.SetArgs(["Range:4"]);
        Assert.Equal((4, 0f), (widget.GetInputParamInt("Range", 0), widget.GetInputParamFloat("Speed", 0)));
    }

    [Fact]
    public void The_end_of_a_room_ends_all_things_and_gives_out_no_bullet()
    {
        var things = new[] { Put(), Put(), Put() };
        SceneObject? fired = null;
        // The first thing throws and the second asks for a bullet in the middle of the cleanup;
        // still all must end, and none is given out until it is over.
        things[0].AtEnd = () => throw new InvalidOperationException("broken");
        things[1].AtEnd = () => GameLogic.BulletGet(1001, bullet => fired = bullet);
        Table.BulletCleanUp();
        Assert.All(things, widget => Assert.True(widget.Ended));
        Assert.Null(fired);
        Assert.Equal(0, Table.Count);
        GameLogic.BulletGet(1001, bullet => fired = bullet);
        Assert.NotNull(fired);
    }

    [Fact]
    public void Only_the_shots_of_enemies_end_with_the_fight()
    {
        var hero = Ground.AddHero();
        var enemy = AddIdle(2, 5, 3034);
        var own = Table.CreateBullet(hero, 1000, hero.position, 0)!;
        var hostile = Table.CreateBullet(enemy, 1000, enemy.position, 180)!;
        GameLogic.SetPauseDmg(true);
        Assert.Equal((true, false), (own.GetInit(), hostile.GetInit()));
    }

    private static Thing Put()
    {
        var widget = new SceneObject("thing").AddComponent<Thing>();
        Table.AddWidget(widget);
        return widget;
    }

    private sealed class Thing : PauseObject
    {
        public int Logic, Frames;
        public bool Broken, Ended;
        public Action? AtEnd;

        public override void ServerUpdateProcess() => Logic++;

        public override void UpdateProcess(float interpolation)
        {
            // Checked before counting: if the manager catches the failure, Frames still falls
            // short and shows it.
            Assert.InRange(interpolation, 0, 1.001f);
            Frames++;
            if (Broken)
                throw new InvalidOperationException("broken");
        }

        public override void OnForceDeInit()
        {
            // Set before AtEnd, so that a thing whose AtEnd throws still counts as ended.
            Ended = true;
            AtEnd?.Invoke();
        }
    }
}
