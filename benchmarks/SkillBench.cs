using ClientLogic;
using Engine;
using Game.Battle;
using Game.Save;
using TableTool;

namespace Benchmarks;

/// <summary>
/// How much more a hero with one skill of a god hurts: a minute among enemies who stand, walk and never fall. He takes a few steps now
/// and then, and gets hurt as well, so that skills for both have their turn.
/// </summary>
public static class SkillBench
{
    private const int Standing = 3003, Walking = 3001, Seconds = 60, Seeds = 4;
    private const long Health = 1_000_000_000;

    /// <summary>Of so few, one is needed; longer lists only keep a skill from coming too early.</summary>
    private const int Few = 2;

    /// <summary>Seconds from one hit that the hero takes to the next.</summary>
    private const float Spared = 10;

    /// <summary>Frames from one walk to the next, and of a walk.</summary>
    private const int Rest = 150, Walk = 24;

    /// <summary>What one pick should bring, by quality: a skill of its own, and one that improves others. A third more or less is fine.</summary>
    private static readonly int[][] wanted = [[10, 15, 22], [7, 11, 16]];

    private static readonly Dictionary<string, long> before = [];

    /// <param name="only">Skills by number; all that gods teach when there is none.</param>
    public static void Run(int[] only)
    {
        Begin(1);
        Console.WriteLine("more damage  at most  skill");
        foreach (var row in LocalModelManager.Instance.Skill_skill.GetAllBeans().Where(row => only.Length == 0 ? row.SkillType is (>= 1 and <= 6) or 12 or 17 : only.Contains(row.SkillID)).ToArray())
        {
            // What it builds on comes first, and does not count for it.
            int[] first = [.. row.PrevSkills, .. row.PrevSkills2.Length <= Few ? row.PrevSkills2.Take(1) : []];
            var weapon = row.EquipLimit.FirstOrDefault();
            var key = $"{weapon} {string.Join(' ', first)}";
            if (!before.TryGetValue(key, out var plain))
                before[key] = plain = Damage(weapon, first);
            var (more, most) = (100.0 * Damage(weapon, [.. first, row.SkillID]) / plain - 100, wanted[first.Length > 0 ? 1 : 0][Math.Clamp(row.Quality, 1, 3) - 1] * 4 / 3.0);
            Console.WriteLine($"{more,9:F0} %  {most,5:F0} %  {row.SkillID} {row.SkillName}{(more > most ? "  ABOVE" : "")}");
        }
    }

    private static long Damage(int weapon, int[] skills) => Enumerable.Range(1, Seeds).Sum(seed => Damage(seed, weapon, skills));

    private static long Damage(int seed, int weapon, int[] skills)
    {
        var ground = Begin(seed);
        if (LocalModelManager.Instance.Equip_equip.GetAllBeans().FirstOrDefault(row => weapon > 0 && row.Position == 0 && row.Type == weapon) is { } worn)
            LocalSave.Instance.mEquip.equipsuit_box.Add(new() { ItemGUID = 1, ItemID = (uint)worn.Id, StackCount = 1 }, 0);
        var hero = ground.AddHero(0, -3);
        var foes = Enumerable.Range(0, 8).Select(i => ground.Add(i < 3 ? Standing : Walking, i - 3.5f, i % 2 * 2 + 2)!).ToList();
        foreach (var fighter in foes.Append(hero))
            fighter.m_EntityData.ExcuteAttributes($"HPMax + {Health}");
        // Players are hit now and then, not by all at once.
        hero.m_EntityData.HittedInterval = Spared;
        foreach (var skill in skills)
            hero.AddSkillInternal(skill, 1);
        var before = foes.Sum(static foe => foe.m_EntityData.CurrentHP);
        for (var frame = 0; frame < Seconds * 60; frame++)
        {
            if (frame % Rest == 0)
                Steer(hero, frame / Rest % 2 == 0 ? 90 : -90);
            else if (frame % Rest == Walk)
                hero.m_MoveCtrl!.OnMoveEnd(new() { name = ConstString.MoveJoy }, false);
            Singletons.Get<GameLoop>().Frame();
        }

        return before - foes.Sum(static foe => foe.m_EntityData.CurrentHP);
    }

    private static void Steer(EntityHero hero, float angle)
    {
        var stick = new JoyData { name = ConstString.MoveJoy, action = AnimationCtrlBase.Run, length = 80 };
        stick.UpdateDirectionByAngle(angle);
        hero.m_MoveCtrl!.OnMoveStart(stick, false);
        hero.m_MoveCtrl.OnMoving(stick, false);
    }

    private static SparringGround Begin(int seed)
    {
        Singletons.Reset();
        Desktop.Catalogues.Register();
        Singletons.Get<LogBook>().Console = LogLevel.Error + 1;
        var ready = false;
        GameTable.Instance.CacheConfig(() => ready = true);
        while (!ready)
            Singletons.Get<GameLoop>().Frame();
        LocalSave.Instance.BattleIn_Init();
        return SparringGround.Open(seed);
    }
}
