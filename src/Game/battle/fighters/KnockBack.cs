namespace Game.Battle;

/// <summary>A fighter flies back for a moment after a hit, slower and slower.</summary>
public sealed class KnockBack
{
    /// <summary>The speed after a hit that throws back with all its force.</summary>
    private const float MostSpeed = 30;

    private const int Steps = 3;

    /// <summary>How many degrees from where somebody looks still lie before him.</summary>
    private const float Front = 90;

    private float speed;
    private int stepsLeft;

    /// <summary>Begins as a hit says, unless the fighter holds its ground.</summary>
    public void Start(EntityBase entity, HittedData hit)
    {
        if (hit.backtatio > 0 && entity.m_EntityData.GetArgs<int>("knockback", "knockback") != 1)
            Start(entity, hit.backtatio);
    }

    /// <summary>Begins to push it back. A second hit does not begin that anew.</summary>
    public void Start(EntityBase entity, float backRatio)
    {
        if (entity.State != EntityState.Normal)
            return;
        speed = backRatio * MostSpeed;
        stepsLeft = Steps;
        entity.State = EntityState.Hitted;
    }

    public void Step(EntityBase entity)
    {
        if (entity.State != EntityState.Hitted)
            return;
        if (stepsLeft >= 0 && entity.m_EntityData.GetShield_CurrentHitValue() < 1)
        {
            entity.HittedV = speed * stepsLeft / Steps;
            stepsLeft--;
            return;
        }

        entity.HittedV = 0;
        entity.m_MoveCtrl?.ResetRigidBody();
        entity.State = EntityState.Normal;
    }

    /// <summary>A shield held in front takes most of a bullet that comes towards it.</summary>
    public static HittedData ShieldFront(HittedData data, float facing, float bulletAngle)
    {
        if (!IsFromBehind(facing, bulletAngle))
        {
            data.type = EHittedType.eDefence;
            data.hitratio = 0.4f;
        }
        return data;
    }

    /// <summary>A bullet that flies the way in which somebody looks meets the back.</summary>
    public static bool IsFromBehind(float facing, float bulletAngle) => MathF.Abs(Angles.Between(bulletAngle, facing)) < Front;
}
