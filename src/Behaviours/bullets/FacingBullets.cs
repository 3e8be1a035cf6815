using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Flies where it looks, up and down too, and ends at the floor.</summary>
/// <param name="range">How far it flies.</param>
public abstract class FacingBullet(float range) : BulletBase
{
    protected virtual float Step => Speed * Updater.delta;

    protected override void OnUpdate(float interpolation)
    {
        Transform.Position += Transform.Forward * Step;
        CurrentDistance += Step;
        Aim();
        // The search for fighters that it hits goes along the ground, in this direction.
        bulletAngle = Transform.EulerAngles.Y;
        UpdateMoveDirection();
        if (bInit && (Transform.Position.Y < 0 || CurrentDistance > range))
            overDistance();
    }

    protected virtual void Aim()
    {
    }
}

public class Bullet3004() : FacingBullet(range: 100);

/// <summary>Turns to the hero in the middle part of its way.</summary>
public class Bullet5130() : FacingBullet(range: 25)
{
    protected override float Step => GameLogic.Self is null ? 0 : FrameDistance;

    protected override void Aim()
    {
        if (!m_Entity.IsAlive())
            overDistance();
        else if (CurrentDistance is > 5 and < 15 && GameLogic.Self is { } hero)
            LookAt(hero.position);
    }
}

/// <summary>Follows the hero as long as it lasts, and kills him.</summary>
public class Bullet8085() : FacingBullet(float.MaxValue)
{
    protected override void Aim()
    {
        if (GameLogic.Self.IsAlive() && m_Entity.IsAlive())
            LookAt(GameLogic.Self!.position + Vector3.UnitY);
        else
            overDistance();
    }

    protected override void OnHitEvent(EntityBase entity, float hittedAngle) => GameLogic.Self?.KillSelf(showHpChange: false);
}
