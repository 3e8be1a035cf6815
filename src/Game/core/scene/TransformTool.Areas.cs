/*
 * Tests how points and circles lie to rectangles, sectors and other circles. Most calls go
 * straight on to EngineMathExpand with the same arguments. CycleInSector goes further: it takes
 * the answer of IsNear when there is one, and on null measures the circle against both straight
 * edges of the sector. No state is kept, so the calls need no order.
 */
using System.Numerics;
using Utility;

namespace Game.Core;

/// <summary>Areas on the ground, by the rules of <see cref="EngineMathExpand"/>.</summary>
public static partial class TransformTool
{
    public static float Multiply(float p1x, float p1y, float p2x, float p2y, float p0x, float p0y) => EngineMathExpand.Multiply(p1x, p1y, p2x, p2y, p0x, p0y);

    public static bool IsInRect(Vector3 point, Vector3 v0, Vector3 v1, Vector3 v2, Vector3 v3) => EngineMathExpand.IsInRect(point, v0, v1, v2, v3);

    public static bool CheckPosInRect(Vector3 checkPos, Vector3 startPos, Quaternion r, float dis, float leftOffset, float forwardOffset) =>
        EngineMathExpand.CheckPosInRect(checkPos, startPos, r, dis, leftOffset, forwardOffset);

    public static bool CycleInRect(Vector3 center, float R, Vector3 v0, Vector3 v1, Vector3 v2, Vector3 v3) => EngineMathExpand.CycleInRect(center, R, v0, v1, v2, v3);

    public static Vector2[] GetCycleTangentPoint(Vector2 point, Vector2 centre, float radius) => EngineMathExpand.GetCycleTangentPoint(point, centre, radius);

    public static bool CycleInSectorAreaXZ(Vector3 center, float targetR, Vector3 sectorPos, Vector3 sectorForward, float sectorR, float sectorAngle) =>
        EngineMathExpand.CycleInSectorAreaXZ(center, targetR, sectorPos, sectorForward, sectorR, sectorAngle);

    /// <summary>Whether a circle touches a sector, to the last corner of it.</summary>
    public static bool CycleInSector(Vector3 center, float targetR, Vector3 sectorPos, Vector3 sectorForward, float sectorR, float sectorAngle)
    {
        // Beside the angle it can only reach over one of the two edges.
        return EngineMathExpand.IsNear(center, targetR, sectorPos, sectorForward, sectorR, sectorAngle) ?? (TouchesEdge(sectorAngle / 2) || TouchesEdge(-sectorAngle / 2));

        // Finds the point of one edge nearest to the circle's centre, with height left out, and
        // compares squared distances. The clamp keeps that point between the sector's tip and its
        // rim: with sectorR 5, a centre 6 along the edge and 1 beside it is measured from 5,
        // giving 1 + 1 = 2, so a targetR of 1.5 touches (2.25) and 1 does not.
        bool TouchesEdge(float turn)
        {
            var (way, edge) = ((center - sectorPos) with { Y = 0 }, Angles.Direction(Angles.Heading(sectorForward) + turn));
            return Vector3.DistanceSquared(way, edge * Math.Clamp(Vector3.Dot(way, edge), 0, sectorR)) <= targetR * targetR;
        }
    }

    /// <summary>
    /// Circles that just touch count as crossing: centres (0, 0) and (3, 4) with radii 2 and 3 give
    /// 25 &lt;= 25. Comparing squares spares the root.
    /// </summary>
    public static bool TwoCycleIsCross(float c1x, float c1y, float r1, float c2x, float c2y, float r2) =>
        Vector2.DistanceSquared(new(c1x, c1y), new(c2x, c2y)) <= (r1 + r2) * (r1 + r2);
}
