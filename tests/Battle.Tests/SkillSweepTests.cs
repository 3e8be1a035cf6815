using Game.Battle;
using TableTool;

namespace Battle.Tests;

/// <summary>Every skill of the tables in a real fight: what it did to the hero goes with it, through wounds, kills, rooms and another life.</summary>
public sealed class SkillSweepTests : BattleTest
{
    private const int Tank = 3003, Victim = 3001, Elite = 20;

    /// <summary>A gift of life, and wishes, which outlast their genie.</summary>
    private static readonly int[] lasting = [9000040, 9000546];

    private EntityHero hero = null!;
    private EntityBase tank = null!;

    [Fact]
    public void Every_skill_leaves_the_hero_as_he_was()
    {
        var wrong = new List<string>();
        Dictionary<string, string>? before = null;
        foreach (var row in LocalModelManager.Instance.Skill_skill.GetAllBeans().Where(row => row.SkillType != Elite && !lasting.Contains(row.SkillID)).ToArray())
        {
            before ??= Begin();
            hero.AddSkillInternal(row.SkillID, 1);
            hero.m_AttackCtrl!.SetCanAttack(true);
            Fight(60);
            EnterRoom(3);
            Fight(40);
            FallAndRise();
            Fight(20);
            hero.RemoveSkill(row.SkillID);
            Calm();
            // A buff or a companion that it has given may outlast it for a while.
            if (Differences(row, before).Any())
                Run(1800);
            if (Differences(row, before).ToArray() is not { Length: > 0 } found)
                continue;
            wrong.AddRange(found);
            before = null;
        }

        Assert.Equal("", string.Concat(wrong));
        Assert.Empty(Errors.Distinct());
    }

    /// <summary>Wounds heal, and a pet may remember when it last showed what it can do.</summary>
    private IEnumerable<string> Differences(Skill_skill row, Dictionary<string, string> before) =>
        FighterLook.Differences($"{row.SkillID}", before, FighterLook.Of(hero)).Where(line => !line.Contains("CurrentHP") && !line.Contains("lastUseSkillTime"));

    private Dictionary<string, string> Begin()
    {
        Restart(1);
        hero = Ground.AddHero();
        tank = Ground.Add(Tank, 0, 4)!;
        Run(20);
        tank.m_EntityData.ExcuteAttributes("HPMax", 100000000);
        hero.m_EntityData.ExcuteAttributes("HPMax", 100000);
        hero.m_EntityData.ExcuteAttributes("RebornHP%", 5000);
        // Whoever was pushed remembers the direction.
        hero.SetHitted(new(), false);
        EnterRoom(2);
        Fight(130);
        Calm();
        return FighterLook.Of(hero);
    }

    private void Fight(int frames)
    {
        for (var i = 0; i < frames; i++)
        {
            if (i % 40 == 10)
                Ground.Add(Victim, i % 3 * 2 - 2, 1);
            if (i % 50 == 25)
                GameLogic.SendHit_Skill(hero, tank, -100, 0);
            if (i % 60 < 15)
                hero.SetPositionBy(new(i % 120 < 60 ? 0.1f : -0.1f, 0, 0));
            Run(1);
        }
    }

    private void FallAndRise()
    {
        hero.m_EntityData.ExcuteAttributes("RebornCount", 1);
        GameLogic.SendHit_Skill(hero, tank, -20 * hero.m_EntityData.MaxHP, 0);
        Run(2);
        hero.m_EntityData.ExcuteAttributes("RebornCount", -hero.m_EntityData.attribute.RebornCount.Value);
    }

    private void Calm()
    {
        hero.m_AttackCtrl!.SetCanAttack(false);
        foreach (var entity in GameLogic.Release.Entity.GetEntities().ToArray())
            if (entity != tank && !entity.GetIsDead())
                entity.KillSelf(false);
        Run(60);
        hero.SetPosition(new(0, 0, -5));
        hero.m_EntityData.ExcuteAttributes("HPRecoverFixed", 100000000);
        Run(2);
    }

    private static void EnterRoom(int number)
    {
        var room = new RoomGenerateBase.Room();
        room.SetRoomID(number);
        GameLogic.Release.Mode.GotoNextRoom(room);
    }
}
