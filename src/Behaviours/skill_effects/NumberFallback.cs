namespace Game.Battle;

/// <summary>For numbers that skills leave for each other: one that is missing is 0, and the usual one counts instead.</summary>
internal static class NumberFallback
{
    public static int Or(this int number, int defaultValue) => number > 0 ? number : defaultValue;

    public static float Or(this float number, float defaultValue) => number > 0 ? number : defaultValue;
}
