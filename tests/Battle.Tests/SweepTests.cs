using Engine;
using Game.Battle;
using TableTool;

namespace Battle.Tests;

/// <summary>Every skill of the tables in a real fight, with all that can happen to a hero in it.</summary>
public sealed class SweepTests : BattleTest
{
    private const int Tank = 3003, Victim = 3001;

    private EntityHero hero = null!;
    private EntityBase tank = null!;

    [Fact]
    public void Every_skill_leaves_the_hero_as_he_was()
    {
        var log = new StreamWriter("/tmp/buffs/sweep.txt");
        var only = Environment.GetEnvironmentVariable("ONLY")?.Split(',').Select(int.Parse).ToArray();
        Dictionary<string, string>? before = null;
        foreach (var row in LocalModelManager.Instance.Skill_skill.GetAllBeans().ToArray())
        {
            if (only is not null && !only.Contains(row.SkillID) || row.SkillType == 20)
                continue;
            if (before is null)
            {
                Restart(1);
                hero = Ground.AddHero();
                tank = Ground.Add(Tank, 0, 4)!;
                Run(20);
                tank.m_EntityData.ExcuteAttributes("HPMax", 100000000);
                hero.m_EntityData.ExcuteAttributes("HPMax", 10000000);
                hero.m_EntityData.ExcuteAttributes("RebornHP%", 5000);
                hero.SetHitted(new(), false);
                Room(2);
                Fight(130);
                Calm();
                before = FighterLook.Of(hero);
            }

            Errors.Clear();
            var health = tank.m_EntityData.CurrentHP;
            var (shots, kills) = (0, 0);
            void Shot() => shots++;
            void Kill(EntityBase dead) => kills++;
            hero.Event_OnAttack += Shot;
            hero.OnMonsterDeadAction += Kill;
            hero.AddSkillInternal(row.SkillID, 1);
            hero.m_AttackCtrl!.SetCanAttack(true);
            Fight(150);
            Room(3);
            Fight(100);
            Die();
            Fight(50);
            hero.RemoveSkill(row.SkillID);
            var damage = health - tank.m_EntityData.CurrentHP;
            hero.Event_OnAttack -= Shot;
            hero.OnMonsterDeadAction -= Kill;
            Calm();
            var wrong = FighterLook.Differences(row.SkillID.ToString(), before, FighterLook.Of(hero)).ToList();
            if (wrong.Count > 0)
            {
                Run(1800);
                wrong = FighterLook.Differences(row.SkillID.ToString(), before, FighterLook.Of(hero)).ToList();
            }

            log.Write(string.Concat(wrong));
            if (wrong.Count > 0)
                before = null;
            foreach (var error in Errors.Distinct())
                log.WriteLine($"{row.SkillID} ERROR {error.Split('\n')[0]} {error.Split('\n').ElementAtOrDefault(1)} {error.Split('\n').ElementAtOrDefault(2)}");
            log.WriteLine($"{row.SkillID} damage {damage} shots {shots} kills {kills}");
            log.Flush();
        }
    }

    private void Calm()
    {
        hero.m_AttackCtrl!.SetCanAttack(false);
        foreach (var entity in GameLogic.Release.Entity.GetEntities().ToArray())
            if (entity != tank && !entity.GetIsDead())
                entity.KillSelf(false);
        Run(150);
        hero.SetPosition(new(0, 0, -5));
        hero.m_EntityData.ExcuteAttributes("HPRecoverFixed", 100000000);
        Run(2);
    }

    private void Die()
    {
        hero.m_EntityData.ExcuteAttributes("RebornCount", 1);
        GameLogic.SendHit_Damage(5, hero, tank, -hero.m_EntityData.MaxHP * 20, HitType.Normal, null, 0, 0, null);
        Run(2);
        hero.m_EntityData.ExcuteAttributes("RebornCount", -hero.m_EntityData.attribute.RebornCount.Value);
    }

    private void Fight(int frames)
    {
        for (var i = 0; i < frames; i++)
        {
            if (i % 40 == 10)
                Ground.Add(Victim, -2 + i % 3 * 2, 1);
            if (i % 50 == 25)
                GameLogic.SendHit_Damage(5, hero, tank, -100, HitType.Normal, null, 0, 0, null);
            if (i % 60 < 15)
                hero.SetPositionBy(new(i % 120 < 60 ? 0.1f : -0.1f, 0, 0));
            Run(1);
        }
    }

    private static void Room(int number)
    {
        var room = new RoomGenerateBase.Room();
        room.SetRoomID(number);
        GameLogic.Release.Mode.GotoNextRoom(room);
    }
}
