/*
 * Sets up weapons that carry their fighter forward, while the movement itself is left to
 * WeaponSprintBase. DashWeapon fills the settings inherited from there, and most classes only pick
 * the numbers. Weapon5090 also follows the movement: OnInit clears its counter, OnUpdateMove adds
 * up the way made, and ThrowAside fires to either side.
 */
namespace Game.Battle;

/// <summary>Lets the fighter dash ahead. A touch meanwhile deals the damage of this weapon.</summary>
public abstract class DashWeapon : WeaponSprintBase
{
    protected DashWeapon([IdOf("Weapon_weapon")] int id, float distance, float delaySeconds = 0.4f, float dashSeconds = 0.1f)
    {
        SprintWeaponID = id;
        this.distance = distance;
        delaytime = delaySeconds;
        updatetime = dashSeconds;
    }
}

public class Weapon1014() : DashWeapon(1014, distance: 2);

public class Weapon1015() : DashWeapon(1015, distance: 2);

public class Weapon1044() : DashWeapon(1044, distance: 4);

public class Weapon1091() : DashWeapon(1091, distance: 7, delaySeconds: 0.8f, dashSeconds: 0.2f);

public class Weapon5032() : DashWeapon(5032, distance: 10, delaySeconds: 0);

public class Weapon5033() : DashWeapon(5033, distance: 8, delaySeconds: 0);

public class Weapon5041() : DashWeapon(5041, distance: 3.5f, delaySeconds: 0.2f);

public class Weapon5042() : DashWeapon(5042, distance: 5, delaySeconds: 0.2f);

public class Weapon5070() : DashWeapon(5070, distance: 7, delaySeconds: 0.5f);

public class Weapon5097() : DashWeapon(5097, distance: 7, delaySeconds: 0.3f, dashSeconds: 0.25f);

public class Weapon5098() : DashWeapon(5098, distance: 8, delaySeconds: 0.55f);

public class Weapon5099() : DashWeapon(5099, distance: 10, delaySeconds: 0.7f, dashSeconds: 0.15f);

public class Weapon7000() : DashWeapon(7000, distance: 2.5f, delaySeconds: 0.2f);

/// <summary>Throws something to both sides all along its way.</summary>
public class Weapon5090() : DashWeapon(5090, distance: 9, delaySeconds: 0.6f)
{
    private const float DistanceBetweenThrows = 2.4f, ThrowDistance = 10;

    private float distanceSinceThrow;

    protected override void OnInit() => distanceSinceThrow = 0;

    /// <summary>
    /// Sums what it is given, so it needs the length of the latest step, not the total.
    /// </summary>
    protected override void OnUpdateMove(float currentDistance)
    {
        distanceSinceThrow += currentDistance;
        if (distanceSinceThrow < DistanceBetweenThrows)
            return;
        // Keeps the surplus, so that throws stay evenly spaced: one at 2.5 leaves 0.1 for the
        // next. As this precedes the target check, throws missed for want of a target do not pile
        // up.
        distanceSinceThrow -= DistanceBetweenThrows;
        if (!m_Entity.m_HatredTarget.Exists())
            return;
        // Each side draws its own offset, so the two throws need not mirror each other.
        ThrowAside(GameLogic.Random(-15, 15) + 90);
        ThrowAside(-GameLogic.Random(-15, 15) - 90);
    }

    private void ThrowAside(int degrees)
    {
        var from = m_Entity.m_Body?.EffectMask?.Position ?? m_Entity.position;
        var weapon = m_Entity.m_Data?.GetWeaponID(3, 5089) ?? 5089;
        // The heading is one of the room, so the fighter's own turn is added.
        var bullet = GameLogic.Release.Bullet.CreateBullet(m_Entity, weapon, from, m_Entity.eulerAngles.Y + degrees);
        bullet?.SetPosFromTarget(ThrowDistance);
    }
}
