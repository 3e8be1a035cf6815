namespace Game.Battle;

/// <summary>For numbers that skills leave for each other. A missing number is 0; then the usual one counts instead.</summary>
internal static class NumberFallback
{
    public static int Or(this int number, int fallback) => number > 0 ? number : fallback;

    public static float Or(this float number, float fallback) => number > 0 ? number : fallback;
}
