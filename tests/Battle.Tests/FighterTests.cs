/*
 * Follows fighters through hits, moves, changes of body, death and the reuse of their objects. The
 * constructor puts up a hero, Add loads a monster's node and starts it, Kill takes exactly the
 * health that is left, and Wall sets a stone box. Several tests first spoil a fighter in as many
 * ways as they can, kill it, let some hundred frames pass until its object is free, and then look
 * at the next fighter in the same object. Durations are given in seconds while Run counts frames,
 * and the tests treat thirty frames as half a second.
 */
using System.Numerics;
using Engine;
using Engine.Models;
using Game.Battle;
using TableTool;

namespace Battle.Tests;

/// <summary>A fighter's life: hits, moves, skills, death, and the next life of the same object.</summary>
public sealed class FighterTests : BattleTest
{
    private const int Slime = 3001, Digger = 3028, Strengthened = 3113, FloorTurret = 3098, BurstingSoul = 3151;

    private readonly EntityHero hero;

    public FighterTests()
    {
        hero = Ground.AddHero();
        Run(2);
    }

    [Fact]
    public void A_hit_takes_health_and_tells_both_sides()
    {
        var enemy = Add(Turret, 0, 5);
        var told = new List<string>();
        enemy.OnHitted += (source, value, _) => told.Add($"hitted {value} by hero {source == hero}");
        hero.OnHitAction += (target, _, _) => told.Add($"hero hit {target == enemy}");
        var before = enemy.m_EntityData.CurrentHP;
        GameLogic.SendHit_Skill(enemy, hero, -10, 0);
        Assert.Equal(before - 10, enemy.m_EntityData.CurrentHP);
        // One list takes the words of both sides, so the order is checked too: the one who is hit
        // hears of it before the one who struck.
        Assert.Equal(["hitted -10 by hero True", "hero hit True"], told);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Quick_hits_spark_one_after_the_other()
    {
        // Keeps the hero from shooting, so that the sparks come only from the hits sent here.
        hero.m_AttackCtrl!.SetCanAttack(false);
        var enemy = Add(Turret, 0, 5);
        for (var i = 0; i < 3; i++)
        {
            GameLogic.SendHit_Skill(enemy, hero, -1, 0);
            Assert.True(Sparks());
            // Each round waits until the spark is out before the next hit. The later rounds show
            // that it can be lit again.
            Run(18);
            Assert.False(Sparks());
        }

        // The pattern is false both for a spark that was never made and for one that is switched
        // off.
        bool Sparks() => enemy.SceneObject.FindDeep("Game/Effects/hit") is { ActiveInHierarchy: true };
    }

    [Fact]
    public void Whoever_was_just_hurt_has_a_moment_without_damage()
    {
        hero.m_AttackCtrl!.SetCanAttack(false);
        var enemy = Add(Turret, 0, 5);
        enemy.m_EntityData.HittedInterval = 0.5f;
        Run(60);
        var before = enemy.m_EntityData.CurrentHP;
        GameLogic.SendHit_Skill(enemy, hero, -10, 0);
        // The second hit falls into the half second after the first and is ignored. After 31
        // frames that time is just over, and the third hit counts, which makes 20 in all and not
        // 30.
        GameLogic.SendHit_Skill(enemy, hero, -10, 0);
        Assert.Equal(before - 10, enemy.m_EntityData.CurrentHP);
        Run(31);
        GameLogic.SendHit_Skill(enemy, hero, -10, 0);
        Assert.Equal(before - 20, enemy.m_EntityData.CurrentHP);
    }

    [Theory]
    [InlineData(Slime, -60)]
    [InlineData(Turret, -100)]
    public void A_guard_against_near_fighters_takes_from_their_blows(int enemy, long hurt)
    {
        hero.m_EntityData.attribute.HitFromNear.InitValueCount(40);
        var blow = new HitStruct { source = Add(enemy, 0, 5), before_hit = -100, type = HitType.Normal, sourcetype = HitSourceType.eBody };
        // The guard of 40 turns a blow of -100 into -60 when it comes from the slime, who fights
        // from near. From the turret, who does not, the blow stays whole.
        Assert.Equal(hurt, hero.m_EntityData.GetHurt(blow).real_hit);
    }

    [Theory]
    [InlineData(Slime, 0)]
    [InlineData(Turret, -60)]
    public void An_envy_of_archers_strikes_those_who_fight_from_far(int enemy, long more)
    {
        hero.m_EntityData.attribute.HitToFar.InitValueCount(60);
        var hit = new HitStruct { source = hero, before_hit = -100, type = HitType.Normal, sourcetype = HitSourceType.eBullet };
        // The extra is reported in other_hit, apart from the main damage. The turret gets -60 from
        // the 60 set above and the slime 0.
        Assert.Equal(more, Add(enemy, 0, 5).m_EntityData.GetHurt(hit).other_hit);
    }

    [Fact]
    public void Nothing_hurts_the_hero_between_two_rooms()
    {
        var before = hero.m_EntityData.CurrentHP;
        GameLogic.SetPauseDmg(true);
        hero.OnReduceHP(null, -10, null, false);
        Assert.Equal(before, hero.m_EntityData.CurrentHP);
        GameLogic.SetPauseDmg(false);
        // The same blow once more with the pause lifted. It shows that the first one failed
        // because of the pause and not for another reason.
        hero.OnReduceHP(null, -10, null, false);
        Assert.Equal(before - 10, hero.m_EntityData.CurrentHP);
    }

    [Fact]
    public void A_killed_monster_leaves_nothing_behind()
    {
        // The first one brings what stays for the whole battle.
        Kill(Add(Slime, 0, 5));
        Run(300);
        // Counted after the first monster has come and gone, so that pools and other lasting
        // objects are already included.
        var objects = Singletons.Get<Scene>().Count;
        var tweens = Singletons.Get<Tweens>().Count;
        var killed = 0;
        hero.OnKillTarget += _ => killed++;
        Kill(Add(Slime, 0, 5));
        Assert.Equal(1, killed);
        Run(300);
        Assert.Equal((objects, tweens), (Singletons.Get<Scene>().Count, Singletons.Get<Tweens>().Count));
        Assert.Equal(0, GameLogic.Release.Entity.GetEntityCount());
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_fighter_that_is_used_again_starts_afresh()
    {
        var first = Add(Slime, 0, 5);
        first.SetSuperArmor(true);
        first.SetCollider(false);
        // Switched off twice on purpose: even so, the next life has to find the collider on.
        first.SetCollider(false);
        first.ShowMesh(false);
        Assert.True(first.m_Body!.SceneObject.Hidden);
        first.m_Body.SetMaterial(true, "KuangBao");
        first.SetFlying(true);
        first.AddDebuff(1, 1, 1);
        first.OnDizzy += _ => Assert.Fail("told of another life");
        var late = 0;
        // Falls due after the death but within the 300 frames that follow. If dying did not drop
        // it, late would rise.
        first.After(3, () => late++);
        Kill(first);
        Run(300);
        var second = Add(Slime, 0, 5);
        // The object is used again, but the component on it is not: the first fighter no longer
        // exists, and the second is a new one.
        Assert.Same(first.SceneObject, second.SceneObject);
        Assert.False(first.Exists());
        Assert.Equal(0, late);
        Assert.Equal((false, true, true, false),
            (second.GetSuperArmor(), second.GetColliderEnable(), second.GetMeshShow(), second.GetFlying()));
        Assert.Equal(second.m_EntityData.MaxHP, second.m_EntityData.CurrentHP);
        Assert.False(second.m_Body!.SceneObject.Hidden);
        Assert.Null(second.m_Body.SceneObject.GetComponent<Figure>()!.Overlay);
        Assert.Empty(second.DebuffList);
        Assert.Null(second.OnDizzy);
    }

    [Fact]
    public void Each_lamp_stands_on_a_plate_of_its_own_colour()
    {
        int[] lamps = [3098, 3099, 3102];
        // The query is lazy and is walked just once below. A second walk would put up three more
        // lamps.
        var plates = lamps.Select(lamp => Ground.Add(lamp, 0, 5)!.SceneObject.GetComponentInChildren<Entity3097BaseCtrl>()!);
        Assert.Equal(lamps.Length, plates.Select(static plate => plate.mesh!.Tint).Distinct().Count());
    }

    [Fact]
    public void The_lid_of_its_bearer_takes_most_of_what_comes_from_ahead()
    {
        const int LidBearer = 3039;
        var bearer = Ground.Add(LidBearer, 0, 5)!;
        // Waits until the bearer walks, for 600 frames at most. The comparison with true also
        // keeps waiting while there is no move control.
        for (var frame = 0; frame < 600 && bearer.m_MoveCtrl?.GetMoving() != true; frame++)
            Run(1);
        // The angle is the direction of flight. A shot that flies against the bearer's own
        // direction strikes the front and keeps 0.4 of its force, while one that flies along with
        // it strikes the back in full.
        var ahead = bearer.GetHittedData(bulletThrough: false, bearer.eulerAngles.Y + 180);
        var behind = bearer.GetHittedData(bulletThrough: false, bearer.eulerAngles.Y);
        Assert.Equal((0.4f, 1), (ahead.hitratio, behind.hitratio));
    }

    /// <summary>
    /// All monsters. Each comes into the body of the last one, which was hit, struck by all kinds of effects and in another body.
    /// </summary>
    [Fact]
    public void The_second_life_of_a_body_is_like_the_first()
    {
        hero.m_AttackCtrl!.SetCanAttack(false);
        // Enough health to outlive the whole row of monsters, as the hero stays the same for all
        // of them.
        hero.m_EntityData.ExcuteAttributes("HPMax", 2000000000);
        var faults = new List<string>();
        foreach (var id in LocalModelManager.Instance.Character_Char.GetAllBeans()
            .Select(static row => row.CharID).Where(static id => id is > 3000 and < 6000).ToArray())
        {
            // Seeded alike before both births, so that whatever is drawn by chance while a fighter
            // starts comes out the same in both lives.
            GameRandom.Seed(1);
            var fighter = Ground.Add(id, 0, 5)!;
            var whole = Parts(fighter.Transform);
            // Taken before any frame has run, as is the second look below. A later one would
            // compare different moments.
            var first = Look(fighter);
            Run(60);
            GameLogic.SendHit_Skill(fighter, hero, -1, 0);
            // Where it was hit, in a hand, and on the fighter itself.
            foreach (var effect in (int[])[1000101, 10009005, 10009007])
                fighter.PlayEffect(effect);
            fighter.m_Body!.SetMaterial(true, "KuangBao");
            fighter.ShowMesh(false);
            fighter.SetCollider(false);
            GameLogic.SendBuff(fighter, hero, 2004, 1, 0);
            // Into another body and back while buff, overlay and hidden mesh are still on, so that
            // things handed from body to body are covered as well.
            fighter.EntityChangeBody(3002);
            fighter.ResetToDefauleBody();
            Kill(fighter);
            Run(200);
            // Others may have come during the fight or the death and would disturb the next birth.
            // The copy is needed because DeInit can change the collection that is being walked.
            foreach (var other in GameLogic.Release.Entity.GetEntities().ToArray())
                other.DeInit();
            Run(1);
            GameRandom.Seed(1);
            fighter = Ground.Add(id, 0, 5)!;
            // A part that was not there in the first life is a fault whatever its name. A missing
            // one counts only if its name has no slash.
            faults.AddRange(Parts(fighter.Transform).Except(whole).Select(part => $"{id} has {part}"));
            faults.AddRange(whole.Except(Parts(fighter.Transform))
                .Where(static part => !part.Contains('/')).Select(part => $"{id} lacks {part}"));
            faults.AddRange(FighterLook.Differences($"{id}", first, Look(fighter)));
            fighter.DeInit();
            Run(1);
        }

        // Faults are gathered over all monsters and shown together, so one run names each monster
        // that fails.
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        // Names of all descendants at any depth, sorted so that the order of siblings does not
        // matter.
        static string[] Parts(Transform parent) =>
            [.. Enumerable.Range(0, parent.ChildCount).Select(parent.GetChild)
                .SelectMany(child => (string[])[child.SceneObject.Name, .. Parts(child)]).Order()];

        static Dictionary<string, string> Look(EntityBase fighter)
        {
            var look = FighterLook.Of(fighter);
            look.Remove("<CallID>k__BackingField"); // drawn by chance
            if (fighter.m_Body!.SceneObject.GetComponent<Figure>() is { } figure)
                look["figure"] =
                    $"{figure.Overlay} {figure.Tint} {figure.Alpha} {figure.Transform.LocalScale} {figure.Transform.LocalPosition} {figure.SceneObject.Hidden}";
            return look;
        }
    }

    [Fact]
    public void Whose_body_was_touched_between_two_lives_can_be_hit_in_the_second()
    {
        var fighters = GameLogic.Release.Entity;
        var first = Add(Slime, 0, 5);
        var body = first.SceneObject;
        Kill(first);
        Run(300);
        // Asking while nobody lives in the body gives null. That answer must not be remembered, or
        // the second fighter could not be found by the same object.
        Assert.Null(fighters.GetEntityByChild(body));
        var second = Add(Slime, 0, 5);
        Assert.Same(body, second.SceneObject);
        Assert.Same(second, fighters.GetEntityByChild(body));
    }

    [Fact]
    public void A_walker_slides_along_a_wall_and_a_pushed_one_stops_before_it()
    {
        Wall(new(2, 0, 0), new(1, 2, 20));
        var walker = Add(Slime, 0, 0);
        Run(2);
        var along = walker.GetMoveDistance(new(3, 0, 1));
        // The wall begins at x = 1.5. The part of the step that leads into it is dropped whole,
        // not shortened, and the part along it stays.
        Assert.Equal(new Vector3(0, 0, 1), along);
        Assert.Equal(new Vector3(-3, 0, 1), walker.GetMoveDistance(new(-3, 0, 1)));
        walker.SetFlying(true);
        // Whoever flies is not stopped by the same wall.
        Assert.Equal(new Vector3(3, 0, 1), walker.GetMoveDistance(new(3, 0, 1)));
        Assert.Equal(Vector3.Zero, walker.GetMoveDistance(Vector3.Zero));
    }

    [Fact]
    public void Nobody_leaps_over_a_wall_for_he_could_land_in_it()
    {
        Wall(new(0, 0.5f, 0), new(20, 1, 1));
        var leaper = Add(Slime, 0, 3);
        leaper.ChangeWeapon(6001);
        leaper.SetEulerAngles(new(0, 180, 0));
        // The weapon's two steps are called by hand, with 60 frames between them for the leap.
        leaper.m_Weapon!.OnAttackStartStartAction!();
        Run(60);
        leaper.m_Weapon.OnAttackStartEndAction!();
        // The leap goes from z = 3 towards the wall, whose near face is at 0.5. The leaper has to
        // come at least one unit closer yet end on this side, with both feet on the ground.
        Assert.InRange(leaper.position.Z, 0.5f, 2);
        Assert.Equal(0, leaper.position.Y);
    }

    [Fact]
    public void Who_stands_in_a_stone_can_leave_it()
    {
        var walker = Add(Slime, 0, 0);
        Wall(new(0.2f, 0, 0), new(1, 2, 1));
        Run(2);
        // The stone reaches from x = -0.3 to 0.7 and so encloses the walker at 0. The short way
        // out is open, but a step deeper into it gives nothing.
        Assert.Equal(new Vector3(-0.1f, 0, 0), walker.GetMoveDistance(new(-0.1f, 0, 0)));
        Assert.Equal(Vector3.Zero, walker.GetMoveDistance(new(0.1f, 0, 0)));
    }

    [Fact]
    public void Who_walks_along_a_shore_does_not_sink_in()
    {
        Wall(new(0, 0, 0), new(1, 2, 1));
        Wall(new(1, 0, 0), new(1, 2, 1));
        Run(2);
        // Right at the seam of the two boxes, which meet at x = 0.5. The small push towards them
        // is taken away, and the seam must not stop the way along.
        hero.SetPosition(new(0.48f, 0, -0.65f));
        Assert.Equal(new Vector3(-0.06f, 0, 0), hero.GetMoveDistance(new(-0.06f, 0, 0.01f)));
    }

    [Fact]
    public void A_held_fighter_is_let_go_after_its_time()
    {
        hero.ChangeWeapon(NoWeapon);
        var walker = Add(Turret, 0, 0);
        walker.m_MoveCtrl!.SetForceMoveDirection(new(1, 0, 0));
        walker.m_MoveCtrl.SetEnableMove(false, 0.5f);
        // One frame before the half second is over the walker has not moved. The next 31 frames
        // are about half a second of walking, which gives the distance of about 0.5.
        Run(29);
        Assert.Equal(0, walker.position.X, 0.001f);
        Run(31);
        Assert.InRange(walker.position.X, 0.4f, 0.6f);
    }

    [Fact]
    public void Who_is_held_by_two_walks_when_both_have_let_go()
    {
        hero.ChangeWeapon(NoWeapon);
        var walker = Add(Turret, 0, 0);
        walker.m_MoveCtrl!.SetForceMoveDirection(new(1, 0, 0));
        GameLogic.SendBuff(walker, hero, 1069, 1, 0);
        GameLogic.SendBuff(walker, hero, 9038, 1, 0);
        Run(10);
        // Both buffs hold the walker. Taking one away must not free it as long as the other lasts.
        GameLogic.SendRemoveBuff(walker, 9038);
        Run(10);
        Assert.Equal(0, walker.position.X, 0.001f);
        GameLogic.SendRemoveBuff(walker, 1069);
        Run(10);
        Assert.True(walker.position.X > 0.1f);
    }

    [Fact]
    public void The_hero_learns_by_command_rises_and_forgets()
    {
        var skill = LocalModelManager.Instance.Skill_skill.GetAllBeans().First(row => row.SkillType == 1).SkillID;
        hero.AddSkill(skill);
        hero.AddSkill(skill, 2);
        // Learning the same skill again raises its level to 2 and adds no second entry to the
        // list.
        Assert.Equal((1, 2), (hero.GetSkillList().Count(id => id == skill), hero.GetSkillLevel(skill, 0)));
        Assert.Contains(skill, hero.CanRemoveSkillList());
        hero.RemoveSkill(skill);
        Assert.False(hero.IsSkillActive(skill));
        Assert.DoesNotContain(skill, hero.GetSkillList());
        // An id of -5 does not become active.
        hero.AddSkill(-5);
        Assert.False(hero.IsSkillActive(-5));
    }

    [Fact]
    public void A_character_without_a_row_stands_in_nobodys_way()
    {
        // Built from nothing but the component, so there is neither a node with its parts nor a
        // row for the id. Messages among the errors are allowed, exceptions are not.
        var nobody = new SceneObject("nobody").AddComponent<EntityMonsterBase>();
        nobody.Init(123456, 1);
        Run(5);
        Assert.True(nobody.GetIsDead());
        nobody.DeInit();
        Assert.DoesNotContain(Errors, line => line.Contains("Exception"));
    }

    [Fact]
    public void Another_body_changes_speed_and_look_until_its_time_is_over()
    {
        var enemy = Add(Slime, 0, 5);
        // Set before the change, so that coming back has to restore the raised attack speed and
        // not the one from the table.
        enemy.m_EntityData.ExcuteAttributes("AttackSpeed%", 3000);
        var body = enemy.m_Body;
        var speed = enemy.m_EntityData.GetSpeed();
        var attackSpeed = enemy.mAniCtrlBase!.GetAnimationSpeed(AnimationCtrlBase.AttackPrev);
        var other = LocalModelManager.Instance.Character_Char.GetBeanById(Turret)!;
        var changes = 0;
        // Both callbacks raise the same counter: 1 means the change has begun, 2 that it is over.
        enemy.EntityChangeBody(Turret, _ => changes++, 0.5f, _ => changes++);
        Run(2);
        Assert.NotSame(body, enemy.m_Body);
        Assert.Equal((Turret, true, 1), (enemy.GetCurCharID(), enemy.IsChargeBody(), changes));
        var shape = enemy.m_Body!.Body!.LocalScale;
        Run(2);
        Assert.Equal(shape, enemy.m_Body.Body.LocalScale);
        // Until now the shape stood still from frame to frame. The callback of a hit has to set it
        // moving in the new body too.
        enemy.m_HitEdit!.HittedAnimationCallBack();
        Run(2);
        Assert.NotEqual(shape, enemy.m_Body.Body.LocalScale);
        // The speeds of the two rows differ in hundredths: a row that is higher by 50 makes the
        // fighter faster by 0.5. The difference is added to the current speed, which keeps other
        // bonuses.
        Assert.Equal(speed + (other.Speed - enemy.m_OrgData!.Speed) / 100f, enemy.m_EntityData.GetSpeed(), 0.001f);
        Run(40);
        Assert.Equal((Slime, false, 2), (enemy.GetCurCharID(), enemy.IsChargeBody(), changes));
        Assert.Equal(speed, enemy.m_EntityData.GetSpeed(), 0.001f);
        Assert.Equal(attackSpeed, enemy.mAniCtrlBase!.GetAnimationSpeed(AnimationCtrlBase.AttackPrev), 0.001f);
        Assert.NotNull(enemy.m_MoveCtrl);
    }

    [Fact]
    public void What_lies_over_a_body_goes_over_to_the_next_one()
    {
        const int Burn = 2004;
        var enemy = Add(Slime, 0, 5);
        enemy.SetElite(true);
        enemy.m_Body!.OnElite();
        enemy.m_Body.SetMaterial(true, "KuangBao");
        GameLogic.SendBuff(enemy, hero, Burn, 1, 0);
        var look = Look();
        // Makes sure that something does lie over the body, or the comparisons below would hold
        // for a bare one.
        Assert.NotEqual((null, Color.White, 0), look);
        enemy.EntityChangeBody(3002);
        Assert.Equal(look, Look());
        enemy.ResetToDefauleBody();
        Assert.Equal(look, Look());
        // The burn began in the first body, and two changes later its end must still clear the
        // tint of the present one.
        GameLogic.SendRemoveBuff(enemy, Burn);
        Assert.Equal(Color.White, Look().Tint);

        (string? Overlay, Color Tint, int Burrs) Look() =>
            enemy.m_Body.SceneObject.GetComponent<Figure>() is { } figure
                ? (figure.Overlay, figure.Tint, Burrs(enemy.SceneObject))
                : default;

        // Searches from the fighter's root and not from the body, so burrs left behind on an old
        // body would be counted too.
        static int Burrs(SceneObject part)
        {
            var count = part.Name.EndsWith("eliteburr") ? 1 : 0;
            for (var i = 0; i < part.Transform.ChildCount; i++)
                count += Burrs(part.Transform.GetChild(i).SceneObject);
            return count;
        }
    }

    [Fact]
    public void No_bar_hangs_over_a_monster_that_the_dark_hides()
    {
        var enemy = (EntityMonsterBase)Add(Slime, 0, 5);
        enemy.StartCall(); // its bar is due to come
        enemy.ShowChallengeEntity(false);
        Run(30);
        // ActiveSelf tells only the slider's own switch, so a hidden parent does not count as
        // hiding the bar.
        Assert.False(IsBarShown());
        enemy.ShowChallengeEntity(true);
        Assert.True(IsBarShown());

        bool IsBarShown() => enemy.m_HPSlider!.SceneObject.FindDeep("HPSlider")!.ActiveSelf;
    }

    [Fact]
    public void Whoever_is_held_stays_held_in_another_body()
    {
        var enemy = Add(Slime, 0, 5);
        // Holding is counted up here and down again with -1 below. The count has to outlast the
        // change of body in between, or the fighter would walk too early.
        enemy.ChangeHold(1, stopsWalking: true, stopsAttacking: true);
        enemy.EntityChangeBody(3002);
        Run(2);
        Assert.Equal(0, Walk(), 0.01f);
        enemy.ChangeHold(-1, stopsWalking: true, stopsAttacking: true);
        Assert.True(Walk() > 0.2f);

        // Pushes the stick to the right for 20 frames and returns how far the fighter came. The
        // same push gives 0 while it is held and more than 0.2 afterwards.
        float Walk()
        {
            var from = enemy.position;
            var stick = new JoyData
            {
                name = ConstString.MoveJoy,
                action = AnimationCtrlBase.Run,
                direction = Vector3.UnitX,
                angle = 90,
                length = 80,
            };
            enemy.m_MoveCtrl!.AIMoveStart(stick);
            enemy.m_MoveCtrl.AIMoving(stick);
            Run(20);
            return Vector3.Distance(from, enemy.position);
        }
    }

    [Fact]
    public void Immunities_are_switched_one_by_one_and_all_at_once()
    {
        Assert.False(hero.GetImmuneFreeze());
        hero.ImmuneAllControls(true);
        hero.ImmuneDisorder(false);
        // Giving up disorder leaves the answer for all controls true, while giving up knockback
        // turns it false.
        Assert.True(hero.ImmuneAllControls());
        hero.ImmuneKnockback(false);
        Assert.False(hero.ImmuneAllControls());
    }

    [Fact]
    public void A_series_of_hits_ends_after_a_moment_without_one()
    {
        hero.SetContinueHit(0.5f);
        Run(18);
        hero.SetContinueHit(0.5f);
        Run(18);
        // The first hit is 36 frames old by now, more than its half second, but the second is only
        // 18. Each hit starts the time anew, so both still count. Another 18 frames end the
        // series.
        Assert.Equal(2, hero.m_EntityData.GetArgs<int>("continue_hit", "hitcount"));
        Run(18);
        Assert.Equal(0, hero.m_EntityData.GetArgs<int>("continue_hit", "hitcount"));
    }

    [Fact]
    public void Things_around_a_fighter_are_spread_evenly_and_end_with_it()
    {
        var enemy = Add(Turret, 0, 5);
        var shields = Enumerable.Range(0, 3).Select(i => new SceneObject("shield" + i)).ToList();
        shields.ForEach(enemy.AddNewRotateShield);
        // Added a second time, it must not take a place of its own: four places would be 90
        // degrees apart, not 120.
        enemy.AddNewRotateShield(shields[0]);
        Assert.Equal([0, 120, 240], shields.Select(shield => MathF.Round(shield.Transform.LocalEulerAngles.Y)));
        enemy.RemoveRotateShield(shields[1]);
        // With two left the circle is divided anew, and the last one moves from 240 to 180.
        Assert.Equal(180, shields[2].Transform.LocalEulerAngles.Y, 0.1f);
        Kill(enemy);
        Run(1);
        Assert.False(shields[0].Exists());
    }

    [Fact]
    public void A_split_monster_slides_to_its_cell_and_no_further()
    {
        var walker = Add(Slime, 0, 0);
        walker.DivideAction(1, 0);
        Run(6);
        var there = walker.position;
        Assert.InRange(there.X, 0.5f, 1.5f);
        walker.RemoveDivideUpdate();
        // Ending the slide leaves the monster where it has come to and does not set it back.
        Assert.Equal(there, walker.position);
    }

    [Fact]
    public void A_steady_fight_makes_no_garbage()
    {
        for (var i = 0; i < 12; i++)
        {
            var enemy = Add(i % 2 == 0 ? Slime : Turret, i - 6, 5);
            // Nobody can die, so the number of fighters stays the same through the whole
            // measurement.
            enemy.m_EntityData.Modify_Invincible(true);
        }

        // Lets everything that is made only once come into being before the counting starts.
        Run(1200);
        Assert.InRange(Littering(600), 0, 6);
    }

    private void Kill(EntityBase enemy)
    {
        // Takes exactly what is left, and the check stops a test whose monster has survived.
        enemy.OnReduceHP(hero, -enemy.m_EntityData.CurrentHP, null, false);
        Assert.True(enemy.GetIsDead());
    }

    private static void Wall(Vector3 at, Vector3 size)
    {
        var wall = new SceneObject("wall") { Layer = LayerManager.Stone };
        wall.Transform.Position = at;
        wall.AddComponent(new BoxCollider { Size = size });
    }

    /// <summary>
    /// Parent and place are set before Init, so the fighter starts where it belongs. The result is
    /// filled in by the callback, which must have run by the time of the return.
    /// </summary>
    private EntityBase Add(int id, float x, float z)
    {
        EntityBase? made = null;
        GameLogic.EntityGet("Game/Soldier/SoldierNode" + id, node =>
        {
            made = node.GetComponent<EntityBase>()!;
            node.Transform.SetParent(GameNode.m_Monster.Transform);
            node.Transform.Position = new(x, 0, z);
            made.Init(id, 1);
        });
        Run(1);
        return made!;
    }
}
