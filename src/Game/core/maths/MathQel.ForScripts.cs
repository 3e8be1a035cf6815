namespace Qel.Util;

public static partial class MathQel
{
    public static int FloorToInt(float v) => (int)MathF.Floor(v);

    /// <summary>The nearest number; halves go to the even one.</summary>
    public static int RoundToInt(float v) => (int)MathF.Round(v);

    public static int GetSymbol(int v) => v >= 1 ? 1 : -1;

    public static int GetSymbol(long v) => v >= 1 ? 1 : -1;

    public static int Abs(int v) => v < 0 ? unchecked(-v) : v;

    public static float Abs(float v) => MathF.Abs(v);

    public static long Abs(long v) => v < 0 ? unchecked(-v) : v;

    /// <inheritdoc cref="Clamp(float, float, float)"/>
    public static int Clamp(int v, int min, int max) => v < min ? min : v > max ? max : v;

    /// <inheritdoc cref="Clamp(float, float, float)"/>
    public static long Clamp(long v, long min, long max) => v < min ? min : v > max ? max : v;

    public static float Pow(float f, float p) => MathF.Pow(f, p);

    /// <summary>So many different numbers between the two, the upper one excluded; fewer when there are not enough.</summary>
    public static int[] GetNonRepeatedRandom(int length, int minValue, int maxValue) =>
        [.. Game.Core.XRandom.GetRandomArray(Math.Max(0, maxValue - minValue)).Take(length).Select(n => minValue + n)];
}
