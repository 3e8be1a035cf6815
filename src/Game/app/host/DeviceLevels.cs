/*
 * Turns hardware figures into a level without keeping any state; DeviceSettings picks the method
 * by platform. Both methods test from top to bottom and the first match wins, so the order of the
 * tests matters. Highest comes only from the chip table.
 */
namespace Game.App;

/// <summary>Sorts devices by what they are built from. Memory is in megabytes.</summary>
public static class DeviceLevels
{
    /// <summary>
    /// Searched in this order as parts of the graphics name: "Apple A12X GPU" counts as A12. An
    /// "Apple A1" put first would catch A10 to A13 too.
    /// </summary>
    private static readonly (string Chip, DEVICE_LEVEL Level)[] chips =
    [
        ("Apple A4", DEVICE_LEVEL.Low), ("Apple A5", DEVICE_LEVEL.Low), ("Apple A6", DEVICE_LEVEL.Low),
        ("Apple A7", DEVICE_LEVEL.Medium), ("Apple A8", DEVICE_LEVEL.Medium),
        ("Apple A9", DEVICE_LEVEL.High), ("Apple A10", DEVICE_LEVEL.High),
        ("Apple A11", DEVICE_LEVEL.Highest), ("Apple A12", DEVICE_LEVEL.Highest), ("Apple A13", DEVICE_LEVEL.Highest),
    ];

    public static DEVICE_LEVEL ForAndroid(int cores, int megahertz, int memory)
    {
        var power = cores * megahertz; // of all cores together
        if (cores <= 4 && power <= 8999 && memory <= 2048 && megahertz < 2000)
            return DEVICE_LEVEL.Low;
        if (power is >= 9001 and <= 17999 && cores >= 4 && memory > 2048)
            return DEVICE_LEVEL.Medium;
        if (power >= 18000 && cores >= 6 && memory > 3072 && megahertz > 2000)
            return DEVICE_LEVEL.High;
        // The device fits none of the levels as a whole, so its strongest or weakest part decides.
        if (memory < 1025 || cores < 4)
            return DEVICE_LEVEL.Low;
        // Eight cores at 2400 MHz give 19200; with 3072 MB they miss the High test above by memory
        // alone, but get High here.
        if (power > 18000 || (memory > 4096 && cores >= 8 && megahertz >= 2001))
            return DEVICE_LEVEL.High;
        return DEVICE_LEVEL.Medium;
    }

    public static DEVICE_LEVEL ForApple(string graphics, int cores, int memory)
    {
        foreach (var (chip, level) in chips)
            if (graphics.Contains(chip, StringComparison.Ordinal))
                return level;
        if (memory <= 1024 && cores <= 1)
            return DEVICE_LEVEL.Low;
        // For chips not in the table: six cores with 2048 MB give High, five cores Medium.
        return memory < 2048 || cores <= 5 ? DEVICE_LEVEL.Medium : DEVICE_LEVEL.High;
    }
}
