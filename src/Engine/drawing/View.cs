using System.Numerics;

namespace Engine.Drawing;

/// <summary>
/// How the world is shown in a picture. The ground is seen from 55 degrees, so that the cells of a room are square, but heights are
/// drawn taller than that: faces and walls show as if seen from 46 degrees. Depth does not depend on the centre, so a room can be
/// painted once.
/// </summary>
public readonly record struct View(Vector3 Centre, float HalfHeight, int Width, int Height)
{
    /// <summary>A body that moves farther than this in one game frame has jumped, and is not drawn in between.</summary>
    private const float JumpDistance = 1.5f;

    /// <summary>How deep the visible part of the world is, in units.</summary>
    private const float Depth = 60;

    /// <summary>How much a unit along each axis of the world adds to the height in the picture.</summary>
    public static Vector3 Up { get; } = new(0, 0.80f, 0.819f);

    /// <summary>Away from the eye: steps along it change nothing in the picture.</summary>
    public static Vector3 Forward { get; } = Vector3.Normalize(new(0, -Up.Z, Up.Y));

    /// <summary>The step in the world that goes one unit up in the picture, at the same depth.</summary>
    public static Vector3 UpStep { get; } = Up / Up.LengthSquared();

    /// <summary>Undoes the stretch of the view for bodies that move about, so that a ball looks round.</summary>
    public static Matrix4x4 Unstretch { get; } = Matrix4x4.CreateScale(1.04f, 0.94f, 0.88f);

    /// <summary>Half of the picture's width, in units.</summary>
    public float HalfWidth => HalfHeight * Width / Height;

    /// <summary>How many pixels a unit of the world takes.</summary>
    public float PixelsPerUnit => Height / (2 * HalfHeight);

    public Matrix4x4 Matrix
    {
        get
        {
            var y = 1 / HalfHeight;
            var x = y * Height / Width;
            return new(
                x, 0, 0, 0,
                0, Up.Y * y, Forward.Y / Depth, 0,
                0, Up.Z * y, Forward.Z / Depth, 0,
                -Centre.X * x, -Vector3.Dot(Centre, Up) * y, 0, 1);
        }
    }

    /// <summary>Where a point shows, in pixels from the lower left.</summary>
    public Vector2 ToPixels(Vector3 point)
    {
        var offset = point - Centre;
        return new(Width / 2f + offset.X * PixelsPerUnit, Height / 2f + Vector3.Dot(offset, Up) * PixelsPerUnit);
    }

    /// <summary>Whether something is at least partly in the picture.</summary>
    public bool Sees(Vector3 point, float radius)
    {
        var offset = point - Centre;
        return MathF.Abs(offset.X) < HalfWidth + radius && MathF.Abs(Vector3.Dot(offset, Up)) < HalfHeight + radius;
    }

    /// <summary>Whether a body has jumped rather than moved from one place to the other in a game frame.</summary>
    public static bool IsJump(Vector3 from, Vector3 to) => Vector3.DistanceSquared(from, to) > JumpDistance * JumpDistance;
}
