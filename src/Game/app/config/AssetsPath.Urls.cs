using System.Text;
using Com.Config;
using Com.Define;
using Game.Services;
using LuaInterfaces;

namespace Game.App;

/// <summary>Addresses of the web service; empty when there is none.</summary>
public static partial class AssetsPath
{
    /// <summary>Asks for the settings of this player's group, which <see cref="ServerConfig.ResInfoString"/> reads.</summary>
    public static string MainUrl => GroupUrl("&p=I&c=Server&a=getGroup");

    /// <summary>Asks for what every player is told at the start.</summary>
    public static string ServerInfoUrl => BuildUrl(ServerConfig.MAIN_URL, "&p=I&c=Server&a=getServerOtherInfo",
        ("gi", GameConfig.PLATFORM_ID), ("pi", Platform),
        ("app_v", ServerConfig.LocalAppVersion), ("pack", GameConst.BundleIdentifier),
        ("date", DateTime.Now.Minute.ToString()), ("lang", LanguageManager.Instance.GetLanguageID().ToString()));

    /// <summary>The address to which errors in the log are sent.</summary>
    public static string PostServerLogUrl => BuildUrl(ServerConfig.LOG_POST_URL, "&p=I&c=Login&a=getServerLog", DeviceFields);

    /// <summary>Tells what is new in this version.</summary>
    public static string UpdateVerInfoUrl => BuildUrl(ServerConfig.MAIN_URL, "p=I&c=Gamever&a=getVer",
        ("gi", GameConfig.PLATFORM_ID), ("ver", "0"), ("pack", GameConst.BundleIdentifier));

    private static string Platform => RunPlatform.ToString();

    private static (string Name, string Value)[] DeviceFields =>
        [
            ("gi", GameConfig.PLATFORM_ID), ("code", GetDeviceUniqueID()), ("dv", Platform),
            ("si", AccountInterface.GetServerID()), ("pack", GameConst.BundleIdentifier),
        ];

    private static string GroupUrl(string action) => BuildUrl(ServerConfig.MAIN_URL, action,
        ("gi", GameConfig.PLATFORM_ID), ("v", Platform),
        ("app", ServerConfig.LocalAppVersion), ("res", ServerConfig.LocalResVersion),
        ("pack", GameConst.BundleIdentifier), ("pi", Platform),
        ("code", GetDeviceUniqueID()), ("acc", AccountInterface.GetUserName()));

    private static string BuildUrl(string service, string action, params ReadOnlySpan<(string Name, string Value)> fields)
    {
        if (service.Length == 0)
            return "";
        var url = new StringBuilder(service).Append('?').Append(action);
        foreach (var (name, value) in fields)
            url.Append('&').Append(name).Append('=').Append(Uri.EscapeDataString(value));
        return url.ToString();
    }
}
