namespace Game.Services;

/// <summary>
/// Where an edition for a shop connects its services. This one has none: nothing starts, and nobody who logs in is called back.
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
