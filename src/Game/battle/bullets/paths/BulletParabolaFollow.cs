using System.Numerics;

namespace Game.Battle;

/// <summary>A lob that follows its target while it flies. The class that fires it sets the start and the target.</summary>
public class BulletParabolaFollow : BulletBase
{
    private Arc arc;
    private EntityBase? target;
    private bool lookAtEndPosition = true;
    private Action? endAction;

    /// <summary>How high the lob flies.</summary>
    public float height { get; set; } = 5;

    protected Vector3 endpos { get; set; }

    public override void SetEndPos(Vector3 endPosition, int size)
    {
        base.SetEndPos(endPosition, size);
        endpos = endPosition;
    }

    public override void SetTarget(EntityBase? entity, int size = 1)
    {
        target = entity;
        SetStartPos(Transform.Position);
    }

    public void SetStartPos(Vector3 startPosition) => arc.Begin(startPosition);

    public void SetAngle(float x, float y, float z) => Transform.LocalEulerAngles = new(x, y, z);

    /// <summary>
    /// Sets whether the lob points at where it will land. This counts for one flight only, so call it after the flight has begun.
    /// </summary>
    public void NeedLookAtEndPos(bool enable) => lookAtEndPosition = enable;

    /// <summary>Sets what is called once when the lob is put away.</summary>
    public void SetEndAction(Action onEnd) => endAction = onEnd;

    protected override void AwakeInit() => Parabola_MaxHeight = height;

    protected override void OnInit()
    {
        base.OnInit();
        lookAtEndPosition = true;
        target = null;
        endAction = null;
        SetStartPos(Transform.Position);
    }

    protected override void OnUpdate(float interpolation)
    {
        if (target.Exists())
            endpos = target.position;
        Transform.Position = arc.Advance(endpos, FrameDistance, Parabola_Curve, height);
        if (lookAtEndPosition)
            LookAt(endpos);
        endpos = endpos with { Y = 0 };
        if (Arc.IsAbove(Transform.Position, endpos))
            Land();
    }

    protected override void OnDeInit()
    {
        base.OnDeInit();
        var call = endAction;
        endAction = null;
        call?.Invoke();
    }

    /// <summary>Hits whom the lob comes down on. It falls so steeply that a moment before it was still above all heads.</summary>
    private void Land()
    {
        var shotId = ObjID;
        Transform.Position = endpos;
        TriggerTest_Base();
        if (IsSameShot(shotId))
            overDistance();
    }
}
