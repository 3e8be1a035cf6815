/*
 * Places single traps and other goods near a hero in an otherwise plain room, steps the battle
 * frame by frame and checks what happens to him or to the thing itself. The constructor prepares
 * hero and room for each test case, and SceneObjectOf puts a thing at a cell relative to Middle,
 * where the hero starts. ClearCurrentyGoods stands for leaving the room. Cleared things can come
 * back as the same object, so many tests create one twice and check that nothing of its first use
 * remains.
 */
using System.Numerics;
using Engine;
using Game.Battle;
using Game.Save;
using Game.Services;
using TableTool;

namespace Battle.Tests;

/// <summary>Things in the room that hurt, slow or carry the hero who stands on them.</summary>
public sealed class GoodsTests : BattleTest
{
    private const int Empty = 11001;

    private readonly EntityHero hero;

    /// <summary>
    /// xUnit makes a new instance for each case, so this runs before each. The room has to be built
    /// before the hero is placed, because Middle asks the map for the position of its cell.
    /// </summary>
    public GoodsTests()
    {
        LocalSave.Instance.BattleIn_Init();
        hero = Ground.AddHero();
        Build(Empty);
        hero.SetPosition(Middle);
    }

    private static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    /// <summary>
    /// Worked out at each read, so it follows whichever map is built at the time.
    /// </summary>
    private static Vector3 Middle => Map.GetWorldPosition(5, 7);

    [Fact]
    public void A_saw_hurts_the_hero_each_time_he_touches_it()
    {
        const int Touches = 3, Frames = 10;
        var saw = SceneObjectOf(2001, 3).Transform;
        var hits = 0;
        hero.OnHitted += (_, _, _) => hits++;
        for (var i = 0; i < Touches; i++)
        {
            // The height is set to zero to keep the hero on the floor. He stays ten frames on the
            // saw, yet each visit may count only once.
            hero.SetPosition(saw.Position with { Y = 0 });
            Run(Frames);
            hero.SetPosition(Middle);
            Run(Frames);
        }

        Assert.Equal(Touches, hits);
    }

    [Theory]
    [InlineData(1002, 0, "slow")]
    [InlineData(1013, -1, "hurt")] // a flame down the room
    [InlineData(2016, 1, "carried")]
    [InlineData(2016, 0, "hurt")]
    [InlineData(2017, 0, "carried")]
    [InlineData(2020, 0, "carried")]
    [InlineData(2025, -2, "hurt slow")]
    [InlineData(2029, -2, "hurt slow")]
    public void A_trap_does_what_it_is_for_and_lets_go(int goods, int beside, string expected)
    {
        // Taken before the trap exists, as the measure both for being slowed and for having
        // recovered fully at the end.
        var speed = hero.m_EntityData.attribute.MoveSpeed.Value;
        SceneObjectOf(goods, beside);
        var seen = new SortedSet<string>();
        for (var frame = 0; frame < 420; frame++)
        {
            Run(1);
            if (hero.m_EntityData.CurrentHP < hero.m_EntityData.MaxHP)
                seen.Add("hurt");
            if (hero.m_EntityData.attribute.MoveSpeed.Value < speed)
                seen.Add("slow");
            // Shifts of up to 0.3 are not counted as being carried.
            if (Vector3.Distance(hero.position, Middle) > 0.3f)
                seen.Add("carried");
        }

        // Superset takes the required effects first: the trap must show at least these, and
        // further ones do not fail the test.
        Assert.Superset(expected.Split(' ').ToHashSet(), seen.ToHashSet());
        Map.ClearCurrentyGoods();
        // The first 60 frames let the effects fade. During the next 60 the hero may no longer
        // move, and his speed must be exactly what it was.
        Run(60);
        var position = hero.position;
        Run(60);
        Assert.Equal((speed, position), (hero.m_EntityData.attribute.MoveSpeed.Value, hero.position));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_frost_jet_reaches_nobody_before_it_is_seen_there()
    {
        const int GrowingFrames = 30;
        var speed = hero.m_EntityData.attribute.MoveSpeed.Value;
        SceneObjectOf(2025, -4);
        // Halfway through the growth, at frame 15, the hero must be untouched; at frame 45, well
        // after it, he must be slowed.
        Run(GrowingFrames / 2);
        Assert.Equal(speed, hero.m_EntityData.attribute.MoveSpeed.Value);
        Run(GrowingFrames);
        Assert.True(hero.m_EntityData.attribute.MoveSpeed.Value < speed);
    }

    [Fact]
    public void A_flame_that_goes_out_around_the_hero_burns_him_no_longer()
    {
        const int Burning = 9056;
        SceneObjectOf(1013, -1);
        Run(240);
        Assert.True(hero.HaveBuff(Burning));
        Map.ClearCurrentyGoods();
        // A single frame is allowed, so the burning has to end with the flame and not merely run
        // out later.
        Run(1);
        Assert.False(hero.HaveBuff(Burning));
    }

    [Fact]
    public void A_boulder_rolls_from_wall_to_wall_and_breaks_in_the_end()
    {
        var rock = SceneObjectOf(2031, 3);
        Run(30);
        var position = rock.FindDeep("area")!.Transform.Position;
        // The hero steps close to the left of the boulder to set it off, and leaves for a corner
        // five frames later so as not to stand in its way.
        hero.SetPosition(position with { X = position.X - 0.8f, Y = 0 });
        Run(5);
        var rolling = rock.FindDeep("area")!.Transform;
        hero.SetPosition(Map.GetWorldPosition(1, 1));
        var turns = new List<float>();
        // The way starts as 1 because the boulder is expected to roll right first. The loop ends
        // when the boulder leaves the list of goods, or after 900 frames.
        for (var (last, way, frame) = (rolling.Position.X, 1, 0); frame < 900 && Map.mGoodsList.Contains(rock); frame++)
        {
            Run(1);
            var next = Math.Sign(rolling.Position.X - last);
            // Only a reversal counts; standing still gives 0 and is passed over. The list is asked
            // again because the boulder may have broken during this very frame, and a jump then is
            // no turn.
            if (next == -way && Map.mGoodsList.Contains(rock))
            {
                turns.Add(last);
                way = next;
            }

            last = rolling.Position.X;
        }

        Assert.Equal([1, -1, 1, -1], turns.Select(Math.Sign));
        // The room is centred on zero, so the same bounds serve both walls: with a width of 12,
        // each turn must lie 5 to 6 from the centre.
        Assert.All(turns, static wall => Assert.InRange(Math.Abs(wall), Map.width / 2 - 1, Map.width / 2));
        Assert.DoesNotContain(rock, Map.mGoodsList);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_boulder_is_heard_only_while_it_rolls()
    {
        var sounds = new SceneObject("sounds").AddComponent<SoundManager>();
        var rock = SceneObjectOf(2031, 3);
        hero.SetPosition(rock.FindDeep("area")!.Transform.Position with { X = Middle.X + 2.2f, Y = 0 });
        Run(90);
        Assert.True(IsRollingHeard());
        Map.ClearCurrentyGoods();
        hero.SetPosition(Middle);
        // It must be the same object, or its silence would prove nothing about a sound left over
        // from its first use. The hero is moved away beforehand so that he does not set it off
        // again.
        Assert.Same(rock, SceneObjectOf(2031, 3));
        Run(2);
        Assert.False(IsRollingHeard());

        bool IsRollingHeard()
        {
            var sources = new List<AudioSource>();
            sounds.SceneObject.GetComponentsInChildren(sources);
            // The pattern also fails quietly for a source without a clip, so no null check is
            // needed.
            return sources.Exists(static source => source is { IsPlaying: true, Clip.Name: "Sound/Battle/rock_roll" });
        }
    }

    [Fact]
    public void A_boulder_turns_back_from_two_crates_that_it_hits_at_once()
    {
        const int crate = 1009;
        Map.CreateGood(crate, 9, 7, static _ => { });
        Map.CreateGood(crate, 9, 8, static _ => { });
        var gap = (Map.GetWorldPosition(9, 7) + Map.GetWorldPosition(9, 8)) / 2;
        var rolling = SceneObjectOf(2031, 1).FindDeep("area")!.Transform;
        // Shifted to the line midway between the two crates, so that it meets both together. If
        // each crate turned it back, the two turns would cancel out and it would roll on.
        rolling.Position = rolling.Position with { Z = gap.Z };
        hero.SetPosition(rolling.Position with { X = rolling.Position.X - 0.8f, Y = 0 });
        var farthest = 0f;
        for (var frame = 0; frame < 90; frame++)
        {
            Run(1);
            farthest = Math.Max(farthest, rolling.Position.X);
        }

        // The boulder must come near the crates but stay at least half a unit short of their
        // centre.
        Assert.InRange(farthest, gap.X - 1.5f, gap.X - 0.5f);
    }

    [Fact]
    public void Who_stops_on_ice_slides_on()
    {
        SceneObjectOf(2032, 0);
        Run(5);
        Assert.True(hero.m_MoveCtrl!.GetOnIce());
        Assert.InRange(Slide(), 1, 2.5f);
        Map.ClearCurrentyGoods();
        Run(5);
        hero.SetPosition(Middle);
        // The same movement on plain floor is the control: without ice he may drift no more than
        // 0.1 after release. He was put back first because the slide had carried him away.
        Assert.Equal(0, Slide(), 0.1);

        float Slide()
        {
            var right = new JoyData { name = ConstString.MoveJoy, action = "Run", length = 50 };
            right.UpdateDirectionByAngle(90);
            hero.m_MoveCtrl!.OnMoveStart(right, false);
            hero.m_MoveCtrl.OnMoving(right, false);
            Run(30);
            hero.m_MoveCtrl.OnMoveEnd(right, false);
            // Measuring starts at the release, so the 30 frames of walking do not count as
            // sliding.
            var released = hero.position.X;
            Run(200);
            return hero.position.X - released;
        }
    }

    /// <summary>The hero leaves while the flame burns, and when the boulder has rolled.</summary>
    [Theory]
    [InlineData(1013, "Goods1013", 150)]
    [InlineData(2031, "area", 40)]
    public void A_trap_begins_anew_in_the_next_room(int goods, string part, int frames)
    {
        var trap = SceneObjectOf(goods, 3);
        Run(1);
        var moving = trap.FindDeep(part)!.Transform;
        var atFirst = (moving.LocalPosition, moving.LocalRotation, moving.LocalScale);
        hero.SetPosition(moving.Position with { X = moving.Position.X - 0.8f, Y = 0 });
        Run(frames);
        // Without proof that the part had moved, finding it at its first state later would mean
        // nothing.
        Assert.NotEqual(atFirst, (moving.LocalPosition, moving.LocalRotation, moving.LocalScale));
        Map.ClearCurrentyGoods();
        hero.SetPosition(Middle);
        Run(5);
        Assert.Same(trap, SceneObjectOf(goods, 3));
        // One frame, as before the first reading, so that both states are compared at the same
        // age.
        Run(1);
        Assert.Equal(atFirst, (moving.LocalPosition, moving.LocalRotation, moving.LocalScale));
    }

    /// <summary>All things of rooms. The hero walks through each, and finds it in the next room again.</summary>
    [Fact]
    public void The_second_life_of_a_thing_is_like_the_first()
    {
        var faults = new List<string>();
        foreach (var id in TableTool.LocalModelManager.Instance.Goods_goods.GetAllBeans().Select(static row => row.GoodID).ToArray())
        {
            var item = Put();
            var first = Looks.Of(item);
            var position = item.Transform.Position;
            // Passes the thing from left to right, stopping 40 frames at each point, to set off
            // whatever reacts to nearness or touch.
            foreach (var aside in (float[])[-0.8f, 0, 0.8f])
            {
                hero.SetPosition(position with { X = position.X + aside, Y = 0 });
                Run(40);
            }

            Map.ClearCurrentyGoods();
            if (Put() == item) // some are made anew each time
                faults.AddRange(FighterLook.Differences($"{id} {item.Name}", first, Looks.Of(item)));
            Map.ClearCurrentyGoods();

            SceneObject Put()
            {
                hero.SetPosition(Map.GetWorldPosition(1, 1));
                // The walk through earlier things may have wounded him, and a dead hero would
                // spoil the rest of the list.
                hero.m_EntityData.ChangeHP(hero, hero.m_EntityData.MaxHP);
                SceneObject? made = null;
                Map.CreateGood(id, 8, 7, created => made = created);
                // A saw created alone is given an end for its way here, one unit to the right of
                // its start.
                if (made?.GetComponentInChildren<Goods2001>() is { } saw)
                    saw.SetEndPosition(saw.Transform.LocalPosition + Vector3.UnitX);
                Run(1);
                return made!;
            }
        }

        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>In each map that has saws, whoever waits for the hero and whatever he is given lies beside their ways.</summary>
    [Fact]
    public void What_the_hero_should_walk_to_lies_where_no_saw_runs()
    {
        const int Gift = 9003;
        const int WholeWay = 300;
        var faults = new List<string>();
        // Maps count as having saws if a cell holds an id from 2001 to 2008. Several rows can
        // share a map, hence the Distinct.
        var maps = LocalModelManager.Instance.Level_map.GetAllBeans().Where(static row => row.Column.Any(static cell => cell is > 2000 and < 2009))
            .Select(static row => row.MapID).Distinct().ToList();
        foreach (var map in maps)
        {
            Map.ClearCurrentyGoods();
            Build(map);
            hero.SetPosition(Map.GetWorldPosition(Map.width / 2, Map.height - 2));
            Map.CreateGoodExtra(Gift, Map.width / 2, 2);
            Map.CreateGoodExtra(Gift, Map.width / 2, Map.height / 2);
            Map.CreateDropGood(Gift);
            // Relies on the three gifts just created being the last in the list, so nothing else
            // may be created in between.
            var gifts = Map.mGoodsList.TakeLast(3).ToList();
            var saws = Map.mGoodsList.Select(static goods => goods.GetComponentInChildren<Goods2001>()).OfType<Goods2001>().ToList();
            // A map in which no saw was found would otherwise pass without being checked.
            Assert.NotEmpty(saws);
            for (var frame = 0; frame < WholeWay; frame += 10)
            {
                Run(10);
                // Checked every tenth frame, 30 times for each map. One gift closer than 1 to a
                // saw is enough, and the map is then reported once.
                if (saws.Exists(saw => gifts.Exists(gift => Vector3.Distance(saw.Transform.Position, gift.Transform.Position) < 1)))
                {
                    faults.Add($"{map}");
                    break;
                }
            }
        }

        Assert.Empty(faults);
    }

    [Fact]
    public void A_whirlpool_spares_the_hero_at_first_in_each_room()
    {
        const int Pinched = 9054;
        // The second round shows that the time of grace starts over: again nothing after 150
        // frames, and the buff by frame 210.
        for (var room = 0; room < 2; room++)
        {
            SceneObjectOf(2016, 0);
            Run(150);
            Assert.False(hero.HaveBuff(Pinched));
            Run(60);
            Assert.True(hero.HaveBuff(Pinched));
            Map.ClearCurrentyGoods();
            Run(1);
        }
    }

    [Fact]
    public void The_pointer_to_a_lamp_ends_with_the_battle()
    {
        var lamp = SceneObjectOf(7010, 2).GetComponentInChildren<GoodsBase>(alsoInactive: true)!;
        // The arrow is created here without a parent, so the lamp's removal alone need not take it
        // along.
        lamp.arrow = new("ArrowTip");
        Map.ClearCurrentyGoods();
        GameLogic.Release.GoodsCreate.Release();
        Run(2);
        Assert.False(lamp.arrow.Exists());
    }

    [Fact]
    public void No_lamp_stands_in_another()
    {
        const int Lamps = 40;
        var places = new HashSet<System.Numerics.Vector3>();
        for (var i = 0; i < Lamps; i++)
        {
            var cell = Map.GetRanEmptyPos(maxRadius: 0, minRadius: 0);
            // Each lamp is placed before the next cell is asked for, so that the search can see
            // it. Two lamps at one position would merge in the set and leave 39 places.
            Map.CreateGood(7012, cell.x, cell.y, lamp => places.Add(lamp.Transform.Position));
        }

        Assert.Equal(Lamps, places.Count);
    }

    private static SceneObject SceneObjectOf(int goods, int beside)
    {
        SceneObject? made = null;
        // Positive values go to the right and negative ones to lower rows: 3 gives cell (8, 7), -2
        // gives (5, 5), and 0 the hero's own cell. The result is read straight after the call, so
        // the callback must have run by then.
        Map.CreateGood(goods, 5 + (beside > 0 ? beside : 0), 7 + (beside < 0 ? beside : 0), created => made = created);
        return made!;
    }
}
