using System.Numerics;
using Engine.Drawing;

namespace Game.Battle;

/// <summary>Moves the picture of the battle a little, without moving the camera. The shifts of several shakes add up.</summary>
public abstract class PictureShake : Component, IUpdate
{
    private readonly WorldCamera view = Singletons.Get<WorldCamera>();
    private Vector3 last;

    protected WorldCamera View => view;

    public abstract void Update();

    protected void Shift(Vector3 offset)
    {
        view.Shake += offset - last;
        last = offset;
    }

    protected override void OnDisable() => Shift(Vector3.Zero);
}

/// <summary>Short jolts of the picture at certain moments of a battle, such as a critical hit.</summary>
public sealed class CameraShakes : PictureShake
{
    private Jolt jolt;
    private float startTime;

    /// <param name="Reach">How far the picture moves to the right and up, in units, at the start.</param>
    /// <param name="ZoomIn">By how much the picture is larger in the middle of the jolt.</param>
    private readonly record struct Jolt(Vector2 Reach, float Seconds, float Swings, float ZoomIn = 0);

    public void Play(string clip) => Play(clip switch
    {
        "CamShake_Crit" => new Jolt(new(0.06f, 0.1f), Seconds: 0.2f, Swings: 3),
        "CamShake_BridgeDown" => new(new(0, 0.35f), Seconds: 0.5f, Swings: 4),
        "CamShake_FirstDrop" => new(new(0, 0.3f), Seconds: 0.35f, Swings: 3),
        "CamShake_EquipDrop" => new(new(0, 0.15f), Seconds: 0.25f, Swings: 3),
        _ => default,
    });

    /// <summary>Moves the picture a little into a direction and back, as after a blow. It does nothing during a stronger jolt.</summary>
    public void Push(Vector2 direction)
    {
        if (jolt.Seconds == 0)
            Play(new Jolt(direction * 0.12f, Seconds: 0.15f, Swings: 0.5f));
    }

    /// <summary>Brings the picture nearer for a moment.</summary>
    public void Close() => Play(new Jolt(new(0, 0.08f), Seconds: 0.5f, Swings: 2, ZoomIn: 0.07f));

    public override void Update()
    {
        if (jolt.Seconds == 0)
            return;
        var progress = (BattleTime.Now - startTime) / jolt.Seconds;
        if (progress >= 1)
            jolt = default;
        var shift = jolt.Reach * MathF.Sin(progress * jolt.Swings * MathF.Tau) * (1 - progress);
        Shift(new(shift.X, 0, shift.Y));
        View.Zoom = 1 + jolt.ZoomIn * MathF.Sin(Math.Min(1, progress) * MathF.PI);
    }

    private void Play(Jolt newJolt)
    {
        jolt = newJolt;
        startTime = BattleTime.Now;
    }
}

/// <summary>Lets the picture tremble for a while.</summary>
public sealed class CameraShake : PictureShake
{
    private const float ShakeDelta = 0.005f; // as a part of the picture's size

    private bool isShaking;
    private float shakeLevel = 5, shakeSeconds = 1.5f, shakeFps = 45;
    private float secondsLeft, frameTime;

    /// <summary>Begins to tremble. An argument of 0 means the value of the last time.</summary>
    /// <param name="level">How strongly the picture trembles.</param>
    /// <param name="time">How many seconds it trembles.</param>
    /// <param name="fps">How often it moves in a second.</param>
    public void shake(float level, float time, float fps)
    {
        if (level > 0)
            shakeLevel = level;
        if (time > 0)
            shakeSeconds = time;
        if (fps > 0)
            shakeFps = fps;
        secondsLeft = shakeSeconds;
        frameTime = 1 / shakeFps;
        isShaking = Enabled = true;
    }

    public void SetUnShake() => isShaking = Enabled = false;

    public override void Update()
    {
        if (!isShaking)
            return;
        secondsLeft -= BattleTime.Delta;
        if (secondsLeft <= 0)
        {
            SetUnShake();
            return;
        }

        frameTime += BattleTime.Delta;
        if (frameTime < 1 / shakeFps)
            return;
        frameTime = 0;
        var height = 2 * View.HalfHeight;
        Shift(new(DrawShift() * height * View.Aspect, 0, DrawShift() * height));
    }

    private float DrawShift() => ShakeDelta * (shakeLevel * GameRandom.Value - 1);
}
