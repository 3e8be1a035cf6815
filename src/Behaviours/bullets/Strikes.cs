using Qel.Util;

namespace Game.Battle;

/// <summary>Stays where it was made, and can hit there for a moment.</summary>
/// <param name="ms">Milliseconds until it can.</param>
public abstract class TimedStrike(int ms) : BulletBase
{
    private const float Window = 0.1f;

    private float start;

    public int DelayTimeEnable { get; set; } = ms;

    protected override void OnInit()
    {
        base.OnInit();
        start = Updater.AliveTime + DelayTimeEnable / 1000f;
        BoxEnable(false);
    }

    protected override void OnUpdate(float interpolation)
    {
        var strikes = Updater.AliveTime >= start && Updater.AliveTime < start + Window;
        if (strikes == bBoxEnable)
            return;
        BoxEnable(strikes);
        if (strikes)
            OnStrike();
    }

    protected virtual void OnStrike()
    {
    }
}

public class BulletHitOnceBase() : TimedStrike(100);

public class Bullet1021() : TimedStrike(1300);

public class Bullet1083() : TimedStrike(100);

/// <summary>At its end a ring comes out of it.</summary>
public class Bullet6302() : TimedStrike(1300)
{
    private const int Splinter = 6303, Count = 8;

    protected override void OnOverDistance()
    {
        base.OnOverDistance();
        Ring(Splinter, Count, 0, Transform.Position + System.Numerics.Vector3.UnitY,
            ahead: 1, then: bullet => bullet.SetBulletAttribute(bullet.NewTransmit(m_Entity, Splinter, false)));
    }
}

/// <summary>A ring comes out of it when it strikes.</summary>
/// <param name="other">Which of its shooter's further weapons.</param>
/// <param name="otherwise">The weapon when there is none.</param>
public abstract class RingStrike(int other, [IdOf("Weapon_weapon")] int otherwise, int count) : TimedStrike(100)
{
    private const float Height = 0.5f;

    protected override void OnStrike() =>
        Ring(OtherWeapon(other, otherwise), count, GameLogic.Random(0f, 360f), Transform.Position with { Y = Height });
}

public class Bullet5106() : RingStrike(1, 5107, 5);

public class Bullet6259() : RingStrike(1, 6265, 8);

/// <summary>Lightning that strikes whom it was made on.</summary>
public class Bullet3013 : BulletBase
{
    private const float StrikeSeconds = 0.03f;

    protected override void OnInit()
    {
        bLight45 = true;
        base.OnInit();
        SetBoxEnableOnce(StrikeSeconds);
    }
}
