using System.Numerics;

namespace Engine.Drawing;

/// <summary>Where the picture of the battle looks. It also works without drawing: bars and numbers over bodies need it.</summary>
public sealed class WorldCamera
{
    private const float UsualAspect = 720f / 1280;

    private Vector3 centreBefore;
    private float halfWidthBefore;

    /// <summary>The point on the ground in the middle of the picture.</summary>
    public Vector3 Centre { get; set; }

    /// <summary>
    /// Half of the picture's width, in units. It stays when the player gives the window another shape: a narrower one shows more above and
    /// below.
    /// </summary>
    public float HalfWidth { get; set; } = 11 * UsualAspect;

    /// <summary>The half width when the camera is at rest: rooms and bullets are painted for that size.</summary>
    public float RestHalfWidth { get; set; } = 11 * UsualAspect;

    public float HalfHeight => HalfWidth / Aspect;

    /// <summary>The most pixels that the world is drawn with from left to right. A wider window stretches the picture.</summary>
    public int MaxWidth { get; set; } = int.MaxValue;

    /// <summary>Added to the centre while something shakes.</summary>
    public Vector3 Shake { get; set; }

    /// <summary>How much nearer the picture is for a moment than <see cref="HalfWidth"/> says.</summary>
    public float Zoom { get; set; } = 1;

    /// <summary>The picture's width divided by its height.</summary>
    public float Aspect => Singletons.Find<Graphics>() is { Height: > 0 } graphics ? (float)graphics.Width / graphics.Height : UsualAspect;

    private float ZoomedHalfWidth => HalfWidth / Zoom;

    /// <summary>Where a point of the world shows, in parts of the window: from the lower left (0, 0) to the upper right (1, 1).</summary>
    public Vector2 ToWindow(Vector3 point)
    {
        var offset = point - Centre - Shake;
        var visibleWidth = 2 * ZoomedHalfWidth;
        return new(0.5f + offset.X / visibleWidth, 0.5f + Vector3.Dot(offset, View.Up) * Aspect / visibleWidth);
    }

    /// <summary>The point on the ground that shows at a place of the window.</summary>
    public Vector3 ToGround(Vector2 windowPoint)
    {
        var x = (windowPoint.X - 0.5f) * 2 * ZoomedHalfWidth;
        var up = (windowPoint.Y - 0.5f) * 2 * ZoomedHalfWidth / Aspect;
        var centre = Centre + Shake;
        return new(centre.X + x, 0, centre.Z + (up + centre.Y * View.Up.Y) / View.Up.Z);
    }

    /// <summary>Keeps the view of the last game frame, for <see cref="Between"/>.</summary>
    internal void RememberView()
    {
        centreBefore = Centre + Shake;
        halfWidthBefore = ZoomedHalfWidth;
    }

    /// <summary>The view between the last two game frames.</summary>
    internal View Between(float blend, int width, int height)
    {
        var centreNow = Centre + Shake;
        var isSmooth = halfWidthBefore > 0 && !View.IsJump(centreBefore, centreNow);
        var centre = isSmooth ? Vector3.Lerp(centreBefore, centreNow, blend) : centreNow;
        var halfWidth = isSmooth ? float.Lerp(halfWidthBefore, ZoomedHalfWidth, blend) : ZoomedHalfWidth;
        return new(centre, halfWidth * height / width, width, height);
    }
}
