using Qel.Util;
using static Game.Battle.WeaponSounds;

namespace Game.Battle;

// Weapons whose bullets bounce off walls

internal static class Rebounds
{
    /// <summary>Lets the bullet bounce off this many walls, whatever abilities its shooter has.</summary>
    public static void Rebound(this BulletBase? bullet, int times)
    {
        if (bullet?.mBulletTransmit is not { } shot)
            return;
        shot.ReboundWall = new(count: 1, min: times, max: times);
        bullet.UpdateBulletAttribute();
    }
}

/// <summary>Fires a wide fan.</summary>
public class Weapon5055() : FanWeapon(ThrowSound, FanAngles(width: 150, count: 5))
{
    protected override void Shoot(float angle) => CreateBulletOverride(angle).Rebound(times: 6);
}

/// <summary>Fires a spray of bullets in random directions ahead.</summary>
public abstract class ReboundSpray(int minShots, int maxShots) : WeaponBase
{
    private static readonly float[] spray = FanAngles(width: 150, count: 6);

    public override ReadOnlySpan<float> Aims => spray;

    protected override void OnStartAttack()
    {
        PlaySound(ThrowSound);
        for (var shotsLeft = GameLogic.Random(minShots, maxShots + 1); shotsLeft > 0; shotsLeft--)
            CreateBulletOverride(GameLogic.Random(-75f, 75f)).Rebound(times: 2);
    }
}

public class Weapon5105() : ReboundSpray(minShots: 5, maxShots: 7);

public class Weapon6263() : ReboundSpray(minShots: 5, maxShots: 7);

public class Weapon6264() : ReboundSpray(minShots: 8, maxShots: 12);

public class Weapon6269() : ReboundSpray(minShots: 5, maxShots: 7);

/// <summary>Fires six streams side by side, each turned a little by chance.</summary>
public class Weapon5108 : WeaponBase
{
    private const int StreamCount = 6, SalvoCount = 6;

    private float[] angles = [];

    public override ReadOnlySpan<float> Aims => angles;

    protected override void OnInstall()
    {
        angles = FanAngles(width: 90, StreamCount);
        for (var i = 0; i < StreamCount; i++)
            angles[i] += GameLogic.Random(-20f, 20f);
    }

    protected override void OnStartAttack()
    {
        PlaySound(ThrowSound);
        var streams = mSeqPool.Get();
        for (var i = 0; i < SalvoCount; i++)
            streams.Call(Shoot).Wait(0.2f);
    }

    private void Shoot()
    {
        foreach (var angle in angles)
            CreateBulletOverride(Utils.GetDirection(angle), angle).Rebound(times: 2);
    }
}
