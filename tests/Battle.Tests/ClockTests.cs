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
        var thing = Put();
        Run(60);
        Assert.InRange(thing.Logic, 15, 16);
        Assert.Equal(60, thing.Frames);

        GameLogic.SetPause(true);
        Run(600);
        GameLogic.SetPause(false);
        Run(60);
        Assert.InRange(thing.Logic, 30, 31);
        Assert.Equal(120, thing.Frames);

        GameTime.Scale = 0.5f;
        Run(120);
        Assert.InRange(thing.Logic, 45, 46);
    }

    [Fact]
    public void One_broken_thing_stops_no_other()
    {
        var before = Put();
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
        var thing = Put();
        Run(2);
        Table.RemoveWidget(thing);
        Table.AddWidget(thing);
        var frames = thing.Frames;
        Run(20);
        Assert.Equal(frames + 20, thing.Frames);
        Assert.Equal(1, Table.Count);

        Table.RemoveWidget(thing);
        Table.RemoveWidget(thing);
        Run(5);
        Assert.Equal(0, Table.Count);
    }

    [Fact]
    public void Arguments_are_typed_and_belong_to_one_use()
    {
        var thing = Put();
        thing.SetArgs(["Range:3", "Speed:1.5", "Name:abc", "Time:1,000", "Range:9", "alone", "a:1:2"]);
        Assert.Equal((3, 1.5f, "abc", 1000f), (thing.GetInputParamInt("Range", 0), thing.GetInputParamFloat("Speed", 0), thing.GetInputParamStr("Name", ""), thing.GetInputParamFloat("Time", 0)));
        Assert.Equal((3f, "x", "alone", 1), (thing.GetInputParamFloat("Range", 0), thing.GetInputParamStr("Range", "x"), thing.GetInputParamStr(5, ""), thing.GetInputParamInt("a", 0)));
        thing.SetArgs(["Range:4"]);
        Assert.Equal((4, 0f), (thing.GetInputParamInt("Range", 0), thing.GetInputParamFloat("Speed", 0)));
    }

    [Fact]
    public void The_end_of_a_room_ends_all_things_and_gives_out_no_bullet()
    {
        var things = new[] { Put(), Put(), Put() };
        SceneObject? fired = null;
        things[0].AtEnd = () => throw new InvalidOperationException("broken");
        things[1].AtEnd = () => GameLogic.BulletGet(1001, bullet => fired = bullet);
        Table.BulletCleanUp();
        Assert.All(things, thing => Assert.True(thing.Ended));
        Assert.Null(fired);
        Assert.Equal(0, Table.Count);
        GameLogic.BulletGet(1001, bullet => fired = bullet);
        Assert.NotNull(fired);
    }

    private static Thing Put()
    {
        var thing = new SceneObject("thing").AddComponent<Thing>();
        Table.AddWidget(thing);
        return thing;
    }

    private sealed class Thing : PauseObject
    {
        public int Logic, Frames;
        public bool Broken, Ended;
        public Action? AtEnd;

        public override void ServerUpdateProcess() => Logic++;

        public override void UpdateProcess(float interpolation)
        {
            Assert.InRange(interpolation, 0, 1.001f);
            Frames++;
            if (Broken)
                throw new InvalidOperationException("broken");
        }

        public override void OnForceDeInit()
        {
            Ended = true;
            AtEnd?.Invoke();
        }
    }
}
