namespace Engine;

/// <summary>One point of a curve, with the slope before and behind it.</summary>
public readonly record struct CurveKey(float Time, float Value, float SlopeIn, float SlopeOut);

/// <summary>A value that changes smoothly over time, through its keys. Before the first and after the last key it is constant.</summary>
public sealed class Curve(params CurveKey[] keys)
{
    private readonly CurveKey[] keys = [.. keys.OrderBy(key => key.Time)];

    public IReadOnlyList<CurveKey> Keys => keys;

    /// <summary>The time of the last key.</summary>
    public float Length => keys.Length == 0 ? 0 : keys[^1].Time;

    public float Evaluate(float time)
    {
        if (keys.Length == 0)
            return 0;
        var next = 0;
        while (next < keys.Length && keys[next].Time <= time)
            next++;
        if (next == 0 || next == keys.Length)
            return keys[Math.Min(next, keys.Length - 1)].Value;

        var from = keys[next - 1];
        var to = keys[next];
        var span = to.Time - from.Time;
        // An infinite slope stands for a step.
        if (!float.IsFinite(from.SlopeOut) || !float.IsFinite(to.SlopeIn))
            return from.Value;
        // A cubic curve leads through both keys, with their slopes there.
        var t = (time - from.Time) / span;
        var t2 = t * t;
        var t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * from.Value + (t3 - 2 * t2 + t) * span * from.SlopeOut
            + (3 * t2 - 2 * t3) * to.Value + (t3 - t2) * span * to.SlopeIn;
    }
}
