using System.Numerics;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>A box grown by a radius: with no extent of its own a sphere, with only a height an upright capsule.</summary>
public readonly record struct Shape(Vector3 HalfSize, float Radius)
{
    public static Shape Sphere(float radius) => new(Vector3.Zero, radius);

    public static Shape Capsule(float radius, float height) => new(new(0, Math.Max(0, height / 2 - radius), 0), radius);

    public static Shape Box(Vector3 size) => new(size / 2, 0);
}

internal readonly struct Pose(Vector3 position, Quaternion rotation)
{
    public readonly Vector3 Position = position;
    public readonly Quaternion Rotation = rotation;

    /// <summary>Half of the upright box around a shape in this pose.</summary>
    public Vector3 ExtentOf(in Shape shape) =>
        (Rotation.IsIdentity
            ? shape.HalfSize
            : Vector3.Abs(Vector3.Transform(Vector3.UnitX, Rotation)) * shape.HalfSize.X
                + Vector3.Abs(Vector3.Transform(Vector3.UnitY, Rotation)) * shape.HalfSize.Y
                + Vector3.Abs(Vector3.Transform(Vector3.UnitZ, Rotation)) * shape.HalfSize.Z)
        + new Vector3(shape.Radius);
}

/// <summary>The tests of one shape against another. Only this class knows which library does them.</summary>
internal static class ShapeTests
{
    public static bool Sweep(in Shape a, in Pose from, Vector3 direction, float length,
        in Shape b, in Pose atB, out float distance, out Vector3 point, out Vector3 normal)
    {
        // Nearly all that flies or walks is upright and moves level. A quicker test is enough for that.
        if (direction.Y == 0 && IsUpright(a, from, atB) && IsUpright(b, atB, from))
            return SweepLevel(a, from.Position, direction, length, b, atB.Position, out distance, out point, out normal);
        var hit = NarrowPhase.Sweep(
            new Solid(a), new Solid(b), Convert(from.Rotation), Convert(atB.Rotation), Convert(from.Position), Convert(atB.Position),
            Convert(direction), JVector.Zero, out _, out var onB, out var n, out distance);
        point = new(onB.X, onB.Y, onB.Z);
        // Shapes that overlap from the start have no side from which they were hit.
        normal = distance > 0 ? new(-n.X, -n.Y, -n.Z) : -direction;
        // The library's sweep has no end, so it also finds what lies beyond the length.
        return hit && distance <= length;
    }

    public static bool Overlap(in Shape a, in Pose atA, in Shape b, in Pose atB)
    {
        if (IsUpright(a, atA, atB))
            return IsNear(a, atA, b, atB);
        if (IsUpright(b, atB, atA))
            return IsNear(b, atB, a, atA);
        return NarrowPhase.Overlap(
            new Solid(a), new Solid(b), Convert(atA.Rotation), Convert(atB.Rotation), Convert(atA.Position), Convert(atB.Position));
    }

    /// <summary>Moves an upright shape level towards another one. Seen from above, a point moves towards a circle.</summary>
    private static bool SweepLevel(in Shape a, Vector3 from, Vector3 direction, float length,
        in Shape b, Vector3 atB, out float distance, out Vector3 point, out Vector3 normal)
    {
        distance = 0;
        point = atB;
        normal = -direction;
        var offset = atB - from;
        // Where one ends below the other, only their round ends can touch.
        var rise = MathF.CopySign(Math.Max(0, MathF.Abs(offset.Y) - a.HalfSize.Y - b.HalfSize.Y), offset.Y);
        offset.Y = 0;
        var reach = a.Radius + b.Radius;
        var ahead = Vector3.Dot(offset, direction);
        var gap = offset.LengthSquared() + rise * rise - reach * reach;
        if (gap >= 0)
        {
            var discriminant = ahead * ahead - gap;
            if (ahead < 0 || discriminant <= 0)
                return false;
            distance = ahead - MathF.Sqrt(discriminant);
            offset -= direction * distance;
            normal = -(offset with { Y = rise }) / reach;
        }

        // The point lies between both middles, divided in the ratio of their radii.
        point.Y = Math.Clamp(from.Y, atB.Y - b.HalfSize.Y, atB.Y + b.HalfSize.Y);
        point -= (offset with { Y = rise }) * (b.Radius / reach);
        return distance <= length;
    }

    /// <summary>Whether a shape is a sphere, or a capsule that stands as upright as the other shape.</summary>
    private static bool IsUpright(in Shape shape, in Pose pose, in Pose otherPose) =>
        shape.HalfSize is { X: 0, Z: 0 }
            && (shape.HalfSize.Y == 0 || (pose.Rotation is { X: 0, Z: 0 } && otherPose.Rotation is { X: 0, Z: 0 }));

    /// <summary>Whether the middle of a thin shape lies in the other one, grown by both radii.</summary>
    private static bool IsNear(in Shape thin, in Pose atThin, in Shape other, in Pose atOther)
    {
        var offset = Vector3.Transform(atThin.Position - atOther.Position, Quaternion.Conjugate(atOther.Rotation));
        var gap = Vector3.Max(Vector3.Zero, Vector3.Abs(offset) - other.HalfSize - thin.HalfSize);
        var reach = thin.Radius + other.Radius;
        return gap.LengthSquared() <= reach * reach;
    }

    private static JVector Convert(Vector3 v) => new(v.X, v.Y, v.Z);

    private static JQuaternion Convert(Quaternion q) => new(q.X, q.Y, q.Z, q.W);

    private readonly struct Solid(in Shape shape) : ISupportMappable
    {
        private readonly JVector halfSize = Convert(shape.HalfSize);
        private readonly float radius = shape.Radius;

        public void SupportMap(in JVector direction, out JVector result)
        {
            result = new(MathF.CopySign(halfSize.X, direction.X),
                MathF.CopySign(halfSize.Y, direction.Y), MathF.CopySign(halfSize.Z, direction.Z));
            if (radius > 0)
                result += JVector.Normalize(direction) * radius;
        }

        public void GetCenter(out JVector point) => point = JVector.Zero;
    }
}
