using Sdk;

namespace Game.App;

/// <summary>The id by which the servers know this device. It is made once and stays.</summary>
public static partial class AssetsPath
{
    private const string DeviceKey = "AssetsPath_DeviceUniqueID";

    public static string GetDeviceUniqueID()
    {
        var settings = Singletons.Get<SettingsStore>();
        if (settings.GetString(DeviceKey).Trim() is { Length: > 0 } storedId)
            return storedId;
        var id = SdkManager.Instance.GetDeviceUniqueID();
        if (string.IsNullOrEmpty(id))
            id = $"{EncryptAPI.CRC(Singletons.Get<Device>().Name)}{Guid.NewGuid()}";
        settings.Set(DeviceKey, id);
        settings.Save();
        return id;
    }
}
