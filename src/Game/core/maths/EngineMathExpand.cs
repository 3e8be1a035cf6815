namespace Utility;

/// <summary>Areas on the ground and paths through points.</summary>
public static partial class EngineMathExpand
{
    /// <summary>Twice the area of a triangle, with the sign of its turn.</summary>
    [ForScripts]
    public static float Multiply(float p1x, float p1y, float p2x, float p2y, float p0x, float p0y) =>
        (p1x - p0x) * (p2y - p0y) - (p2x - p0x) * (p1y - p0y);
}
