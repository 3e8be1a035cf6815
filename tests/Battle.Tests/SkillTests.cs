using System.Reflection;
using ClientLogic.Common.ConfigBase;
using Engine;
using Game.Battle;
using Game.Save;
using Game.Services;
using TableTool;

namespace Battle.Tests;

/// <summary>Effects and buffs do what they say, and whatever they did is gone after them.</summary>
public sealed class SkillTests : BattleTest
{
    private const int Room = 3;

    private readonly EntityHero hero;
    private readonly EntityBase enemy;

    public SkillTests()
    {
        hero = Ground.AddHero();
        // Nobody fights unless a test says so.
        enemy = AddIdle(0, 5);
        hero.m_AttackCtrl!.SetCanAttack(false);
        Run(2);
    }

    [Fact]
    public void An_opal_pushes_who_burns_and_is_poisoned()
    {
        const int opal = 9800002, fire = 10007000, poison = 1005;
        hero.AddSkillInternal(opal, 1);
        var before = enemy.position;
        GameLogic.SendBuff(enemy, hero, fire, 1, 0);
        Run(200);
        Assert.Equal(before, enemy.position);
        GameLogic.SendBuff(enemy, hero, fire, 1, 0);
        GameLogic.SendBuff(enemy, hero, poison, 1, 0);
        Run(200);
        Assert.True(enemy.position.Z > before.Z);
    }

    [Fact]
    public void Arrows_stay_poisoned_while_one_of_two_skills_poisons_them()
    {
        const int NightSpores = 1000800, DeepPuddles = 1000510, Poison = 1005;
        hero.AddSkillInternal(NightSpores, 1);
        hero.AddSkillInternal(DeepPuddles, 1);
        hero.RemoveSkill(DeepPuddles);
        Assert.Contains(Poison, hero.DebuffList.Keys);
        hero.RemoveSkill(NightSpores);
        Assert.Empty(hero.DebuffList);
    }

    [Theory]
    [InlineData(1006)]
    [InlineData(1081)]
    [InlineData(1000803)]
    [InlineData(3002)]
    public void What_helps_the_badly_hurt_helps_him_as_soon_as_he_learns_it_and_shows_that(int skill)
    {
        hero.m_EntityData.ChangeHP(hero, -hero.m_EntityData.MaxHP * 4 / 5);
        var (strength, effectCount) = (Strength(), CountEffects());
        hero.AddSkillInternal(skill, 1);
        Run(2);
        Assert.True(Strength() > strength);
        Assert.True(CountEffects() > effectCount);

        static int CountEffects() => Singletons.Get<Scene>().Objects
            .Count(static o => o.ActiveInHierarchy && o.Name.StartsWith("Game/Effects/", StringComparison.Ordinal));

        float Strength() => hero.m_EntityData.GetAttack(100) * (1 + hero.m_EntityData.attribute.AttackSpeed.Value);
    }

    [Fact]
    public void What_lasts_for_some_doors_says_so_and_ends_with_the_last_of_them()
    {
        TakeUp(2);
        foreach (var row in LocalModelManager.Instance.Skill_skill.GetAllBeans().Where(static row => row.CondRoomNum > 0).ToList())
        {
            hero.AddServerSkill(row.SkillID, 1, 0);
            var doors = 0;
            for (; hero.IsSkillActive(row.SkillID) && doors <= row.CondRoomNum; doors++)
                LocalSave.Instance.DoorSkills.CountDoor();
            Assert.Equal((row.SkillID, row.CondRoomNum), (row.SkillID, doors));
            Assert.StartsWith($"{doors}个房间内", LanguageManager.Instance.GetSkillContent(row.SkillID));
        }
    }

    [Fact]
    public void Every_effect_leaves_the_fighter_as_it_was()
    {
        var wrong = new List<string>();
        // A gift of life stays.
        foreach (var name in Family<SkillAloneBase>.Names.Except(["SkillAlone9000040"]))
        {
            var before = FighterLook.Of(hero);
            var effect = SkillAloneBase.Create(name)!;
            effect.Install(hero, Row(name), 1, 1);
            TellOfEverything();
            Run(3);
            effect.Uninstall();
            // A buff or a companion that it has given may outlast it for a while.
            if (FighterLook.Differences(name, before, FighterLook.Of(hero)).Any())
                Run(1900);
            // A bow that it has given stays in the hand.
            wrong.AddRange(FighterLook.Differences(name, before, FighterLook.Of(hero)).Where(static line => !line.Contains("handWeapon")));
        }

        Assert.Equal("", string.Concat(wrong));
        Assert.DoesNotContain(Errors, error => error.Contains("Exception"));
    }

    [Fact]
    public void What_a_room_has_had_is_spent_also_when_the_battle_is_taken_up_in_it()
    {
        var wrong = new List<string>();
        foreach (var name in Family<SkillAloneBase>.Names)
        {
            var effect = SkillAloneBase.Create(name)!;
            effect.Install(hero, Row(name), 1, 1);
            TellOfEverything();
            hero.OnHitted?.Invoke(enemy, -1, default);
            hero.Event_OnAttack?.Invoke();
            var before = Spent(name);
            TakeUp(Room);
            if (Spent(name) != before)
                wrong.Add($"{name}: {before} became {Spent(name)}");
            effect.Uninstall();
        }

        Assert.Empty(wrong);

        static string Spent(string name) => string.Join(" ",
            LocalSave.Instance.BattleIn!.CommonBattleValue.OrderBy(static entry => entry.Key))
            + LocalSave.Instance.GetPlayerPrefsBool(name, "isUsed") + LocalSave.Instance.GetPlayerPrefs(name, "curcount");
    }

    [Fact]
    public void Who_walks_in_its_sleep_shoots_its_friends()
    {
        const int Sleepwalking = 1000813, Archer = 3006;
        var archer = Ground.Add(Archer, 0, 2)!;
        for (var i = 0; i < 1200 && enemy.m_EntityData.CurrentHP == enemy.m_EntityData.MaxHP; i++)
        {
            if (i % 60 == 0)
                GameLogic.SendBuff(archer, hero, Sleepwalking, 1, 0);
            Run(1);
        }

        Assert.True(enemy.m_EntityData.CurrentHP < enemy.m_EntityData.MaxHP);
    }

    [Fact]
    public void Nobody_turns_on_his_friends_without_being_charmed_or_asleep()
    {
        enemy.m_EntityData.Modify_Invincible(true);
        var wrong = from buff in LocalModelManager.Instance.Buff_alone.GetAllBeans().ToArray()
                    let isTraitor = buff.GetAttributesByLevel(1)?.Contains("Disorder + 1") == true
                    where BecomesTraitor(buff.BuffID) != isTraitor
                    select buff.Notes;
        Assert.Empty(wrong);

        bool BecomesTraitor(int buff)
        {
            GameLogic.SendBuff(enemy, hero, buff, 1, 0);
            var isTraitor = enemy.m_EntityData.GetIsDisorder();
            GameLogic.SendRemoveBuff(enemy, buff);
            return isTraitor;
        }
    }

    [Fact]
    public void Every_buff_leaves_the_fighter_as_it_was()
    {
        var wrong = new List<string>();
        enemy.m_EntityData.Modify_Invincible(true);
        // Whoever was pushed remembers the direction.
        enemy.SetHitted(new(), false);
        Run(20);
        var row = Add(new() { BuffID = 5, Time = 5000, Attribute = "Att_Fire" }, "HPRecover + 50/5|range:10");
        foreach (var name in Family<BuffAloneBase>.Names)
        {
            var before = FighterLook.Of(enemy);
            var buff = BuffAloneBase.Create(name)!;
            buff.Init(enemy, new() { entity = hero, mSkillLevel = 1, args = [1] }, row);
            for (var i = 0; i < 10; i++)
            {
                Run(1);
                buff.OnUpdate(GameTime.Delta);
            }

            buff.Remove();
            // Another one that it has brought may outlast it.
            if (FighterLook.Differences(name, before, FighterLook.Of(enemy)).Any())
                Run(1900);
            wrong.AddRange(FighterLook.Differences(name, before, FighterLook.Of(enemy)));
        }

        Assert.Equal("", string.Concat(wrong));
        Assert.DoesNotContain(Errors, error => error.Contains("Exception"));
    }

    [Fact]
    public void A_repeated_step_hits_at_its_rhythm_until_the_buff_ends()
    {
        Add(new() { BuffID = 1, Time = 3500 }, "FixedDamage - 1000/30");
        var before = enemy.m_EntityData.CurrentHP;
        GameLogic.SendBuff(enemy, hero, 1, 1, 0);
        Assert.Equal(before, enemy.m_EntityData.CurrentHP);
        Run(130);
        Assert.Equal(before - 60, enemy.m_EntityData.CurrentHP);
        Assert.True(enemy.HaveBuff(1));
        Run(100);
        Assert.False(enemy.HaveBuff(1));
        Assert.Equal(before - 90, enemy.m_EntityData.CurrentHP);
    }

    [Fact]
    public void A_stack_holds_as_many_as_its_row_says_and_loses_the_oldest_first()
    {
        Add(new() { BuffID = 2, OverType = 1, BaseOverlapCount = 3, Time = 1000 });
        for (var i = 0; i < 5; i++)
            GameLogic.SendBuff(enemy, hero, 2, 1, 0);
        Assert.Equal(3, enemy.GetBuffCount(2));
        GameLogic.SendRemoveBuff(enemy, 2);
        Assert.Equal(2, enemy.GetBuffCount(2));
        Run(70);
        Assert.Equal(0, enemy.GetBuffCount(2));
    }

    [Fact]
    public void A_buff_that_is_given_again_lasts_longer_and_another_level_replaces_it()
    {
        Add(new() { BuffID = 3, Time = 1000 });
        GameLogic.SendBuff(enemy, hero, 3, 1, 0);
        Run(50);
        GameLogic.SendBuff(enemy, hero, 3, 1, 0);
        Run(50);
        Assert.True(enemy.HaveBuff(3));
        var told = new List<bool>();
        hero.OnBuffUpdate += (_, _, came) => told.Add(came);
        GameLogic.SendBuff(enemy, hero, 3, 2, 0);
        Assert.Equal([false, true], told);
    }

    [Fact]
    public void Who_is_immune_gets_no_ice()
    {
        Add(new() { BuffID = 4, Attribute = "Att_Ice", Time = 1000 });
        var skin = SkillAloneBase.Create("SkillAlone1009000")!;
        skin.Install(enemy, Row("SkillAlone1009000"), 1, 0);
        GameLogic.SendBuff(enemy, hero, 4, 1, 0);
        Assert.False(enemy.HaveBuff(4));
        skin.Uninstall();
        GameLogic.SendBuff(enemy, hero, 4, 1, 0);
        Assert.True(enemy.HaveBuff(4));
    }

    /// <summary>Also with its last hit, after which the others have no time left.</summary>
    [Theory]
    [InlineData(2000)]
    [InlineData(2500)]
    public void One_dose_of_poison_deals_the_damage_of_the_stack(int milliseconds)
    {
        Add(new() { BuffID = 6, ScriptBuffID = 1005, Attribute = "Att_Poison", OverType = 1, BaseOverlapCount = 5, Time = milliseconds },
            "FixedDamage - 1000/10");
        var before = enemy.m_EntityData.CurrentHP;
        for (var dose = 0; dose < 3; dose++)
            GameLogic.SendBuff(enemy, hero, 6, 1, 0);
        Run(130);
        Assert.Equal(before - 60, enemy.m_EntityData.CurrentHP);
        Run(40);
        Assert.False(enemy.m_EntityData.IsPoison);
    }

    [Fact]
    public void Poison_that_has_burst_begins_anew()
    {
        Add(new() { BuffID = 7, ScriptBuffID = 1005, Attribute = "Att_Poison", OverType = 1, BaseOverlapCount = 3, Time = 4000 },
            "FixedDamage - 1000/1");
        GameLogic.SetEntityDataArgs("SkillAlone9004018", "count", 3, true);
        Poison();
        var before = enemy.m_EntityData.CurrentHP;
        enemy.ExcuteBuffAllDamage(7, true);
        Assert.Equal((12, 0), (before - enemy.m_EntityData.CurrentHP, enemy.GetBuffCount(7)));
        Run(2);
        Poison();
        Run(70);
        Assert.Equal((15, 3), (before - enemy.m_EntityData.CurrentHP, enemy.GetBuffCount(7)));

        void Poison()
        {
            for (var dose = 0; dose < 3; dose++)
                GameLogic.SendBuff(enemy, hero, 7, 1, 0);
        }
    }

    [Fact]
    public void A_super_skill_waits_for_its_time()
    {
        var volley = SuperSkillBase.Create("SuperSkill1001")!;
        volley.Init(hero);
        Assert.Equal(1001, volley.SkillID);
        Assert.True(volley.CanUseSkill());
        volley.UseSkill();
        Assert.False(volley.CanUseSkill());
        volley.DeInit();
    }

    [Fact]
    public void Shots_of_super_skills_do_not_look_like_those_of_foes()
    {
        string[] shotsOfFoes = ["1205", "3007", "3012", "3101", "5001"];
        foreach (var name in Family<SuperSkillBase>.Names)
        {
            var skill = SuperSkillBase.Create(name)!;
            skill.Init(hero);
            skill.UseSkill();
            Run(2);
            skill.DeInit();
        }

        var models = GameLogic.Release.Bullet.Running.OfType<BulletBase>().Select(static shot => shot.GetModelID()).Distinct().ToList();
        Assert.NotEmpty(models);
        Assert.Empty(models.Intersect(shotsOfFoes));
    }

    [Fact]
    public void Clothes_can_bring_a_super_skill()
    {
        hero.AddSkill(9003106);
        Assert.NotNull(ScrollCircle.OnDoubleClick);
        ScrollCircle.OnDoubleClick();
        Assert.True(hero.m_EntityData.GetInvincible());
        hero.AddSkill(9003107);
        hero.RemoveSkill(9003107);
        Assert.NotNull(ScrollCircle.OnDoubleClick);
        hero.RemoveSkill(9003106);
        Assert.Null(ScrollCircle.OnDoubleClick);
    }

    [Fact]
    public void A_skill_is_as_strong_as_its_level()
    {
        var attack = hero.m_EntityData.attribute.AttackValue;
        var before = attack.ValuePercent;
        hero.AddSkillInternal(1000001, 1);
        Assert.Equal(1200, attack.ValuePercent - before);
        hero.AddSkillInternal(1000001, 3);
        Assert.Equal(3600, attack.ValuePercent - before);
        hero.RemoveSkill(1000001);
        Assert.Equal(before, attack.ValuePercent);
    }

    [Fact]
    public void An_area_hits_the_other_side_only()
    {
        var area = new SceneObject("area").AddComponent<SkillAloneAttrGoodBase>();
        area.SceneObject.AddComponent<SphereCollider>().Radius = 20;
        area.Init(hero, 1, 0, 0.5f);
        var mine = hero.m_EntityData.CurrentHP;
        var theirs = enemy.m_EntityData.CurrentHP;
        Run(3);
        Assert.Equal(mine, hero.m_EntityData.CurrentHP);
        Assert.True(enemy.m_EntityData.CurrentHP < theirs);
    }

    [Fact]
    public void A_door_that_swallows_a_monster_names_no_billions()
    {
        var door = new SceneObject("door").AddComponent<EventTeleportingDoorCtrl>();
        door.Enter(enemy.SceneObject);
        Assert.True(enemy.GetIsDead());
        var shown = GameNode.m_HP.SceneObject.GetComponentInChildren<HPChanger>()!.SceneObject;
        Assert.DoesNotContain(shown.GetComponentInChildren<Engine.Ui.Label>()!.Text, char.IsDigit);
    }

    [Fact]
    public void Thunder_jumps_from_the_one_that_was_hit_to_two_others()
    {
        EntityBase[] others = [Ground.Add(Turret, 2, 5)!, Ground.Add(Turret, -2, 5)!, Ground.Add(Turret, 2, 7)!, Ground.Add(Turret, 9, 5)!];
        Run(2);
        var before = others.Append(enemy).Select(monster => monster.m_EntityData.CurrentHP).ToArray();
        GameLogic.SendBuff(enemy, hero, 2001, 1, 0);
        Assert.Equal([true, true, false, false, false],
            others.Append(enemy).Select((monster, i) => monster.m_EntityData.CurrentHP < before[i]));
    }

    /// <summary>Lets all happen that effects answer.</summary>
    private void TellOfEverything()
    {
        hero.OnHitted?.Invoke(enemy, -1, default);
        // A trap is nobody.
        hero.OnHitted?.Invoke(null, -1, default);
        hero.Event_OnAttack?.Invoke();
        hero.OnMiss?.Invoke();
        hero.OnKillAction?.Invoke(enemy, default);
        hero.OnMonsterDeadAction?.Invoke(enemy);
        hero.OnMonsterDead?.Invoke(enemy);
        foreach (var mark in new[]
        {
            hero.OnLight45,
            hero.OnThunder,
            hero.OnThunderFire,
            hero.OnSawtooth,
            hero.OnBoundary,
            hero.OnBrokenBullet,
        })
            mark?.Invoke(enemy);
        foreach (var weapon in new[] { hero.m_Weapon!.m_Data!.WeaponID, 1001102 })
            GameLogic.Release.Bullet.CreateBullet(hero, weapon, hero.position, 0, shot =>
            {
                var hit = new HitStruct
                {
                    before_hit = -1,
                    real_hit = -1,
                    type = HitType.Crit,
                    sourcetype = HitSourceType.eBullet,
                    bulletdata = new() { bullet = shot, weapon = shot.m_Data },
                };
                hero.OnHitAction?.Invoke(enemy, default, hit.bulletdata);
                hero.OnHitTarget?.Invoke(enemy, -1, hit);
                hero.OnHitBullet?.Invoke(enemy, -1, hit);
            });
        hero.OnChangeBulletNumAction?.Invoke(5, 5, 1);
        hero.OnMoveEvent?.Invoke(true);
        hero.OnMoveEvent?.Invoke(false);
        EnterRoom(Room);
    }

    /// <summary>The skill that names the effect, or any.</summary>
    private static Skill_skill Row(string effect)
    {
        var skills = LocalModelManager.Instance.Skill_skill.GetAllBeans();
        return skills.Find(row => row.Effects?.Any(id => effect == $"SkillAlone{id}") == true) ?? skills[0];
    }

    /// <summary>Puts a row into the table for this test.</summary>
    private static Buff_alone Add(Buff_alone row, params string[] steps)
    {
        row.OverType = Math.Max(0, row.OverType);
        row.DoInterval = 0;
        if (steps.Length > 0)
        {
            var texts = new StringPool();
            var cell = new DBCKeyValue { KeyInt = 1, StrValueIndex = texts.Add($"[\"{string.Join("\",\"", steps)}\"]") };
            typeof(DBCKeyValue).GetField("Texts", BindingFlags.NonPublic | BindingFlags.Instance)!.SetValue(cell, texts);
            row.AllEffect = [cell];
        }

        LocalModelManager.Instance.Buff_alone.GetBeanDic()[row.BuffID] = row;
        return row;
    }
}
