/*
 * Drives the game speed along a curve for 1.5 seconds of unscaled time. Revive calls RebornUpdate,
 * which registers OnRebornUpdate; that sets the speed until the time is over and then removes
 * itself.
 */
using Qel.Util;

namespace Game.Battle;

/// <summary>Slows down time for a moment when a fighter comes back to life.</summary>
public sealed partial class EntityData
{
    [IdOf("Curve_curve", Use = "pace")] private const int SlowMotionCurve = 100018;
    private const float RebornSeconds = 1.5f;

    private float rebornStartTime;
    private Curve? slowMotion;

    public void RebornUpdate()
    {
        // A second revival during the slow motion starts it afresh, with one registration.
        EndRebornUpdate();
        slowMotion = LocalModelManager.Instance.Curve_curve.GetCurve(SlowMotionCurve);
        rebornStartTime = Updater.unscaleAliveTime;
        Updater.AddUpdate(RebornLabel, OnRebornUpdate, ignoreTimeScale: true);
    }

    private void OnRebornUpdate(float delta)
    {
        var seconds = Updater.unscaleAliveTime - rebornStartTime;
        var isOver = seconds >= RebornSeconds;
        // After 0.75 seconds the curve is read at 0.5. The last update sets 1, whatever the curve
        // ends with.
        GameLogic.SetSpeed(isOver ? 1 : slowMotion?.Evaluate(seconds / RebornSeconds) ?? 1);
        if (isOver)
            EndRebornUpdate();
    }

    private void EndRebornUpdate() => Updater.RemoveUpdate(RebornLabel, OnRebornUpdate);
}
