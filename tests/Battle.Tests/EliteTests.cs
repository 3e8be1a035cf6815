using System.Numerics;
using Engine;
using Game.Battle;
using TableTool;

namespace Battle.Tests;

/// <summary>What elites can do beside their kind.</summary>
public sealed class EliteTests : BattleTest
{
    private const int TraitType = 20;

    private readonly List<Component> components = [];

    [Fact]
    public void Every_trait_of_an_elite_is_seen_or_felt()
    {
        var usual = Meet(trait: null, usual: []);
        var unnoticed = LocalModelManager.Instance.Skill_skill.GetAllBeans().Where(static row => row.SkillType == TraitType).ToArray()
            .Where(trait => Meet(trait, usual).Count == 0).Select(static trait => $"{trait.SkillID} {trait.SkillName}");
        Assert.Empty(unnoticed.ToArray());
        Assert.Empty(Errors.Distinct());
    }

    /// <summary>An elite and a comrade stand beside the hero, and they fight until it falls.</summary>
    /// <returns>What happens that is not usual: at most until it is noticed.</returns>
    private HashSet<string> Meet(Skill_skill? trait, HashSet<string> usual)
    {
        Restart(1);
        var hero = Ground.AddHero();
        hero.m_EntityData.ExcuteAttributes("HPMax", 100000000);
        var seen = new HashSet<string>();
        hero.OnBuffUpdate += (_, buff, _) => seen.Add($"buff {buff}");
        var elite = Ground.Add(Turret, 0, -3)!;
        var comrade = Ground.Add(Turret, 1, -3)!;
        elite.m_EntityData.ExcuteAttributes("HPMax", 1000000);
        if (trait is not null)
            elite.AddSkillInternal(trait.SkillID, 1);
        for (var third = 0; third < 60 && (trait is null || seen.Count == 0); third++)
        {
            if (third % 10 == 5)
                GameLogic.SendHit_Skill(elite, hero, -elite.m_EntityData.MaxHP / 8, 0);
            Run(20);
            Look();
        }

        foreach (var monster in (EntityBase[])[elite, comrade])
            GameLogic.SendHit_Skill(monster, hero, -monster.m_EntityData.MaxHP, 0);
        Run(60);
        Look();
        return seen;

        void Look()
        {
            components.Clear();
            foreach (var place in (Transform[])[GameNode.m_PoolParent, GameNode.m_PoolMapParent, GameNode.m_BulletParent, elite.Transform])
                place.SceneObject.GetComponentsInChildren(components);
            seen.UnionWith(components.Select(static component => component.SceneObject.Name));
            seen.UnionWith(GameLogic.Release.Entity.GetEntities().Select(static monster => $"monster {monster.ClassID}"));
            if (hero.m_EntityData.CurrentHP < hero.m_EntityData.MaxHP)
                seen.Add("wound");
            if (Vector3.Distance(elite.position, comrade.position) > 3)
                seen.Add("flight");
            seen.ExceptWith(usual);
        }
    }
}
