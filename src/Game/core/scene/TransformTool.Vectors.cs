using System.Numerics;

namespace Game.Core;

/// <summary>Directions and distances.</summary>
public static partial class TransformTool
{
    /// <summary>A direction at a right angle to another one: upwards where that is possible.</summary>
    public static Vector3 GetAplombVector(Vector3 v)
    {
        if (v == Vector3.Zero)
            return v;
        var along = Vector3.Normalize(v);
        var start = MathF.Abs(along.Y) > 0.9999f ? Vector3.UnitX : Vector3.UnitY;
        return Vector3.Normalize(start - along * Vector3.Dot(start, along));
    }

    public static Vector3 GetRotateVector(Vector3 direction, Vector3 axis, float angle) =>
        Vector3.Transform(direction, Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), angle * Angles.ToRadians));

    public static Quaternion GetUpForwardRotation(Vector3 up, Vector3 forward) => FromTo(Vector3.UnitY, up) * FromTo(Vector3.UnitZ, forward);

    public static Quaternion GetForwardUpRotation(Vector3 forward, Vector3 up) => FromTo(Vector3.UnitZ, forward) * FromTo(Vector3.UnitY, up);

    /// <summary>The start, or a point nearer to the end when the start is too far from it.</summary>
    public static Vector3 GetEndPointInDistance(Vector3 start, Vector3 end, float maxDistance)
    {
        var distance = Vector3.Distance(start, end);
        return maxDistance < distance ? end + (start - end) * (maxDistance / distance) : start;
    }

    /// <summary>How far a point lies from a line that begins somewhere, seen from above.</summary>
    public static float GetDisFromPointToLineXZ(Vector3 point, Vector3 linePoint, Vector3 lineDirection)
    {
        var (way, along) = ((point - linePoint) with { Y = 0 }, Vector3.Normalize(lineDirection with { Y = 0 }));
        return (way - along * Math.Max(0, Vector3.Dot(way, along))).Length();
    }

    /// <summary>Whether two points are as good as the same.</summary>
    public static bool PosCompare(Vector3 a, Vector3 b) => Vector3.DistanceSquared(a, b) < 0.010000001f;

    /// <summary>Points along an arc around a centre, at least so many degrees from each other.</summary>
    public static Vector3[] GetSectorPoint(Vector3 center, Vector3 from, Vector3 to, float minAngle)
    {
        var (a, b) = (from - center, to - center);
        var angle = MathF.Acos(Math.Clamp(Vector3.Dot(Vector3.Normalize(a), Vector3.Normalize(b)), -1, 1)) * Angles.ToDegrees;
        var count = (int)Math.Min(angle / minAngle, 360);
        if (count < 2 || Vector3.Cross(a, b) == Vector3.Zero)
            return [from, to];
        return [.. Enumerable.Range(0, count + 1).Select(i =>
            center + Vector3.Normalize(GetRotateVector(a, Vector3.Cross(a, b), angle * i / count)) * float.Lerp(a.Length(), b.Length(), (float)i / count))];
    }

    /// <summary>Half the width and half the height of what a camera sees at a distance, and the distance.</summary>
    /// <param name="fieldOfView">From the lower to the upper edge of the picture, in degrees.</param>
    public static Vector3 GetInCameraMaxPos(float dis, float fieldOfView)
    {
        var device = Singletons.Get<Device>();
        var half = MathF.Tan(fieldOfView * Angles.ToRadians / 2) * dis;
        return new(half * device.ScreenWidth / device.ScreenHeight, half, dis);
    }

    /// <summary>The shortest turn from one direction to another.</summary>
    private static Quaternion FromTo(Vector3 from, Vector3 to)
    {
        to = Vector3.Normalize(to);
        var turn = new Quaternion(Vector3.Cross(from, to), 1 + Vector3.Dot(from, to));
        return turn.Length() < 1e-4f ? Quaternion.CreateFromAxisAngle(GetAplombVector(from), MathF.PI) : Quaternion.Normalize(turn);
    }
}
