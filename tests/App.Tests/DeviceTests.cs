/*
 * Checks how a device is sorted into Low, Medium or High. One test replaces the parts reported by
 * the Device singleton and reads the level from DeviceSettings; the other passes a chip name,
 * cores and memory straight to DeviceLevels.
 */
using Engine;
using Game.App;

namespace App.Tests;

public sealed class DeviceTests : AppTest
{
    /// <summary>
    /// No single part decides: two cores at 2600 stay Low, while ten cores at 1900 reach High.
    /// </summary>
    [Theory]
    [InlineData(4, 1800, 2048, DEVICE_LEVEL.Low)]
    [InlineData(8, 2000, 3072, DEVICE_LEVEL.Medium)]
    [InlineData(8, 2400, 6144, DEVICE_LEVEL.High)]
    [InlineData(10, 1900, 5000, DEVICE_LEVEL.High)]
    [InlineData(6, 1500, 4096, DEVICE_LEVEL.Medium)]
    [InlineData(2, 2600, 4096, DEVICE_LEVEL.Low)]
    public void A_device_is_sorted_by_its_parts(int cores, int pace, int memory, DEVICE_LEVEL level)
    {
        var device = Singletons.Get<Device>();
        // The parts must be in place before the level is asked for.
        device.ProcessorCount = cores;
        device.Processor = new("test", pace);
        device.MemoryMegabytes = memory;
        Assert.Equal(level, DeviceSettings.Instance.DeviceLevel);
    }

    /// <summary>
    /// The A10 is High with 2 cores and 1024 megabytes; an unnamed chip needs the numbers to get
    /// there.
    /// </summary>
    [Theory]
    [InlineData("Apple A10 GPU", 2, 1024, DEVICE_LEVEL.High)]
    [InlineData("other", 6, 3000, DEVICE_LEVEL.High)]
    [InlineData("other", 1, 1024, DEVICE_LEVEL.Low)]
    public void A_known_chip_decides_by_itself(string graphics, int cores, int memory, DEVICE_LEVEL level) =>
        Assert.Equal(level, DeviceLevels.ForApple(graphics, cores, memory));
}
