/*
 * Serves device values that CheckDeviceInfo stores, first in the constructor; the level and the
 * orientation stay as stored until they are set or checked again.
 */
using Com.Define;

namespace Game.App;

public sealed partial class DeviceSettings
{
    public DEVICE_LEVEL DeviceLevel
    {
        get
        {
            // Default means unknown: setting it makes the next read work the level out afresh.
            if (level == DEVICE_LEVEL.Default)
                CheckDeviceInfo();
            return level;
        }
        set => level = value;
    }

    public string ProcessorType => device.Processor.Name;

    /// <summary>As it was when somebody last looked.</summary>
    public ScreenOrientation CurrentScreenOrientation { get; private set; }

    public bool IsiPhoneX { get; private set; }

    public void CheckDeviceOrientation()
    {
        if (Com.Main.AppFacade.getInstance().UIEventMgr is not null)
            CurrentScreenOrientation = Orientation;
    }

    /// <summary>The game's frames in a second.</summary>
    public int GetFrameRate() => GameConst.GameFrameRate;
}
