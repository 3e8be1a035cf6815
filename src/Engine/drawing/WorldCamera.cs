using System.Numerics;

namespace Engine.Drawing;

/// <summary>Where the picture of the battle looks. It also works without drawing: bars and numbers over bodies need it.</summary>
public sealed class WorldCamera
{
    private Vector3 centreBefore;
    private float heightBefore;

    /// <summary>The point on the ground in the middle of the picture.</summary>
    public Vector3 Centre { get; set; }

    /// <summary>Half of the picture's height, in units.</summary>
    public float HalfHeight { get; set; } = 11;

    /// <summary>The half height at which it comes to rest: rooms and bullets are painted for that size.</summary>
    public float RestHalfHeight { get; set; } = 11;

    /// <summary>The most pixels that the world is drawn with from left to right. A wider window stretches the picture.</summary>
    public int MostWidth { get; set; } = int.MaxValue;

    /// <summary>Added to the centre while something shakes.</summary>
    public Vector3 Shake { get; set; }

    /// <summary>How much nearer the picture is for a moment than <see cref="HalfHeight"/> says.</summary>
    public float Zoom { get; set; } = 1;

    private float Height => HalfHeight / Zoom;

    /// <summary>Width of the picture against its height.</summary>
    public float Aspect => Singletons.Find<Graphics>() is { Height: > 0 } graphics ? (float)graphics.Width / graphics.Height : 720f / 1280;

    /// <summary>Where a point of the world shows, in parts of the window: from the lower left (0, 0) to the upper right (1, 1).</summary>
    public Vector2 ToWindow(Vector3 point)
    {
        var offset = point - Centre - Shake;
        return new(0.5f + offset.X / (2 * Height * Aspect), 0.5f + Vector3.Dot(offset, View.Up) / (2 * Height));
    }

    /// <summary>The point on the ground that shows at a place of the window.</summary>
    public Vector3 ToGround(Vector2 window)
    {
        var x = (window.X - 0.5f) * 2 * Height * Aspect;
        var up = (window.Y - 0.5f) * 2 * Height;
        var centre = Centre + Shake;
        return new(centre.X + x, 0, centre.Z + (up + centre.Y * View.Up.Y) / View.Up.Z);
    }

    internal void Remember()
    {
        centreBefore = Centre + Shake;
        heightBefore = Height;
    }

    /// <summary>The view between the last two game frames.</summary>
    internal View Between(float blend, int width, int height)
    {
        var now = Centre + Shake;
        var smooth = heightBefore > 0 && !View.IsJump(centreBefore, now);
        return new(
            smooth ? Vector3.Lerp(centreBefore, now, blend) : now,
            smooth ? float.Lerp(heightBefore, Height, blend) : Height,
            width,
            height);
    }
}
