using Game.Battle;

namespace Qel.Util;

/// <summary>Rounding, angles in degrees, limits and coin flips.</summary>
public static class MathQel
{
    public static int CeilToInt(float v) => (int)MathF.Ceiling(v);

    public static int FloorToInt(float v) => (int)MathF.Floor(v);

    /// <summary>The nearest number; halves go to the even one.</summary>
    public static int RoundToInt(float v) => (int)MathF.Round(v);

    /// <summary>Rounds away from zero.</summary>
    public static float CeilBig(float v) => GetSymbol(v) * MathF.Ceiling(MathF.Abs(v));

    public static int GetSymbol(float v) => v > 0 ? 1 : -1;

    public static int GetSymbol(int v) => v >= 1 ? 1 : -1;

    public static int GetSymbol(long v) => v >= 1 ? 1 : -1;

    public static string GetSymbolString(long v) => v < 0 ? "-" : "+";

    public static float Sin(float angle) => MathF.Sin(angle * MathF.PI / 180);

    public static float Cos(float angle) => MathF.Cos(angle * MathF.PI / 180);

    public static int Abs(int v) => v < 0 ? unchecked(-v) : v;

    public static float Abs(float v) => MathF.Abs(v);

    public static long Abs(long v) => v < 0 ? unchecked(-v) : v;

    /// <summary>The nearest number within the limits. If they are crossed, the lower one wins.</summary>
    public static float Clamp(float v, float min, float max) => v < min ? min : v > max ? max : v;

    /// <inheritdoc cref="Clamp(float, float, float)"/>
    public static int Clamp(int v, int min, int max) => v < min ? min : v > max ? max : v;

    /// <inheritdoc cref="Clamp(float, float, float)"/>
    public static long Clamp(long v, long min, long max) => v < min ? min : v > max ? max : v;

    public static float Clamp01(float v) => Clamp(v, 0f, 1f);

    public static float Pow(float f, float p) => MathF.Pow(f, p);

    /// <summary>Turns the short way round, by so many degrees at most.</summary>
    public static float MoveTowardsAngle(float current, float target, float maxDelta)
    {
        var turn = Angles.Between(current, target);
        return MathF.Abs(turn) < maxDelta ? target : current + Math.Clamp(turn, -maxDelta, maxDelta);
    }

    /// <summary>1 or -1, by the battle's chance.</summary>
    public static int RandomSymbol() => RandomBool() ? 1 : -1;

    public static bool RandomBool() => GameLogic.Random(0, 2) == 0;

    /// <summary>So many different numbers between the two, the upper one excluded; fewer when there are not enough.</summary>
    public static int[] GetNonRepeatedRandom(int length, int minValue, int maxValue) =>
        [.. Game.Core.XRandom.GetRandomArray(Math.Max(0, maxValue - minValue)).Take(length).Select(n => minValue + n)];
}
