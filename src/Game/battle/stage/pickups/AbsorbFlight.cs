using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// The flight of a pickup to the hero: a hop, a moment in the air, and then faster and faster towards him.
/// </summary>
public sealed class AbsorbFlight
{
    [IdOf("Curve_curve", Use = "height")] private const int HopCurve = 100021;
    private const float HopHeight = 1.7f;

    private const float MaxStep = 1;
    private const float ReachDistance = 0.7f;

    private const float Acceleration = 2.5f;

    private float time;

    public float DelaySeconds { get; set; }

    public float HopSeconds { get; set; } = 0.17f;

    /// <summary>Seconds from the start of the hop to the start of the flight towards the hero.</summary>
    public float HangSeconds { get; set; } = 0.3f;

    public float Speed { get; set; } = 1;

    public bool IsFlying { get; private set; }

    /// <summary>Whether the hop is over, and the pickup flies towards the hero.</summary>
    public bool IsHoming => IsFlying && time > DelaySeconds + HangSeconds;

    /// <summary>How far the pickup has flown towards the hero.</summary>
    public float DistanceFlown { get; private set; }

    public void Start()
    {
        IsFlying = true;
        time = 0;
        DistanceFlown = 0;
    }

    public void Reset()
    {
        IsFlying = false;
        DelaySeconds = 0;
    }

    /// <summary>Moves the pickup on by one game frame. Returns whether it has reached the hero.</summary>
    public bool Step(Transform pickup, EntityHero hero)
    {
        time += Updater.delta;
        var hopProgress = (time - DelaySeconds) / HopSeconds;
        if (hopProgress is >= 0 and < 1 && LocalModelManager.Instance.Curve_curve.GetCurve(HopCurve) is { } curve)
            pickup.Position = pickup.Position with { Y = HopHeight * curve.Evaluate(hopProgress) };
        if (!IsHoming)
            return false;
        var direction = hero.Transform.Position - pickup.Position;
        var distance = direction.Length();
        var homingSeconds = time - HangSeconds - DelaySeconds;
        var step = Math.Min(homingSeconds * Acceleration * Speed, MaxStep);
        if (distance > 0.00001f)
            pickup.Position += direction / distance * step;
        DistanceFlown += step;
        if (Vector3.Distance(hero.position, pickup.Position) > ReachDistance && distance > step)
            return false;
        pickup.Position = hero.position;
        return true;
    }
}
