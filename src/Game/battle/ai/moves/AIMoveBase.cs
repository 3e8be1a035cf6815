using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>A step that walks its fighter as if a stick were held, and leaves it standing in the room when it ends.</summary>
public abstract class AIMoveBase : ActionBasic.ActionUIBase
{
    private const float StepLength = 0.2f, Patience = 1;

    // Made once: a walk begins every second or so
    private readonly Action<bool> onDizzy;
    private readonly Func<bool> isLate;
    private float endTime;
    private Vector3 lastPosition;
    private float movedTime;

    /// <summary>What the stick says; who steers fills in the direction.</summary>
    protected JoyData m_MoveData = new() { name = ConstString.MoveJoy, action = AnimationCtrlBase.Run };

    protected AIMoveBase(EntityBase entity)
    {
        m_Entity = entity;
        name = GetType().Name;
        onDizzy = OnDizzy;
        isLate = () => Updater.AliveTime >= endTime;
    }

    [ForScripts]
    public string ClassName => name;

    /// <summary>Whether it leads nowhere in particular, so anything else may cut it short.</summary>
    public virtual bool IsAimless => false;

    protected abstract void OnInitBase();

    protected sealed override void OnInit()
    {
        if (!m_Entity.Exists())
        {
            End();
            return;
        }

        m_Entity.OnDizzy += onDizzy;
        movedTime = Updater.AliveTime;
        OnInitBase();
    }

    protected override void OnCheckMapArea()
    {
        CheckMapArea(1);
        if (IsBlocked())
            End();
    }

    /// <summary>A walk that has not begun leaves nothing behind: it strikes nobody, and takes nothing back.</summary>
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
        m_Entity.SetPosition(m_Entity.position with { Y = 0 });
    }

    /// <summary>A stunned fighter has forgotten where it was going.</summary>
    protected void OnDizzy(bool value)
    {
        if (value)
            End();
    }

    /// <summary>Whoever has walked for a while without coming away from its place stands before a wall: something else is due.</summary>
    private bool IsBlocked()
    {
        if (IsEnd || !m_Entity.Exists())
            return false;
        if (m_Entity.m_MoveCtrl?.GetMoving() == true && Vector3.DistanceSquared(m_Entity.position, lastPosition) < StepLength * StepLength)
            return Updater.AliveTime - movedTime > Patience;
        lastPosition = m_Entity.position;
        movedTime = Updater.AliveTime;
        return false;
    }

    /// <summary>Puts a fighter that left the room back inside, a cell from the edge.</summary>
    protected void CheckMapArea(float offset)
    {
        if (!m_Entity.Exists() || m_Entity.GetIsDead())
            return;
        var map = GameLogic.Release.MapCreatorCtrl;
        var x = Inside(m_Entity.position.X, map.width / 2, map.width / 2, 1);
        var z = Inside(m_Entity.position.Z, map.height / 2f, map.height / 2, GameLogic.RoomScaleZ);
        if (x != m_Entity.position.X || z != m_Entity.position.Z)
            m_Entity.SetPosition(new(x, 0, z));

        float Inside(float position, float limit, int edge, float scale) =>
            Math.Abs(position) > limit * scale + offset ? Math.Sign(position) * (edge - offset) * scale : position;
    }

    /// <summary>Points the stick along the ground, pushed that many times as far as a walk needs, and turns the fighter.</summary>
    protected void Aim(Vector3 direction, float push = 1)
    {
        direction = direction with { Y = 0 };
        var length = direction.Length();
        m_MoveData.direction = length < 1e-5f ? Vector3.Zero : direction / length * push;
        m_MoveData.angle = Utils.getAngle(direction.X, direction.Z);
        if (m_Entity.Exists())
            m_Entity.m_AttackCtrl?.RotateHero(m_MoveData.angle);
    }

    /// <summary>Points the stick exactly in that direction, wherever the fighter looks.</summary>
    protected void AimExactly(Vector3 direction)
    {
        Aim(direction);
        m_MoveData._moveDirection = m_MoveData.direction;
    }

    /// <summary>Begins to walk as the stick says; nothing while it walks already, or something holds its legs.</summary>
    protected void AIMoveStart()
    {
        if (m_Entity.Exists() && !m_Entity.IsRooted)
            m_Entity.m_MoveCtrl?.AIMoveStart(m_MoveData);
    }

    /// <summary>Goes on as the stick says now, also when something has stopped it in between.</summary>
    protected void AIMoving()
    {
        if (!m_Entity.Exists())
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

    /// <summary>Ends the step between two numbers of milliseconds from now.</summary>
    protected void EndAfter(int min, int max)
    {
        endTime = Updater.AliveTime + GameLogic.Random(min / 1000f, max / 1000f);
        ConditionUpdate ??= isLate;
    }

    /// <summary>A timer that runs from this call, in milliseconds.</summary>
    public static ConditionBase GetConditionTime(int time) => new ConditionTime { time = time / 1000f };

    [ForScripts]
    public static ConditionBase GetConditionRandomTime(int min, int max) =>
        new ConditionTime { time = GameLogic.Random(min / 1000f, max / 1000f) };
}
