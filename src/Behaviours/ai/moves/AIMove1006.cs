using System.Numerics;

namespace Game.Battle;

/// <summary>Runs after its target for some milliseconds.</summary>
public class AIMove1006(EntityBase entity, int minMs, int maxMs) : AIMoveBase(entity)
{
    protected override void OnInitBase()
    {
        SetHatred();
        if (!TryAimAtTarget())
        {
            End();
            return;
        }

        AIMoveStart();
        EndAfter(minMs, maxMs);
    }

    protected override void OnUpdate(float interpolation)
    {
        if (!TryAimAtTarget())
        {
            End();
            return;
        }

        StayAt(m_Entity!.m_HatredTarget);
        AIMoving();
    }

    protected override void OnEnd() => AIMoveEnd();

    /// <summary>Called first of all: it may choose another target.</summary>
    protected virtual void SetHatred()
    {
    }

    /// <summary>Turns to its target, or in a random direction when it stands on it; false when it has no target.</summary>
    private bool TryAimAtTarget()
    {
        if (m_Entity!.m_HatredTarget is not { } target)
            return false;
        var toTarget = (target.position - m_Entity.position) with { Y = 0 };
        var standsOnTarget = toTarget.LengthSquared() < 1e-10f;
        Aim(standsOnTarget ? new Vector3(GameLogic.Random(-1f, 1f), 0, GameLogic.Random(-1f, 1f)) : toTarget);
        return true;
    }
}

public sealed class AIMove1017(EntityBase entity, int minMs, int maxMs) : AIMove1006(entity, minMs, maxMs);
