using Game.App;

namespace Com.Config;

/// <summary>What the client learns at start-up: the game configuration, the web service's addresses and the versions.</summary>
public static partial class ServerConfig
{
    private static ServerState State => Singletons.Get<ServerState>();

    /// <summary>Where resources are downloaded from.</summary>
    public static string STREAMING_ASSETS_URL { get => State.ResourceUrl; private set => State.ResourceUrl = value; }

    /// <summary>The address of the web service.</summary>
    public static string MAIN_URL { get => State.MainUrl; set => State.MainUrl = value; }

    public static string LOG_POST_URL { get => State.LogUrl; private set => State.LogUrl = value; }

    /// <summary>Seconds until a request without a time-out of its own is given up.</summary>
    public static int HttpRequestTimeout { get => State.RequestTimeout; set => State.RequestTimeout = value; }

    /// <summary>The installed versions.</summary>
    public static string LocalAppVersion { get => State.LocalAppVersion; set => State.LocalAppVersion = value; }

    public static string LocalResVersion { get => State.LocalResVersion; set => State.LocalResVersion = value; }

    /// <summary>The versions that the resource server offers.</summary>
    public static string ServerAppVersion { get => State.ServerAppVersion; set => State.ServerAppVersion = value; }

    public static string ServerResVersion { get => State.ServerResVersion; set => State.ServerResVersion = value; }

    public static string LocalStreamAppVersion { get => State.LocalStreamAppVersion; set => State.LocalStreamAppVersion = value; }

    /// <summary>Whether the web service has described this group of players.</summary>
    public static bool IsLoaded { get => State.IsLoaded; private set => State.IsLoaded = value; }

    public static bool IsUseStandByUrl { get => State.UsesStandByUrl; set => State.UsesStandByUrl = value; }

    public static ResUpdateInfo resUpdateInfo => State.Info;

    /// <summary>Whether the server has newer resources, or wants them to be compared whatever their version is.</summary>
    public static bool HasNewResources =>
        GetIgnoreVer() || AssetsPath.CompareVersion(LocalResVersion, ServerResVersion, includeEquality: false);

    public static void ChangeMainURL(string url) => MAIN_URL = url;

    public static bool GetIgnoreVer() => resUpdateInfo.ignoreVer;

    public static int GetAppMask() => resUpdateInfo.app_mask;

    /// <summary>Whether the web service has switched something for this group of players.</summary>
    public static bool IsSwitchedOn(AppMask feature) => ((AppMask)GetAppMask()).HasFlag(feature);

    public static int GetFirstPackUpdateThredNum() => resUpdateInfo.ThreadNum;

    public static string GetAppUpdateUrl() => resUpdateInfo.app_url.Length > 0 ? resUpdateInfo.app_url : MAIN_URL;

    public static string GetResUpdateUrl()
    {
        var info = resUpdateInfo;
        if (info.res_url.Length == 0)
            return "";
        if (!IsUseStandByUrl)
        {
            Debug.Log("Use ResUrl " + info.res_url);
            return info.res_url;
        }

        if (info.standby_res_url.Length == 0)
            info.standby_res_url = info.res_url;
        Debug.Log("Use StandBy ResUrl " + info.standby_res_url);
        return info.standby_res_url;
    }
}

/// <summary>The values behind <see cref="ServerConfig"/>.</summary>
internal sealed class ServerState
{
    public string ResourceUrl = "";
    public string MainUrl = "";
    public string LogUrl = "";
    public string HomepageUrl = "";
    public string NoticeUrl = "";
    public string OpenDj = "0";
    public int DownloadLimit = 10;
    public int RequestTimeout = 10;
    public string LocalAppVersion = "";
    public string LocalResVersion = "";
    public string ServerAppVersion = "";
    public string ServerResVersion = "";
    public string LocalStreamAppVersion = "";
    public bool IsLoaded;
    public bool UsesStandByUrl;
    public readonly ResUpdateInfo Info = new();
    public readonly Dictionary<string, string> Values = [];
    public readonly List<int> SplitChars = [];
}
