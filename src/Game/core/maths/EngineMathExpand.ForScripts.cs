using System.Numerics;
using Game.Core;

namespace Utility;

public static partial class EngineMathExpand
{
    /// <summary>Whether a point lies in the area with these corners, seen from above. The border counts.</summary>
    public static bool IsInRect(Vector3 point, Vector3 v0, Vector3 v1, Vector3 v2, Vector3 v3)
    {
        return Turn(point, v0, v1) * Turn(point, v3, v2) <= 0 && Turn(point, v3, v0) * Turn(point, v2, v1) <= 0;

        static float Turn(Vector3 a, Vector3 b, Vector3 c) => Multiply(a.X, a.Z, b.X, b.Z, c.X, c.Z);
    }

    /// <summary>Whether a point lies in the square in front of a body.</summary>
    public static bool CheckPosInRect(Vector3 checkPos, Vector3 startPos, Quaternion r, float dis, float leftOffset, float forwardOffset)
    {
        var left = Vector3.Transform(-Vector3.UnitX, r);
        var forward = Vector3.Transform(Vector3.UnitZ, r);
        var from = startPos + left * leftOffset + forward * forwardOffset;
        var a = from + left * dis / 2;
        var b = from - left * dis / 2;
        return IsInRect(checkPos, a + forward * dis, b + forward * dis, b, a);
    }

    /// <summary>Whether a circle touches a rectangle.</summary>
    public static bool CycleInRect(Vector3 center, float R, Vector3 v0, Vector3 v1, Vector3 v2, Vector3 v3)
    {
        var firstSide = EngineExpand.ToUnit(v1 - v0) * R;
        var secondSide = EngineExpand.ToUnit(v2 - v1) * R;
        return IsInRect(center, v0 - secondSide, v1 - secondSide, v2 + secondSide, v3 + secondSide)
            || IsInRect(center, v0 - firstSide, v1 + firstSide, v2 + firstSide, v3 - firstSide)
            || Near(v0) || Near(v1) || Near(v2) || Near(v3);

        bool Near(Vector3 corner) => Vector3.DistanceSquared(center, corner) <= R * R;
    }

    /// <summary>The points of a path with one more at each end, where it goes straight on, or round again if it is a ring.</summary>
    public static Vector3[] PathControlPointGenerator(Vector3[] path)
    {
        Vector3[] points = [2 * path[0] - path[1], .. path, 2 * path[^1] - path[^2]];
        if (Vector3.DistanceSquared(path[0], path[^1]) < 1e-10f)
            (points[0], points[^1]) = (points[^3], points[2]);
        return points;
    }

    /// <summary>A point of the smooth path through control points; from 0 at its beginning to 1 at its end.</summary>
    public static Vector3 Interp(Vector3[] pts, float t)
    {
        var sections = pts.Length - 3;
        var section = Math.Clamp((int)MathF.Floor(t * sections), 0, sections - 1);
        return CatmullRom(pts[section], pts[section + 1], pts[section + 2], pts[section + 3], t * sections - section);
    }

    public static Vector3 PointOnPath(Vector3[] path, float percent) => Interp(PathControlPointGenerator(path), percent);

    public static float PathLength(Vector3[] path)
    {
        var points = PathControlPointGenerator(path);
        var length = 0f;
        var steps = 20 * path.Length;
        for (var i = 1; i <= steps; i++)
            length += Vector3.Distance(Interp(points, (i - 1f) / steps), Interp(points, (float)i / steps));
        return length;
    }

    /// <summary>Adds points that are spread evenly over a disc, which stands upright on a direction.</summary>
    public static void GetRandomPointInCycleArea(List<Vector3> posList, Vector3 pos, Vector3 up, float radius, int amount)
    {
        for (var i = 0; i < amount; i++)
            posList.Add(pos + TransformTool.GetRandomVectorInCycle(up, radius));
    }

    /// <summary>A wave without a sine: 0 at 0 and 1, 1 between them.</summary>
    public static float SimpleSin(float x) => (x - MathF.Abs(x) * x) * 4;

    /// <summary>Where the two lines from a point touch a circle; none from inside it.</summary>
    public static Vector2[] GetCycleTangentPoint(Vector2 point, Vector2 centerPoint, float radius)
    {
        var toPoint = point - centerPoint;
        var cos = radius / toPoint.Length();
        if (!(cos <= 1))
            return [];
        var sin = MathF.Sqrt(1 - cos * cos);
        var edge = toPoint * cos;
        return
        [
            centerPoint + new Vector2(edge.X * cos - edge.Y * sin, edge.X * sin + edge.Y * cos),
            centerPoint + new Vector2(edge.X * cos + edge.Y * sin, edge.Y * cos - edge.X * sin),
        ];
    }

    /// <summary>Only the middle of the circle has to lie within the angle.</summary>
    public static bool CycleInSectorAreaXZSimple(Vector3 targetCenter, float targetR,
        Vector3 sectorPos, Vector3 sectorForward, float sectorR, float sectorAngle) =>
        IsNear(targetCenter, targetR, sectorPos, sectorForward, sectorR, sectorAngle) ?? false;

    /// <summary>The circle may also reach into the angle from beside it.</summary>
    public static bool CycleInSectorAreaXZ(Vector3 targetCenter, float targetR,
        Vector3 sectorPos, Vector3 sectorForward, float sectorR, float sectorAngle)
    {
        if (IsNear(targetCenter, targetR, sectorPos, sectorForward, sectorR, sectorAngle) is { } answer)
            return answer;
        var from = new Vector2(sectorPos.X, sectorPos.Z);
        if (GetCycleTangentPoint(from, new(targetCenter.X, targetCenter.Z), targetR) is not [var edge1, var edge2])
            return false;
        var turn1 = Turn(edge1 - from);
        var turn2 = Turn(edge2 - from);
        var off1 = MathF.Abs(turn1);
        var off2 = MathF.Abs(turn2);
        var half = sectorAngle / 2;
        if (half >= off1)
            return Reaches(edge1) || half >= off2;
        if (half >= off2)
            return Reaches(edge2);
        // A circle that hides the whole angle has one edge on each side of it.
        return off1 + off2 <= 180 && turn1 * turn2 < 0;

        float Turn(Vector2 direction) => Angles.Between(Angles.Heading(sectorForward), Angles.Heading(new(direction.X, 0, direction.Y)));

        bool Reaches(Vector2 edge) => Vector2.DistanceSquared(edge, from) <= sectorR * sectorR;
    }

    private static Vector3 CatmullRom(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float u) =>
        0.5f * ((-a + 3 * b - 3 * c + d) * (u * u * u) + (2 * a - 5 * b + 4 * c - d) * (u * u) + (c - a) * u + 2 * b);
}
