namespace Game.Services;

/// <summary>
/// The place where an edition for a shop connects its services. This edition has none, so nothing starts here, and a login is never
/// answered.
/// </summary>
public static partial class SdkManager
{
    public static void InitSdks()
    {
    }

    [ForScripts]
    public static void Google_Login(Action<LoginData> callback)
    {
    }
}
