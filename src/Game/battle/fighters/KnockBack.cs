namespace Game.Battle;

/// <summary>A fighter flies back for a moment after a hit, slower and slower.</summary>
public sealed class KnockBack
{
    /// <summary>Speed for each unit of the way.</summary>
    private const float HittedMax = 30;

    private const int HittedArgsLength = 3;
    private const float Front = 90;

    private float hittedReal;
    private int hittedBackIndex;

    /// <summary>Begins as a hit says, unless the fighter holds its ground.</summary>
    public void Start(EntityBase entity, HittedData hit)
    {
        if (hit.backtatio > 0 && entity.m_EntityData.GetArgs<int>("knockback", "knockback") != 1)
            Start(entity, hit.backtatio);
    }

    /// <summary>One at a time: a second hit does not begin it anew.</summary>
    public void Start(EntityBase entity, float backRatio)
    {
        if (entity.State != EntityState.Normal)
            return;
        hittedReal = backRatio * HittedMax;
        hittedBackIndex = HittedArgsLength;
        entity.State = EntityState.Hitted;
    }

    public void Step(EntityBase entity)
    {
        if (entity.State != EntityState.Hitted)
            return;
        if (hittedBackIndex >= 0 && entity.m_EntityData.GetShield_CurrentHitValue() < 1)
        {
            entity.HittedV = hittedReal * hittedBackIndex-- / HittedArgsLength;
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
