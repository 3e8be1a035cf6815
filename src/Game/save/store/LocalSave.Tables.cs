using System.Numerics;

namespace Game.Save;

/// <summary>The colours of qualities, and the positions of pets beside the hero.</summary>
public sealed partial class LocalSave
{
    private static readonly Color[] qualityColors =
    [
        Rgb(226, 226, 226), Rgb(226, 226, 226), Rgb(190, 242, 118), Rgb(124, 182, 255), Rgb(231, 139, 248), Rgb(252, 216, 98),
        Rgb(254, 186, 83), Rgb(82, 217, 211), Rgb(254, 186, 83), Rgb(82, 217, 211), Rgb(255, 113, 155),
    ];

    /// <summary>Where each pet stands beside the hero.</summary>
    private static readonly (int Pet, Vector3 Position)[] pets =
    [
        (1040201, new(-6, 0, 6)), (1040105, new(-6, 1, 2)), (1040103, new(-6, 1, -2)), (1040101, new(-6, 0, -7)),
        (1040202, new(6, 0, 6)), (1040106, new(6, 0, 2)), (1040104, new(6, -1, -2)), (1040102, new(6, 0, -7)),
    ];

    /// <summary>The colour in which the names of things of a quality are written.</summary>
    public static Color QualityColors(int quality) => qualityColors[Math.Clamp(quality, 0, qualityColors.Length - 1)];

    private static Color Rgb(int red, int green, int blue) => new(red / 255f, green / 255f, blue / 255f);
}
