using Game.App;

namespace Game.Core;

/// <summary>What this build is and where it runs.</summary>
public static partial class PlatformHelper
{
    public static string GetAppVersionName() => "1.0.3";

    public static ushort GetAppVersionCode() => 2;

    public static int GetPlatformID() => 1;

    public static bool IsAndroid() => true;

    public static bool IsIOS() => false;

    /// <summary>How far windows keep from the top of the screen, where a notch may be.</summary>
    public static float GetFringeHeight() => 0;

    /// <summary>How far windows keep from the bottom of the screen.</summary>
    public static float GetBottomHeight() => 0;

    public static string GetUUID() => AssetsPath.GetDeviceUniqueID();
}
