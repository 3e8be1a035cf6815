/*
 * Checks one rule of combat at a time by sending a hit, letting frames pass and reading health,
 * state, events or the picture afterwards. The constructor puts a hero on the ground and takes the
 * weapon away, Add puts up a foe whose AI actions are cleared, and Shoot sends one hit and runs
 * one frame. Time passes only through Run, Shoot and the other helpers that call it, so each check
 * sees the battle at a known frame. The test runner makes a new instance for each case, so the
 * hero is not shared between them.
 */
using Engine;
using Engine.Drawing;
using Engine.Models;
using Engine.Ui;
using Game.Battle;
using TableTool;

namespace Battle.Tests;

/// <summary>Bullets, shields, touches and clips.</summary>
public sealed class FightTests : BattleTest
{
    private readonly EntityHero hero;

    public FightTests()
    {
        hero = Ground.AddHero();
        // Without a weapon of its own the hero adds no shots to those that the tests send.
        hero.ChangeWeapon(NoWeapon);
        Run(10);
    }

    private static Weapon_weapon Bow => LocalModelManager.Instance.Weapon_weapon.GetBeanById(1000)!;

    [Fact]
    public void Whoever_is_shot_flinches_flies_back_and_goes_on()
    {
        var enemy = Add();
        Shoot(enemy, 10);
        // Shoot has run just one frame, so the flinch is still on. Forty frames later both the
        // clip and the state must have gone back.
        Assert.Equal(AnimationCtrlBase.Hitted, enemy.mAniCtrlBase!.GetCurStateName());
        Run(40);
        Assert.Equal((AnimationCtrlBase.Idle, EntityState.Normal), (enemy.mAniCtrlBase.GetCurStateName(), enemy.State));
    }

    [Fact]
    public void A_push_loses_a_third_of_its_speed_with_each_step()
    {
        var enemy = Add();
        var push = new KnockBack();
        push.Start(enemy, 0.5f);
        // A second hit does not begin it anew.
        push.Start(enemy, 5);
        var speeds = new List<float>();
        // The loop relies on Step to end the Hitted state. A push that never ended would hang the
        // test here.
        while (enemy.State == EntityState.Hitted)
        {
            push.Step(enemy);
            speeds.Add(enemy.HittedV);
        }

        // The speed falls by the same 5 each time, a third of the first reading. Losing a third of
        // what is left would give 15, 10, 7 instead.
        Assert.Equal([15, 10, 5, 0], speeds.Take(4).Select(speed => MathF.Round(speed)));
        Assert.Equal(0, enemy.HittedV);
    }

    [Theory]
    [InlineData("HitToFly", 3021, 3001)]
    [InlineData("HitToGround", 3001, 3021)]
    public void What_helps_against_birds_helps_against_all_that_flies(string help, int hurtMore, int hurtAsBefore)
    {
        var target = Ground.Add(hurtMore, -2, 4)!;
        var other = Ground.Add(hurtAsBefore, 2, 4)!;
        hero.m_EntityData.ExcuteAttributes(help, 7);
        // A hit of 10 with a help of 7 takes 17 from the one it is meant for and the plain 10 from
        // the other. The two rows swap the roles of the same two monsters, so each also serves as
        // the counterexample.
        Assert.Equal((17, 10), (Lost(target), Lost(other)));

        long Lost(EntityBase enemy)
        {
            var before = enemy.m_EntityData.CurrentHP;
            Shoot(enemy, 10);
            return before - enemy.m_EntityData.CurrentHP;
        }
    }

    [Fact]
    public void A_shield_takes_hits_before_health_does()
    {
        var enemy = Add();
        var full = enemy.m_EntityData.CurrentHP;
        enemy.m_EntityData.ExcuteAttributes("AddShieldValue", 50L);
        Shoot(enemy, 30);
        // 50 - 30 leaves 20 on the shield and health untouched. The clip stays Idle too, so a hit
        // that the shield takes causes no flinch.
        Assert.Equal((full, 20), (enemy.m_EntityData.CurrentHP, enemy.m_EntityData.GetShield_CurrentHitValue()));
        Assert.Equal(AnimationCtrlBase.Idle, enemy.mAniCtrlBase!.GetCurStateName());
        Shoot(enemy, 30);
        Assert.Equal(0, enemy.m_EntityData.GetShield_CurrentHitValue());
        Shoot(enemy, 30);
        // The third hit meets no shield and costs 30. The second was 10 more than the shield had
        // left, and the range admits both carrying those 10 over to health and dropping them.
        Assert.InRange(enemy.m_EntityData.CurrentHP, full - 40, full - 30);
    }

    [Fact]
    public void A_critical_hit_on_a_shield_heals_nobody()
    {
        var enemy = Add();
        // The wound makes room for health to rise. At full health a healing could go unnoticed.
        enemy.OnReduceHP(hero, -50, null, false);
        enemy.m_EntityData.ExcuteAttributes("AddShieldValue", 1000L);
        hero.m_EntityData.ExcuteAttributes("CritRate%", 10000L);
        hero.m_EntityData.ExcuteAttributes("CritValue%", 30000L);
        var crits = 0;
        hero.OnCrit += (_, _) => crits++;
        var before = enemy.m_EntityData.CurrentHP;
        for (var i = 0; i < 5; i++)
            Shoot(enemy, 30);
        // Without a single critical hit the comparison below would prove nothing.
        Assert.True(crits > 0);
        Assert.Equal(before, enemy.m_EntityData.CurrentHP);
    }

    [Fact]
    public void What_waits_to_be_said_is_not_said_in_the_next_battle()
    {
        GameLogic.AppendTextChange("late", Color.White, HitType.SkillTips, interval: 1);
        // The text is still waiting when its battle is released. A second battle is then opened
        // and given 60 frames, in which a leftover text would have shown itself as an HPChanger.
        GameLogic.Release.Release();
        SparringGround.Open(seed: 2).AddHero();
        Run(60);
        Assert.Null(GameNode.m_HP.SceneObject.GetComponentInChildren<HPChanger>());
    }

    [Fact]
    public void A_miss_hurts_nobody_however_good_the_equipment_is()
    {
        const int OakBow = 1010101;
        Wear(0, OakBow, []);
        hero.ChangeWeapon(Bow.WeaponID);
        GameLogic.SelfAttribute.Excute("EquipEnhancement", 3);
        hero.m_EntityData.ExcuteAttributes("HitRate%", -10000L);
        var enemy = Add();
        var misses = 0;
        enemy.OnMiss += () => misses++;
        for (var i = 0; i < 10; i++)
        {
            // Hits and misses may mix, so the counter is read before each shot to tell which of
            // the two this one was.
            var (before, missesBefore) = (enemy.m_EntityData.CurrentHP, misses);
            GameLogic.SendHit_Bullet(enemy, hero, -1, HitType.Normal, new() { bullet = Bullet(), weapon = Bow }, 0);
            // A shot that lands costs 4, the 1 that was sent and 3 more. A miss must cost 0, so
            // the extra may not be added on its own.
            Assert.Equal(misses > missesBefore ? 0 : 4, before - enemy.m_EntityData.CurrentHP);
        }

        Assert.True(misses > 0);
    }

    [Fact]
    public void Whoever_is_killed_by_the_answer_to_a_burn_dies_once()
    {
        var enemy = Add();
        var deaths = 0;
        hero.OnEntityWillDead += _ => deaths++;
        // The kill happens inside the handling of the burn, so the hit still in progress comes
        // back to a foe that is already dead. It must not announce the death again.
        hero.OnHitTarget += (burning, _, _) => burning.KillSelf(showHpChange: false);
        GameLogic.SendHit_Buff(enemy, hero, -5, EElementType.eFire, buffID: 1001);
        Assert.Equal(1, deaths);
    }

    [Theory]
    [InlineData(true, false)]
    [InlineData(true, true)]
    [InlineData(false, false)]
    public void Whoever_is_struck_by_a_shot_or_a_skill_is_white_for_a_moment(bool isShot, bool isArmoured)
    {
        var enemy = Add();
        enemy.SetSuperArmor(isArmoured);
        var figure = enemy.m_Body!.SceneObject.GetComponent<Figure>()!;
        if (isShot)
            Shoot(enemy, 10);
        else
            GameLogic.SendHit_Skill(enemy, hero, -10);
        // A shot has run one frame by now and a skill hit none, so the flash has to be there from
        // the hit itself. Armour, which the second row puts on, must not suppress it.
        Assert.True(figure.Flash.A > 0.5f);
        Run(30);
        Assert.Equal(0, figure.Flash.A);
    }

    [Fact]
    public void Under_constant_fire_a_foe_shows_its_own_colours_most_of_the_time()
    {
        var enemy = Add();
        var figure = enemy.m_Body!.SceneObject.GetComponent<Figure>()!;
        var clearFrames = 0;
        for (var frame = 0; frame < 60; frame++)
        {
            GameLogic.SendHit_Skill(enemy, hero, -1);
            Run(1);
            if (figure.Flash.A == 0)
                clearFrames++;
        }

        // More than half of the 60 frames must be clear although a hit comes in each one. The
        // upper end of 59 demands that it flashes at least once.
        Assert.InRange(clearFrames, 31, 59);
    }

    [Fact]
    public void Wounds_of_each_kind_add_up_in_a_number_of_their_own()
    {
        var enemy = Add();
        // Health enough for all hits, so that no death disturbs the numbers.
        enemy.m_EntityData.ExcuteAttributes("HPMax + 1000000");
        for (var i = 0; i < 5; i++)
        {
            GameLogic.SendHit_Skill(enemy, hero, -10);
            GameLogic.SendHit_Buff(enemy, hero, -1, EElementType.eFire, buffID: 1001);
            Run(2);
        }

        var numbers = new List<HPChanger>();
        GameNode.m_HP.SceneObject.GetComponentsInChildren(numbers);
        // Ten hits of two kinds leave two numbers, so hits of one kind went into the number
        // already there.
        Assert.Equal(2, numbers.Count);
    }

    [Fact]
    public void Wounds_of_monsters_around_the_hero_do_not_hide_him()
    {
        var beside = Ground.Add(3001, hero.position.X, hero.position.Z - 0.5f)!;
        var away = Ground.Add(3001, hero.position.X, hero.position.Z + 5)!;
        Assert.True(Brightness(beside) < Brightness(away) / 2);

        // The search returns the first number it finds. The wait before the hit makes sure that
        // this is the new one and not a rest of the previous call.
        float Brightness(EntityBase monster)
        {
            Run(60); // until the last number is gone
            GameLogic.SendHit_Skill(monster, hero, -10);
            Run(1);
            return GameNode.m_HP.SceneObject.GetComponentInChildren<HPChanger>()!.SceneObject.GetComponentInChildren<CanvasGroup>()!.Alpha;
        }
    }

    [Fact]
    public void The_picture_rests_between_critical_hits_however_many_there_are()
    {
        var enemy = Add();
        var view = Singletons.Get<WorldCamera>();
        var shaken = 0;
        for (var frame = 0; frame < 120; frame++)
        {
            // The number is made directly, without sending a hit, once in each of the 120 frames.
            GameLogic.CreateHPChanger(hero, enemy, new() { type = HitType.Crit, sourcetype = HitSourceType.eBullet, real_hit = -10 });
            Run(1);
            if (view.Shake.Length() > 0.001f)
                shaken++;
        }

        // At most half of the frames may shake, so new critical hits cannot keep the view moving.
        // At least 10 must, or the shaking would be missing altogether.
        Assert.InRange(shaken, 10, 60);
    }

    [Fact]
    public void A_body_that_was_swollen_has_its_own_size_in_its_next_life()
    {
        var enemy = Add();
        var size = enemy.GetCollidersSize();
        enemy.SetBodyScale(2);
        Assert.Equal(size * 2, enemy.GetCollidersSize(), 0.001f);
        // The same object is put away, switched on and started again by hand, which makes sure
        // that the second life gets the body that was scaled.
        enemy.DeInit();
        enemy.SceneObject.SetActive(true);
        enemy.Init(3001, 1);
        Run(10);
        Assert.Equal(size, enemy.GetCollidersSize(), 0.001f);
    }

    [Fact]
    public void Touching_a_monster_hurts_now_and_then()
    {
        var enemy = Ground.Add(3001, 0, -4.5f)!;
        Run(30);
        var lost = Lost();
        Assert.True(lost > 0);
        Run(120);
        // In 120 more frames the loss must at least double and at most grow sixfold. Contact thus
        // goes on hurting, but at intervals and not in each frame.
        Assert.InRange(Lost(), lost * 2, lost * 6);
        enemy.SetPosition(new(3, 0, 5));
        // A few frames let the contact end before the loss is read anew. From then on it has to
        // stay the same.
        Run(5);
        lost = Lost();
        Run(120);
        Assert.Equal(lost, Lost());
    }

    [Fact]
    public void A_missing_clip_ends_at_once()
    {
        var clips = Add().mAniCtrlBase!;
        foreach (var state in (string[])[AnimationCtrlBase.Skill, AnimationCtrlBase.AttackPrev, AnimationCtrlBase.Call])
        {
            clips.SetAnimationValue(state, "no such clip");
            // With no clip to play, nothing would bring the end of the state by itself. A fighter
            // stuck in it would not be back in Idle after 60 frames.
            clips.SendEvent(state, force: true, playSound: true);
            Run(60);
            Assert.Equal(AnimationCtrlBase.Idle, clips.GetCurStateName());
        }
    }

    [Theory]
    [InlineData(20, 137, "1 3 7")]
    [InlineData(32, 137, "13 1 2")]
    public void Currencies_drop_in_large_pieces_first(int currency, int amount, string counts) =>
        Assert.Equal(counts,
            string.Join(' ',
                EntityMonsterBase.AddDropGrod([], currency, amount).GroupBy(piece => piece.childtype).Select(group => group.Count())));

    [Fact]
    public void Running_and_shooting_make_no_garbage()
    {
        // The second argument of Range is a count, so x runs from -4 to 3 and gives the eight
        // enemies that Fight goes through.
        var enemies = Enumerable.Range(-4, 8).Select(x => Ground.Add(3001, x, 3)!).ToArray();
        foreach (var fighter in enemies.Append(hero))
            fighter.m_EntityData.ExcuteAttributes("HPMax + 1000000000");
        // Taken once out here, so that fetching a bullet is not measured with the fight.
        var bullet = new HitBulletStruct { bullet = Bullet(), weapon = Bow };
        // A first round whose result is dropped, so that what is made only once does not count in
        // the second.
        Littering(1800, Fight);
        Assert.InRange(Littering(600, Fight), 0, 6);

        void Fight(int frame)
        {
            // The target moves on with each shot: frame 0 strikes enemy 0, frame 70 enemy 7, and
            // frame 80 enemy 0 again.
            if (frame % 10 == 0)
                GameLogic.SendHit_Bullet(enemies[frame / 10 % 8], hero, -1, HitType.Normal, bullet, 0);
            if (frame % 60 == 0)
                Steer(hero, frame % 120 == 0 ? 90 : -90);
        }
    }

    private static BulletBase Bullet() => GameLogic.Release.PlayerBullet.Take(1000).GetComponent<BulletBase>()!;

    /// <summary>
    /// Counted from full health, so this is the whole loss so far and not the loss since the last
    /// call.
    /// </summary>
    private long Lost() => hero.m_EntityData.MaxHP - hero.m_EntityData.CurrentHP;

    private EntityBase Add()
    {
        // The cast below needs a monster whose class derives from EntityCallBase, which limits the
        // ids that can stand here.
        var enemy = Ground.Add(3001, 0, 2)!;
        // It only takes what comes.
        ((EntityCallBase)enemy).GetAI()!.ActionClear();
        Run(10);
        return enemy;
    }

    /// <summary>
    /// Takes the damage as a positive number and turns it round, because hits carry losses as
    /// negative ones. The bow is named in the hit itself, since the hero holds none.
    /// </summary>
    private void Shoot(EntityBase enemy, long damage)
    {
        GameLogic.SendHit_Bullet(enemy, hero, -damage, HitType.Normal, new() { bullet = Bullet(), weapon = Bow }, 0);
        Run(1);
    }
}
