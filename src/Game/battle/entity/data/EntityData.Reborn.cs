using Qel.Util;

namespace Game.Battle;

/// <summary>Time slows down for a moment when somebody comes back to life.</summary>
public sealed partial class EntityData
{
    [IdOf("Curve_curve", Use = "pace")] private const int RebornCurve = 100018;
    private const float RebornSeconds = 1.5f;

    private float mRebornStartTime;
    private Curve? mRebornCurve;

    public void RebornUpdate()
    {
        EndRebornUpdate();
        mRebornCurve = LocalModelManager.Instance.Curve_curve.GetCurve(RebornCurve);
        mRebornStartTime = Updater.unscaleAliveTime;
        Updater.AddUpdate(RebornLabel, OnRebornUpdate, IgnoreTimeScale: true);
    }

    private void OnRebornUpdate(float delta)
    {
        var time = Updater.unscaleAliveTime - mRebornStartTime;
        var ends = time >= RebornSeconds;
        if (!GameLogic.Paused)
            GameTime.Scale = ends ? 1 : mRebornCurve?.Evaluate(time / RebornSeconds) ?? 1;
        if (ends)
            EndRebornUpdate();
    }

    private void EndRebornUpdate() => Updater.RemoveUpdate(RebornLabel, OnRebornUpdate);
}
