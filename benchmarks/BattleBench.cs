using ClientLogic;
using Engine;
using Game.Battle;
using TableTool;

namespace Benchmarks;

/// <summary>The stress room as a battle: 60 fighters that live, 300 bullets that fly, bars and numbers over them.</summary>
public static class BattleBench
{
    private const int Fighters = 60, Bullets = 300, Skills = 40;

    private static readonly int[] fighters = [3001, 3002, 3003, 3006, 3007, 3011, 3012, 3020, 3034];
    private static readonly int[] weapons = [1000, 1205, 5001];

    /// <summary>The types of the skills that gods teach.</summary>
    private static readonly int[] gods = [1, 2, 3, 4, 5, 6, 12];

    public static void Run()
    {
        Desktop.Catalogues.Register();
        var ready = false;
        GameTable.Instance.CacheConfig(() => ready = true);
        var loop = Singletons.Get<GameLoop>();
        while (!ready)
            loop.RunFrame();
        var ground = SparringGround.Open(1);
        var hero = ground.AddHero(0, 0);
        var monsters = Enumerable.Range(0, Fighters)
            .Select(i => ground.Add(fighters[i % fighters.Length], MathF.Sin(i * 2.4f) * 4.8f, i * 0.26f - 8)!).ToList();
        foreach (var fighter in monsters.Append(hero))
            KeepAlive(fighter);
        var shot = 0;
        MeasureWarm("battle: a game frame, without drawing");
        foreach (var skill in LocalModelManager.Instance.Skill_skill.GetAllBeans()
            .Where(static row => gods.Contains(row.SkillType)).Chunk(4).Take(Skills))
            hero.AddSkillInternal(skill[0].SkillID, 1);
        MeasureWarm($"battle: the same with {Skills} skills");
        Singletons.Reset();

        // For the first minutes pools grow by what such a fight throws about.
        void MeasureWarm(string label)
        {
            for (var i = 0; i < 10_000; i++)
                Frame();
            Measure.Print(label, 300, Frame);
        }

        void Frame()
        {
            for (var missing = Bullets - GameLogic.Release.Bullet.Count; missing > 0; missing--)
            {
                Fire(monsters[shot % Fighters], weapons[shot % weapons.Length], shot * 47 % 360);
                shot++;
            }

            loop.RunFrame();
        }
    }

    /// <summary>Nobody dies, not even by a blow that kills at once, so that each frame has the same work.</summary>
    private static void KeepAlive(EntityBase fighter)
    {
        var data = fighter.m_EntityData;
        data.ExcuteAttributes("HPMax + 1000000000");
        fighter.OnWillDead += () => data.CurrentHP = data.MaxHP;
    }

    private static void Fire(EntityBase shooter, [IdOf("Weapon_weapon")] int weapon, float heading) =>
        GameLogic.Release.Bullet.CreateBullet(shooter, weapon, shooter.position, heading);
}
