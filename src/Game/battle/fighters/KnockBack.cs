namespace Game.Battle;

/// <summary>A fighter flies back for a moment after a hit, slower and slower.</summary>
public sealed class KnockBack
{
    /// <summary>The speed after a hit whose ratio of pushing back is 1.</summary>
    private const float FullSpeed = 30;

    private const int StepCount = 3;

    /// <summary>The part of the damage that gets past a shield in front.</summary>
    internal const float ShieldedHitRatio = 0.4f;

    /// <summary>How many degrees to either side of where a fighter looks still count as its front.</summary>
    private const float FrontDegrees = 90;

    private float speed;
    private int stepsLeft;

    /// <summary>Pushes a fighter back after a hit, unless it is immune to that.</summary>
    public void Start(EntityBase entity, HittedData hit)
    {
        if (hit.backtatio > 0 && entity.m_EntityData.GetArgs<int>("knockback", "knockback") != 1)
            Start(entity, hit.backtatio);
    }

    /// <summary>Begins to push a fighter back. While it is pushed, another hit does not begin that anew.</summary>
    public void Start(EntityBase entity, float backRatio)
    {
        if (entity.State != EntityState.Normal)
            return;
        speed = backRatio * FullSpeed;
        stepsLeft = StepCount;
        entity.State = EntityState.Hitted;
    }

    public void Step(EntityBase entity)
    {
        if (entity.State != EntityState.Hitted)
            return;
        if (stepsLeft >= 0 && entity.m_EntityData.GetShield_CurrentHitValue() < 1)
        {
            entity.HittedV = speed * stepsLeft / StepCount;
            stepsLeft--;
            return;
        }

        entity.HittedV = 0;
        entity.m_MoveCtrl?.ResetRigidBody();
        entity.State = EntityState.Normal;
        // Who still holds the stick runs on, even if the finger does not move.
        entity.m_MoveCtrl?.OnMoveSpeedUpdate();
    }

    /// <summary>A shield in front takes most of the damage of a bullet that comes from ahead.</summary>
    public static HittedData ShieldFront(HittedData data, float facing, float bulletAngle)
    {
        if (!IsFromBehind(facing, bulletAngle))
        {
            data.type = EHittedType.eDefence;
            data.hitratio = ShieldedHitRatio;
        }

        return data;
    }

    /// <summary>Whether a bullet hits the back: then it flies in the direction in which the fighter looks.</summary>
    public static bool IsFromBehind(float facing, float bulletAngle) => MathF.Abs(Angles.Between(bulletAngle, facing)) < FrontDegrees;
}
