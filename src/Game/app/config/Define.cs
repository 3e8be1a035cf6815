/*
 * Gathers constants that identify the application, its managers and a notification; they hold no
 * logic or state.
 */
namespace Com.Define;

/// <summary>What this application is.</summary>
public static class GameConst
{
    public const string CompanyName = "Kadrin";
    public const string ProductName = "Mirel";
    /// <summary>
    /// Goes to the web service as the "pack" field of requests, so another value changes what the
    /// service is asked for.
    /// </summary>
    public const string BundleIdentifier = "com.voskgame.qav";
    public const int GameFrameRate = 60;
    /// <summary>
    /// BaseCamera writes the same 1280 / 720 for its usual ratio by itself, so a new size must be
    /// entered there too.
    /// </summary>
    public const int DefaultWidth = 720;
    public const int DefaultHeight = 1280;
}

/// <summary>The names under which the facade knows the managers.</summary>
public static class ManagerConst
{
    public const string Game = "GameManager";
    public const string Resource = "ResourceManager";
    public const string Camera = "CameraManager";
    public const string Scenes = "ScenesManager";
    public const string Lua = "LuaManager";
    public const string Panel = "PanelManager";
    public const string Cache = "ResCacheManager";
    public const string UIEvent = "UIEventManager";
    public const string GameLauncher = "GameLauncher";
    public const string HoldManager = "HoldManager";
    public const string Sound = "SoundManager";
}

public static class NotificationConst
{
    public const string START_UP = "StartUp";
}
