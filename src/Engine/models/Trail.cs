using System.Numerics;

namespace Engine.Models;

/// <summary>
/// A ribbon that a moving thing leaves behind. It keeps a point only where the way bends, so a straight flight costs one quad.
/// </summary>
public sealed class Trail : Component, ILateUpdate
{
    private const int MaxBends = 12;

    private readonly Vector3[] bends = new Vector3[MaxBends];
    private readonly float[] times = new float[MaxBends];
    private int count;

    /// <summary>How many seconds of the way it shows.</summary>
    public float Time { get; set; } = 0.15f;

    /// <summary>The width at the moving thing.</summary>
    public float StartWidth { get; set; } = 0.2f;

    public float EndWidth { get; set; } = 0.02f;

    public Color Color { get; set; } = Color.White;

    /// <summary>0 covers what is behind it, 1 only adds light.</summary>
    public float Add { get; set; }

    public Cell Cell { get; set; } = Cell.Trail;

    /// <summary>Where the thing was one game frame ago.</summary>
    internal Vector3 LastPosition { get; private set; }

    /// <summary>The way from its end to the thing, newest last.</summary>
    internal ReadOnlySpan<Vector3> Bends => bends.AsSpan(0, count);

    /// <summary>Forgets the way, after a jump.</summary>
    public void Clear() => count = 0;

    public void LateUpdate()
    {
        var now = GameTime.Now;
        var position = Transform.Position;
        LastPosition = count > 0 ? bends[count - 1] : position;
        if (count > 0 && Drawing.View.IsJump(bends[count - 1], position))
            count = 0;
        AddBend(position, now);
        Shorten(now - Time);
    }

    protected override void OnEnable() => Singletons.Get<Stage>().Trails.Add(this);

    protected override void OnDisable()
    {
        Clear();
        Singletons.Get<Stage>().Trails.Remove(this);
    }

    /// <summary>Adds the thing's new position. While the thing goes straight on, this replaces the last one.</summary>
    private void AddBend(Vector3 position, float now)
    {
        var isStraight = count >= 2 && IsStraight(bends[count - 2], bends[count - 1], position);
        if (!isStraight && count == MaxBends)
        {
            bends.AsSpan(1).CopyTo(bends);
            times.AsSpan(1).CopyTo(times);
            count--;
        }

        if (!isStraight)
            count++;
        bends[count - 1] = position;
        times[count - 1] = now;
    }

    /// <summary>Forgets the part of the way that is older than the trail shows.</summary>
    private void Shorten(float oldestTime)
    {
        while (count > 1 && times[1] <= oldestTime)
        {
            bends.AsSpan(1, count - 1).CopyTo(bends);
            times.AsSpan(1, count - 1).CopyTo(times);
            count--;
        }

        if (count > 1 && times[0] < oldestTime)
        {
            bends[0] = Vector3.Lerp(bends[0], bends[1], (oldestTime - times[0]) / (times[1] - times[0]));
            times[0] = oldestTime;
        }
        else if (count == 1 && times[0] <= oldestTime)
        {
            count = 0;
        }
    }

    /// <summary>Whether the way from a over b to c has no bend that could be seen.</summary>
    private static bool IsStraight(Vector3 a, Vector3 b, Vector3 c)
    {
        var u = b - a;
        var v = c - b;
        return Vector3.Dot(u, v) >= 0 && Vector3.Cross(u, v).LengthSquared() <= 0.001f * u.LengthSquared() * v.LengthSquared();
    }
}
