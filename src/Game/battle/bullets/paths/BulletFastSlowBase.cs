using Qel.Util;

namespace Game.Battle;

/// <summary>Begins fast and gets slow.</summary>
public class BulletFastSlowBase : BulletBase
{
    [IdOf("Curve_curve", Use = "fall")] private const int Slowing = 100006;

    private float time;

    /// <summary>Seconds until it is slow.</summary>
    public float alltime { get; set; } = 0.7f;

    /// <summary>How much faster it is at its fastest.</summary>
    public float speedratio { get; set; } = 4;

    /// <summary>The part of that at each moment.</summary>
    protected Curve? curve { get; set; }

    protected virtual void InitCurve() => curve = LocalModelManager.Instance.Curve_curve.GetCurve(Slowing);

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
