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
    private const string CritClip = "CamShake_Crit";

    /// <summary>Late in a run many hits are critical, and a picture that always shakes shows nothing.</summary>
    private const float SecondsBetweenCrits = 0.6f;

    private const float CloseSeconds = 0.5f, CloseZoom = 0.07f;

    private Jolt jolt;
    private float startTime, closeStartTime = float.NegativeInfinity, nextCritTime = float.NegativeInfinity;

    /// <param name="Reach">How far the picture moves to the right and up, in units, at the start.</param>
    private readonly record struct Jolt(Vector2 Reach, float Seconds, float Swings);

    public void Play(string clip)
    {
        if (clip == CritClip)
        {
            if (BattleTime.Now < nextCritTime)
                return;
            nextCritTime = BattleTime.Now + SecondsBetweenCrits;
        }

        Play(clip switch
        {
            CritClip => new Jolt(new(0.05f, 0.08f), Seconds: 0.2f, Swings: 3),
            "CamShake_BridgeDown" => new(new(0, 0.35f), Seconds: 0.5f, Swings: 4),
            "CamShake_FirstDrop" => new(new(0, 0.3f), Seconds: 0.35f, Swings: 3),
            "CamShake_EquipDrop" => new(new(0, 0.15f), Seconds: 0.25f, Swings: 3),
            _ => default,
        });
    }

    /// <summary>Moves the picture into a direction and back, as after a blow.</summary>
    /// <param name="reach">How far, in units.</param>
    public void Push(Vector2 reach) => Play(new Jolt(reach, Seconds: 0.2f, Swings: 0.5f));

    /// <summary>Brings the picture nearer for a moment.</summary>
    public void Close() => closeStartTime = BattleTime.Now;

    public override void Update()
    {
        var closeProgress = Math.Min(1, (BattleTime.Now - closeStartTime) / CloseSeconds);
        View.Zoom = 1 + CloseZoom * MathF.Sin(closeProgress * MathF.PI);
        if (jolt.Seconds == 0)
            return;
        var remaining = GetRemainingPart();
        if (remaining == 0)
            jolt = default;
        var shift = jolt.Reach * MathF.Sin((1 - remaining) * jolt.Swings * MathF.Tau) * remaining;
        Shift(new(shift.X, 0, shift.Y));
    }

    /// <summary>How much of the jolt is still to come, from 1 to 0.</summary>
    private float GetRemainingPart() => jolt.Seconds == 0 ? 0 : Math.Max(0, 1 - (BattleTime.Now - startTime) / jolt.Seconds);

    private void Play(Jolt newJolt)
    {
        // A weaker jolt does not end a stronger one.
        if (newJolt.Reach.Length() < jolt.Reach.Length() * GetRemainingPart())
            return;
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
