using System.Numerics;

namespace Engine.Drawing;

/// <summary>Where the picture of the battle looks. It also works without drawing: bars and numbers over bodies need it.</summary>
public sealed class WorldCamera
{
    private Vector3 centreBefore;
    private float halfHeightBefore;

    /// <summary>The point on the ground in the middle of the picture.</summary>
    public Vector3 Centre { get; set; }

    /// <summary>Half of the picture's height, in units.</summary>
    public float HalfHeight { get; set; } = 11;

    /// <summary>The half height when the camera is at rest: rooms and bullets are painted for that size.</summary>
    public float RestHalfHeight { get; set; } = 11;

    /// <summary>The most pixels that the world is drawn with from left to right. A wider window stretches the picture.</summary>
    public int MaxWidth { get; set; } = int.MaxValue;

    /// <summary>Added to the centre while something shakes.</summary>
    public Vector3 Shake { get; set; }

    /// <summary>How much nearer the picture is for a moment than <see cref="HalfHeight"/> says.</summary>
    public float Zoom { get; set; } = 1;

    /// <summary>The picture's width divided by its height.</summary>
    public float Aspect => Singletons.Find<Graphics>() is { Height: > 0 } graphics ? (float)graphics.Width / graphics.Height : 720f / 1280;

    private float ZoomedHalfHeight => HalfHeight / Zoom;

    /// <summary>Where a point of the world shows, in parts of the window: from the lower left (0, 0) to the upper right (1, 1).</summary>
    public Vector2 ToWindow(Vector3 point)
    {
        var offset = point - Centre - Shake;
        var visibleHeight = 2 * ZoomedHalfHeight;
        return new(0.5f + offset.X / (visibleHeight * Aspect), 0.5f + Vector3.Dot(offset, View.Up) / visibleHeight);
    }

    /// <summary>The point on the ground that shows at a place of the window.</summary>
    public Vector3 ToGround(Vector2 windowPoint)
    {
        var x = (windowPoint.X - 0.5f) * 2 * ZoomedHalfHeight * Aspect;
        var up = (windowPoint.Y - 0.5f) * 2 * ZoomedHalfHeight;
        var centre = Centre + Shake;
        return new(centre.X + x, 0, centre.Z + (up + centre.Y * View.Up.Y) / View.Up.Z);
    }

    /// <summary>Keeps the view of the last game frame, for <see cref="Between"/>.</summary>
    internal void RememberView()
    {
        centreBefore = Centre + Shake;
        halfHeightBefore = ZoomedHalfHeight;
    }

    /// <summary>The view between the last two game frames.</summary>
    internal View Between(float blend, int width, int height)
    {
        var centreNow = Centre + Shake;
        var isSmooth = halfHeightBefore > 0 && !View.IsJump(centreBefore, centreNow);
        return new(
            isSmooth ? Vector3.Lerp(centreBefore, centreNow, blend) : centreNow,
            isSmooth ? float.Lerp(halfHeightBefore, ZoomedHalfHeight, blend) : ZoomedHalfHeight,
            width,
            height);
    }
}
