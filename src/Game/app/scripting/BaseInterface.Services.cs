using ClientLogic.Logic;
using ClientLogic.NetPacket;
using Com.Config;
using Com.Define;
using Game.App;
using Game.Services;

namespace LuaInterfaces;

/// <summary>What scripts ask of the client: its versions and addresses, web pages, services of the game server, texts.</summary>
public static partial class BaseInterface
{
    private static SettingsStore Settings => Singletons.Get<SettingsStore>();

    private static ClientMainPlayer Player => LogicClient.GetSingleton().GetMainPlayer();

    public static string GetDeviceUniqueID() => AssetsPath.GetDeviceUniqueID();

    public static string GetPlatformID() => GameConfig.PLATFORM_ID;

    public static string GetMainUrl() => ServerConfig.MAIN_URL;

    public static string GetIdentifier() => GameConst.BundleIdentifier;

    public static string GetAppVersion() => ServerConfig.LocalAppVersion;

    public static string GetResVersion() => ServerConfig.LocalResVersion;

    /// <summary>Sends a command to a service of the game server, without waiting for an answer.</summary>
    public static void SendNpcServiceCmd(byte serverType, byte cmdID, long arg0 = -1,
        long arg1 = -1, long arg2 = -1, long arg3 = -1, long arg4 = -1, string text = "")
    {
        var command = PDNpcService.GetNpcServiceInstance();
        command.ServiceType = serverType;
        command.CmdID = cmdID;
        foreach (var (index, arg) in new[] { arg0, arg1, arg2, arg3, arg4 }.Index())
            command.SetArg_INT64((byte)index, arg);
        command.CmdStrArg.SetString(text);
        LogicClient.GetSingleton().GetLogicBox().GetLogic<NPCLogic>().SendNpcServiceCmd(command);
    }

    /// <summary>Shows the text of an id for a moment.</summary>
    public static void TipsUIManagerShow(string langUIString, object[]? args = null) =>
        TipsUIManager.Instance.Show(LanguageManager.Instance.GetLanguageByTID(langUIString, args));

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
