using System.Numerics;

namespace Utility;

/// <summary>Circles against sectors: the part of another circle that lies ahead within an angle. Heights do not count.</summary>
public static partial class EngineMathExpand
{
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
