using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>A step that lets its fighter walk as if a player held the stick. At the end the fighter stands still inside the room.</summary>
public abstract class AIMoveBase : ActionBasic.ActionUIBase
{
    /// <summary>A fighter that gets less far than this in <see cref="PatienceSeconds"/> of walking is blocked by a wall.</summary>
    private const float BlockedDistance = 0.2f;
    private const float PatienceSeconds = 1;

    /// <summary>A fighter that holds its stick less far than this means to be slow.</summary>
    private const float SlowPush = 0.25f;

    /// <summary>From here on a fighter has reached its target, and touches it.</summary>
    private const float ReachedTarget = 0.3f;

    // Made once, for a walk begins every second or so.
    private readonly Action<bool> onDizzy;
    private float endTime;
    private Vector3 lastPosition;
    private float lastMoveTime;

    /// <summary>How the stick is held. Subclasses fill in the direction.</summary>
    protected JoyData m_MoveData = new() { name = ConstString.MoveJoy, action = AnimationCtrlBase.Run };

    protected AIMoveBase(EntityBase entity)
    {
        m_Entity = entity;
        name = GetType().Name;
        onDizzy = OnDizzy;
    }

    [ForScripts]
    public string ClassName => name;

    /// <summary>Whether the walk leads nowhere in particular, so that anything else may interrupt it.</summary>
    public virtual bool IsAimless => false;

    /// <summary>A timer that runs from this call, in milliseconds.</summary>
    public static ConditionBase GetConditionTime(int milliseconds) => new ConditionTime { time = milliseconds / 1000f };

    [ForScripts]
    public static ConditionBase GetConditionRandomTime(int minMs, int maxMs) =>
        new ConditionTime { time = GameLogic.Random(minMs / 1000f, maxMs / 1000f) };

    protected sealed override bool IsTimeOver => Updater.AliveTime >= endTime;

    protected abstract void OnInitBase();

    protected sealed override void OnInit()
    {
        if (!m_Entity.Exists())
        {
            End();
            return;
        }

        m_Entity.OnDizzy += onDizzy;
        lastMoveTime = Updater.AliveTime;
        endTime = float.PositiveInfinity;
        OnInitBase();
    }

    protected override void OnCheckMapArea()
    {
        CheckMapArea(margin: 1);
        EndIfBlocked();
    }

    /// <summary>A walk that has not begun is only marked as ended, for there is nothing to undo.</summary>
    public override void ForceEnd()
    {
        if (IsEnd || IsRunning)
        {
            base.ForceEnd();
            return;
        }

        mEndFrame = GameTime.FrameCount;
        IsEnd = true;
    }

    protected override void OnEnd1()
    {
        if (!m_Entity.Exists())
            return;
        m_Entity.OnDizzy -= onDizzy;
        m_Entity.PutOnGround();
    }

    /// <summary>Ends the walk when the fighter is stunned.</summary>
    protected void OnDizzy(bool value)
    {
        if (value)
            End();
    }

    /// <summary>Ends the step when its fighter walks, but does not come away from its place.</summary>
    private void EndIfBlocked()
    {
        if (IsEnd || !m_Entity.Exists())
            return;
        var isWalking = m_Entity.m_MoveCtrl?.GetMoving() == true && m_MoveData.MoveDirection.Length() >= SlowPush;
        var isOnSpot = Vector3.DistanceSquared(m_Entity.position, lastPosition) < BlockedDistance * BlockedDistance;
        if (!isWalking || !isOnSpot)
        {
            lastPosition = m_Entity.position;
            lastMoveTime = Updater.AliveTime;
        }
        else if (Updater.AliveTime - lastMoveTime > PatienceSeconds)
        {
            End();
        }
    }

    /// <summary>Puts a fighter that left the room back inside.</summary>
    /// <param name="margin">How many cells it may be outside, and how many from the edge it is put back.</param>
    protected void CheckMapArea(float margin)
    {
        if (!m_Entity.IsAlive())
            return;
        var map = GameLogic.Release.MapCreatorCtrl;
        var x = KeepInside(m_Entity.position.X, limit: map.width / 2, edge: map.width / 2);
        var z = KeepInside(m_Entity.position.Z, limit: map.height * GameLogic.RoomScaleZ / 2, edge: map.height / 2);
        if (x != m_Entity.position.X || z != m_Entity.position.Z)
            m_Entity.SetPosition(new(x, 0, z));

        float KeepInside(float position, float limit, int edge)
        {
            var isOutside = Math.Abs(position) > limit + margin;
            return isOutside ? Math.Sign(position) * (edge - margin) : position;
        }
    }

    /// <summary>Points the stick in a direction on the ground, and turns the fighter.</summary>
    /// <param name="speedFactor">How many times as fast as usual the fighter walks.</param>
    protected void Aim(Vector3 direction, float speedFactor = 1)
    {
        direction = direction with { Y = 0 };
        var length = direction.Length();
        m_MoveData.direction = length < 1e-5f ? Vector3.Zero : direction / length * speedFactor;
        m_MoveData.angle = Utils.getAngle(direction.X, direction.Z);
        if (m_Entity.Exists())
            m_Entity.m_AttackCtrl?.RotateHero(m_MoveData.angle);
    }

    /// <summary>Keeps a fighter that has reached its target there: else it would run round and round on the spot.</summary>
    protected void StayAt(EntityBase? target)
    {
        if (!target.Exists() || !m_Entity.Exists())
            return;
        var toTarget = (target.position - m_Entity.position) with { Y = 0 };
        if (toTarget.Length() is > 0 and < ReachedTarget)
            Aim(toTarget, speedFactor: 0);
    }

    /// <summary>Lets the fighter walk exactly in a direction, even while it still turns there.</summary>
    protected void AimExactly(Vector3 direction)
    {
        Aim(direction);
        m_MoveData._moveDirection = m_MoveData.direction;
    }

    /// <summary>Begins to walk as the stick says, unless the fighter walks already or is rooted.</summary>
    protected void AIMoveStart()
    {
        if (m_Entity.Exists() && !m_Entity.IsRooted)
            m_Entity.m_MoveCtrl?.AIMoveStart(m_MoveData);
    }

    /// <summary>Walks on as the stick says now, even if something has stopped the fighter in between.</summary>
    protected void AIMoving()
    {
        // A step that has ended in this very turn must not set its fighter going again: nobody would stop it.
        if (IsEnd || !m_Entity.Exists())
            return;
        if (m_Entity.IsFreeToWalk)
            AIMoveStart();
        m_Entity.m_MoveCtrl?.AIMoving(m_MoveData);
    }

    protected void AIMoveEnd()
    {
        if (m_Entity.Exists())
            m_Entity.m_MoveCtrl?.AIMoveEnd(m_MoveData);
    }

    /// <summary>Ends the step after a time between two numbers of milliseconds.</summary>
    protected void EndAfter(int minMs, int maxMs) =>
        endTime = Updater.AliveTime + GameLogic.Random(minMs / 1000f, maxMs / 1000f);
}
