/*
 * Moves the camera's half-width from a start to an end value over 0.35 seconds of battle time.
 * SetCamera has to come before Begin, since the update callback reads the stored camera and
 * widths. When the end is reached, the callback unregisters itself and then raises OnEnd.
 */
using Engine.Drawing;
using Qel.Util;

namespace Game.Battle;

/// <summary>Lets the view draw back at the start of a battle, until it shows the room.</summary>
public sealed class CameraStartCtrl
{
    private const float ZoomOutSeconds = 0.35f;

    /// <summary>
    /// Kept in a field so that AddUpdate and RemoveUpdate get the same delegate.
    /// </summary>
    private readonly Action<float> onUpdate;
    private WorldCamera? camera;
    private float startHalfWidth, endHalfWidth, startTime;
    private bool isRunning;

    public CameraStartCtrl() => onUpdate = OnUpdate;

    public Action? OnEnd { get; set; }

    public void SetCamera(WorldCamera camera, float cameraStartSize, float cameraEndSize)
    {
        this.camera = camera;
        startHalfWidth = CameraControlM.HalfWidthOf(cameraStartSize);
        endHalfWidth = CameraControlM.HalfWidthOf(cameraEndSize);
        camera.RestHalfWidth = endHalfWidth;
    }

    public void Begin()
    {
        if (isRunning)
            return;
        isRunning = true;
        startTime = BattleTime.Now;
        Updater.AddUpdate(nameof(CameraStartCtrl), onUpdate);
    }

    public void DeInit()
    {
        if (!isRunning)
            return;
        isRunning = false;
        Updater.RemoveUpdate(nameof(CameraStartCtrl), onUpdate);
    }

    private void OnUpdate(float delta)
    {
        // After 0.07 seconds this is 0.07 / 0.35 = 0.2. The cap lets a late last frame land
        // exactly on the end width.
        var progress = Math.Min(1, (BattleTime.Now - startTime) / ZoomOutSeconds);
        camera!.HalfWidth = float.Lerp(startHalfWidth, endHalfWidth, progress);
        if (progress < 1)
            return;
        // Stops before OnEnd, so a handler can call Begin again.
        DeInit();
        OnEnd?.Invoke();
    }
}
