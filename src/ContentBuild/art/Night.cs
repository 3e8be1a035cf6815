using SkiaSharp;

namespace ContentBuild;

/// <summary>
/// Makes a place by night out of its drawing by day: a moon rises behind it, and all colours but those of lamps grow dark.
/// </summary>
public static class Night
{
    /// <summary>What stands before the name of a drawing to show it by night.</summary>
    public const string Sign = "night:";

    private const string NightColour = "#2E3274";
    private const float Darkness = 0.5f;

    /// <param name="moon">The drawing of the moon, as large as that of the place.</param>
    public static string Darken(string day, string moon)
    {
        var withMoon = day.Insert(day.IndexOf('>') + 1, moon);
        return IconComposer.ColourPattern().Replace(withMoon,
            static colour => IsLamp(SKColor.Parse(colour.Value)) ? colour.Value : IconComposer.Mix(colour.Value, NightColour, Darkness));
    }

    /// <summary>Whether a colour is the bright yellow of lamps.</summary>
    private static bool IsLamp(SKColor colour) =>
        colour is { Red: 255, Green: > 180 } && (colour.Red + colour.Green) / 2 - colour.Blue > 80;
}
