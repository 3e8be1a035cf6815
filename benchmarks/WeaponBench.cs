/*
 * Measures time and allocated memory per frame for each weapon among twenty monsters. Run loads
 * the tables, lets Fire test the weapons one after another, and prints the costliest by garbage
 * and then by time. Fire opens a fresh ground, warms up, measures, and closes it again. Its local
 * functions share the frame counter, and either let one fighter attack at intervals or keep the
 * number of bullets up.
 */
using System.Diagnostics;
using ClientLogic;
using Engine;
using Game.Battle;
using TableTool;

namespace Benchmarks;

/// <summary>
/// What each weapon costs in a room full of monsters: one fighter attacks with it again and again, or its bullets fill the air.
/// </summary>
public static class WeaponBench
{
    private const int Monster = 3003, Monsters = 20, Warm = 900, Measured = 600, Every = 30, Shown = 20, Bullets = 50;

    /// <param name="shots">Fires single bullets, so that so many are always on their way.</param>
    /// <param name="only">Weapons by number; all of them when there is none.</param>
    public static void Run(bool shots, int[] only)
    {
        Desktop.Catalogues.Register();
        var loop = Singletons.Get<GameLoop>();
        var ready = false;
        GameTable.Instance.CacheConfig(() => ready = true);
        while (!ready)
            loop.RunFrame();
        if (only.Length == 0)
            only = [.. LocalModelManager.Instance.Weapon_weapon.GetAllBeans().Select(static row => row.WeaponID)];
        var costs = only.Select(id => Fire(loop, id, shots)).ToList();
        foreach (var cost in costs.OrderByDescending(static cost => cost.Bytes).Take(Shown))
            Measure.Print($"most garbage: weapon {cost.Weapon}", cost.Ms, $"{cost.Bytes} B");
        foreach (var cost in costs.OrderByDescending(static cost => cost.Ms).Take(Shown))
            Measure.Print($"slowest: weapon {cost.Weapon}", cost.Ms, $"{cost.Bytes} B");
    }

    private static (int Weapon, double Ms, long Bytes) Fire(GameLoop loop, [IdOf("Weapon_weapon")] int id, bool shots)
    {
        var ground = SparringGround.Open(1);
        var hero = ground.AddHero(4, 0);
        hero.ChangeWeapon(0);
        // Places them in rows of five, 2 apart in one direction and 3 in the other: number 13
        // stands at 3 * 2 - 4 = 2 and 2 * 3 - 4 = 2.
        var monsters = Enumerable.Range(0, Monsters).Select(i => ground.Add(Monster, i % 5 * 2 - 4, (i / 5) * 3 - 4)!).ToList();
        // A fighter who died midway would change what the remaining frames cost.
        foreach (var fighter in monsters.Append(hero))
            fighter.m_EntityData.ExcuteAttributes("HPMax + 1000000000");
        foreach (var monster in monsters.OfType<EntityCallBase>())
            monster.m_AIBase?.ActionClear();
        // Companions fight at the hero's side.
        var (shooter, target) = WeaponBase.Create($"Weapon{id}") is LockOnWeapon or BarrageWeapon
            ? (hero, monsters[0])
            : (monsters[0], (EntityBase)hero);
        shooter.m_HatredTarget = target;
        shooter.ChangeWeapon(id);
        var weapon = shooter.m_Weapon!;
        // Runs on from the warm-up into the measured pass, so the rhythm of attacks does not
        // restart: frames 0 to 899, then 900 to 1499.
        var frame = 0;
        weapon.SetTarget(target);
        // Leaves first-time work, such as loading and compiling, out of the figures.
        Pass(Warm);
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        var start = Stopwatch.GetTimestamp();
        Pass(Measured);
        var ms = Stopwatch.GetElapsedTime(start).TotalMilliseconds / Measured;
        // Counts this thread's allocations only, and the whole-number division drops fractions of
        // a byte.
        bytes = (GC.GetAllocatedBytesForCurrentThread() - bytes) / Measured;
        ground.Close();
        loop.RunFrame();
        return (id, ms, bytes);

        void Pass(int frames)
        {
            // With Every at 30, the 600 measured frames hold 20 attacks.
            for (var last = frame + frames; frame < last; frame++)
            {
                if (shots)
                    FillAir();
                else if (frame % Every == 0)
                    weapon.Attack();
                loop.RunFrame();
            }
        }

        void FillAir()
        {
            // The count is read once, before the first shot. With 47 bullets in the air, missing
            // runs 3, 2, 1, and monsters 3, 2 and 1 fire.
            for (var missing = Bullets - GameLogic.Release.Bullet.Count; missing > 0; missing--)
            {
                var monster = monsters[missing % Monsters];
                // The factor 47 spreads the last argument over 0 to 359: frame 900 with missing 3
                // gives 903 * 47 % 360 = 321.
                GameLogic.Release.Bullet.CreateBullet(monster, id, monster.position, (frame + missing) * 47 % 360);
            }
        }
    }
}
