/*
 * Holds the keys of the facade's manager table: StartUpCommand registers under them and the
 * properties of AppFacade look up by them. Values must differ, since the facade keeps only the
 * first manager added under a name.
 */
namespace Com.Define;

/// <summary>The names under which the facade knows the managers.</summary>
public static class ManagerConst
{
    public const string Manager = "Manager";
    public const string Game = "GameManager";
    public const string Network = "NetworkManager";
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
    public const string Timer = "TimerManager";
    public const string Thread = "ThreadManager";
}
