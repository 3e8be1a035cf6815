/*
 * Plays out fights on the sparring ground and checks what depends on elapsed frames, on remaining
 * health or on several bodies acting together. Apart from the check of a factory, the tests begin
 * with Stand, which puts an unarmed hero with huge health in place, then add fighters by numeric
 * id. The battle advances only through Run, which Seconds and Wait call at sixty frames to the
 * second, so an assertion sees the state left by the last frame. Results are read from the entity
 * manager, the scene and the map.
 */
using System.Numerics;
using Engine;
using Game.Battle;
using Game.Save;

namespace Battle.Tests;

/// <summary>Monsters, bosses and summoned bodies that do something by the clock, by their health or together.</summary>
public sealed class ClockworkTests : BattleTest
{
    /// <summary>
    /// Resolved at each use, so it follows whatever GameLogic.Release holds at that moment.
    /// </summary>
    private static EntityManager Fighters => GameLogic.Release.Entity;

    /// <summary>
    /// IsType asks for the exact class, so an instance of a base or derived class would fail.
    /// </summary>
    [Fact]
    public void A_class_whose_constructor_has_defaults_can_be_named_by_a_row() => Assert.IsType<AI3052>(AIBase.Create(nameof(AI3052)));

    [Fact]
    public void A_shadow_comes_back_a_while_after_its_fall_and_goes_with_its_master()
    {
        const int Shadow = 3267;
        Stand();
        var boss = Ground.Add(5115, 0, 4)!;
        Assert.True(Wait(20, () => Count(Shadow) == 1));
        Kill(Fighters.GetEntityBase(Shadow)!);
        // The two checks bracket the return: no shadow 15 seconds after the kill, one again within
        // the next 30, so between 15 and 45.
        Seconds(15);
        Assert.Equal(0, Count(Shadow));
        Assert.True(Wait(30, () => Count(Shadow) == 1));
        // No frame runs between this kill and the count, so the shadow has to go in the same call.
        Kill(boss);
        Assert.Equal(0, Count(Shadow));
    }

    [Fact]
    public void Twins_use_a_skill_together_and_the_last_one_fights_on()
    {
        Stand();
        var ice = Ground.Add(5113, -2, 4)!;
        var fire = Ground.Add(5114, 2, 4)!;
        var together = false;
        // Looks after each single frame for up to 3600 of them, because the window for the fire
        // twin, 4.9 to 5.01, is narrow enough to be jumped over by larger steps.
        for (var frame = 0; frame < 60 * 60 && !together; frame++)
        {
            Run(1);
            together = GameLogic.IceFitSkillTime > 0.9f && GameLogic.FireFitSkillTime > 4.9f && GameLogic.FireFitSkillTime < 5.01f;
        }

        Assert.True(together);
        Kill(ice);
        // Health is read only after these 20 seconds, so a shot that was under way when the ice
        // twin fell and lands meanwhile is not taken for a new attack.
        Seconds(20);
        var health = SparringGround.Hero!.m_EntityData.CurrentHP;
        Assert.True(Wait(40, () => SparringGround.Hero!.m_EntityData.CurrentHP < health));
        Assert.False(fire.GetIsDead());
    }

    [Theory]
    [InlineData(4063, false)]
    [InlineData(4063, true)]
    [InlineData(4066, true)]
    public void A_treasure_is_lost_with_a_runner_who_gets_away(int id, bool caught)
    {
        Stand();
        var runner = Ground.Add(id, 0, 4)!;
        Assert.True(runner.IsTreasure);
        Seconds(20);
        Assert.False(runner.GetIsDead());
        // Untouched, the runner is still there after 20 seconds. After this hit for a single point
        // he is alive at 8 seconds and, if nobody catches him, gone by 12.
        GameLogic.SendHit_Damage((int)HitSourceType.eSkill, runner, SparringGround.Hero, -1, HitType.Normal, null, 0, 0, null);
        Seconds(8);
        Assert.False(runner.GetIsDead());
        if (caught)
            Kill(runner);
        var data = runner.m_EntityData;
        Assert.True(data.GetArgs<bool>("Treasure", "canDrop"));
        // A caught runner is dead already and his treasure flag has just been seen to hold, so
        // there is no getaway to wait for.
        if (caught)
            return;
        Assert.True(Wait(4, runner.GetIsDead));
        // GetIsDead is true for a runner who got away as well as for one who was killed; this flag
        // is what tells the two apart.
        Assert.False(data.GetArgs<bool>("Treasure", "canDrop"));
    }

    [Fact]
    public void A_runner_caught_over_water_leaves_his_door_on_the_shore()
    {
        const int cloister = 15807;
        Stand();
        Build(cloister);
        LocalSave.Instance.RunData.StageMonsterData.PreMonsterID = 1;
        var map = GameLogic.Release.MapCreatorCtrl;
        var runner = (EntityMonsterBase)Ground.Add(4065, 0, 4)!;
        var pond = new RoomCell(4, 4);
        // Guards the premise: were this cell free, the door could stay where the runner is and the
        // test would prove nothing.
        Assert.False(map.IsEmpty(pond));
        runner.SetPosition(map.GetWorldPosition(pond));
        runner.CreateTreasureGoods();
        // Single fails on no door as well as on two. Inactive objects are left out.
        var door = Singletons.Get<Scene>().Objects.Single(static node =>
            node.GetComponent<EventTreasureCtrl>() is not null && node.ActiveInHierarchy);
        Assert.True(map.IsEmpty(map.GetRoomXY(door.Transform.Position)));
    }

    [Fact]
    public void A_step_on_a_button_fires_three_shots_and_a_second_one_waits_for_its_turn()
    {
        Stand();
        Ground.Add(8002, 4, 0);
        Seconds(1);
        // Taken after a second of play, so shots already in the air do not enter the differences.
        var before = Shots();
        // Both steps come in the same frame, yet the shots go up by two at a time: 2 at once, 4
        // after 27 frames, 6 after 54. Shots sees active bullets only, so the sums hold while none
        // has ended.
        GameLogic.Release.MapCreatorCtrl.Event_Button1101!();
        GameLogic.Release.MapCreatorCtrl.Event_Button1101!();
        Assert.Equal(2, Shots() - before);
        Run(27);
        Assert.Equal(4, Shots() - before);
        Run(27);
        Assert.Equal(6, Shots() - before);
    }

    [Fact]
    public void The_heads_in_the_walls_shoot_into_the_room()
    {
        const int roomWithTwoHeadsAtTheTop = 15307;
        Stand();
        Build(roomWithTwoHeadsAtTheTop);
        Seconds(1);
        GameLogic.Release.MapCreatorCtrl.Event_Button1101!();
        Run(27);
        // Compared with zero and not with an earlier count, so a bullet from anything else in the
        // room would break it.
        Assert.Equal(6, Shots());
    }

    [Fact]
    public void A_cross_of_shots_leaves_a_monster_at_the_wall_to_all_other_sides()
    {
        Stand();
        Ground.Add(3041, 0, 8.6f);
        Assert.True(Wait(6, static () => Shots() > 0));
        // Gives the shot that goes into the wall beside the monster time to end, which leaves
        // three of the cross.
        Run(10);
        Assert.Equal(3, Shots());
    }

    [Fact]
    public void Who_is_in_the_circle_of_a_summoned_body_is_weakened_until_it_ends()
    {
        const int Circle = 1825, Buff = 9035;
        var hero = Stand();
        hero.m_EntityData.SetArgs("SkillAlone1021022", "addAttackPecent", 50, true);
        // Measured after the argument is set, so the later rise can come only from the monster
        // being caught in the circle.
        var attack = hero.m_EntityData.GetAttack(100);
        var monster = Ground.Add(3003, 0, 0)!;
        EntityPartBodyBase? body = null;
        hero.CreatePartBody(Circle, new(0, 0, 1), 60, 1, made => body = made);
        Assert.True(Wait(60, () => monster.HaveBuff(Buff)));
        Assert.True(hero.m_EntityData.GetAttack(100) > attack);
        // Ends the body long before its 60 are up. The buff and the extra attack must both be gone
        // without another frame.
        Fighters.RemovePartBody(body, false);
        Assert.False(monster.HaveBuff(Buff));
        Assert.Equal(attack, hero.m_EntityData.GetAttack(100));
    }

    [Fact]
    public void Fans_keep_up_with_the_circle_that_they_run_in()
    {
        const int Fan = 1802;
        var hero = Stand();
        hero.SetPosition(default); // no lamp stands in their way there
        var fans = new List<EntityBase>();
        for (var i = 0; i < 3; i++)
            hero.CreatePartBody(Fan, hero.position, 60, 1, fans.Add);
        // Runs once all three have arrived through the creation callback; an empty list here would
        // let Assert.All pass on nothing.
        fans.ForEach(hero.AddRotateFollow);
        Seconds(3);
        Assert.All(fans, fan => Assert.InRange(Vector3.Distance(fan.position, hero.GetRotateFollowPosition(fan)), 0, 0.5f));
    }

    [Fact]
    public void Pets_and_helpers_go_on_when_a_room_is_won_and_end_in_their_time()
    {
        const int PetSkill = 60101, Fan = 1802;
        var hero = Stand();
        hero.LearnSkill(PetSkill, 1, isAdded: true);
        hero.CreatePartBody(Fan, hero.position, 12, 1);
        Seconds(1);
        var pet = Assert.Single(Fighters.BabyList);
        var fan = Assert.Single(Fighters.GetPartBodys());
        GameLogic.Release.MapCreatorCtrl.StopMonstrMove();
        Seconds(1);
        Assert.True(pet.IsInit);
        Assert.True(fan.IsInit);
        // With the two seconds before, this makes 14, past the 12 the fan was given.
        Seconds(12);
        Assert.False(fan.Exists());
        Assert.Empty(Fighters.GetPartBodys());
    }

    [Fact]
    public void Thorns_leave_the_lane_that_was_not_marked()
    {
        Stand();
        Ground.Add(5005, 0, 4);
        var columns = new HashSet<float>();
        Assert.True(Wait(200, () =>
        {
            foreach (var sceneObject in Singletons.Get<Scene>().Objects)
                if (sceneObject.ActiveInHierarchy && sceneObject.Name.EndsWith("thorns", StringComparison.Ordinal))
                    columns.Add(MathF.Round(sceneObject.Transform.Position.X, 1));
            return columns.Count > 0;
        }));
        // A lane is two units wide and a started one counts: a width of 11 gives 5.5, so 6 lanes,
        // of which 5 get thorns. Wait stops at the first frame that shows any, so they must all
        // appear together.
        var all = (int)MathF.Ceiling(GameLogic.Release.MapCreatorCtrl.width / 2f);
        Assert.Equal(all - 1, columns.Count);
    }

    /// <summary>
    /// Without a weapon the hero does not spoil the scene by shooting, and ten million extra health
    /// keep him alive through long waits.
    /// </summary>
    private EntityHero Stand()
    {
        var hero = Ground.AddHero(0, -4);
        hero.ChangeWeapon(NoWeapon);
        hero.m_EntityData.ExcuteAttributes("HPMax + 10000000");
        return hero;
    }

    private static int Count(int character) =>
        Fighters.GetEntities().Count(entity => entity.Exists() && !entity.GetIsDead() && entity.ClassID == character);

    private static int Shots() =>
        Singletons.Get<Scene>().Objects.Count(static o => o.ActiveInHierarchy && o.GetComponent<BulletBase>() is not null);

    /// <summary>
    /// Takes exactly the health that is left, with the hero as the source, so a hero has to be on
    /// the ground first.
    /// </summary>
    private static void Kill(EntityBase entity) => entity.OnReduceHP(SparringGround.Hero, -entity.m_EntityData.CurrentHP, null, false);

    private static void Seconds(int seconds) => Run(60 * seconds);

    /// <summary>
    /// Tests the condition before each frame, so one that already holds costs no time. It is asked
    /// once more at the end, so it must bear being called again after it has come true.
    /// </summary>
    private static bool Wait(int seconds, Func<bool> condition)
    {
        for (var frame = 0; frame < 60 * seconds && !condition(); frame++)
            Run(1);
        return condition();
    }
}
