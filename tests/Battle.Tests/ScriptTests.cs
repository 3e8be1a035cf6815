/*
 * Lets monsters act in a simulated battle and judges their scripts by what shows from outside:
 * positions, bullets, health, attributes and recorded errors. A test places fighters through
 * Ground, lets time pass with Run, counted in frames at 60 to the second, and then compares with
 * values taken earlier. Some tests steer a monster with a script of their own, which needs
 * SetEntity before Init and DeInit at the end. The tests on hindrances describe what a fighter
 * cannot do as Held flags, so that losses and leftovers come out of bit arithmetic.
 */
using System.Numerics;
using Game.Battle;
using Ordeals;

namespace Battle.Tests;

public sealed class ScriptTests : BattleTest
{
    [Theory]
    [InlineData(3001, true)]
    [InlineData(3002, true)]
    [InlineData(3003, false)]
    [InlineData(3006, true)]
    [InlineData(3007, true)]
    [InlineData(3011, true)]
    [InlineData(3012, true)]
    [InlineData(3034, true)]
    [InlineData(5001, true)]
    public void Every_monster_of_the_first_chapter_does_something(int id, bool walks)
    {
        Ground.AddHero().ChangeWeapon(NoWeapon);
        var monster = Ground.Add(id, 0, 4)!;
        var start = monster.position;
        var farthest = 0f;
        var hasShot = false;
        // Ten seconds, looked at after each single frame: a monster may walk back to its start and
        // a bullet may be gone again, so the end state alone would not tell.
        for (var i = 0; i < 600; i++)
        {
            Run(1);
            farthest = Math.Max(farthest, Vector3.Distance(start, monster.position));
            hasShot |= GameLogic.Release.Bullet.Count > 0;
        }

        // This holds in both directions. Monster 3003 has to stay within half a unit of its start,
        // and the next line then demands a shot from it.
        Assert.Equal(walks, farthest > 0.5f);
        Assert.True(walks || hasShot);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(3026, "a sign")]
    [InlineData(3043, "a rush")]
    [InlineData(4063, "haste", 300)]
    [InlineData(5035, "shots that come back")]
    [InlineData(5080, "rage")]
    public void What_a_script_gives_its_monster_is_gone_with_the_monsters_body(int id, string what, int frames = 100)
    {
        const int Frog = 5104;
        var hero = Ground.AddHero();
        hero.ChangeWeapon(NoWeapon);
        var monster = AddIdle(0, 2, id);
        GameLogic.SendHit_Skill(monster, hero, -monster.m_EntityData.MaxHP * 9 / 10, 0);
        // Taken after the heavy hit, so what that hit changes at once belongs to the baseline.
        // Only what comes with the new action, the hit of 1 and the frames that follow counts as
        // given by the script.
        var before = Look();
        monster.ChangeAIAction(-1);
        GameLogic.SendHit_Skill(monster, hero, -1, 0);
        Run(frames);
        // Without this check the last comparison would also pass for a script that never gave its
        // monster anything.
        Assert.True(before != Look(), $"no {what}");
        monster.EntityChangeBody(Frog);
        Assert.Equal(before, Look());

        (long, long, bool, int, bool) Look()
        {
            var has = monster.m_EntityData.attribute;
            // Tuples compare field by field, so a single differing value is enough. An effect node
            // that is not found counts as switched off, because null is not equal to true.
            return (has.AttackValue.ValuePercent, has.MoveSpeed.ValuePercent, has.ReboundWall.Enable,
                monster.SprintWeaponID, monster.SceneObject.FindDeep("Game/Effects/soul")?.ActiveSelf == true);
        }
    }

    /// <summary>
    /// Holding and changing the body are tried in both orders: held first and then turned into a
    /// frog, and held as a frog and then turned back. The speed stays 0 as long as the hold lasts,
    /// and afterwards it is that of the present body, 1.6 for the frog and usualSpeed for the
    /// monster itself.
    /// </summary>
    [Theory]
    [InlineData(Turret)]
    [InlineData(5003)]
    public void Who_is_held_and_turns_into_a_frog_does_not_hop_away(int id)
    {
        const int Frog = 5104, Tongue = 1021037;
        var hero = Ground.AddHero();
        hero.ChangeWeapon(NoWeapon);
        var monster = AddIdle(0, 2, id);
        var usualSpeed = monster.m_EntityData.GetSpeed();
        GameLogic.SendBuff(monster, hero, Tongue);
        monster.EntityChangeBody(Frog);
        Assert.Equal(0, monster.m_EntityData.GetSpeed());
        GameLogic.SendRemoveBuff(monster, Tongue);
        Assert.Equal(1.6f, monster.m_EntityData.GetSpeed());
        GameLogic.SendBuff(monster, hero, Tongue);
        monster.ResetToDefauleBody();
        Assert.Equal(0, monster.m_EntityData.GetSpeed());
        GameLogic.SendRemoveBuff(monster, Tongue);
        Assert.Equal(usualSpeed, monster.m_EntityData.GetSpeed());
    }

    [Fact]
    public void Who_calls_others_throws_them_to_all_sides()
    {
        var caller = AddIdle(0, 0, 3052);
        var columns = new HashSet<float>();
        for (var i = 0; i < 100; i++)
        {
            caller.ChangeAIAction(-1);
            // The set keeps each X once, so its size tells how many different columns a hundred
            // calls aimed at. A caller with one fixed target would end with a count of 1.
            columns.Add(caller.CallEndPos.X);
        }

        Assert.True(columns.Count > 5);
    }

    [Fact]
    public void A_hero_who_comes_into_a_room_has_time_to_look_round_before_a_beam_reaches_him()
    {
        const int CloudFisher = 3263, Second = 60;
        var hero = Ground.AddHero();
        hero.m_AttackCtrl!.SetCanAttack(false);
        var full = hero.m_EntityData.CurrentHP;
        // Seven of them stand side by side, from column -3 to column 3.
        for (var x = -3; x <= 3; x++)
            Ground.Add(CloudFisher, x, 5);
        // 60 * 3 / 2 gives 90 frames, a second and a half without harm. The three seconds after
        // that must bring a loss, which proves that the beams can reach him where he stands.
        Run(Second * 3 / 2);
        Assert.Equal(full, hero.m_EntityData.CurrentHP);
        Run(3 * Second);
        Assert.True(hero.m_EntityData.CurrentHP < full);
    }

    [Theory]
    [InlineData(11006, 3002)]
    [InlineData(14204, 3017)]
    [InlineData(14405, 3071)]
    [InlineData(14501, 3033)]
    [InlineData(14808, 3107)]
    [InlineData(14810, 3103)]
    [InlineData(15009, 3046)]
    public void Who_stands_still_behind_stones_is_found_before_long(int map, int id)
    {
        // The battle lasts 3600 frames, a minute, and at most 900 frames in a row, 15 seconds, may
        // pass without a change in health.
        const int Frames = 3600, Longest = 15 * 60;
        Build(map);
        // The path data are set up after Build, so that they are made with the room in place, and
        // before any fighter is there to need them.
        GameLogic.Release.Path.InitData();
        EntityBase[] both = [Ground.AddHero(0, -8), Ground.Add(id, 0, 7)!];
        foreach (var fighter in both)
            fighter.m_EntityData.ExcuteAttributes("HPMax%", 100_0000);
        var health = 0L;
        var quiet = 0;
        for (var i = 0; i < Frames; i++)
        {
            Run(1);
            // The right side of the assignment below is worked out before either variable changes,
            // so now is compared with the sum of the frame before. Sums of 100, 100 and 90 make
            // quiet go from 0 to 1 and back to 0.
            var now = both.Sum(static fighter => fighter.m_EntityData.CurrentHP);
            (health, quiet) = (now, now == health ? quiet + 1 : 0);
            Assert.True(quiet < Longest, $"nothing happens after {i / 60} s: {id} stands at {both[1].position}");
        }
    }

    [Fact]
    public void The_bull_runs_down_whoever_is_in_its_way()
    {
        var hero = Ground.AddHero(0, -5);
        var foe = AddIdle(0, 1);
        // The hero's own attack is off, so the loss of health that is asserted below does not come
        // from his weapon.
        hero.m_AttackCtrl!.SetCanAttack(false);
        var before = foe.m_EntityData.CurrentHP;
        hero.CreatePartBody(1813, new(0, 0, -3), 0, 50, 1);
        Run(300);
        Assert.True(foe.m_EntityData.CurrentHP < before);
    }

    /// <summary>A sample: <c>./bench creatures</c> tries all monsters with all that can hinder them.</summary>
    [Fact]
    public void Who_was_held_stunned_frightened_or_changed_goes_on_with_its_plan()
    {
        // Every third monster is taken, and each one gets three hindrances in a row from the list.
        // The index i counts the chosen monsters: the first gets hindrances 0 to 2, the second 3
        // to 5, and the remainder wraps round at the end of the list.
        const int Every = 3, Each = 3, Steps = 4;
        var hindrances = Hindrance.FindAll();
        var stopped = Ordeal.Monsters().Where(static (_, i) => i % Every == 0)
            .SelectMany((id, i) => new Ordeal(id).Undergo(
                Enumerable.Range(i * Each, Each).Select(n => hindrances[n % hindrances.Count]), Steps)
                .Select(fault => $"{id}, {fault}\n"));
        // The query is deferred, so the ordeals are gone through while Concat walks it. An empty
        // text means no faults, and otherwise the failure message lists them all.
        Assert.Equal("", string.Concat(stopped));
    }

    /// <summary>It blinks anew, so that there is time to step aside.</summary>
    [Theory]
    [InlineData(3049, 200)]
    [InlineData(3099, 140)]
    public void Who_is_stunned_while_it_warns_does_not_shoot_as_it_wakes(int id, int warns)
    {
        // After waking, the monster must hold its fire for 27 frames and have a bullet in the air
        // after 54. That leaves room for a new warning, but not for a shot carried over from
        // before the stun.
        const int Stunned = 60, Warning = 27;
        Ground.AddHero(0, -4).ChangeWeapon(NoWeapon);
        var monster = Ground.Add(id, 0, 4)!;
        Run(warns);
        monster.m_EntityData.UpdateDizzy(1);
        Run(Stunned);
        // Takes back the 1 given above. The two calls belong together, or the monster would stay
        // stunned.
        monster.m_EntityData.UpdateDizzy(-1);
        Run(Warning);
        Assert.Equal(0, GameLogic.Release.Bullet.Count);
        Run(Warning);
        Assert.NotEqual(0, GameLogic.Release.Bullet.Count);
    }

    /// <summary>Whichever ends first: what the other one holds stays held.</summary>
    [Fact]
    public void Who_is_held_by_two_things_is_free_when_both_have_ended()
    {
        var hindrances = Hindrance.FindAll();
        Ground.AddHero(0, -4).ChangeWeapon(NoWeapon);
        var wrong = new List<string>();
        foreach (var lasting in hindrances)
        {
            // The yardstick for this hindrance: what it holds when no other one interferes.
            var alone = HeldBy(lasting);
            // A hold has to survive in both orders, hence the intersection of the two results. If
            // it holds Legs and Arms alone (3), only Legs in one order (1) and both in the other
            // (3), then 3 & ~(1 & 3) is 2, and Arms are reported as lost.
            foreach (var brief in hindrances.Where(other => other != lasting))
                if ((alone & ~(HeldBy(lasting, before: brief) & HeldBy(lasting, after: brief))) is not Held.Nothing and var lost)
                    wrong.Add($"{lasting.Name} holds no {lost} any more when {brief.Name} has ended");
        }

        // If no hindrance held anything, the loops above would find no loss and prove nothing.
        // These calls can still add to the list, which is read afterwards.
        Assert.Contains(hindrances, hindrance => HeldBy(hindrance) != Held.Nothing);
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));

        // What one of them holds while another one, which began before or after it, comes and goes.
        Held HeldBy(Hindrance lasting, Hindrance? before = null, Hindrance? after = null)
        {
            const int Walker = 3001, Second = 60;
            const long Plenty = 1_000_000_000;
            var fighter = AddIdle(0, 4, Walker);
            fighter.m_EntityData.MaxHP = Plenty;
            fighter.m_EntityData.CurrentHP = Plenty;
            // Measured before anything begins, because Look judges a slowed fighter against his
            // own usual speed.
            var speed = fighter.m_EntityData.GetSpeed();
            before?.Begin(fighter);
            lasting.Begin(fighter);
            after?.Begin(fighter);
            Run(1);
            var brief = before ?? after;
            // The other hindrance ends first, and only then is the lasting one looked at. If that
            // one is no longer on, the result is Held.All, which takes nothing away from the
            // intersection and so accuses nobody.
            End(brief);
            // It may have ended by itself, or never begun.
            var held = lasting.IsOn(fighter) ? Look(fighter, speed) : Held.All;
            End(lasting);
            // With both ended the fighter has to be entirely free. What is still held goes
            // straight into the shared list, since the return value speaks only of the time
            // before.
            if (Look(fighter, speed) is not Held.Nothing and var left)
                wrong.Add($"{lasting.Name} and {brief?.Name} have ended, and still hold its {left}");
            // Each call uses a fighter of its own on the same spot, so he has to go before the
            // next one comes.
            fighter.DeInit();
            return held;

            // Some hindrances are not off at once after Lift, so this waits up to 60 frames for
            // them. With null it does nothing and no time passes.
            void End(Hindrance? hindrance)
            {
                hindrance?.Lift(fighter);
                for (var i = 0; i < Second && hindrance?.IsOn(fighter) == true; i++)
                    Run(1);
            }
        }

        // Mere slowness is no hold: the Speed flag is set only below a tenth of the usual speed.
        // Of 5 units, 0.4 counts as held and 2.5 does not.
        static Held Look(EntityBase fighter, float speed) =>
            (fighter.IsFreeToWalk ? 0 : Held.Legs) | (fighter.IsAttackAllowed ? 0 : Held.Arms)
            | (fighter.m_EntityData.GetIsFear() ? Held.Courage : 0) | (fighter.m_EntityData.GetIsDisorder() ? Held.Loyalty : 0)
            | (fighter.m_EntityData.GetSpeed() < speed / 10 ? Held.Speed : 0);
    }

    [Fact]
    public void Who_blinks_behind_a_hero_at_the_wall_stays_in_the_room()
    {
        const int Blinker = 3253;
        Build(14810);
        GameLogic.Release.Path.InitData();
        var map = GameLogic.Release.MapCreatorCtrl;
        var farthest = 0f;
        Ground.AddHero(map.width / 2, 0).ChangeWeapon(NoWeapon);
        var monster = Ground.Add(Blinker, 0, 0)!;
        for (var i = 0; i < 1200; i++)
        {
            Run(1);
            farthest = Math.Max(farthest, monster.position.X);
        }

        // The lower bound matters as much as the upper one: the monster must have come as far as
        // the hero's column at the wall, or it would pass without ever blinking there.
        Assert.InRange(farthest, map.width / 2 - 0.5f, map.width / 2 + 0.5f);
    }

    [Fact]
    public void A_summoner_calls_as_many_as_may_live_and_no_more_than_it_has()
    {
        // At most 3 may live at a time, 5 may come in all and 2 come per call. The answer is the
        // smallest of these limits, less what is alive or already used up, which is 2 at first.
        var calls = new AIBase.CallData { CallID = 1, MaxAliveCount = 3, MaxCount = 5, perCount = 2 };
        Assert.Equal(2, calls.GetCallCount());
        calls.AddCall();
        calls.AddCall();
        // Two are alive, so there is room for 3 - 2 = 1, although a call could bring 2.
        Assert.Equal(1, calls.GetCallCount());
        calls.AddCall();
        Assert.False(calls.GetCanCall());
        for (var i = 0; i < 3; i++)
            calls.RemoveCall();
        // All three have died, but they stay counted: 5 - 3 leaves 2.
        Assert.Equal(2, calls.GetCallCount());
        calls.AddCall();
        calls.AddCall();
        calls.RemoveCall();
        // Only one is alive now, yet all 5 have been called, so dying makes no room any more.
        Assert.False(calls.GetCanCall());
    }

    [Fact]
    public void A_summoner_that_cannot_call_any_more_makes_no_garbage()
    {
        const int Summoner = 3052;
        Ground.AddHero().ChangeWeapon(NoWeapon);
        Ground.Add(Summoner, 0, 4);
        // Twenty seconds in which the summoner can use up its calls, so that what follows measures
        // it when it has none left.
        Run(1200);
        Assert.InRange(Littering(600), 0, 60);
    }

    [Fact]
    public void What_a_step_changes_for_its_time_is_put_back_also_when_it_is_cut_short()
    {
        Ground.AddHero();
        var monster = AddIdle(0, 4, 3001);
        var script = new Charger();
        script.SetEntity(monster);
        script.Init(false);
        Run(60);
        Assert.Equal(Charger.Weapon, monster.SprintWeaponID);
        // The step is cut short here, and the weapon has to go back to 0 at once, without another
        // frame. The script itself lives on and begins the step again within the next 60 frames.
        script.RemoveCurrentAction();
        Assert.Equal(0, monster.SprintWeaponID);
        Run(60);
        Assert.Equal(Charger.Weapon, monster.SprintWeaponID);
        script.DeInit();
        Assert.Equal(0, monster.SprintWeaponID);
    }

    [Fact]
    public void Who_reaches_the_goal_that_is_defended_damages_it_and_perishes()
    {
        Ground.AddHero().ChangeWeapon(NoWeapon);
        var monster = (EntityCallBase)Ground.Add(3001, 0, 4)!;
        GameLogic.Hold.BattleData.AddTowerMaxHP(1000);
        // The monster's own script is ended first, or two scripts would steer the same body.
        monster.GetAI()!.DeInit();
        var script = new AITargetAction();
        script.SetEntity(monster);
        script.Init(false);
        Run(60);
        // After a second it must be strictly between its start at 4 and the goal, so it really
        // walks there, and the goal is still whole.
        Assert.InRange(monster.position.Z, 0.1f, 3.9f);
        Assert.Equal(1, GameLogic.Hold.BattleData.GetTowerHPPercent());
        Run(240);
        Assert.True(monster.GetIsDead());
        // One monster costs the goal a fifth of its health and dies of it, so it cannot strike
        // twice.
        Assert.Equal(0.8f, GameLogic.Hold.BattleData.GetTowerHPPercent());
        script.DeInit();
    }

    [Fact]
    public void A_monster_on_a_page_runs_down_the_screen()
    {
        var monster = (EntityCallBase)Ground.Add(3001, 0, 4)!;
        monster.GetAI()!.DeInit();
        var script = new AIUIAction();
        script.SetEntity(monster);
        script.Init(false);
        Run(60);
        // From 4 to about 1 within 60 frames is a pace of three units a second, give or take 0.2.
        Assert.Equal(1, monster.position.Z, 0.2f);
        script.DeInit();
    }

    [Fact]
    public void Who_wanders_about_is_not_drawn_to_one_side_of_the_room()
    {
        const int Seconds = 600;
        var wanderer = Ground.AddHero<EntityUIHero>(x: 0, z: 0);
        wanderer.m_AttackCtrl!.SetCanAttack(false);
        var sum = 0f;
        for (var second = 0; second < Seconds; second++)
        {
            Run(60);
            sum += wanderer.position.X;
        }

        Assert.Equal(0, sum / Seconds, tolerance: 0.8f);
    }

    /// <summary>
    /// The members are single bits, because the tests intersect and invert them. All is their sum,
    /// 1 + 2 + 4 + 8 + 16 = 31, and has to grow with any new flag.
    /// </summary>
    [Flags]
    private enum Held
    {
        Nothing = 0,
        Legs = 1,
        Arms = 2,
        Courage = 4,
        Loyalty = 8,
        Speed = 16,
        All = 31,
    }

    /// <summary>
    /// One step that sets the sprint weapon round a wait much longer than the 60 frames a test
    /// runs, so the weapon goes back to 0 only when the test cuts the step short.
    /// </summary>
    private sealed class Charger() : Script(s => [s.Sprint(Weapon, s.Wait(10000))])
    {
        public const int Weapon = 1205;
    }
}
