/*
 * Teaches a hero skills one by one or in families and checks what they do to him, to his enemies
 * and to the room, also across EnterRoom. The constructor sets up the hero and one idle enemy for
 * each test, with his own attack off, so that hits come when a test asks for them. Time passes
 * only in Run, at 60 frames to the second, while Hit and the hero's events can be raised many
 * times within one frame. Tests that depend on the saved run call BattleIn_Init before the skill
 * is learned.
 */
using System.Numerics;
using Engine;
using Engine.Models;
using Game.Battle;
using Game.Save;
using Trials;

namespace Battle.Tests;

/// <summary>Skills that are learned together, and those that leave something in the room.</summary>
public sealed class SkillFamilyTests : BattleTest
{
    private const int Walker = 3001, Archer = 3006;

    private readonly EntityHero hero;
    private readonly EntityBase enemy;
    /// <summary>
    /// Number of the last arrow made by Hit. It goes up before each use, so no two of them belong
    /// to the same volley.
    /// </summary>
    private int volley = 100;

    public SkillFamilyTests()
    {
        hero = Ground.AddHero();
        enemy = AddIdle(0, 3);
        Run(2);
        hero.m_AttackCtrl!.SetCanAttack(false);
        // Many skills work by chance. With a fixed seed, set after the two frames above, each test
        // draws the same numbers every time it runs.
        GameRandom.Seed(1);
    }

    /// <summary>
    /// Worked out anew at each reading, so a test that wants to compare has to keep the earlier
    /// value.
    /// </summary>
    private long Attack => hero.m_EntityData.attribute.AttackValue.ValuePercent;

    [Fact]
    public void A_walking_hero_leaves_ground_that_marks_enemies_until_the_next_room()
    {
        hero.AddSkillInternal(1014, 1);
        for (var i = 0; i < 30; i++)
        {
            // Thirty steps of 0.3 take him 9 units forward, leaving his trail along the way.
            hero.SetPositionBy(new(0, 0, 0.3f));
            Run(1);
        }

        Assert.True(enemy.HaveBuff(10007000));
        EnterRoom(2);
        // The mark may still be on the enemy from the last room, so it gets time to run out. Only
        // ground that had come along could have renewed it after that.
        Run(400);
        Assert.False(enemy.HaveBuff(10007000));
    }

    [Fact]
    public void A_monster_that_keeps_burning_crackles_every_four_seconds()
    {
        const int Crackling = 9004015, Fire = 10007000, Second = 60;
        hero.AddSkillInternal(Crackling, 1);
        enemy.m_EntityData.ExcuteAttributes("HPMax", 1000000);
        var crackleCount = 0;
        // Only hits that come from a skill are counted, so the other harm the enemy takes does not
        // blur the number.
        enemy.OnHitted += (_, _, hit) => crackleCount += hit.sourcetype == HitSourceType.eSkill ? 1 : 0;
        for (var second = 0; second < 9; second++)
        {
            GameLogic.SendBuff(enemy, hero, Fire, 1, 0);
            Run(Second);
        }

        // The fire is renewed each second for nine seconds. Four seconds fit into that twice, so
        // two crackles are due.
        Assert.Equal(2, crackleCount);
    }

    /// <summary>Ten skills cheer the hero up for some seconds, and two of them for as long as something is so.</summary>
    [Fact]
    public void What_one_skill_gives_no_other_takes_away()
    {
        const int Cheered = 1055, Antidote = 1000803, GreenParty = 1000804, Poison = 1005, Seconds = 60;
        hero.AddSkillInternal(GreenParty, 1);
        hero.AddSkillInternal(Antidote, 1);
        GameLogic.SendBuff(hero, Cheered, 1, 0);
        // The cheer given for a time is still there after four seconds and gone after six. The
        // later checks measure against this span.
        Run(4 * Seconds);
        Assert.True(hero.HaveBuff(Cheered));
        Run(2 * Seconds);
        Assert.False(hero.HaveBuff(Cheered));

        hero.m_EntityData.ChangeHP(null, -hero.m_EntityData.MaxHP / 2);
        // Eight seconds are longer than a timed cheer lasts, so it is his low health that keeps it
        // up. Healing him ends it at once, with no frame in between.
        Run(8 * Seconds);
        Assert.True(hero.HaveBuff(Cheered));
        hero.m_EntityData.ChangeHP(null, hero.m_EntityData.MaxHP);
        Assert.False(hero.HaveBuff(Cheered));

        EntityBase[] ill = [AddIdle(-2, 4), AddIdle(2, 4), enemy];
        foreach (var monster in ill)
            monster.m_EntityData.ExcuteAttributes("HPMax", 1000000);
        for (var second = 0; second < 8; second++)
        {
            foreach (var monster in ill)
                GameLogic.SendBuff(monster, hero, Poison, 1, 0);
            Run(Seconds);
        }

        Assert.True(hero.HaveBuff(Cheered));
        // Now both reasons hold together. Curing the monsters ends the lasting one, but the timed
        // cheer given here has to run its own course: there after four seconds, gone after six.
        GameLogic.SendBuff(hero, Cheered, 1, 0);
        foreach (var monster in ill)
            monster.RemoveSomeBuff();
        Run(4 * Seconds);
        Assert.True(hero.HaveBuff(Cheered));
        Run(2 * Seconds);
        Assert.False(hero.HaveBuff(Cheered));
    }

    [Fact]
    public void A_torn_robe_is_mended_though_the_game_was_closed()
    {
        const int robe = 1021004, needle = 1021005, torn = 100;
        LocalSave.Instance.BattleIn_Init();
        // The notes stand for what the closed game had saved. They are written before the skills
        // are learned, because the shield has to begin with the noted 100.
        LocalSave.Instance.Notes["SkillAlone1021004_absorbvalue"] = 1;
        LocalSave.Instance.Notes["SuitAbsorb_CurrentHitValue"] = torn;
        hero.AddSkillInternal(robe, 1);
        hero.AddSkillInternal(needle, 1);
        Assert.Equal(torn, hero.m_EntityData.GetSuitAbsorb_CurrentHitValue());
        EnterRoom(2);
        Assert.True(hero.m_EntityData.GetSuitAbsorb_CurrentHitValue() > torn);
    }

    [Fact]
    public void A_skill_that_was_forgotten_counts_anew_when_it_is_learned_again()
    {
        const int surfersTowel = 9003020, second = 60;
        LocalSave.Instance.BattleIn_Init();
        var tide = 0;
        hero.OnEquipSkillBuffUpdate += (_, count, _, _) => tide = count;
        hero.AddSkillInternal(surfersTowel, 1);
        Run(10 * second);
        Assert.True(tide > 1);
        hero.RemoveSkill(surfersTowel);
        // Set back by hand, so that only what the newly learned skill reports is seen. A count
        // that simply went on would show more than 0 within the second.
        tide = 0;
        hero.AddSkillInternal(surfersTowel, 1);
        Run(second);
        Assert.Equal(0, tide);
    }

    /// <summary>The game may be closed there before anybody hits him.</summary>
    [Fact]
    public void A_quiet_moments_shield_is_noted_in_the_room_into_which_he_brings_it()
    {
        const int quietMoment = 1009300, sixSeconds = 360;
        LocalSave.Instance.BattleIn_Init();
        hero.AddSkillInternal(quietMoment, 1);
        EnterRoom(2);
        Run(sixSeconds);
        var shield = hero.m_EntityData.GetAbsorb_CurrentHitValue();
        Assert.True(shield > 0);
        // Nobody hits him in between. Entering the next room must be enough to write the shield
        // into the notes.
        EnterRoom(3);
        Assert.Equal(shield, LocalSave.Instance.Notes["Absorb_CurrentHitValue"]);
    }

    [Fact]
    public void Three_mud_kids_are_of_three_kinds_and_strengthen_the_hero_while_they_live()
    {
        var before = Attack;
        enemy.m_EntityData.ExcuteAttributes("HPMax", 1000000);
        // The upgrades may come first.
        hero.AddSkillInternal(1021030, 1);
        hero.AddSkillInternal(1021029, 1);
        hero.AddSkillInternal(1021031, 1);
        // The kids come by chance, so there are up to a hundred rounds of twenty hits, ending as
        // soon as three are there.
        for (var i = 0; i < 100 && Kids().Count < 3; i++)
        {
            Run(10);
            for (var hits = 0; hits < 20; hits++)
                Hit(enemy);
        }

        Assert.Equal([1835, 1836, 1837], Kids().Select(kid => kid.ClassID).Order());
        // 1500 are added once and 800 for each living kid: 1500 + 3 * 800 = 3900.
        Assert.Equal(before + 1500 + 3 * 800, Attack);

        const int sting = 1021030, fiveSeconds = 300;
        // The enemy is put one unit beside the kid of class 1836, and then only hits that carry
        // its buff are counted.
        enemy.SetPosition(Kids().Single(static kid => kid.ClassID == 1836).position + Vector3.UnitX);
        var stings = 0;
        enemy.OnHitted += (_, _, hit) => stings += hit.buffid == sting ? 1 : 0;
        Run(fiveSeconds);
        // Nine or ten stings in 300 frames make about two a second. The range allows for where in
        // its rhythm the first one falls.
        Assert.InRange(stings, 9, 10);

        // Forgetting the one skill and changing the room must undo everything: the kids, the sting
        // on the enemy and the whole bonus, although the two upgrades stay learned.
        hero.RemoveSkill(1021031);
        EnterRoom(2);
        Run(2);
        Assert.Empty(Kids());
        Assert.False(enemy.HaveBuff(sting));
        Assert.Equal(before, Attack);

        List<EntityPartBodyBase> Kids() => GameLogic.Release.Entity.GetSelfPartBodys(hero);
    }

    /// <summary>Most of its skills only change what other skills do.</summary>
    [Fact]
    public void The_suit_of_curses_teaches_all_that_its_skills_need()
    {
        const int snowLanternSet = 7, weakened = 9021, cheered = 1055;
        enemy.m_EntityData.ExcuteAttributes("HPMax", 1000000);
        var suit = TableTool.LocalModelManager.Instance.Equip_equipSult.GetBeanById(snowLanternSet)!;
        // All the tiers are taught, as if the whole suit were worn. The checks below fail if a
        // skill is not among them that another one builds on.
        foreach (var skill in suit.Tiers.SelectMany(suit.SkillsOf))
            hero.AddSkillInternal(skill, 1);
        for (var hits = 0; hits < 20; hits++)
            Hit(enemy);
        Run(60);
        Assert.True(enemy.HaveBuff(weakened) && hero.HaveBuff(cheered));

        enemy.m_EntityData.ChangeHP(hero, -enemy.m_EntityData.MaxHP);
        Run(2);
        Assert.Equal(1, hero.m_EntityData.GetArgs<int>("SkillAlone1021028", "isWork"));
    }

    [Fact]
    public void Doors_strengthen_who_passes_and_lock_after_the_third_time()
    {
        // What he wears teaches him before he comes to the first room.
        hero.SetPosition(new(0, 1000, 0));
        hero.AddSkillInternal(1021045, 1);
        hero.AddSkillInternal(1021044, 1);
        hero.SetPosition(Vector3.Zero);
        var before = Attack;
        EnterRoom(2);
        Run(2);
        // Nothing is drawn that is far from the screen.
        Assert.All(Singletons.Get<Stage>().Figures.ToArray(), static figure => Assert.InRange(figure.Transform.Position.Y, -10, 10));
        // Each door draws monsters in.
        Assert.Equal(2, Find<TeleportingDoorHit>().Count);
        var doors = Find<EventTeleportingDoorCtrl>();
        Assert.Equal(2, doors.Count);
        Assert.True(Vector3.Distance(doors[0].Transform.Position, doors[1].Transform.Position) > 3);
        for (var time = 1; time <= 4; time++)
        {
            // Entered by call instead of by walking. The bonus goes 800, 1600, 2400 and then
            // stays, because Math.Min stops at the third time.
            doors[0].Enter(hero.SceneObject);
            Assert.Equal(before + 800 * Math.Min(time, 3), Attack);
            // A little more than ten seconds between two passages.
            Run(620);
        }

        EnterRoom(3);
        // What the doors gave belongs to the room: the next one starts at the old attack, with two
        // new doors.
        Assert.Equal(before, Attack);
        Assert.Equal(2, Find<TeleportingDoorHit>().Count);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Doors_swallow_two_monsters_and_do_not_count_who_falls_through_them_again()
    {
        hero.AddSkillInternal(1021046, 1);
        hero.AddSkillInternal(1021044, 1);
        EnterRoom(2);
        Run(2);
        var door = Find<EventTeleportingDoorCtrl>()[0];
        EntityBase[] monsters = [AddIdle(-3, 1), AddIdle(0, 1), AddIdle(3, 1)];
        // The first monster enters here and once more in the loop. If that counted twice, the door
        // would be full before the second one came, and the result would be true, false, false.
        door.Enter(monsters[0].SceneObject);
        foreach (var monster in monsters)
            door.Enter(monster.SceneObject);
        Assert.Equal([true, true, false], monsters.Select(static monster => monster.GetIsDead()));
    }

    [Fact]
    public void A_pebble_skips_as_often_as_it_can_however_far_apart_its_targets_are()
    {
        const int skippingPebble = 1000316, skips = 3;
        // Four targets, one in the middle and three spread out, with so much health that none of
        // them dies before the pebble has done its skips.
        foreach (var target in (EntityBase[])[enemy, AddIdle(-4, 1), AddIdle(4, 1), AddIdle(0, 7)])
            target.m_EntityData.ExcuteAttributes("HPMax", 1000000);
        var struck = new HashSet<EntityBase>();
        hero.OnHitTarget += (target, _, hit) =>
        {
            // The arrow itself hits as a bullet and is left out. The set keeps each monster once,
            // so a pebble that jumps back and forth between two would not reach the number.
            if (hit.sourcetype == HitSourceType.eSkill)
                struck.Add(target);
        };
        hero.AddSkillInternal(skippingPebble, 1);
        hero.m_AttackCtrl!.SetCanAttack(true);
        Run(200);
        // The first hit and three skips, which makes all four monsters.
        Assert.Equal(1 + skips, struck.Count);
    }

    [Fact]
    public void Three_totems_do_not_hide_each_other()
    {
        const float totemHeight = 1.7f;
        foreach (var skill in (int[])[1021035, 1021036, 1021037])
            hero.AddSkillInternal(skill, 1);
        var pool = GameNode.m_PoolParent;
        for (var room = 2; room < 8; room++)
        {
            EnterRoom(room);
            Run(70);
            var places = Enumerable.Range(0, pool.ChildCount).Select(pool.GetChild)
                .Where(part => part.SceneObject is { ActiveSelf: true, Name: { } name } && name.Contains("totem"))
                .Select(part => part.Position).ToArray();
            Assert.Equal(3, places.Length);
            // Each place is also compared with itself, at distance 0. So exactly one within a
            // totem's height means that the two others are farther away.
            Assert.All(places, place => Assert.Single(places, other => Vector3.Distance(place, other) < totemHeight));
        }
    }

    [Fact]
    public void A_totem_adds_to_hits_until_the_hero_was_hurt_three_times()
    {
        hero.AddSkillInternal(1021035, 1);
        EnterRoom(2);
        Run(70);
        Assert.True(Extra() > 0);
        for (var i = 0; i < 3; i++)
            hero.OnHitted?.Invoke(enemy, -1, default);
        Run(60);
        Assert.Equal(0, Extra());

        long Extra()
        {
            // The call to Hit sends no damage of its own. What the enemy loses within these two
            // frames is therefore what the totem adds.
            var health = enemy.m_EntityData.CurrentHP;
            Hit(enemy);
            Run(2);
            return health - enemy.m_EntityData.CurrentHP;
        }
    }

    /// <summary>
    /// In each room the hero shoots, is hit, and fells somebody. What that brings him for a moment is gone when he has rested, and comes
    /// again in the next room.
    /// </summary>
    [Theory]
    [InlineData(1066)]
    [InlineData(1084)]
    [InlineData(1000307)]
    [InlineData(1000504)]
    [InlineData(1000603)]
    [InlineData(1000612)]
    [InlineData(1000918)]
    [InlineData(1008800)]
    [InlineData(1009500)]
    [InlineData(1009534)]
    [InlineData(1009615)]
    [InlineData(1021011)]
    [InlineData(9000400)]
    public void What_a_skill_brings_for_a_moment_comes_again_in_each_room(int skill)
    {
        const int Shots = 24, Blows = 5, Rest = 900;
        // Some skills ask for a certain weapon, which is put into the box before the skill is lent
        // and learned.
        if (Outfit.WeaponFor([skill]) is { } weapon)
            LocalSave.Instance.mEquip.equipsuit_box.Add(weapon, 0);
        Outfit.Lend(skill);
        var buffs = new HashSet<int>();
        // Remembers each buff that ever touched him. Look then asks which of these he still has.
        hero.OnBuffUpdate += (_, buff, _) => buffs.Add(buff);
        // The same fight without the skill, to know what shooting, wounds and kills bring by
        // themselves.
        var plain = Fight(1);
        hero.AddSkillInternal(skill, 1);
        Fight(2);
        Run(Rest);
        // Read after a first fight with the skill and 15 seconds of rest, so it holds what the
        // skill gives for good and nothing that passes.
        var usual = Look();
        foreach (var room in (int[])[3, 4])
        {
            // Something must show that comes neither from plain fighting nor from the lasting
            // gift, and this in both rooms, not just the first time.
            Assert.NotEmpty(Fight(room).Except(plain).Except(usual));
            // Waits at most 900 frames until he looks as usual, and goes on as soon as he does.
            // The assertion after it also tells what is left over.
            for (var i = 0; i < Rest && !usual.SetEquals(Look()); i++)
                Run(1);
            Assert.Equal(usual, Look());
        }

        HashSet<string> Fight(int room)
        {
            EnterRoom(room);
            var seen = Look();
            hero.m_HatredTarget = enemy;
            for (var shot = 0; shot < Shots; shot++)
            {
                // His attack is off, so the shot is told to the skills through the two events that
                // they can listen to.
                hero.OnBullet?.Invoke(hero.m_Weapon!.m_Data!.BulletID);
                hero.Event_OnAttack?.Invoke();
            }

            for (var blow = 0; blow < Blows; blow++)
            {
                // In each round a new monster dies by the hero, and he loses a thirtieth of his
                // full health. Five rounds cost a sixth, before any healing or shield.
                var victim = AddIdle(3, 3);
                GameLogic.SendHit_Skill(victim, hero, -victim.m_EntityData.MaxHP, 0);
                GameLogic.SendHit_Bullet(hero, enemy, -hero.m_EntityData.MaxHP / 30, HitType.Normal, null, 0);
                Run(10);
                // Collected after each blow, because an effect that lasts less than the whole
                // fight would be missed at the end.
                seen.UnionWith(Look());
            }

            return seen;
        }

        // His numbers, his buffs, and what lies in the room.
        HashSet<string> Look() =>
        [
            .. Gains.Read(hero).Select(static (number, i) => $"{i}: {number}"),
            .. buffs.Where(hero.HaveBuff).Select(static buff => $"buff {buff}"),
            .. Leftovers.Seen(),
        ];
    }

    [Theory]
    [InlineData(1034)]
    [InlineData(1035)]
    public void Who_was_won_over_hurts_the_first_whom_it_touches_and_is_gone(int skill)
    {
        hero.AddSkillInternal(skill, 1);
        // Winning somebody over is a matter of chance, so up to a hundred monsters are felled
        // until one has joined him.
        for (var i = 0; i < 100 && GameLogic.Release.Entity.GetSelfPartBodys(hero).Count == 0; i++)
        {
            var victim = Ground.Add(3001, 0, 0)!;
            Run(1);
            GameLogic.SendHit_Skill(victim, hero, -victim.m_EntityData.MaxHP, 0);
        }

        var health = enemy.m_EntityData.CurrentHP;
        // Waits until the helper is gone, at most 700 frames. The enemy's loss is then its work,
        // since the hero himself does not attack.
        for (var i = 0; i < 700 && GameLogic.Release.Entity.GetSelfPartBodys(hero).Count > 0; i++)
            Run(1);
        Assert.True(enemy.m_EntityData.CurrentHP < health);
    }

    [Theory]
    [InlineData(1033)]
    [InlineData(1034)]
    [InlineData(1035)]
    [InlineData(1000310)]
    public void Who_gets_up_again_is_as_strong_as_the_hero(int skill)
    {
        enemy.m_EntityData.ExcuteAttributes("HPMax", 1000000);
        hero.AddSkillInternal(skill, 1);
        var hardest = 0L;
        // Changes are negative for harm, so the sign is turned. Hits by the hero himself are
        // passed over, and the hardest of all the others is kept.
        enemy.OnHitted += (attacker, change, _) => hardest = attacker == hero ? hardest : Math.Max(hardest, -change);
        FellSome();
        var early = hardest;
        Assert.True(early > 0);
        Run(1440); // those leave who are as strong as he was
        hero.m_EntityData.ExcuteAttributes("Attack", hero.m_EntityData.GetAttackBase() * 9);
        FellSome();
        // Nine times the base attack on top of it makes ten times as much. The hits of the helpers
        // who rise now must follow within a tenfold give or take one, and as hardest only ever
        // grows, the weaker ones before do no harm.
        Assert.InRange(hardest, early * 9, early * 11);

        void FellSome()
        {
            for (var i = 0; i < 8; i++)
            {
                // Eight victims with two seconds after each, which gives a skill that works by
                // chance several tries and the risen ones time to strike.
                var victim = AddIdle(1, 1);
                GameLogic.SendHit_Skill(victim, hero, -victim.m_EntityData.MaxHP, 0);
                Run(120);
            }
        }
    }

    [Fact]
    public void Each_room_has_a_bath_for_the_first_wound()
    {
        hero.AddSkillInternal(9003012, 1);
        for (var room = 2; room < 5; room++)
        {
            EnterRoom(room);
            // What already lies in the room is cleared before the wound, so the healing has to
            // come from something that appears because of it.
            GameLogic.Release.MapEffect.Clear();
            GameLogic.SendHit_Skill(hero, enemy, -hero.m_EntityData.CurrentHP / 2, 0);
            var wounded = hero.m_EntityData.CurrentHP;
            Run(400);
            Assert.True(hero.m_EntityData.CurrentHP > wounded, $"room {room}");
        }
    }

    [Fact]
    public void A_drum_roll_hurts_who_is_near()
    {
        // Stands out of reach and must keep its full health. Without it, a drum roll that hurts
        // the whole room would pass as well.
        var far = AddIdle(0, 8);
        var health = enemy.m_EntityData.CurrentHP;
        enemy.SetPosition(hero.position + new Vector3(0, 0, 2));
        Run(2);
        hero.AddSkillInternal(1000613, 1);
        // Attacks are announced until the buff shows that the drum roll has begun, at most a
        // hundred times.
        for (var i = 0; i < 100 && !hero.HaveBuff(1060); i++)
        {
            hero.Event_OnAttack?.Invoke();
            Run(1);
        }

        Run(200);
        Assert.True(enemy.m_EntityData.CurrentHP < health);
        Assert.Equal(far.m_EntityData.MaxHP, far.m_EntityData.CurrentHP);
    }

    [Fact]
    public void Threads_tie_the_nearest_three_and_take_the_next_when_one_is_gone()
    {
        // The columns 1, -2, 3 and -4 lie at growing distance from the middle, so the order in the
        // array is also the order of nearness.
        EntityBase[] others = [AddIdle(1, -5), AddIdle(-2, -5), AddIdle(3, -5), AddIdle(-4, -5)];
        Run(2);
        hero.AddSkillInternal(1009616, 1);
        Assert.Equal([true, true, true, false], HurtIn(70));
        // The nearest one is taken away behind the others. Its thread must let go, and the fourth
        // monster gets the free place.
        others[0].SetPosition(new(0, 0, 9));
        Assert.Equal([false, true, true, true], HurtIn(70));

        IEnumerable<bool> HurtIn(int frames)
        {
            // ToArray reads the healths now. Left as a deferred query, it would read them only
            // after the frames had run, and nobody would ever seem hurt.
            var before = others.Select(monster => monster.m_EntityData.CurrentHP).ToArray();
            Run(frames);
            return others.Select((monster, i) => monster.m_EntityData.CurrentHP < before[i]).ToArray();
        }
    }

    [Fact]
    public void A_count_at_a_skill_goes_down_with_what_it_counts()
    {
        const int VictoryJog = 1008800, Seconds = 60;
        var shown = new List<int>();
        hero.OnEquipSkillBuffUpdate += (_, count, _, _) => shown.Add(count);
        // The removal is noted as 0, so the list shows the whole course of the counter in the
        // order it happened.
        hero.OnEquipSkillBuffRemove += _ => shown.Add(0);
        hero.AddSkillInternal(VictoryJog, 1);
        for (var i = 0; i < 2; i++)
        {
            var victim = AddIdle(3, 3);
            Run(Seconds);
            GameLogic.SendHit_Skill(victim, hero, -victim.m_EntityData.MaxHP);
        }

        Run(5 * Seconds);
        // Two kills a second apart count up to 2. Each runs out for itself, so the counter goes
        // down through 1 and does not drop straight to 0.
        Assert.Equal([1, 2, 1, 0], shown);
    }

    [Fact]
    public void Who_stands_hits_harder_step_by_step_and_loses_it_when_it_moves()
    {
        hero.AddSkillInternal(1021017, 1);
        var before = Attack;
        // Each step takes about a second and gives 300. After 62 frames there is one step, and
        // after 422 there are five, 5 * 300 = 1500, though seven seconds have passed.
        Run(62);
        Assert.Equal(before + 300, Attack);
        Run(360);
        Assert.Equal(before + 1500, Attack);
        // The event reports that he moves. A second later one step is lost, 1500 - 300 = 1200, and
        // not the whole bonus.
        hero.OnMoveEvent?.Invoke(true);
        Run(60);
        Assert.Equal(before + 1200, Attack);
        hero.RemoveSkill(1021017);
        Assert.Equal(before, Attack);
    }

    [Fact]
    public void A_shell_that_grew_again_is_as_thick_as_the_first()
    {
        hero.AddSkillInternal(1000308, 1);
        // The tuple is worked out from left to right, so these are two hits one after the other:
        // the shell takes the first, the second hurts.
        Assert.Equal((false, true), (IsHurt(), IsHurt()));
        // 77 seconds for the shell to grow again. It must then hold off one hit and not two, and
        // the same goes for a reset by call.
        Run(77 * 60);
        Assert.Equal((false, true), (IsHurt(), IsHurt()));
        hero.m_EntityData.ResetShieldCount();
        Assert.Equal((false, true), (IsHurt(), IsHurt()));

        bool IsHurt()
        {
            var health = hero.m_EntityData.CurrentHP;
            GameLogic.SendHit_Skill(hero, enemy, -10, 0);
            Run(60);
            return hero.m_EntityData.CurrentHP < health;
        }
    }

    [Fact]
    public void A_shield_against_a_boss_comes_once_in_a_room_and_ends_by_itself()
    {
        const int Seconds = 60;
        Wear(2, 1030401, [20]);
        hero.AddSkillInternal(1009579, 1);
        // The skill asks for a boss, so the enemy becomes one before the first room is entered.
        enemy.SetEntityType(EntityType.Boss);
        foreach (var room in (int[])[2, 3])
        {
            EnterRoom(room);
            // No shield before a hit, but one right after it, without any frame in between.
            Assert.Equal((false, true), (IsShielded(), IsShieldedAfterHit()));
            Run(11 * Seconds);
            // Eleven seconds later the shield has ended by itself, and another hit in the same
            // room does not bring it back. The second room then starts anew.
            Assert.Equal((false, false), (IsShielded(), IsShieldedAfterHit()));
        }

        bool IsShielded() => hero.m_EntityData.GetDamageAbsorptionShieldValue(1) > 0;

        bool IsShieldedAfterHit()
        {
            GameLogic.SendHit_Skill(hero, enemy, -10, 0);
            return IsShielded();
        }
    }

    [Fact]
    public void After_three_plain_hits_the_next_is_critical()
    {
        Wear(7, 1080601, [3]);
        hero.AddSkillInternal(1009617, 1);
        for (var hits = 1; hits <= 4; hits++)
        {
            Hit(enemy);
            // Read after each hit: false, false, true, true. The third plain hit sets the mark.
            // The fourth does not use it up, as Hit raises the event alone and no real shot is
            // reckoned.
            Assert.Equal(hits >= 3, GameLogic.GetEntityDataArgs<bool>("SkillAlone1009617", "mustCrit"));
        }
    }

    [Theory]
    [InlineData(1007400, HitSourceType.eBullet)]
    [InlineData(1021014, HitSourceType.eSkill)]
    public void Some_shots_hit_as_the_weapon_does_and_others_as_skills(int skill, HitSourceType kind)
    {
        // His own arrow is on its way.
        Run(60);
        hero.AddSkillInternal(skill, 1);
        var hits = new List<HitSourceType>();
        hero.OnHitTarget += (_, _, hit) => hits.Add(hit.sourcetype);
        // Goes on until the first hit arrives, at most a hundred rounds of ten frames. The kind of
        // this first hit decides.
        for (var i = 0; i < 100 && hits.Count == 0; i++)
        {
            Run(10);
            hero.Event_OnAttack?.Invoke();
        }

        Assert.Equal(kind, hits.FirstOrDefault());
    }

    [Fact]
    public void Nettles_sting_each_second_whoever_stays_near()
    {
        const int Stung = 9007;
        Wear(1, 1020501, [12]);
        enemy.m_EntityData.ExcuteAttributes("HPMax", 100000);
        enemy.SetPosition(hero.position + Vector3.UnitZ);
        hero.AddSkillInternal(1009565, 1);
        var stings = 0;
        hero.OnHitTarget += (_, _, hit) => stings += hit.buffid == Stung ? 1 : 0;
        // Ten and a half seconds: ten stings are due, and the half second keeps the count clear of
        // the border between two of them.
        Run(630);
        Assert.Equal(10, stings);
        // Six units are too far. The buff has to go within two frames, and it also goes when the
        // skill is forgotten while the enemy is near.
        enemy.SetPosition(hero.position + 6 * Vector3.UnitZ);
        Run(2);
        Assert.False(enemy.HaveBuff(Stung));
        enemy.SetPosition(hero.position + Vector3.UnitZ);
        Run(2);
        hero.RemoveSkill(1009565);
        Assert.False(enemy.HaveBuff(Stung));
    }

    [Fact]
    public void Bullets_are_slow_after_a_hit_and_come_back_to_their_sender_unless_it_is_a_boss()
    {
        Wear(1, 1020601, [80]);
        hero.AddSkillInternal(1009507, 1);
        hero.AddSkillInternal(1059, 1);
        enemy.m_EntityData.ExcuteAttributes("HPMax", 100000);
        var returned = new List<long>();
        enemy.OnHitted += (_, change, hit) =>
        {
            if (hit.sourcetype == HitSourceType.eBullet)
                returned.Add(change);
        };
        Assert.True(ComeBack());
        enemy.SetEntityType(EntityType.Boss);
        // The bullets that came back before must not count for the boss.
        returned.Clear();
        Assert.False(ComeBack());
        // The slowness begins only with a hit on the hero, so he is hit before the ratio is asked
        // for. 0.5 means half the usual speed.
        GameLogic.SendHit_Skill(hero, enemy, -10, 0);
        Assert.Equal(0.5f, hero.m_EntityData.GetBulletSpeedRatio(GameLogic.Release.Bullet.CreateBullet(enemy, 1077, new(0, 1, 3), 180)!));

        bool ComeBack()
        {
            for (var i = 0; i < 1000 && !returned.Contains(-80); i++)
            {
                // A new bullet every 100 frames, ten at most. Against the boss no hit of 80 is
                // ever found, so the loop runs its full 1000 frames there.
                if (i % 100 == 0)
                    GameLogic.Release.Bullet.CreateBullet(enemy, 1077, hero.position + new Vector3(0, 1, 3), 180);
                Run(1);
            }

            return returned.Contains(-80);
        }
    }

    /// <summary>
    /// Fog, the second arrow of a fan, a burr, a splash, fireflies, burning spray, feathers, the smell of an egg that comes back,
    /// and what flies on from one monster to the next.
    /// </summary>
    [Theory]
    [InlineData(1000811, 0, 0.9f)]
    [InlineData(1004100, 0, 0.2f)]
    [InlineData(1004600, 0, 0.36f)]
    [InlineData(1009585, 1000316, 0.4f)]
    [InlineData(1021008, 1000700, 0.5f)]
    [InlineData(9000527, 9000526, 0.2f)]
    [InlineData(9000544, 9000545, 0.2f)]
    [InlineData(9004096, 9000540, 0.06f)]
    [InlineData(1009582, 0, 0.2f)]
    public void What_a_skill_leaves_or_throws_hurts_as_it_says(int skill, int first, float part)
    {
        enemy.m_EntityData.ExcuteAttributes("HPMax", 100000000);
        enemy.SetPosition(hero.position + new Vector3(0, 0, 2));
        // Strong enough that no two parts of his attack are the same number.
        hero.m_EntityData.ExcuteAttributes("Attack", 1000);
        // All the pieces are worn in each case, whichever of them the skill in question looks at,
        // so the cases differ only in the skills.
        Wear(0, 1010801, [25, 200]);
        Wear(4, 1053101, [30, 60]);
        Wear(5, 1063601, [40]);
        Wear(7, 1083101, [25, 40]);
        hero.AddSkillInternal(skill, 1);
        // 0 stands for no second skill. Otherwise this is the one the first skill works with.
        if (first > 0)
            hero.AddSkillInternal(first, 1);
        var hits = new List<long>();
        // The value before the target's own reductions is kept, with its sign turned, so that it
        // can be compared with shares of the hero's attack.
        foreach (var monster in (EntityBase[])[enemy, AddIdle(1.7f, -2)])
            monster.OnHitted += (_, _, hit) => hits.Add(-hit.before_hit);
        hero.m_AttackCtrl!.SetCanAttack(true);
        // Up to 50 seconds, but no longer than until a fitting hit is found. Other hits, such as
        // those of his weapon, are simply passed over.
        for (var i = 0; i < 3000 && !hits.Exists(IsIt); i++)
            Run(1);
        Assert.Contains(hits, hit => IsIt(hit));

        // The share may be taken of the base attack or of the hit as it is reckoned for him, and
        // either is accepted. Less than 2 apart allows for rounding to whole numbers.
        bool IsIt(long hit) =>
            Math.Abs(hit - GameLogic.GetHeroAttackBase(part)) < 2 || Math.Abs(hit - GameLogic.GetHeroBeforehit(part, true)) < 2;
    }

    [Fact]
    public void Gushes_hit_whoever_was_soaked_for_a_hit_on_the_hero()
    {
        const int TearsForTwo = 1000504, GutterGush = 1000509, Gush = 1006;
        hero.AddSkillInternal(TearsForTwo, 1);
        hero.AddSkillInternal(GutterGush, 1);
        var isHit = false;
        enemy.OnHitted += (_, _, hit) => isHit |= hit.buffid == Gush;
        // The hit on the hero is what sets it off: the first skill answers it by soaking, and the
        // second sends its gush at whoever is soaked.
        GameLogic.SendHit_Skill(hero, enemy, -1, 0);
        Run(120);
        Assert.True(isHit);
    }

    [Fact]
    public void Who_leaves_one_rain_is_still_soaked_by_another()
    {
        const int Soaked = 10005000, RainRing = 5005;
        // Two buffs make the same mark. Taking one away must leave it standing, and only when the
        // second goes is the enemy free of it.
        GameLogic.SendBuff(enemy, hero, Soaked);
        GameLogic.SendBuff(enemy, hero, RainRing);
        GameLogic.SendRemoveBuff(enemy, RainRing);
        Assert.True(enemy.m_EntityData.GetIsInfirmity());
        GameLogic.SendRemoveBuff(enemy, Soaked);
        Assert.False(enemy.m_EntityData.GetIsInfirmity());
    }

    [Fact]
    public void An_arrow_at_a_second_monster_follows_it_aside()
    {
        const int SecondOpinion = 1009578;
        Wear(0, 1011101, [50]);
        hero.AddSkillInternal(SecondOpinion, 1);
        enemy.SetPosition(new(0, 0, -3));
        var runner = AddIdle(-4, 0);
        runner.m_EntityData.ExcuteAttributes("HPMax", 1000000);
        var isHit = false;
        runner.OnHitted += (_, _, _) => isHit = true;
        hero.m_AttackCtrl!.SetCanAttack(true);
        for (var i = 0; i < 80; i++)
        {
            // The runner is moved 0.1 aside in each frame, 8 units in all, so an arrow aimed at
            // where it stood would go past it.
            runner.SetPositionBy(new(0.1f, 0, 0));
            Run(1);
        }

        Assert.True(isHit);
    }

    /// <summary>An echo, two of them, a wide fan, nuts, thorns and stones.</summary>
    [Theory]
    [InlineData(1000704, 0, 1)]
    [InlineData(1000704, 1009601, 2)]
    [InlineData(1004100, 0, 10)]
    [InlineData(1007800, 0, 3)]
    [InlineData(1009593, 0, 3)]
    public void A_skill_throws_as_many_as_it_says(int skill, int upgrade, int count)
    {
        enemy.m_EntityData.ExcuteAttributes("HPMax", 100000000);
        if (upgrade > 0)
            hero.AddSkillInternal(upgrade, 1);
        hero.AddSkillInternal(skill, 1);
        hero.m_AttackCtrl!.SetCanAttack(true);
        var bullets = new List<BulletBase>();
        // Stops at the first frame in which any foreign bullet is there. The number is therefore
        // what one throw brings, and not what has gathered over several.
        for (var i = 0; i < 3000 && bullets is []; i++)
        {
            Run(1);
            GameNode.m_PoolParent.SceneObject.GetComponentsInChildren(bullets);
            // The arrows of his own weapon are taken out, so that only what the skill throws is
            // left to count.
            bullets.RemoveAll(bullet => bullet.WeaponID == hero.m_Weapon!.m_Data!.WeaponID);
        }

        Assert.Equal(count, bullets.Count);
    }

    [Theory]
    [InlineData(4100006, Archer)]
    [InlineData(4100013, Walker)]
    public void Felling_one_kind_of_monster_sends_on_a_shot_and_felling_others_does_not(int skill, int kind)
    {
        const int HarderFromAfar = 9000370, Damage = 100;
        hero.AddSkillInternal(skill, 1);
        hero.AddSkillInternal(HarderFromAfar, 1);
        foreach (var victim in (int[])[Archer, Walker])
        {
            Run(70);
            var dying = AddIdle(3, 3, victim);
            // The hit of 100 alone would leave it with 1. It dies only if the other skill adds to
            // the damage, so the kill has to be recognised by its real strength.
            dying.m_EntityData.CurrentHP = Damage + 1;
            var arrow = GameLogic.Release.Bullet.CreateBullet(hero, hero.m_Weapon!.m_Data!.WeaponID, new(0, 50, 0), 0)!;
            GameLogic.SendHit_Bullet(dying, hero, -Damage, HitType.Normal, new() { bullet = arrow, weapon = arrow.m_Data }, skillType: 0);
            Assert.True(dying.GetIsDead());
            // The skill's own number is also the weapon number of its shot. It must be found after
            // the right kind of victim and must not be after the other.
            Assert.Equal(victim == kind, Find<BulletBase>().Exists(bullet => bullet.WeaponID == skill));
        }
    }

    /// <summary>Otherwise none would be left after some minutes: beams would begin in the middle of the room, and plants not grow.</summary>
    [Fact]
    public void A_beam_that_is_over_leaves_its_cell_to_others()
    {
        const int RootBeam = 1001103, LongArm = 4100013;
        hero.AddSkillInternal(RootBeam, 1);
        hero.AddSkillInternal(LongArm, 1);
        enemy.m_EntityData.SetArgs("BuffAlone6000", "hitratio", 0.1f, replace: true);
        // The beam comes by chance, so a hundred hits are given within one frame.
        for (var i = 0; i < 100; i++)
            Hit(enemy);
        Run(70);
        var dying = AddIdle(3, 3, Walker);
        var arrow = GameLogic.Release.Bullet.CreateBullet(hero, hero.m_Weapon!.m_Data!.WeaponID, new(0, 50, 0), 0)!;
        GameLogic.SendHit_Bullet(dying, hero, -100000, HitType.Normal, new() { bullet = arrow, weapon = arrow.m_Data }, skillType: 0);
        // Each of the two skills holds one cell now. Four seconds later both must be free again.
        Assert.Equal(2, CountTakenCells());
        Run(240);
        Assert.Equal(0, CountTakenCells());

        // Cast turns the array of cells into one plain sequence, whatever its dimensions, so that
        // the cells marked 1 can be counted.
        static int CountTakenCells() => GameLogic.Release.MapCreatorCtrl.mCallRect!.Cast<int>().Count(static cell => cell == 1);
    }

    [Fact]
    public void Every_third_throw_heals_who_is_lean_and_quick()
    {
        const int LeanAndQuick = 1000920;
        LocalSave.Instance.mEquip.equipsuit_box.Add(Outfit.WeaponFor([LeanAndQuick])!, 0);
        hero.AddSkillInternal(LeanAndQuick, 1);
        // At full health no healing could be seen, so he loses half of it first.
        hero.m_EntityData.ChangeHP(null, -hero.m_EntityData.MaxHP / 2);
        // Each element makes one throw, in order. The third and the sixth heal, so the count
        // starts again after each healing.
        Assert.Equal([false, false, true, false, false, true], Enumerable.Range(0, 6).Select(_ => IsHealed()));

        bool IsHealed()
        {
            var health = hero.m_EntityData.CurrentHP;
            Hit(enemy);
            return hero.m_EntityData.CurrentHP > health;
        }
    }

    /// <summary>Whoever gets up by a skill does so once, and with another life he gets up as if he had never had the skill.</summary>
    [Theory]
    [InlineData(1021010)]
    [InlineData(9003003)]
    public void A_skill_lets_him_get_up_once(int skill)
    {
        // Gives the value something to lose: if the skill changed it for its own rising and did
        // not put it back, the comparison below would show it.
        hero.m_EntityData.ExcuteAttributes("RebornHP% + 50");
        var health = hero.m_EntityData.attribute.RebornHPPercent.Value;
        hero.AddSkillInternal(skill, 1);
        for (var life = 0; life < 2; life++)
        {
            GameLogic.SendHit_Skill(hero, enemy, -20 * hero.m_EntityData.MaxHP, 0);
            Run(200);
            Assert.False(hero.GetIsDead());
            Assert.Equal(health, hero.m_EntityData.attribute.RebornHPPercent.Value);
            // The skill has had its turn in the first round. This further life carries him through
            // the second, where his health at rising must not be touched by the skill.
            hero.m_EntityData.ExcuteAttributes("RebornCount", 1);
        }
    }

    /// <summary>They fall around the enemy, and not behind one who stands close.</summary>
    [Fact]
    public void Fireworks_hit_an_enemy_who_stands_close()
    {
        const int FireworkHat = 9003008, Firework = 9003008, Seconds = 60;
        var neighbour = AddIdle(0, hero.position.Z + 1);
        neighbour.m_EntityData.ExcuteAttributes("HPMax", 1000000);
        hero.AddSkillInternal(FireworkHat, 1);
        hero.m_HatredTarget = neighbour;
        var hitCount = 0;
        // Only hits by the firework count. A hit without bullet data gives null, which is equal to
        // no number.
        neighbour.OnHitted += (_, _, hit) => hitCount += hit.bulletdata?.weapon?.WeaponID == Firework ? 1 : 0;
        for (var attack = 0; attack < 20; attack++)
            hero.Event_OnAttack?.Invoke();
        Run(3 * Seconds);
        Assert.NotEqual(0, hitCount);
    }

    [Fact]
    public void A_ring_of_bullets_leaves_at_most_every_four_seconds()
    {
        hero.AddSkillInternal(1021038, 1);
        Run(1);
        var headings = new List<float>();
        hero.OnBullet += weapon =>
        {
            // The number added has no meaning. The list only counts the bullets of the ring.
            if (weapon == 1021031)
                headings.Add(0);
        };
        // A hundred hits within one frame set off a single ring of 8.
        for (var i = 0; i < 100; i++)
            Hit(enemy);
        Assert.Equal(8, headings.Count);
        // 250 frames are just over the four seconds of 240, so the next hundred hits bring exactly
        // one more ring, 16 in all.
        Run(250);
        for (var i = 0; i < 100; i++)
            Hit(enemy);
        Assert.Equal(16, headings.Count);
    }

    /// <summary>
    /// A percentage is undone by dividing. + 20 multiplies by 1.2, and 1 / 1.2 is 0.8333, which is
    /// - 16.67; - 20 leaves 0.8, and 1 / 0.8 is 1.25, or + 25.00. A plain number only changes its
    /// sign, and a text without an amount has no opposite and gives null.
    /// </summary>
    [Theory]
    [InlineData("Attack% + 20", "Attack% - 16.67")]
    [InlineData("Attack% - 20", "Attack% + 25.00")]
    [InlineData("HPMax + 100", "HPMax - 100")]
    [InlineData("HPMax", null)]
    public void A_bonus_that_was_multiplied_in_is_taken_back_as_a_whole(string text, string? opposite) =>
        Assert.Equal(opposite, SkillAlone1009619.InverseAttribute(text));

    /// <summary>
    /// Looks below the node that holds the pooled objects. The list is new at each call, so callers
    /// may keep or change it.
    /// </summary>
    private static List<T> Find<T>() where T : Component
    {
        var found = new List<T>();
        GameNode.m_PoolParent.SceneObject.GetComponentsInChildren(found);
        return found;
    }

    /// <summary>An arrow of the hero's that has hit somebody, as far as skills know.</summary>
    private void Hit(EntityBase target)
    {
        // High above the room, so the arrow meets nobody on its own. If none can be made, this hit
        // is left out without notice.
        if (GameLogic.Release.Bullet.CreateBullet(hero, hero.m_Weapon!.m_Data!.WeaponID, new(0, 50, 0), 0) is not { } arrow)
            return;
        arrow.SetCreateBulletIndex(++volley);
        // Set before the event, because skills that listen may ask the hero for his last bullet
        // and must find this one.
        hero.m_EntityData.mLastBullet = arrow;
        // Only the event is raised. The losses of 1 in it are what the listeners are told, and the
        // target's health changes only through what a skill does in answer.
        hero.OnHitTarget?.Invoke(target, -1, new()
        {
            source = hero, before_hit = -1, real_hit = -1, type = HitType.Normal, sourcetype = HitSourceType.eBullet, bulletdata = new()
            {
                bullet = arrow,
                weapon = arrow.m_Data,
            },
        });
        // Put away at once, after the listeners are done with it, since some tests make a hundred
        // of these in one frame.
        arrow.DeInit();
    }
}
