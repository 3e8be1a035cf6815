using Com.Config;
using Game.App;

namespace Com.Res;

/// <summary>Switches for updates that the resource server publishes in its file Options.txt.</summary>
public sealed class ServerOption
{
    private Dictionary<string, string> options = [];
    private bool showsSize = true;
    private bool usesPacks;
    private bool loadsPacksInParallel;
    private string urlParameter = "";
    private int maxRequests = 200;

    private static ServerOption Instance => Singletons.Get<ServerOption>();

    /// <summary>Whether the player sees how much is loaded.</summary>
    public static bool IsShowPatchUpdateSize { get => Instance.showsSize; private set => Instance.showsSize = value; }

    /// <summary>Whether updates come as one pack for each step from version to version, not as single files.</summary>
    public static bool IsUseNewPatchUpdate { get => Instance.usesPacks; private set => Instance.usesPacks = value; }

    /// <summary>Whether packs are loaded side by side, as single files are.</summary>
    public static bool IsUseBackGroundThreadNum { get => Instance.loadsPacksInParallel; set => Instance.loadsPacksInParallel = value; }

    /// <summary>What is added to addresses, so that no cache returns an old copy of a file.</summary>
    public static string DownFileAppendParam { get => Instance.urlParameter; private set => Instance.urlParameter = value; }

    /// <summary>How many requests the server allows at once.</summary>
    public static int HttpRequestNum { get => Instance.maxRequests; set => Instance.maxRequests = value; }

    /// <summary>Loads the file and calls back. If there is none, the options stay as they were.</summary>
    public static void InitServerOption(Action callback)
    {
        var server = ServerConfig.GetResUpdateUrl();
        if (server.Length == 0)
        {
            callback();
            return;
        }

        var url = $"{server}{AssetsPath.PlatformPath}Options.txt";
        Loader.Instance.StartLoad($"{url}?v={DateTime.Now.Ticks}", (_, answer) =>
        {
            if (answer.Error.Length == 0)
                Read(answer.Text);
            else
                Debug.LogWarning($"Server lose Options.txt,please check,www url:{url}www error:{answer.Error}");
            callback();
        });
    }

    [ForScripts]
    public static string GetValueByKey(string key, string defaultValue) => Instance.options.GetValueOrDefault(key, defaultValue);

    /// <summary>
    /// Reads lines of key=value. Where a key stands twice, its switch follows the last line and GetValueByKey gives the first one.
    /// </summary>
    public static void Read(string text)
    {
        Instance.options = [];
        foreach (var line in text.Trim().Split('\n'))
        {
            var parts = line.Split('=', StringSplitOptions.TrimEntries);
            var value = parts.Length > 1 ? parts[1] : "";
            Instance.options.TryAdd(parts[0], value);
            switch (parts[0])
            {
                case "SHOW_PATCH_UPDATE_SIZE":
                    IsShowPatchUpdateSize = value == "1";
                    break;
                case "USE_NEW_PATCH_UPDATE":
                    IsUseNewPatchUpdate = value == "1";
                    break;
                case "USE_BACK_GROUND_THREADNUM":
                    IsUseBackGroundThreadNum = value == "1";
                    break;
                case "HTTP_REQUEST_NUM":
                    HttpRequestNum = int.TryParse(value, out var number) ? number : 0;
                    break;
                case "DOWN_FILE_APPEND_PARAM":
                    DownFileAppendParam = value;
                    break;
            }
        }
    }
}
