using Qel.Util;

namespace Game.Battle;

/// <summary>A bullet that begins fast and gets slow.</summary>
public class BulletFastSlowBase : BulletBase
{
    [IdOf("Curve_curve", Use = "fall")] private const int SlowingCurve = 100006;

    private float time;

    /// <summary>Seconds until the bullet has its usual speed.</summary>
    public float alltime { get; set; } = 0.7f;

    /// <summary>What is added to the usual speed at most, as a multiple of it.</summary>
    public float speedratio { get; set; } = 4;

    /// <summary>Which part of <see cref="speedratio"/> is added at each moment.</summary>
    protected Curve? curve { get; set; }

    protected virtual void InitCurve() => curve = LocalModelManager.Instance.Curve_curve.GetCurve(SlowingCurve);

    protected override void OnInit()
    {
        base.OnInit();
        InitCurve();
        time = 0;
    }

    protected override void OnUpdate(float interpolation)
    {
        time += Updater.delta;
        MoveAcrossCells(FrameDistance * (1 + speedratio * (curve?.Evaluate(time / alltime) ?? 0)));
        EndAtDistance();
    }
}
