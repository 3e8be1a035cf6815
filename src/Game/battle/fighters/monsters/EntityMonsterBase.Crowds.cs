using System.Numerics;

namespace Game.Battle;

/// <summary>Monsters that have come to stand in one another step apart, so that a player sees how many there are.</summary>
public partial class EntityMonsterBase
{
    private const float ElbowRoom = 0.6f, StepAsideSpeed = 0.8f;

    /// <summary>Whoever walks leaves the others behind anyway.</summary>
    private bool CanStepAside => Type == EntityType.Soldier && m_Data?.Speed > 0 && position.Y == 0 && IsFreeToWalk
        && mAniCtrlBase?.IsCurrentState(AnimationCtrlBase.Idle) == true;

    private void StepAside()
    {
        if (!CanStepAside)
            return;
        var away = Vector3.Zero;
        foreach (var other in GameLogic.Release.Entity.GetEntities())
            if (other != this && other is EntityMonsterBase && Vector3.Distance(other.position, position) < ElbowRoom)
                away += DirectionAwayFrom(other);
        if (away != Vector3.Zero)
            SetPositionBy(away * (StepAsideSpeed * GameTime.Delta));
    }

    /// <summary>Two on the very same spot leave it in opposite directions.</summary>
    private Vector3 DirectionAwayFrom(EntityBase other)
    {
        var away = (position - other.position) with { Y = 0 }; // the other one may be in the middle of a leap
        if (away == Vector3.Zero)
            return ObjID < other.ObjID ? Vector3.UnitX : -Vector3.UnitX;
        return Vector3.Normalize(away);
    }
}
