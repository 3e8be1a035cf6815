using System.Numerics;
using Qel.Util;
using static Game.Battle.WeaponSounds;

namespace Game.Battle;

// Bullets that do not begin where the muzzle is.

/// <summary>Each bullet begins two units out on its way.</summary>
public class Weapon1099() : FanWeapon(Fan(120, 4))
{
    protected override void Shoot(float angle) => CreateBulletOverride(Utils.GetDirection(angle) * 2, angle);
}

/// <summary>Three bullets that nobody aims well.</summary>
public class Weapon1047() : FanWeapon(0, 0, 0)
{
    private const float Offset = 0.5f, Astray = 15;

    protected override void Shoot(float angle)
    {
        var x = GameLogic.Random(-Offset, Offset);
        var z = GameLogic.Random(-Offset, Offset);
        CreateBulletOverride(new Vector3(x, 0, z), GameLogic.Random(-Astray, Astray));
    }
}

/// <summary>From above the muzzle, and turned by chance as a whole.</summary>
public class Weapon5088() : TurnedFanWeapon(-20, 20, Fan(120, 5))
{
    protected override void Shoot(float angle) => CreateBulletOverride(Vector3.UnitY, angle);
}

/// <summary>A quick row of bullets, each of which begins a little out on its way. A second attack fires beside the first.</summary>
public abstract class OutwardRow(params float[] pauses) : WeaponBase
{
    protected abstract float[] Angles();

    protected override void OnStartAttack()
    {
        var row = mSeqPool.Get();
        var angles = Angles();
        for (var i = 0; i < angles.Length; i++)
        {
            var angle = angles[i];
            row.Call(() => CreateBulletOverride(Utils.GetDirection(angle), angle)).Wait(pauses[i % pauses.Length]);
        }
    }
}

public class Weapon1054() : OutwardRow(0.05f, 0.03f)
{
    protected override float[] Angles() => [-30, -180, 20];
}

/// <summary>From one side to the other; chance says from which.</summary>
public class Weapon5112() : OutwardRow(0.07f)
{
    protected override float[] Angles()
    {
        var angles = Fan(150, 7);
        if (MathQel.RandomBool())
            Array.Reverse(angles);
        return angles;
    }
}

/// <summary>A swarm of bullets from around the muzzle, ahead and sideways.</summary>
public class Weapon5005 : WeaponBase
{
    protected float posoffset { get; set; } = 1;

    protected int bulletcount { get; set; } = 20;

    protected override void OnStartAttack()
    {
        PlaySound(Roar);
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
