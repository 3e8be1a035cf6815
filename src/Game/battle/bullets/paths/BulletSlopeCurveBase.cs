/*
 * Steps a bullet along an arc toward endpos on each update; SetEndPos starts the arc, so it
 * belongs before the first one.
 */
using System.Numerics;

namespace Game.Battle;

/// <summary>A bullet that flies to a point in a low arc.</summary>
public class BulletSlopeCurveBase : BulletBase
{
    private Arc arc;

    public float height { get; set; } = 2;

    protected Vector3 endpos { get; private set; }

    public void SetEndPos(Vector3 endPosition)
    {
        endpos = endPosition;
        arc.Begin(Transform.Position);
    }

    protected override void OnUpdate(float interpolation)
    {
        Transform.Position = arc.Advance(endpos, FrameDistance, Parabola_Curve, height);
        // Tested after the step, so arrival is noticed in the same update.
        if (Arc.HasArrived(Transform.Position, endpos))
            overDistance();
    }
}
