namespace Game.Battle;

/// <summary>Skills leave numbers for each other. One that is not there, or not above 0, gives way to the usual one.</summary>
internal static class NumberFallback
{
    public static int Or(this int number, int usual) => number > 0 ? number : usual;

    public static float Or(this float number, float usual) => number > 0 ? number : usual;
}
