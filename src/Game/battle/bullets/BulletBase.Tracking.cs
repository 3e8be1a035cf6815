using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Bullets that follow a target.</summary>
public partial class BulletBase
{
    private bool hasLookedForTarget;
    private bool hasLooped;
    private int loopShape;
    private float trackTargetCurveSpeed;
    private Curve? curveX;
    private Curve? curveY;
    private Curve? curveZ;
    private Vector3 loopPosition;
    private Vector3 finalPosition;
    private Vector3 moveDirection3D;

    public float mTargetTarget_MaxHeight { get; set; } = 2;

    protected EntityBase? mTrackTarget { get; private set; }

    /// <summary>
    /// Sends the bullet through a loop, drawn by three curves, and then at a target. Its kind of flight has to be
    /// <see cref="LoopAndChase"/>.
    /// </summary>
    public void SetTrackTarget2(EntityBase? entity, int curveSpeed, [IdOf("Curve_curve", Use = "speed")] int curveIDX,
        [IdOf("Curve_curve", Use = "height")] int curveIDY, [IdOf("Curve_curve", Use = "speed")] int curveIDZ)
    {
        trackTargetCurveSpeed = curveSpeed;
        loopShape = GameLogic.Random(0, 3);
        curveX = FindCurve(curveIDX);
        curveY = FindCurve(curveIDY);
        curveZ = FindCurve(curveIDZ);
        if (entity.Exists())
            SetTrackTarget(entity.GetIsDead() ? FindNearestEnemy() : entity);
    }

    /// <summary>Lets the bullet turn to a fighter as it flies.</summary>
    public void Follow(EntityBase target)
    {
        hasLookedForTarget = true;
        mTrackTarget = target;
        mBulletTransmit?.ArrowTrack = true;
    }

    protected void LookAt(Vector3 target)
    {
        if (target != Transform.Position)
            Transform.Forward = target - Transform.Position;
    }

    /// <summary>Turns the bullet to the hero's nearest enemy, if its shooter has that skill.</summary>
    private void OnBulletTrack()
    {
        if (mBulletTransmit?.ArrowTrack != true || !m_Entity.Exists())
            return;
        if (!hasLookedForTarget)
        {
            hasLookedForTarget = true;
            mTrackTarget = GameLogic.Release.Entity.FindTargetExclude(exclude: null);
        }

        if (!mTrackTarget.IsAlive())
            return;
        bulletAngle = Utils.getAngle(mTrackTarget!.position - Transform.Position);
        UpdateMoveDirection();
    }

    private void FlyLoopAndChase()
    {
        if (hasLooped)
            FlyAtTarget();
        else
            FlyLoop();
    }

    private void FlyLoop()
    {
        var step = Updater.delta * trackTargetCurveSpeed;
        CurrentDistance += step;
        var progress = CurrentDistance / PosFromStart2Target;
        if (loopPosition.LengthSquared() < 1e-10f)
            loopPosition = Transform.Position;
        var headingSin = MathQel.Sin(mEulerAngles.Y);
        var headingCos = MathQel.Cos(mEulerAngles.Y);
        var x = (curveX?.Evaluate(progress) ?? 0) * mTargetTarget_MaxHeight;
        var y = (curveY?.Evaluate(progress) ?? 0) * mTargetTarget_MaxHeight + StartPositionY;
        var z = (curveZ?.Evaluate(progress) ?? 0) * mTargetTarget_MaxHeight;
        var previousPosition = loopPosition;
        // The same curves give one of three loops, which is drawn for each shot.
        loopPosition = loopShape switch
        {
            0 => new(previousPosition.X - step * z * (2 * headingSin + headingCos),
                y, previousPosition.Z - step * (headingCos * z + (headingCos + headingSin) * x)),
            1 => previousPosition - new Vector3(x, 0, z) * step * (headingSin + headingCos),
            _ => previousPosition - new Vector3(z, 0, x) * step * (headingSin + headingCos),
        };
        LookAt(loopPosition);
        Transform.Position = loopPosition;
        if (progress < 1)
            return;
        hasLooped = true;
        CurrentDistance = 0;
        if (!mTrackTarget.IsAlive())
            SetTrackTarget(FindNearestEnemy());
    }

    private void FlyAtTarget()
    {
        if (mTrackTarget.IsAlive())
        {
            LookAt(mTrackTarget!.position);
            var toTarget = mTrackTarget.position with { Y = StartPositionY } - Transform.Position;
            if (toTarget != Vector3.Zero)
                moveDirection3D = Vector3.Normalize(toTarget);
        }
        else
        {
            if (finalPosition == Vector3.Zero)
            {
                finalPosition = (Transform.Position + Transform.Forward * Math.Abs(Distance)) with { Y = StartPositionY };
                LookAt(finalPosition);
            }

            moveDirection3D = Transform.Forward;
        }

        CurrentDistance += FrameDistance;
        Transform.Position += moveDirection3D * FrameDistance;
        if (Distance < 0 || CurrentDistance < Distance)
            return;
        PlaySound(m_Data?.DeadSoundID);
        ParabolaOver();
    }

    private void SetTrackTarget(EntityBase? entity)
    {
        mTrackTarget = entity;
        if (entity is not null)
            TargetPosition = entity.position;
    }

    private EntityBase? FindNearestEnemy() => m_Entity.Exists() ? GameLogic.Release.Entity.GetNearTarget(m_Entity, sameTeam: false) : null;
}
