namespace Game.Save;

/// <summary>The colours of qualities.</summary>
public sealed partial class LocalSave
{
    private static readonly Color[] qualityColors =
    [
        Rgb(226, 226, 226), Rgb(226, 226, 226), Rgb(190, 242, 118), Rgb(124, 182, 255), Rgb(231, 139, 248), Rgb(252, 216, 98),
        Rgb(254, 186, 83), Rgb(82, 217, 211), Rgb(254, 186, 83), Rgb(82, 217, 211), Rgb(255, 113, 155),
    ];

    /// <summary>The colour in which the names of things of a quality are written.</summary>
    public static Color QualityColors(int quality) => qualityColors[Math.Clamp(quality, 0, qualityColors.Length - 1)];

    private static Color Rgb(int red, int green, int blue) => new(red / 255f, green / 255f, blue / 255f);
}
