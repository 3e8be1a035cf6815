using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Some areas keep turning to a fighter.</summary>
public partial class BulletTriggerCtrl
{
    /// <summary>An area that looks this close to its target, in degrees, does not turn any more.</summary>
    private const float AimedDegrees = 3;

    /// <summary>The speed of turning is given for a frame, at this number of frames a second.</summary>
    private const float FrameRate = 60;

    private EntityBase? target;
    private Transform? trackRotation;
    private bool tracksTarget;
    private bool autoFindNewTarget;
    private float trackSpeed = 0.2f;

    /// <summary>Keeps turning the area to a fighter.</summary>
    /// <param name="trackSpeed">In degrees for each frame.</param>
    /// <param name="autoFindNewTarget">Turns to the nearest fighter when there is no target any more.</param>
    public void TrackTarget(EntityBase? target, bool isTracking, float trackSpeed, bool autoFindNewTarget)
    {
        this.target = target;
        tracksTarget = isTracking;
        this.trackSpeed = trackSpeed;
        this.autoFindNewTarget = autoFindNewTarget;
    }

    [ForScripts]
    public void SetTrackRotationTrans(Transform? trackRotation) => this.trackRotation = trackRotation;

    private void TurnToTarget()
    {
        if (!tracksTarget)
            return;
        if (autoFindNewTarget && !target.IsAlive())
            target = FindNearest();
        if (!target.Exists())
            return;
        var turningPart = trackRotation ?? Transform;
        var currentAngle = Utils.getAngle(turningPart.Forward);
        var angleToTarget = Angles.Between(currentAngle, Utils.getAngle(target.position - turningPart.Position));
        if (Math.Abs(angleToTarget) > AimedDegrees)
            turningPart.EulerAngles = new(0, currentAngle + MathF.CopySign(trackSpeed * GameTime.Delta * FrameRate, angleToTarget), 0);
    }

    private EntityBase? FindNearest()
    {
        EntityBase? nearest = null;
        var nearestDistance = float.MaxValue;
        foreach (var entity in GameLogic.Release.Entity.m_EntityList)
        {
            if (entity == m_Entity || !entity.IsAlive())
                continue;
            if (entity.Type == EntityType.PartBody || entity.IsBaby || entity.IsTombstone)
                continue;
            var distance = Vector3.Distance(entity.position, Transform.Position);
            if (distance < nearestDistance)
            {
                nearest = entity;
                nearestDistance = distance;
            }
        }

        return nearest;
    }
}
