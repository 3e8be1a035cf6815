using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Its shots come out of the walls, where they have shown since its fighter began to aim.</summary>
public abstract class WallWeapon : WeaponBase
{
    private WallShot[] shots = [];

    public override ReadOnlySpan<WallShot> WallShots => shots;

    protected abstract WallShot[] DrawShots();

    protected override void OnInstall() => shots = DrawShots();

    protected override void OnStartAttack()
    {
        foreach (var (start, heading) in shots)
            GameLogic.Release.Bullet.CreateBullet(m_Entity, m_Data!.WeaponID, start + Vector3.UnitY, heading);
    }
}

/// <summary>Fires shots from all around the room towards its fighter.</summary>
public class Weapon5113 : WallWeapon
{
    private const int ShotCount = 7;

    protected override WallShot[] DrawShots() => [.. GameLogic.Release.MapCreatorCtrl.RandomOutPositions(ShotCount)
        .Select(start => new WallShot(start, Utils.getAngle(m_Entity.position - start)))];
}
