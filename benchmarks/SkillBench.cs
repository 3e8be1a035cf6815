using ClientLogic;
using Engine;
using Game.Battle;
using Game.Save;
using TableTool;

namespace Benchmarks;

/// <summary>How much more a hero with one skill of a god hurts: a minute among enemies who stand, walk and never fall.</summary>
public static class SkillBench
{
    private const int Standing = 3003, Walking = 3001, Seconds = 60;
    private const long Health = 1_000_000_000;

    public static void Run()
    {
        Singletons.Get<LogBook>().Console = LogLevel.Error + 1;
        var plain = Damage(0);
        Console.WriteLine("more damage  quality  skill");
        foreach (var skill in Skills().ToArray())
            Console.WriteLine($"{100.0 * Damage(skill.Id) / plain - 100,9:F0} %  {skill.Quality,7}  {skill.Id} {skill.Name}");
    }

    private static List<(int Id, int Quality, string? Name)> Skills()
    {
        Begin();
        return [.. LocalModelManager.Instance.Skill_skill.GetAllBeans().Where(static row => row.SkillType is 1 or 2 or 3 or 4 or 5 or 6 or 12 or 17).Select(static row => (row.SkillID, row.Quality, row.SkillName))];
    }

    private static long Damage(int skill)
    {
        var ground = Begin();
        var hero = ground.AddHero(0, -3);
        hero.m_EntityData.Modify_Invincible(true);
        var foes = Enumerable.Range(0, 8).Select(i => ground.Add(i < 3 ? Standing : Walking, i - 3.5f, i % 2 * 2 + 2)!).ToList();
        foreach (var foe in foes)
            foe.m_EntityData.ExcuteAttributes($"HPMax + {Health}");
        if (LocalModelManager.Instance.Skill_skill.GetBeanById(skill) is { } row)
        {
            // It builds on others: they come with it, and count for it.
            foreach (var first in row.PrevSkills.Concat(row.PrevSkills2.Take(row.PrevSkills2.Length == 1 ? 1 : 0)))
                hero.AddSkillInternal(first, 1);
            hero.AddSkillInternal(skill, 1);
        }

        var before = foes.Sum(static foe => foe.m_EntityData.CurrentHP);
        for (var frame = 0; frame < Seconds * 60; frame++)
            Singletons.Get<GameLoop>().Frame();
        return before - foes.Sum(static foe => foe.m_EntityData.CurrentHP);
    }

    private static SparringGround Begin()
    {
        Singletons.Reset();
        Desktop.Catalogues.Register();
        Singletons.Get<LogBook>().Console = LogLevel.Error + 1;
        var ready = false;
        GameTable.Instance.CacheConfig(() => ready = true);
        while (!ready)
            Singletons.Get<GameLoop>().Frame();
        LocalSave.Instance.BattleIn_Init();
        return SparringGround.Open(1);
    }
}
