using Game.Core;

namespace Game.App;

/// <summary>How much a device can do.</summary>
public enum DEVICE_LEVEL
{
    Low = 0,
    Medium = 1,
    High = 2,
    Highest = 3,
    Default = 4,
}

/// <summary>Which way up the screen is held.</summary>
public enum ScreenOrientation
{
    Portrait = 1,
    Landscape = 3,
}

/// <summary>What the game makes of the device that it runs on.</summary>
public sealed partial class DeviceSettings : Common.Singleton<DeviceSettings>
{
    /// <summary>Models whose screen has a notch.</summary>
    private static readonly string[] notchedModels = ["iPhone10,3", "iPhone10,6", "iPhone11,2", "iPhone11,4", "iPhone11,6", "iPhone11,8"];

    private readonly Device device = Singletons.Get<Device>();
    private DEVICE_LEVEL level = DEVICE_LEVEL.Default;

    public DeviceSettings() => CheckDeviceInfo();

    public string GraphicsDeviceName => device.GraphicsName;

    public int ProcessorCount => device.ProcessorCount;

    /// <summary>The speed of the processor in megahertz.</summary>
    public int ProcessorFrequency => device.Processor.Megahertz;

    /// <summary>The memory in megabytes.</summary>
    public int SystemMemorySize => device.MemoryMegabytes;

    private ScreenOrientation Orientation =>
        device.ScreenWidth > device.ScreenHeight ? ScreenOrientation.Landscape : ScreenOrientation.Portrait;

    public void CheckDeviceInfo()
    {
        level = FindLevel();
        IsiPhoneX = notchedModels.Any(device.Model.Contains);
        CurrentScreenOrientation = Orientation;
    }

    private DEVICE_LEVEL FindLevel()
    {
        if (PlatformHelper.IsAndroid())
            return DeviceLevels.ForAndroid(ProcessorCount, ProcessorFrequency, SystemMemorySize);
        if (PlatformHelper.IsIOS())
            return DeviceLevels.ForApple(GraphicsDeviceName, ProcessorCount, SystemMemorySize);
        return DEVICE_LEVEL.High;
    }
}
