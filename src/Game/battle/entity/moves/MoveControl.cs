using System.Numerics;

namespace Game.Battle;

/// <summary>
/// Walks a fighter. The stick, the AI and pushes set a velocity; <see cref="UpdateProgress"/> moves by it once in each fixed step.
/// The stick does not move the hero directly: it sends battle commands, which move him.
/// </summary>
public partial class MoveControl
{
    private readonly IceWalk ice = new();
    private JoyData joyData;
    private bool isStickHeld;
    private int holdCount;
    private Sequence? timedHold;
    private Vector3 moveDirection, forceMoveDirection, lastMoveDirection;

    /// <summary>Puts the knob of the stick back. The newest stick on the screen sets it.</summary>
    public static Action? RestJoyPosition
    {
        get => Singletons.Get<JoyHook>().PutKnobBack;
        set => Singletons.Get<JoyHook>().PutKnobBack = value;
    }

    protected EntityBase m_Entity { get; private set; } = null!;

    /// <summary>How the fighter gets on by itself, in cells a second: not at all at a wall, or while a hit pushes it.</summary>
    public Vector3 Velocity { get; private set; }

    private float Speed => m_Entity.m_EntityData.GetSpeed();

    public void Init(EntityBase entity)
    {
        m_Entity = entity;
        entity.m_EntityData.attribute.OnMoveSpeedUpdate += OnMoveSpeedUpdate;
        ice.Init(entity);
        OnInit();
    }

    public void Start() => RegisterJoyEvent();

    public void DeInit()
    {
        ClearForceMoveDirection();
        SetMoveOnNomalGround();
        RemoveJoyEvent();
        m_Entity.m_EntityData.attribute.OnMoveSpeedUpdate -= OnMoveSpeedUpdate;
        holdCount = 0;
        EndTimedHold();
    }

    public virtual void OnInit()
    {
    }

    /// <summary>Whether the fighter walks now. An attack interrupts that.</summary>
    public bool GetMoving() => isMoving;

    public bool MoveByJoy() => !IsZero(moveDirection);

    public bool GetOnIce() => ice.IsOn;

    public void SetMoveOnIce(float acceleration, float friction) => ice.Enter(acceleration, friction);

    public void SetMoveOnNomalGround() => ice.Leave();

    /// <summary>Pushes the fighter; several pushes add up.</summary>
    public void SetForceMoveDirection(Vector3 force) => forceMoveDirection += force;

    public void ClearForceMoveDirection() => forceMoveDirection = Vector3.Zero;

    public void ResetRigidBody() => moveDirection = Vector3.Zero;

    /// <summary>
    /// Holds the fighter in place or lets it go. With a time, the hold ends by itself after these seconds of battle. Without one the calls
    /// are counted, and the fighter walks again when each hold has ended.
    /// </summary>
    public void SetEnableMove(bool enable, float seconds = 0)
    {
        if (!enable && seconds <= 0)
        {
            holdCount++;
            return;
        }

        EndTimedHold();
        if (enable)
            holdCount = Math.Max(0, holdCount - 1);
        else
            timedHold = m_Entity.After(seconds, () => timedHold = null);
    }

    /// <summary>The direction in which the body looks.</summary>
    public Vector3 GetForwardDir()
    {
        var angle = m_Entity.Child?.Transform.LocalEulerAngles.Y ?? 0;
        var rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, angle * Angles.ToRadians);
        return Vector3.Transform(Vector3.Transform(Vector3.UnitZ, rotation), m_Entity.Transform.Rotation);
    }

    /// <summary>Shortens a velocity to the fighter's own speed.</summary>
    public Vector3 LimitMoveSpeed(Vector3 velocity) =>
        m_Entity.Exists() && velocity.Length() > Speed ? Vector3.Normalize(velocity) * Speed : velocity;

    /// <summary>Walks one step.</summary>
    public void UpdateProgress(float delta)
    {
        Velocity = Vector3.Zero;
        if (holdCount > 0 || timedHold is not null || !m_Entity.IsAlive())
            return;
        if (m_Entity.State == EntityState.Hitted)
            moveDirection = m_Entity.HittedDirection * m_Entity.HittedV;
        if (IsZero(moveDirection) && IsZero(forceMoveDirection) && ice.IsStill)
            return;
        var velocity = ice.IsOn && m_Entity.IsSelf
            ? LimitMoveSpeed(ice.Advance(moveDirection, lastMoveDirection, Speed, this))
            : moveDirection;
        // Between two rooms nothing pushes the fighter.
        if (!GameLogic.PausedDmg)
            velocity += forceMoveDirection;
        if (IsZero(velocity))
            return;
        lastMoveDirection = velocity;
        var start = m_Entity.position;
        var step = velocity * GameTime.Delta;
        m_Entity.SelfMoveBy(m_Entity.GetFlyWall() ? step : RoomEdges.KeepInside(start, step));
        if (m_Entity.State == EntityState.Normal && GameTime.Delta > 0)
            Velocity = (m_Entity.position - start) / GameTime.Delta;
    }

    // The battle clock calls the next methods. They do nothing, because positions change only in fixed steps.
    public void recordLastPos()
    {
    }

    public void ServerUpdateProcess()
    {
    }

    public void RenderUpdate(float interpolation) => updateRenderPosition(interpolation);

    public void updateRenderPosition(float interpolation)
    {
    }

    private void EndTimedHold()
    {
        timedHold?.Kill();
        timedHold = null;
    }

    /// <summary>Whether a velocity is so small that it counts as none.</summary>
    internal static bool IsZero(Vector3 vector)
    {
        const float SmallestSpeed = 1e-5f;
        return vector.LengthSquared() < SmallestSpeed * SmallestSpeed;
    }
}

/// <summary>What <see cref="MoveControl.RestJoyPosition"/> holds.</summary>
public sealed class JoyHook
{
    public Action? PutKnobBack { get; set; }
}
