namespace Game.Core;

public static class Mathfex
{
    /// <summary>One divided by the root; 0 for 0, so that a vector without length stays one.</summary>
    public static float InvSqrt(float v) => v == 0 ? 0 : 1 / MathF.Sqrt(v);
}

[ForScripts]
public static class MathHelper
{
    /// <summary>A number between two others, or beyond them, reckoned exactly before it is rounded.</summary>
    public static float Lerp(double from, double to, double step) => (float)((to - from) * step + from);
}
