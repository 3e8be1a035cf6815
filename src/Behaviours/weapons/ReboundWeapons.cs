using Qel.Util;
using static Game.Battle.WeaponSounds;

namespace Game.Battle;

// Weapons whose bullets come back from walls.

internal static class Rebounds
{
    /// <summary>The bullet turns at that many walls, whatever its shooter can do.</summary>
    public static void Rebound(this BulletBase? bullet, int times)
    {
        if (bullet?.mBulletTransmit is not { } shot)
            return;
        shot.ReboundWall = new(1, times, times);
        bullet.UpdateBulletAttribute();
    }
}

public class Weapon5055() : FanWeapon(Throw, Fan(150, 5))
{
    protected override void Shoot(float angle) => CreateBulletOverride(angle).Rebound(6);
}

/// <summary>A spray of bullets, each somewhere ahead.</summary>
public abstract class ReboundSpray(int least, int most) : WeaponBase
{
    protected override void OnStartAttack()
    {
        PlaySound(Throw);
        for (var left = GameLogic.Random(least, most + 1); left > 0; left--)
            CreateBulletOverride(GameLogic.Random(-75f, 75f)).Rebound(2);
    }
}

public class Weapon5105() : ReboundSpray(5, 7);

public class Weapon6263() : ReboundSpray(5, 7);

public class Weapon6264() : ReboundSpray(8, 12);

public class Weapon6269() : ReboundSpray(5, 7);

/// <summary>Six streams side by side, each of which chance has turned a little.</summary>
public class Weapon5108 : WeaponBase
{
    private const int Streams = 6, Salvos = 6;

    protected override void OnStartAttack()
    {
        PlaySound(Throw);
        var angles = Fan(90, Streams);
        for (var i = 0; i < Streams; i++)
            angles[i] += GameLogic.Random(-20f, 20f);
        var streams = mSeqPool.Get();
        for (var i = 0; i < Salvos; i++)
            streams.Call(() => Shoot(angles)).Wait(0.2f);
    }

    private void Shoot(float[] angles)
    {
        foreach (var angle in angles)
            CreateBulletOverride(Utils.GetDirection(angle), angle).Rebound(2);
    }
}
