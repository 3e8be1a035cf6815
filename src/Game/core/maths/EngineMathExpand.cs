using System.Numerics;

namespace Utility;

/// <summary>Areas on the ground and paths through points.</summary>
public static partial class EngineMathExpand
{
    /// <summary>Twice the area of a triangle, with the sign of its turn.</summary>
    [ForScripts]
    public static float Multiply(float p1x, float p1y, float p2x, float p2y, float p0x, float p0y) =>
        (p1x - p0x) * (p2y - p0y) - (p2x - p0x) * (p1y - p0y);

    /// <summary>
    /// Whether a circle meets a sector, as far as the place of its middle decides that. Null when the middle lies beside the
    /// sector: then only the circle's edge may reach in.
    /// </summary>
    internal static bool? IsNear(Vector3 targetCenter, float targetRadius,
        Vector3 sectorPosition, Vector3 sectorForward, float sectorRadius, float sectorAngle)
    {
        var toTarget = (targetCenter - sectorPosition) with { Y = 0 };
        var forward = sectorForward with { Y = 0 };
        if (toTarget.LengthSquared() > (targetRadius + sectorRadius) * (targetRadius + sectorRadius))
            return false;
        if (sectorAngle >= 360 || toTarget.LengthSquared() <= targetRadius * targetRadius || forward.LengthSquared() < 1e-10f)
            return true;
        var angle = MathF.Abs(Angles.Between(Angles.Heading(forward), Angles.Heading(toTarget)));
        return angle <= sectorAngle / 2 ? true : null;
    }
}
