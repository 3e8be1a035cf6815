using Qel.Util;

namespace Game.Battle;

/// <summary>Stays where it was made, and can hit there for a moment.</summary>
/// <param name="delayMs">Milliseconds until it can hit.</param>
public abstract class TimedStrike(int delayMs) : BulletBase
{
    protected const int StrikeMs = 100;

    private float strikeTime;

    public int DelayTimeEnable { get; set; } = delayMs;

    protected override void OnInit()
    {
        base.OnInit();
        strikeTime = Updater.AliveTime + DelayTimeEnable / 1000f;
        BoxEnable(false);
    }

    protected override void OnUpdate(float interpolation)
    {
        var canHit = bMoveEnable && Updater.AliveTime >= strikeTime && Updater.AliveTime < strikeTime + StrikeMs / 1000f;
        if (canHit == bBoxEnable)
            return;
        BoxEnable(canHit);
        if (canHit)
            OnStrike();
    }

    protected virtual void OnStrike()
    {
    }

    protected override void OnOverDistance() => Burst();

    protected override void OnHitHero(EntityBase? entity)
    {
        base.OnHitHero(entity);
        Burst();
    }

    /// <summary>Shows its end, whether it has hit somebody or not. That of a larger strike is larger.</summary>
    protected void Burst() => ShowDeadEffect(Transform.LocalScale.X);
}

public class BulletHitOnceBase() : TimedStrike(delayMs: 100);

/// <summary>Strikes in the last moment of its life.</summary>
public class Bullet1021() : TimedStrike(delayMs: 1300)
{
    protected override void OnInit()
    {
        if (m_Data is { AliveTime: > 0 and var lifeMs })
            DelayTimeEnable = lifeMs - StrikeMs;
        base.OnInit();
    }
}

/// <summary>Breaks out of the ground: nothing of it is seen before it strikes.</summary>
public class Bullet1083() : TimedStrike(delayMs: 100)
{
    protected override void OnStrike() => Burst();
}

/// <summary>Bursts into a ring of shots at its end.</summary>
public class Bullet6302() : TimedStrike(delayMs: 1300)
{
    private const int SplinterWeapon = 6303;
    private const int SplinterCount = 8;

    protected override void OnOverDistance()
    {
        base.OnOverDistance();
        FireRing(SplinterWeapon, SplinterCount, firstAngle: 0, Transform.Position + System.Numerics.Vector3.UnitY,
            distance: 1, onFired: bullet => bullet.SetBulletAttribute(bullet.GetNewTransmit(m_Entity, SplinterWeapon, onlyAttack: false)));
    }
}

/// <summary>Fires a ring of shots when it strikes.</summary>
/// <param name="weaponIndex">The weapon of the ring, by its index among the shooter's other weapons.</param>
/// <param name="defaultWeapon">The weapon to take when the shooter has none there.</param>
public abstract class RingStrike(int weaponIndex, [IdOf("Weapon_weapon")] int defaultWeapon, int count) : TimedStrike(100)
{
    private const float Height = 0.5f;

    protected override void OnStrike() =>
        FireRing(OtherWeapon(weaponIndex, defaultWeapon), count, GameLogic.Random(0f, 360f), Transform.Position with { Y = Height });
}

public class Bullet5106() : RingStrike(weaponIndex: 1, defaultWeapon: 5107, count: 5);

public class Bullet6259() : RingStrike(weaponIndex: 1, defaultWeapon: 6265, count: 8);

/// <summary>Lightning that strikes at once where it was made, and leaps from there to all who are near.</summary>
public class Bullet3013 : BulletBase
{
    private const float StrikeSeconds = 0.03f;
    private const int LeapEffect = 3500167;

    /// <summary>The fighter from whom it leaps to the others.</summary>
    public EntityBase? Struck { get; set; }

    protected override bool HitsAll => true;

    protected override void OnInit()
    {
        bLight45 = true;
        base.OnInit();
        SetBoxEnableOnce(StrikeSeconds);
    }

    protected override void OnDeInit()
    {
        Struck = null;
        base.OnDeInit();
    }

    protected override void OnHitEvent(EntityBase entity, float hittedAngle)
    {
        base.OnHitEvent(entity, hittedAngle);
        if (Struck.Exists() && entity != Struck)
            GameLogic.PlayEffect(LeapEffect, Struck.position)?.GetComponent<ThunderLineCtrl>()?.UpdateEntity(Struck, entity, growSeconds: 0);
    }
}
