using ClientLogic.Logic;
using Com.Config;
using Game.App;

namespace LuaInterfaces;

/// <summary>What scripts, and the client itself, look up: the platform, the game configuration, stored settings and who plays.</summary>
public static partial class BaseInterface
{
    private static SettingsStore Settings => Singletons.Get<SettingsStore>();

    private static ClientMainPlayer Player => LogicClient.GetSingleton().GetMainPlayer();

    /// <summary>The id of the player's character; -1 until the game server has told it.</summary>
    public static long GetMainPlayerGUID() => Player.GetCharGUID();

    public static int GetRunPlatform() => AssetsPath.RunPlatform;

    /// <summary>A value of the game configuration, or the default when it is missing or empty.</summary>
    public static string GetGameConfig(string key, string defaultText = "") =>
        ServerConfig.GetGameConfig(key) is { Length: > 0 } value ? value : defaultText;

    public static void SetPlayerPrefsString(string key, string value, bool isPublic) => Settings.Set(KeyOf(key, isPublic), value);

    public static string GetPlayerPrefsString(string key, string defaultValue, bool isPublic) =>
        Settings.GetString(KeyOf(key, isPublic), defaultValue);

    /// <summary>A setting of one character carries its id in front; before there is a character that id is 0.</summary>
    private static string KeyOf(string key, bool isPublic) => isPublic ? key : $"{Math.Max(GetMainPlayerGUID(), 0)}_{key}";
}
