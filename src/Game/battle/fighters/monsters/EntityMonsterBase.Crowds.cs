using System.Numerics;

namespace Game.Battle;

/// <summary>
/// Monsters that have come to stand in one another step apart, so that a player sees how many there are. They also step off the hero, whom
/// they would hide.
/// </summary>
public partial class EntityMonsterBase
{
    private const float ElbowRoom = 0.6f, StepAsideSpeed = 0.8f;

    /// <summary>So long a monster may stand over the hero: time enough for a blow.</summary>
    private const float SecondsForBlow = 1;

    private const float StepOffSpeed = 3;

    /// <summary>How far a monster shows beyond the body with which it touches others.</summary>
    private const float ShownMargin = 0.5f;

    /// <summary>A small monster that has come to the hero from behind may stand so near to him: he hides most of it.</summary>
    private const float SmallOverlap = 0.25f;

    /// <summary>How far from a side wall large monsters rest.</summary>
    private const float WallGap = 1;

    private float secondsOverHero;

    /// <summary>Whoever walks leaves the others behind anyway.</summary>
    private bool CanStepAside => Type == EntityType.Soldier && m_Data?.Speed > 0 && position.Y == 0 && IsFreeToWalk
        && mAniCtrlBase?.IsCurrentState(AnimationCtrlBase.Idle) == true;

    /// <summary>Whoever leaps or charges is soon elsewhere.</summary>
    private bool CanStepOff => m_Data?.Speed > 0 && position.Y == 0 && IsFreeToWalk && SprintWeaponID == 0;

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

    /// <summary>Once a monster has begun to step off the hero, it goes on until he is seen.</summary>
    private void StepOffHero()
    {
        if (GameLogic.Self is not { } hero || !Hides(hero, out var toHero))
        {
            secondsOverHero = 0;
            return;
        }

        secondsOverHero += GameTime.Delta;
        if (secondsOverHero < SecondsForBlow || !CanStepOff)
            return;
        var away = toHero == Vector3.Zero ? Vector3.UnitX : -Vector3.Normalize(toHero);
        // It walks no further towards him meanwhile.
        var step = (away * StepOffSpeed - (m_MoveCtrl?.Velocity ?? Vector3.Zero)) * GameTime.Delta;
        SetPositionBy(RoomEdges.KeepInside(position, step));
    }

    /// <summary>
    /// A large monster that has come to rest at a side wall steps away from it: the picture ends there, and would show only half of it.
    /// </summary>
    private void StepIntoSight()
    {
        if (!IsWide || IsMoving() || !CanStepOff || GameLogic.Release.MapCreatorCtrl is not { } map)
            return;
        var beyond = MathF.Abs(position.X) - (map.width / 2 - WallGap);
        if (beyond > 0)
            SetPositionBy(new(-MathF.Sign(position.X) * Math.Min(beyond, StepOffSpeed * GameTime.Delta), 0, 0));
    }

    /// <summary>Whether a fighter is behind or in this one in the picture, which shows heights about as long as ways into the room.</summary>
    /// <param name="toOther">The way to it from the middle of what this one covers.</param>
    private bool Hides(EntityBase other, out Vector3 toOther)
    {
        toOther = (other.position - position) with { Y = 0 };
        if (MathF.Abs(toOther.X) > BodyRadius + ShownMargin || m_Body?.HeadMask is not { } head)
            return false;
        var nearEnd = IsWide ? -BodyRadius : -SmallOverlap;
        var farEnd = head.Position.Y - position.Y + ShownMargin;
        var isHidden = toOther.Z > nearEnd && toOther.Z < farEnd;
        toOther.Z -= (nearEnd + farEnd) / 2;
        return isHidden;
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
