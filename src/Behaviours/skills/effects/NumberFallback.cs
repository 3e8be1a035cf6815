namespace Game.Battle;

/// <summary>Skills leave numbers for each other. A number that nobody has left is 0, and a default counts instead.</summary>
internal static class NumberFallback
{
    public static int Or(this int number, int fallback) => number > 0 ? number : fallback;

    public static float Or(this float number, float fallback) => number > 0 ? number : fallback;
}
