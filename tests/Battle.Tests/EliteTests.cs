/*
 * Lets elites fight with one trait at a time and checks that each trait leaves something to
 * notice, and that the marks on the floor go when their danger is over. Fight plays a short battle
 * and returns a set of strings: names of objects, monsters, buffs, burns, wounds and flight. The
 * test of all traits compares that set with one from an elite without a trait, so only what the
 * trait adds counts.
 */
using System.Numerics;
using Engine;
using Game.Battle;
using TableTool;

namespace Battle.Tests;

/// <summary>What elites can do beside their kind.</summary>
public sealed class EliteTests : BattleTest
{
    private const int TraitType = 20;
    private const string Circle = "Game/Effects/zone";

    /// <summary>Balls, pots, stars and soup come down anywhere: the hero goes there.</summary>
    private static readonly int[] falling = [9001008, 9001011, 9001013, 9001019];

    /// <summary>
    /// Filled anew at each look and kept only to save allocations; areas serves GoUnder in the same
    /// way.
    /// </summary>
    private readonly List<Component> components = [];

    private readonly List<BulletTriggerCtrl> areas = [];

    [Fact]
    public void Every_trait_of_an_elite_is_seen_or_felt()
    {
        // Never has enough, so the fight without a trait runs its full length and gathers all that
        // is usual.
        var usual = Fight(trait: 0, static _ => false);
        var unnoticed = new List<string>();
        foreach (var trait in LocalModelManager.Instance.Skill_skill.GetAllBeans().Where(static row => row.SkillType == TraitType).ToArray())
        {
            // The larger of the two, with 0 for a parameter that is missing; 0 then means that the
            // trait has no buff.
            var buff = Math.Max(trait.GetInputParamInt(1, "buffid", 0), trait.GetInputParamInt(1, "debuffid", 0));
            // A buff with a step that repeats is looked for as a burn, through the hits it deals.
            // An unknown buff gives null and counts as no burn.
            var burns = LocalModelManager.Instance.Buff_alone.GetBeanById(buff)?.GetSteps(1).Any(static step => step?.updatetime > 0) == true;
            if (!IsNoticed(Fight(trait.SkillID, IsNoticed)))
                unnoticed.Add($"{trait.SkillID} {trait.SkillName}");

            // A trait with a buff must bring that very buff to the hero: a repeating buff 7 has to
            // give "burn 7". For the others, anything not seen in the usual fight will do.
            bool IsNoticed(HashSet<string> seen) => buff > 0 ? seen.Contains($"{(burns ? "burn" : "buff")} {buff}") : seen.Except(usual).Any();
        }

        Assert.Empty(unnoticed);
        Assert.Empty(Errors.Distinct());
    }

    /// <summary>A circle that stays would warn of nothing until the next room.</summary>
    [Fact]
    public void The_circles_go_when_the_rocks_have_fallen()
    {
        const int stargazer = 9001013, pause = 15, fall = 3, second = 60;
        Ground.AddHero(0, -8).m_AttackCtrl!.SetCanAttack(false);
        AddIdle(0, 3).AddSkillInternal(stargazer, 1);
        // One second past the 15 of the pause the circles must lie there, and three seconds later
        // they must be gone.
        Run((pause + 1) * second);
        Assert.Contains(Circle, Leftovers.Seen());
        Run(fall * second);
        Assert.DoesNotContain(Circle, Leftovers.Seen());
    }

    /// <summary>A fallen elite may bring a new level, and the hero takes his time to choose a skill.</summary>
    [Fact]
    public void The_marks_of_a_fallen_elite_go_with_its_blast_though_the_game_is_paused()
    {
        const int sparkler = 9001015, fuse = 3, second = 60;
        string[] marks = ["Game/Effects/zone3", "Game/Effects/fill"];
        Ground.AddHero(0, -8).m_AttackCtrl!.SetCanAttack(false);
        var elite = AddIdle(0, 3);
        elite.AddSkillInternal(sparkler, 1);
        GameLogic.Release.Entity.KillAllMonster();
        GameLogic.Release.MapCreatorCtrl.StopMonstrMove(); // It was the last of the room.
        Run(second);
        Assert.Equal(marks, marks.Intersect(Leftovers.Seen()));
        // One second of the fuse has passed, and the pause covers three more. No frame runs
        // between its end and the check, so the marks must vanish during the pause.
        GameLogic.SetPause(true);
        Run(fuse * second);
        GameLogic.SetPause(false);
        Assert.Empty(marks.Intersect(Leftovers.Seen()));
    }

    /// <summary>An elite and a comrade stand beside the hero, and they fight until enough is seen, or the elite falls.</summary>
    /// <returns>What was there, and what happened to the hero.</returns>
    private HashSet<string> Fight(int trait, Func<HashSet<string>, bool> isEnough)
    {
        // Starts afresh, or what the last trait left lying about would count for this one.
        Restart(1);
        var hero = Ground.AddHero();
        // So much health that he outlives the fight; the elite gets less but still plenty.
        hero.m_EntityData.ExcuteAttributes("HPMax", 100000000);
        var seen = new HashSet<string>();
        hero.OnBuffUpdate += (_, buff, _) => seen.Add($"buff {buff}");
        hero.OnHitted += (_, _, hit) => seen.Add($"burn {hit.buffid}");
        var elite = Ground.Add(Turret, 0, -3)!;
        var comrade = Ground.Add(Turret, 1, -3)!;
        elite.m_EntityData.ExcuteAttributes("HPMax", 1000000);
        if (trait > 0)
            elite.AddSkillInternal(trait, 1);
        for (var third = 0; third < 60 && !isEnough(seen); third++)
        {
            // In rounds 5, 15, 25 and so on the elite loses an eighth, six times at most, so
            // traits that wait for low health get their turn. These hits leave it a quarter.
            if (third % 10 == 5)
                GameLogic.SendHit_Skill(elite, hero, -elite.m_EntityData.MaxHP / 8, 0);
            for (var frame = 0; frame < 20; frame++)
            {
                Run(1);
                if (falling.Contains(trait))
                    GoUnder();
            }

            Look();
        }

        // Both fall at the end, and a second passes before the last look, so what a trait does at
        // death is seen too.
        foreach (var monster in (EntityBase[])[elite, comrade])
            GameLogic.SendHit_Skill(monster, hero, -monster.m_EntityData.MaxHP, 0);
        Run(60);
        Look();
        return seen;

        void GoUnder()
        {
            areas.Clear();
            GameNode.m_PoolMapParent.SceneObject.GetComponentsInChildren(areas);
            // Takes the first active area and puts the hero there on the ground, so that whatever
            // falls can hit him.
            if (areas.Find(static area => area.SceneObject.ActiveInHierarchy) is { } area)
                hero.SetPosition(area.Transform.Position with { Y = 0 });
        }

        void Look()
        {
            components.Clear();
            foreach (var place in (Transform[])[GameNode.m_PoolParent, GameNode.m_PoolMapParent, GameNode.m_BulletParent, elite.Transform])
                place.SceneObject.GetComponentsInChildren(components);
            seen.UnionWith(components.Select(static component => component.SceneObject.Name));
            seen.UnionWith(GameLogic.Release.Entity.GetEntities().Select(static monster => $"monster {monster.ClassID}"));
            if (hero.m_EntityData.CurrentHP < hero.m_EntityData.MaxHP)
                seen.Add("wound");
            // The two begin one unit apart, so more than three means that one has moved away.
            if (Vector3.Distance(elite.position, comrade.position) > 3)
                seen.Add("flight");
        }
    }
}
