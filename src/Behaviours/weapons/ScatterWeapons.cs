using System.Numerics;
using Qel.Util;
using static Game.Battle.WeaponSounds;

namespace Game.Battle;

// Weapons whose bullets do not begin right at the muzzle

/// <summary>Each bullet begins two units out on its way.</summary>
public class Weapon1099() : FanWeapon(FanAngles(width: 120, count: 4))
{
    protected override void Shoot(float angle) => CreateBulletOverride(Utils.GetDirection(angle) * 2, angle);
}

/// <summary>Fires three badly aimed bullets.</summary>
public class Weapon1047() : FanWeapon(0, 0, 0)
{
    private const float Offset = 0.5f, MaxSpreadDegrees = 15;

    protected override void Shoot(float angle)
    {
        var x = GameLogic.Random(-Offset, Offset);
        var z = GameLogic.Random(-Offset, Offset);
        CreateBulletOverride(new Vector3(x, 0, z), GameLogic.Random(-MaxSpreadDegrees, MaxSpreadDegrees));
    }
}

/// <summary>Fires a fan from above the muzzle, turned as a whole by chance.</summary>
public class Weapon5088() : TurnedFanWeapon(from: -20, to: 20, FanAngles(width: 120, count: 5))
{
    /// <summary>Offsets grow with the body. From so large a one the bullets would fly far over every head.</summary>
    protected override void Shoot(float angle)
    {
        var scale = m_Entity.m_Body?.LeftBullet?.WorldScale ?? Vector3.One;
        CreateBulletOverride(Vector3.UnitY / scale, angle);
    }
}

/// <summary>
/// Fires a quick row of bullets, each of which begins a little out on its way. The row goes on when the next attack has begun already.
/// </summary>
/// <param name="pauses">The pauses between the bullets, in turn.</param>
public abstract class OutwardRow(params float[] pauses) : WeaponBase
{
    protected override void OnStartAttack()
    {
        var row = mSeqPool.Get();
        for (var i = 0; i < Aims.Length; i++)
        {
            var angle = Aims[i];
            row.Call(() => CreateBulletOverride(Utils.GetDirection(angle), angle)).Wait(pauses[i % pauses.Length]);
        }
    }
}

/// <summary>Fires to one side, back, and to the other side.</summary>
public class Weapon1054() : OutwardRow(0.05f, 0.03f)
{
    public override ReadOnlySpan<float> Aims => [-30, -180, 20];
}

/// <summary>Fires a row from one side to the other, beginning on a random side.</summary>
public class Weapon5112() : OutwardRow(0.07f)
{
    private readonly float[] angles = FanAngles(width: 150, count: 7);

    public override ReadOnlySpan<float> Aims => angles;

    protected override void OnStartAttack()
    {
        if (MathQel.RandomBool())
            Array.Reverse(angles);
        base.OnStartAttack();
    }
}

/// <summary>Fires a swarm of bullets from around the muzzle, ahead and sideways.</summary>
public class Weapon5005 : WeaponBase
{
    private static readonly float[] halfRing = FanAngles(width: 180, count: 7);

    public override ReadOnlySpan<float> Aims => halfRing;

    protected float posoffset { get; set; } = 1;

    protected int bulletcount { get; set; } = 20;

    protected override void OnStartAttack()
    {
        PlaySound(RoarSound);
        for (var i = 0; i < bulletcount; i++)
        {
            var x = GameLogic.Random(-posoffset, posoffset);
            var z = GameLogic.Random(-posoffset, posoffset);
            CreateBulletOverride(new Vector3(x, 0, z), GameLogic.Random(-90f, 90f));
        }
    }
}

public class Weapon5025 : Weapon5005;

public class Weapon5087 : Weapon5005;

public class Weapon5120 : Weapon5005
{
    public Weapon5120() => (posoffset, bulletcount) = (0.5f, 15);
}
