using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>A bullet that flies straight, and drifts to one side at first.</summary>
public class BulletFlyOffsetBase : BulletBase
{
    private float driftedDistance;

    /// <summary>How far the bullet drifts; below 0 to the other side.</summary>
    public float offsetposx { get; set; }

    /// <summary>How fast the bullet drifts, in units a second.</summary>
    public float speed { get; set; }

    [ForScripts]
    public void SetOffset(float x, float speed)
    {
        offsetposx = x;
        this.speed = speed;
    }

    protected override void OnInit()
    {
        base.OnInit();
        driftedDistance = 0;
    }

    protected override void OnUpdate(float interpolation)
    {
        base.OnUpdate(interpolation);
        if (!bInit)
            return;
        var step = Math.Min(Math.Abs(speed) * Updater.delta, Math.Max(0, Math.Abs(offsetposx) - driftedDistance));
        driftedDistance += step;
        var sideways = new Vector3(-moveY, 0, moveX);
        Transform.Position += sideways * (offsetposx >= 0 ? step : -step);
    }
}
