using SkiaSharp;

namespace ContentBuild;

/// <summary>
/// Makes a place by night out of its drawing by day: a moon rises behind it, and all colours but those of lamps grow dark.
/// </summary>
public static class Night
{
    /// <summary>Stands before the name of the drawing by day.</summary>
    public const string Sign = "night:";

    private const string Dark = "#2E3274";
    private const float Depth = 0.5f;

    /// <param name="moon">Another drawing of the same size.</param>
    public static string Over(string day, string moon) => IconComposer.Colour().Replace(day.Insert(day.IndexOf('>') + 1, moon),
        static m => Shines(SKColor.Parse(m.Value)) ? m.Value : IconComposer.Mix(m.Value, Dark, Depth));

    private static bool Shines(SKColor c) => c is { Red: 255, Green: > 180 } && (c.Red + c.Green) / 2 - c.Blue > 80;
}
