using System.Numerics;

namespace Engine.Models;

/// <summary>A line through points of the world: lasers, lightning, aim lines. Whoever owns it sets its points when they move.</summary>
public sealed class Polyline : Component, IPainted
{
    private Vector3[] points = new Vector3[8];
    private int count;

    public float StartWidth { get; set; } = 0.2f;

    public float EndWidth { get; set; } = 0.2f;

    public Color Color { get; set; } = Color.White;

    /// <summary>The colour of its edges, so that it can be seen on any ground; clear for none.</summary>
    public Color Rim { get; set; } = Color.Clear;

    /// <summary>0 covers what is behind it, 1 only adds light.</summary>
    public float Add { get; set; }

    public Cell Cell { get; set; } = Cell.Beam;

    public Material[] Materials { get; set; } = [];

    /// <summary>How far the inner points jump about, again and again, as lightning does.</summary>
    public float Jitter { get; set; }

    public int Count
    {
        get => count;
        set
        {
            if (value > points.Length)
                Array.Resize(ref points, value);
            count = value;
        }
    }

    public ReadOnlySpan<Vector3> Points => points.AsSpan(0, count);

    public void Set(int index, Vector3 point)
    {
        Count = Math.Max(count, index + 1);
        points[index] = point;
    }

    public void Set(Vector3 from, Vector3 to)
    {
        Count = 2;
        points[0] = from;
        points[1] = to;
    }

    protected override void OnEnable() => Singletons.Get<Stage>().Lines.Add(this);

    protected override void OnDisable() => Singletons.Get<Stage>().Lines.Remove(this);
}
