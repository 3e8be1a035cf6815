using System.Numerics;
using Engine;
using Engine.Models;
using Game.Battle;
using TableTool;

namespace Battle.Tests;

/// <summary>What single bosses and their companions owe the player: a bar that tells the truth, and harm where harm is shown.</summary>
public sealed class BossTests : BattleTest
{
    private const int Frog = 5104, RageSkill = 1100019, Rage = 4020;

    private static BattleModuleData Battle => GameLogic.Hold.BattleData;

    [Theory]
    [InlineData(5004, 2)]
    [InlineData(5014, 14)]
    [InlineData(5018, 8)]
    [InlineData(5027, 18)]
    public void A_boss_that_falls_apart_ends_with_its_last_piece_and_then_its_bar_is_empty(int id, int pieces)
    {
        Stand();
        var ends = new List<bool>();
        GameLogic.Self!.OnMonsterDead += dead => ends.Add(dead.IsEndOfBoss);
        Ground.Add(id, 0, 4);
        Run(60);
        var left = 1f;
        var fallen = -1;
        while (Pieces().FirstOrDefault() is { } piece)
        {
            Assert.Equal(left, Battle.GetBossHPPercent());
            Assert.True(left > 0);
            Kill(piece);
            Run(30);
            Assert.True(Battle.GetBossHPPercent() < left);
            left = Battle.GetBossHPPercent();
            fallen++;
        }

        Assert.Equal((0, pieces), (left, fallen));
        Assert.Equal(ends.Count - 1, ends.IndexOf(true));

        static IEnumerable<EntityBase> Pieces() =>
            GameLogic.Release.Entity.GetEntities().Where(static entity => !entity.GetIsDead() && !entity.bCall);
    }

    [Fact]
    public void A_boss_that_has_fallen_apart_ends_with_its_last_piece_though_its_guard_still_stands()
    {
        const int Geode = 5014;
        Stand();
        var ends = new List<bool>();
        GameLogic.Self!.OnMonsterDead += dead => ends.Add(dead.IsEndOfBoss);
        var guard = AddIdle(3, 0);
        Ground.Add(Geode, 0, 4);
        Run(60);
        while (GameLogic.Release.Entity.GetEntities().Find(entity => entity != guard && !entity.GetIsDead()) is { } piece)
        {
            Kill(piece);
            Run(30);
        }

        Kill(guard);
        Assert.Equal(ends.Count - 2, ends.IndexOf(true));
        Assert.False(ends[^1]);
    }

    /// <summary>Nobody could find a way through the shots of both.</summary>
    [Theory]
    [InlineData(3302)]
    [InlineData(3306)]
    [InlineData(3308)]
    [InlineData(3309)]
    [InlineData(3312)]
    public void Who_hits_hard_strikes_less_often_beside_a_boss(int kind)
    {
        const int Golem = 5001, LongFight = 3600;
        const float Rarer = 0.8f;
        Stand();
        var shooter = Ground.Add(kind, 0, 4)!;
        var alone = CountAttacks();
        AddIdle(4, 4, Golem);
        Assert.InRange(CountAttacks(), 1, alone * Rarer);

        int CountAttacks()
        {
            var count = 0;
            var wasAttacking = false;
            for (var frame = 0; frame < LongFight; frame++)
            {
                Run(1);
                var isAttacking = shooter.m_AttackCtrl!.GetAttacking();
                if (isAttacking && !wasAttacking)
                    count++;
                wasAttacking = isAttacking;
            }

            return count;
        }
    }

    [Fact]
    public void A_boss_that_fights_at_once_does_not_flash_up_in_the_air_first()
    {
        const int Chandelier = 5016;
        Stand();
        var boss = Ground.Add(Chandelier, 0, 4)!;
        Assert.Equal(0, boss.m_Body!.Body!.Position.Y, 0.1f);
    }

    [Fact]
    public void A_boss_that_rests_at_a_side_wall_comes_into_the_picture()
    {
        Stand();
        var boss = AddIdle(GameLogic.Release.MapCreatorCtrl.width / 2, 0, 5001);
        Run(60);
        Assert.InRange(boss.position.X, 0, GameLogic.Release.MapCreatorCtrl.width / 2 - 0.9f);
    }

    [Theory]
    [InlineData(5021)]
    [InlineData(5023)]
    public void What_is_special_about_a_body_comes_back_with_it(int id)
    {
        Stand();
        var boss = Ground.Add(id, 0, 4)!;
        var before = Special();
        boss.EntityChangeBody(Frog);
        boss.ResetToDefauleBody();
        Assert.NotEqual((default, AnimationCtrlBase.Hitted, before.Heading), before);
        Assert.Equal(before, Special());

        (Vector3 Place, string HitClip, float Heading) Special() => (boss.m_Body!.Transform.LocalPosition,
            boss.mAniCtrlBase!.GetAnimationValue(AnimationCtrlBase.Hitted), boss.m_AttackCtrl!.GetCurrentAngle());
    }

    [Fact]
    public void A_boss_that_has_its_own_body_again_fights_on_without_another_entrance()
    {
        const int Second = 60;
        Stand();
        var boss = Ground.Add(5003, 0, 4)!;
        Run(5 * Second);
        boss.EntityChangeBody(Frog);
        Run(Second);
        boss.ResetToDefauleBody();
        var idleFrames = 0;
        for (; idleFrames < 5 * Second && boss.mAniCtrlBase!.IsCurrentState(AnimationCtrlBase.Idle); idleFrames++)
            Run(1);
        Assert.InRange(idleFrames, 0, Second);
    }

    [Fact]
    public void What_elsewhere_is_a_piece_of_a_boss_does_not_count_for_another_one()
    {
        Stand();
        Ground.Add(5001, 0, 4);
        var stranger = Ground.Add(3060, 3, 0)!;
        Run(60);
        Kill(stranger);
        Assert.Equal(1, Battle.GetBossHPPercent());
    }

    [Theory]
    [InlineData(4068)]
    [InlineData(5117)]
    public void Arrows_fly_through_whom_nobody_can_hit(int id)
    {
        Stand();
        var companion = Ground.Add(id, 0, 0)!;
        for (var i = 0; i < 300; i++)
        {
            Assert.False(companion.GetColliderEnable());
            Run(1);
        }
    }

    [Fact]
    public void Who_stands_beside_a_living_bomb_is_hurt_when_it_bursts()
    {
        var hero = Stand();
        var bomb = Ground.Add(3224, 1.2f, -4)!;
        Run(5);
        var before = hero.m_EntityData.CurrentHP;
        Kill(bomb);
        Run(30);
        Assert.True(hero.m_EntityData.CurrentHP < before);
    }

    [Fact]
    public void Who_stays_on_a_mark_is_hurt_when_it_bursts_and_not_before()
    {
        const int Mark = 4068, FuseFrames = 5 * 60, RestingFrames = 60;
        var hero = Stand();
        var mark = Ground.Add(Mark, 0, 4)!;
        var lastPosition = mark.position;
        for (var frames = 0; frames < RestingFrames; frames = mark.position == lastPosition ? frames + 1 : 0)
        {
            lastPosition = mark.position;
            Run(1);
        }

        hero.SetPosition(mark.position);
        var before = hero.m_EntityData.CurrentHP;
        Run(FuseFrames - RestingFrames - 10);
        Assert.Equal(before, hero.m_EntityData.CurrentHP);
        Run(60);
        Assert.True(hero.m_EntityData.CurrentHP < before);
    }

    [Fact]
    public void The_trail_of_a_dash_hits_who_stands_beside_it()
    {
        var hero = Stand();
        var boss = Ground.Add(5080, 0, 4)!;
        var beside = 0;
        hero.OnHitted += (_, change, hit) =>
            beside += change < 0 && hit.bulletdata is null
                && Vector3.Distance(hero.position, boss.position) > hero.GetCollidersSize() + boss.GetCollidersSize() + 0.1f ? 1 : 0;
        for (var i = 0; i < 5 * 60 * 60 && beside == 0; i++)
            Run(1);
        Assert.NotEqual(0, beside);
    }

    [Fact]
    public void A_boss_throws_a_ring_of_shots_when_it_burrows_and_one_when_it_comes_up()
    {
        const int Boss = 5045, Shots = 6;
        Stand();
        var boss = Ground.Add(Boss, 0, 4)!;
        var ring = boss.m_Data!.GetWeaponID(0, 5122);
        var log = new ShotLog();
        var burrows = 0;
        var wasBelow = false;
        while (burrows < 8)
        {
            Run(1);
            log.Follow();
            var isBelow = boss.position.Y < 0;
            burrows += isBelow && !wasBelow ? 1 : 0;
            wasBelow = isBelow;
        }

        // The last one has not come up yet.
        Assert.Equal((2 * burrows - 1) * Shots, log.Shots.Count(shot => shot.Weapon == ring));
    }

    [Fact]
    public void A_boss_finishes_a_burst_before_it_takes_up_the_next_weapon()
    {
        const int Boss = 5080, Stream = 7006, BurstShots = 11;
        Stand();
        var boss = Ground.Add(Boss, 0, 4)!;
        var log = new ShotLog();
        for (var bursts = 0; bursts < 4 || boss.m_Weapon!.m_Data!.WeaponID == Stream;)
        {
            Run(1);
            log.Follow();
            bursts = log.Shots.Count(static shot => shot.Weapon == Stream) / BurstShots;
        }

        Assert.Equal(0, log.Shots.Count(static shot => shot.Weapon == Stream) % BurstShots);
    }

    [Fact]
    public void A_boss_that_digs_comes_up_away_from_the_edges()
    {
        const int Whale = 5010, Draws = 50;
        Stand();
        var map = GameLogic.Release.MapCreatorCtrl;
        var boss = Ground.Add(Whale, 0, 0)!;
        for (var i = 0; i < Draws; i++)
        {
            map.RandomItemSide(boss, range: 4, out var x, out var z);
            var cell = map.GetRoomXY(new Vector3(x, 0, z));
            Assert.InRange(cell.x, 2, map.width - 3);
            Assert.InRange(cell.y, 2, map.height - 3);
            boss.SetPosition(new(x, 0, z));
        }
    }

    [Fact]
    public void A_boss_that_has_dived_still_has_only_the_big_bar()
    {
        Stand();
        var boss = Ground.Add(5045, 0, 4)!;
        while (boss.position.Y >= 0)
            Run(1);
        while (boss.position.Y < 0)
            Run(1);
        Run(60);
        Assert.False(boss.m_HPSlider!.SceneObject.FindDeep("HPSlider")!.ActiveSelf);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Looks_that_kill_get_only_who_does_not_run(bool runs)
    {
        const int Look = 8085, Lasts = 9;
        const float Turn = 0.9f;
        var hero = Stand();
        var boss = AddIdle(0, 0, 5046);
        for (var heading = 120; heading <= 240; heading += 30)
            GameLogic.Release.Bullet.CreateBullet(boss, Look, Vector3.UnitY, heading);
        for (var frame = 0; frame < Lasts * 60; frame++)
        {
            if (runs)
                Steer(hero, 90 - frame * Turn);
            Run(1);
        }

        Assert.Equal(runs, !hero.GetIsDead());
        Assert.DoesNotContain(GameLogic.Release.Bullet.Running, static running => running is BulletBase bullet && bullet.GetInit());
    }

    [Fact]
    public void The_old_mother_moth_has_others_fight_before_she_strikes_herself()
    {
        Stand();
        Ground.Add(5081, 0, 4);
        Run(60 * 5);
        Assert.Contains(GameLogic.Release.Entity.GetEntities(), static entity => entity.bCall);
        var log = new ShotLog();
        var first = 0;
        for (; first < 60 * 60 && !log.Shots.Exists(static shot => shot.Shooter == 5081); first++)
        {
            Run(1);
            log.Follow();
        }

        Assert.InRange(first / 60f, 12, 20);
    }

    /// <summary>While one twin prepares to burst, the other one marks a place where the hero is safe from that.</summary>
    [Theory]
    [InlineData(6313, 6317)]
    [InlineData(6316, 6314)]
    public void A_twin_bursts_in_vain_when_the_hero_stands_in_the_ring_of_the_other(int ringWeapon, int burstWeapon)
    {
        var hero = Stand();
        var twin = AddIdle(0, 4);
        twin.m_HatredTarget = hero;
        Run(2);
        UseWeapon(ringWeapon);
        var ring = GameNode.m_PoolMapParent.SceneObject.GetComponentInChildren<BulletTriggerCtrl>()!;
        hero.SetPosition(ring.Transform.Position);
        Run(5);
        Assert.Equal(0, Burst());
        hero.SetPosition(ring.Transform.Position + new Vector3(3, 0, 0));
        Run(5);
        Assert.Equal(1, Burst());

        void UseWeapon(int weapon)
        {
            twin.ChangeWeapon(weapon);
            twin.m_Weapon!.Attack();
        }

        int Burst()
        {
            var buffs = 0;
            hero.OnBuffUpdate += Count;
            UseWeapon(burstWeapon);
            Run(2);
            hero.OnBuffUpdate -= Count;
            return buffs;

            void Count(EntityBase owner, int buff, bool isOn) => buffs += isOn ? 1 : 0;
        }
    }

    [Theory]
    [InlineData(5111, 6304, 170)] // hovers until it is called back
    [InlineData(5080, 7005, 90)] // bounces about
    public void What_stays_in_the_room_does_not_outlive_its_boss_for_long(int bossKind, int weapon, float angle)
    {
        Stand();
        var boss = AddIdle(0, 4, bossKind);
        var shot = GameLogic.Release.Bullet.CreateBullet(boss, weapon, boss.position + Vector3.UnitY, angle)!;
        Run(10 * 60);
        Assert.True(shot.GetInit());
        Kill(boss);
        Run(5 * 60);
        Assert.False(shot.GetInit());
    }

    [Fact]
    public void A_boss_who_leaps_neither_shoots_nor_burns_from_the_air()
    {
        const int Stream = 5011, Beam = 8071;
        Stand();
        var boss = AddIdle(0, 4, 5005);
        var beam = GameLogic.Release.Bullet.CreateBullet(boss, Beam, boss.position + Vector3.UnitY, angle: 90)!;
        boss.ChangeWeapon(Stream);
        boss.m_Weapon!.Attack();
        var log = new ShotLog();
        var leap = new AIMove1019(boss, 0);
        leap.Init();
        while (boss.position.Y < 10)
        {
            leap.Update();
            Run(1);
            log.Follow();
        }

        Assert.False(beam.GetInit());
        var shots = log.Shots.Count;
        Run(60);
        log.Follow();
        Assert.Equal(shots, log.Shots.Count);
    }

    [Fact]
    public void The_line_before_a_shot_goes_on_behind_each_wall_as_the_shot_will()
    {
        const int Bounces = 2;
        var shooter = AddIdle(0, 3);
        shooter.m_HatredTarget = Ground.AddHero(-4, -1.5f);
        new RedLineCtrl().Init(shooter, throughWall: false, Bounces, offsetAngle: 0);
        var segments = new List<BulletRedLineCtrl>();
        GameNode.m_PoolParent.SceneObject.GetComponentsInChildren(segments);
        Assert.Equal(Bounces + 1, segments.Count);
        Assert.All(segments, static segment =>
        {
            var line = segment.SceneObject.GetComponent<Polyline>()!.Points;
            Assert.True(Vector3.Distance(line[0], line[1]) > 1);
        });
    }

    [Theory]
    [InlineData(5012, 5022)]
    [InlineData(5073, 5067)]
    public void A_double_stream_hits_who_stands_still(int bossKind, int weapon)
    {
        var hero = Stand();
        var boss = AddIdle(0, 2, bossKind);
        Run(2 * 60);
        boss.ChangeWeapon(weapon);
        boss.m_AttackCtrl!.SetRotate(180);
        boss.m_Weapon!.Attack();
        var health = hero.m_EntityData.CurrentHP;
        Run(2 * 60);
        Assert.True(hero.m_EntityData.CurrentHP < health);
    }

    /// <summary>Each boss is hurt, healed and paused, the hero gets up again, and another one of its kind follows out of the same pool.</summary>
    [Fact]
    public void A_boss_rages_while_it_has_less_than_half_of_its_life()
    {
        const int Second = 60;
        var hero = Stand();
        var wrong = new List<string>();
        var bosses = LocalModelManager.Instance.Character_Char.GetAllBeans().Where(static row => row.Skills?.Contains(RageSkill) == true).ToList();
        Assert.NotEmpty(bosses);
        foreach (var kind in bosses.Concat(bosses).Select(static row => row.CharID))
        {
            var boss = AddIdle(0, 4, kind);
            Run(2 * Second);
            var calmSpeeds = Speeds(boss);
            Check("fresh", 1, isRaging: false);
            Check("hurt", 0.45f, isRaging: true);
            GameLogic.SetPause(true);
            Run(Second);
            GameLogic.SetPause(false);
            Check("paused", 0.3f, isRaging: true);
            hero.KillSelf(showHpChange: false);
            Run(Second);
            hero.DoReborn(isFree: true);
            Check("with a hero who got up", 0.3f, isRaging: true);
            Check("healed", 0.8f, isRaging: false);
            if (Speeds(boss) != calmSpeeds)
                wrong.Add($"{kind}, healed: {Speeds(boss)} in place of {calmSpeeds}");
            Check("hurt again", 0.4f, isRaging: true);
            while (GameLogic.Release.Entity.GetActiveEntityCount() > 0)
            {
                GameLogic.Release.Entity.KillAllMonster(); // some fall apart
                Run(Second);
            }

            if (CountSteam() != 0)
                wrong.Add($"{kind}: steam is left");

            void Check(string state, float health, bool isRaging)
            {
                boss.OnReduceHP(null, (long)(health * boss.m_EntityData.MaxHP) - boss.m_EntityData.CurrentHP);
                Run(Second * 3 / 2); // longer than a rage lasts that nothing keeps
                var found = (boss.GetBuffCount(Rage), CountSteam());
                if (found != (isRaging ? (1, 1) : (0, 0)))
                    wrong.Add($"{kind}, {state}, at {boss.m_EntityData.GetHPPercent():P0}: {found}");
            }
        }

        Assert.True(wrong.Count == 0, string.Join("\n", wrong));

        static int CountSteam() =>
            Singletons.Get<Scene>().Objects.Count(static node => node is { ActiveInHierarchy: true, Name: "Game/Effects/bosssteam" });

        static (float Move, float Attack) Speeds(EntityBase boss) =>
            (boss.m_EntityData.attribute.MoveSpeed.Value, boss.m_EntityData.attribute.AttackSpeed.Value);
    }

    private EntityHero Stand()
    {
        var hero = Ground.AddHero(0, -4);
        hero.ChangeWeapon(NoWeapon);
        hero.m_AttackCtrl!.SetCanAttack(false);
        hero.m_EntityData.ExcuteAttributes("HPMax + 10000000");
        return hero;
    }

    private static void Kill(EntityBase entity) => entity.OnReduceHP(SparringGround.Hero, -entity.m_EntityData.CurrentHP, null, false);
}
