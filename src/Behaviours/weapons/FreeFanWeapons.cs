using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// Fires bullets in fixed directions of the room, wherever its fighter looks. They begin around its body, do not spread, and have none
/// of its abilities.
/// </summary>
/// <param name="startDistance">How far from the body they begin.</param>
public abstract class FreeFanWeapon(float startDistance, float height, params float[] headings) : FanWeapon(headings)
{
    /// <summary>The weapon whose bullets they are.</summary>
    [IdOf("Weapon_weapon")] protected virtual int Weapon => BulletID;

    public override float AimTurn => TurnDegrees() - m_Entity.eulerAngles.Y;

    protected override void Shoot(float angle)
    {
        var from = m_Entity.position + Utils.GetDirection(angle) * startDistance + new Vector3(0, height, 0);
        GameLogic.Release.Bullet.CreateBullet(m_Entity, Weapon, from, angle);
    }
}

public class Weapon1100() : FreeFanWeapon(startDistance: 0.5f, height: 0.5f, RingAngles(4))
{
    protected override int Weapon => 1100;
}

public class Weapon6323() : FreeFanWeapon(startDistance: 0, height: 1, RingAngles(4));

/// <summary>Fires most of half a ring, around the direction in which its fighter aims.</summary>
public class Weapon6325() : FreeFanWeapon(startDistance: 0, height: 1, RingAngles(32)[..12])
{
    protected override float TurnDegrees() => (m_Entity.m_AttackCtrl?.GetCurrentAngle() ?? 0) - 67.5f;
}

/// <summary>Fires half a ring, whose middle shot goes to the target.</summary>
public abstract class HalfRingWeapon() : FreeFanWeapon(startDistance: 2, height: 0, FanAngles(width: 180, count: 7))
{
    protected override float TurnDegrees() =>
        m_Entity.m_HatredTarget is { } target ? Utils.getAngle(target.position - m_Entity.position) : m_Entity.eulerAngles.Y;

    protected override void OnStartAttack()
    {
        if (m_Entity.m_HatredTarget.Exists())
            base.OnStartAttack();
    }
}

public class Weapon5085 : HalfRingWeapon
{
    protected override int Weapon => m_Entity.m_Data?.GetWeaponID(0, 5085) ?? 5085;
}

public class Weapon7010 : HalfRingWeapon
{
    protected override int Weapon => m_Entity.m_Data?.WeaponID ?? 0;
}

/// <summary>Fires two fans at once: its own, and one of another weapon whose bullets do not spread.</summary>
public abstract class DoubleFanWeapon(int salvoCount) : BurstWeapon(salvoCount, pause: 0.5f, -45, 0, 45)
{
    private const int DefaultSecondWeapon = 6032;

    protected override void FireSalvo(int number)
    {
        base.FireSalvo(number);
        if (m_Entity.m_Body?.LeftBullet is not { } muzzle)
            return;
        var weapon = m_Entity.m_Data?.GetWeaponID(0, DefaultSecondWeapon) ?? DefaultSecondWeapon;
        for (var angle = -45; angle <= 45; angle += 45)
            GameLogic.Release.Bullet.CreateBullet(m_Entity, weapon, muzzle.Position, m_Entity.eulerAngles.Y + angle);
    }
}

public class Weapon6004() : DoubleFanWeapon(salvoCount: 1)
{
    protected override void OnStartAttack() => FireSalvo(0);
}

public class Weapon6035() : DoubleFanWeapon(salvoCount: 2);

public class Weapon6037() : DoubleFanWeapon(salvoCount: 3);

/// <summary>Fires salvos that do not spread and have no target.</summary>
public abstract class BareBurst(int salvoCount, float pause, params float[] angles)
    : BurstWeapon(salvoCount, pause, angles)
{
    protected override void FireSalvo(int number)
    {
        foreach (var angle in Aims)
            CreateOwnBullet(angle);
    }
}

public class Weapon6305() : BareBurst(salvoCount: 1, pause: 0, -20, 0, 20)
{
    protected override void OnStartAttack() => FireSalvo(0);
}

public class Weapon6312() : BareBurst(salvoCount: 3, pause: 0.3f, -20, -10, 0, 10, 20);

public class Weapon6318() : BareBurst(salvoCount: 2, pause: 0.2f, -45, 0, 45)
{
    protected override bool HasPauseAtEnd => false;
}

public class Weapon6320 : Weapon6318;
