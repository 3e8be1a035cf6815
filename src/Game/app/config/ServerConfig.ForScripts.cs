using Com.Res;
using Game.App;

namespace Com.Config;

public static partial class ServerConfig
{
    public static string HOMEPAGE_URL { get => State.HomepageUrl; private set => State.HomepageUrl = value; }

    public static string NOTICE_URL { get => State.NoticeUrl; private set => State.NoticeUrl = value; }

    public static string OPEN_DJ { get => State.OpenDj; private set => State.OpenDj = value; }

    public static int SERVER_DOWNLOAD_MAX_NUM { get => State.DownloadLimit; private set => State.DownloadLimit = value; }

    /// <summary>First characters of the pieces of the key "SPILT_CHARS".</summary>
    public static IReadOnlyList<int> m_SpiltCharsList => State.SplitChars;

    public static int GetDebug() => resUpdateInfo.debug;

    public static string GetServerListUrl() => $"{MAIN_URL}/?p=I&c=Server&a=getServer&gi={Uri.EscapeDataString(GameConfig.PLATFORM_ID)}";

    /// <summary>Fetches the list of game servers for a script. The time in the address keeps old copies out.</summary>
    public static void StartDownLoadServerList(ScriptFunction? luaFunction = null)
    {
        var url = $"{GetServerListUrl()}&{AssetsPath.GetTimePath("yyyymmddhhmmss")}";
        Loader.Instance.StartLoad(url, (_, request) =>
        {
            if (request.Error.Length > 0)
                Debug.LogWarning("www is error!" + request.Error + url);
            else if (request.Text.Trim() is { Length: > 0 } text)
                luaFunction?.Call(text);
            else
                Debug.LogWarning("www data is null!" + url);
        });
    }
}
