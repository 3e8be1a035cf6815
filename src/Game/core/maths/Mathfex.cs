namespace Game.Core;

public static class Mathfex
{
    /// <summary>One divided by the square root. 0 gives 0, so that a vector without length can be normalised too.</summary>
    public static float InvSqrt(float v) => v == 0 ? 0 : 1 / MathF.Sqrt(v);
}

[ForScripts]
public static class MathHelper
{
    /// <summary>The number at a share of the way between two others. It may lie beyond them.</summary>
    public static float Lerp(double from, double to, double step) => (float)((to - from) * step + from);
}
