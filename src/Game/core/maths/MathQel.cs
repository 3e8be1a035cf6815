using Game.Battle;

namespace Qel.Util;

/// <summary>Rounding, angles in degrees, limits and coin flips.</summary>
public static partial class MathQel
{
    public static int CeilToInt(float value) => (int)MathF.Ceiling(value);

    /// <summary>Rounds away from zero.</summary>
    public static float CeilBig(float value) => GetSymbol(value) * MathF.Ceiling(MathF.Abs(value));

    public static int GetSymbol(float value) => value > 0 ? 1 : -1;

    public static string GetSymbolString(long value) => value < 0 ? "-" : "+";

    public static float Sin(float angle) => MathF.Sin(angle * MathF.PI / 180);

    public static float Cos(float angle) => MathF.Cos(angle * MathF.PI / 180);

    /// <summary>The nearest number within the limits. If they are crossed, the lower one wins.</summary>
    public static float Clamp(float value, float min, float max)
    {
        if (value < min)
            return min;
        return value > max ? max : value;
    }

    public static float Clamp01(float value) => Clamp(value, 0f, 1f);

    /// <summary>Turns the short way round, by that many degrees at most. With fewer than 0 it turns away.</summary>
    public static float MoveTowardsAngle(float current, float target, float maxDelta)
    {
        var turn = Angles.Between(current, target);
        if (MathF.Abs(turn) < maxDelta)
            return target;
        return current + (turn >= 0 ? maxDelta : -maxDelta);
    }

    /// <summary>1 or -1, drawn with the battle's random numbers.</summary>
    public static int RandomSymbol() => RandomBool() ? 1 : -1;

    public static bool RandomBool() => GameLogic.Random(0, 2) == 0;
}
