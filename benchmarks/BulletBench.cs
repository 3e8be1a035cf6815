using System.Numerics;
using ClientLogic;
using Engine;
using Game.Battle;

namespace Benchmarks;

/// <summary>
/// 300 bullets that fly among 20 monsters and bounce off the walls for ever; then as many of the dearest classes among 60 fighters.
/// </summary>
public static class BulletBench
{
    private const int Arrow = 1000, Monster = 3003, Fighters = 60, Bullets = 300;

    /// <summary>The slowest ones that "./bench shots" lists.</summary>
    private static readonly int[] dearest = [1048, 5013, 6291, 6319, 6321, 6323, 7016, 8072, 8073, 1001108];

    public static void Run()
    {
        Desktop.Catalogues.Register();
        var loop = Singletons.Get<GameLoop>();
        GameTable.Instance.CacheConfig(() => { });
        for (var i = 0; i < 100; i++)
            loop.RunFrame();
        var hero = SparringGround.Open(1).AddHero();
        hero.ChangeWeapon(0);
        hero.m_EntityData.Modify_Invincible(true);
        var map = GameLogic.Release.MapCreatorCtrl;
        for (var i = 0; i < 20; i++)
            map.CreateEntityOneWorld(new() { entityid = Monster, x = i % 5 * 2 - 4, y = (i / 5) * 3 - 4 },
                entity => entity.m_EntityData.Modify_Invincible(true));
        AddWall(0, 11, 14, 2);
        AddWall(0, -11, 14, 2);
        AddWall(7, 0, 2, 24);
        AddWall(-7, 0, 2, 24);

        for (var i = 0; i < Bullets; i++)
            Shoot(hero, i);
        Measure.Print("300 bullets among 20 monsters: a game frame", 120, loop.RunFrame);
        Measure.Print("a shot, from the pool and back",
            2000, () => GameLogic.Release.Bullet.CreateBullet(hero, Arrow, new Vector3(0, 0.6f, -9.5f), 0)!.DeInit());
        MeasureDearest(loop);
        Singletons.Reset();
    }

    private static void AddWall(float x, float z, float width, float depth)
    {
        var wall = new SceneObject("wall") { Layer = LayerManager.MapOutWall };
        wall.AddComponent(new BoxCollider { Size = new(width, 4, depth) });
        wall.Transform.Position = new(x, 0, z);
    }

    private static void MeasureDearest(GameLoop loop)
    {
        var ground = SparringGround.Open(1);
        ground.AddHero(4, 0).m_EntityData.Modify_Invincible(true);
        var fighters = Enumerable.Range(0, Fighters).Select(i => ground.Add(Monster, i % 10 - 4.5f, (i / 10) * 2 - 5)!).ToList();
        foreach (var fighter in fighters)
            fighter.m_EntityData.Modify_Invincible(true);
        var shots = 0;
        for (var i = 0; i < 900; i++)
            Frame();
        Measure.Print("300 of the dearest bullets among 60 fighters", 120, Frame);

        void Frame()
        {
            for (; GameLogic.Release.Bullet.Count < Bullets; shots++)
            {
                var shooter = fighters[shots % Fighters];
                GameLogic.Release.Bullet.CreateBullet(shooter, dearest[shots % dearest.Length], shooter.position, shots * 47 % 360);
            }

            loop.RunFrame();
        }
    }

    private static void Shoot(EntityBase hero, int number)
    {
        var bullet = GameLogic.Release.Bullet.CreateBullet(hero, Arrow, new Vector3(0, 0.6f, number % 20 - 9.5f), number * 37)!;
        var shot = bullet.mBulletTransmit!;
        shot.ReboundWall = new(1, 1000000, 1000000);
        shot.mThroughEnemy = 1;
        shot.mThroughRatio = 1;
        bullet.UpdateBulletAttribute();
    }
}
