using System.Numerics;

namespace Utility;

/// <summary>Circles against sectors: the part of another circle that lies ahead within an angle. Heights do not count.</summary>
public static partial class EngineMathExpand
{
    /// <summary>Where the two lines from a point touch a circle; none from inside it.</summary>
    public static Vector2[] GetCycleTangentPoint(Vector2 point, Vector2 centerPoint, float radius)
    {
        var way = point - centerPoint;
        var part = radius / way.Length();
        if (!(part <= 1))
            return [];
        way *= part;
        var (cos, sin) = (part, MathF.Sqrt(1 - part * part));
        return [centerPoint + new Vector2(way.X * cos - way.Y * sin, way.X * sin + way.Y * cos), centerPoint + new Vector2(way.X * cos + way.Y * sin, way.Y * cos - way.X * sin)];
    }

    /// <summary>Only the middle of the circle has to lie within the angle.</summary>
    public static bool CycleInSectorAreaXZSimple(Vector3 targetCenter, float targetR, Vector3 sectorPos, Vector3 sectorForward, float sectorR, float sectorAngle) =>
        IsNear(targetCenter, targetR, sectorPos, sectorForward, sectorR, sectorAngle) ?? false;

    /// <summary>The circle may also reach into the angle from beside it.</summary>
    public static bool CycleInSectorAreaXZ(Vector3 targetCenter, float targetR, Vector3 sectorPos, Vector3 sectorForward, float sectorR, float sectorAngle)
    {
        if (IsNear(targetCenter, targetR, sectorPos, sectorForward, sectorR, sectorAngle) is { } sure)
            return sure;
        var from = new Vector2(sectorPos.X, sectorPos.Z);
        if (GetCycleTangentPoint(from, new(targetCenter.X, targetCenter.Z), targetR) is not [var t1, var t2])
            return false;
        var (turn1, turn2) = (Turn(t1 - from), Turn(t2 - from));
        var (off1, off2, half) = (MathF.Abs(turn1), MathF.Abs(turn2), sectorAngle / 2);
        if (half >= off1)
            return Reaches(t1) || half >= off2;
        if (half >= off2)
            return Reaches(t2);
        // A circle that hides the whole angle has one edge on each side of it.
        return off1 + off2 <= 180 && turn1 * turn2 < 0;

        float Turn(Vector2 way) => Angles.Between(Angles.Heading(sectorForward), Angles.Heading(new(way.X, 0, way.Y)));

        bool Reaches(Vector2 edge) => Vector2.DistanceSquared(edge, from) <= sectorR * sectorR;
    }

    /// <summary>What distance and the direction of the circle's middle tell; null when the circle lies beside the angle.</summary>
    internal static bool? IsNear(Vector3 targetCenter, float targetR, Vector3 sectorPos, Vector3 sectorForward, float sectorR, float sectorAngle)
    {
        var (way, forward) = ((targetCenter - sectorPos) with { Y = 0 }, sectorForward with { Y = 0 });
        if (way.LengthSquared() > (targetR + sectorR) * (targetR + sectorR))
            return false;
        if (sectorAngle >= 360 || way.LengthSquared() <= targetR * targetR || forward.LengthSquared() < 1e-10f)
            return true;
        return MathF.Abs(Angles.Between(Angles.Heading(forward), Angles.Heading(way))) <= sectorAngle / 2 ? true : null;
    }
}
