using Game.Save;

namespace Game.Services;

/// <summary>Where an edition for a shop connects its services. This one has none: nothing starts, and nobody who logs in is called back.</summary>
public static partial class SdkManager
{
    public static void InitSdks()
    {
    }

    public static void CrashReportInit()
    {
    }

    public static void StatisticsInit()
    {
    }

    public static void EventAnalyticsInit()
    {
    }

    public static void EventAnalyticsLogin(string user)
    {
    }

    public static void Facebook_Init()
    {
    }

    public static void Google_Login(Action<LoginData> callback)
    {
    }

    public static void Google_TryLogin(Action<LoginType, LoginData> callback)
    {
    }

    public static void GameCenter_Login(Action<LoginData> callback)
    {
    }

    public static void GameCenter_TryLogin(Action<LoginType, LoginData> callback)
    {
    }
}
