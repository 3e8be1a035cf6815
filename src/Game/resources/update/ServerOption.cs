using Com.Config;
using Game.App;

namespace Com.Res;

/// <summary>Switches for updates that the resource server publishes in its file Options.txt.</summary>
public sealed class ServerOption
{
    private Dictionary<string, string> optionList = [];

    private static ServerOption Own => Singletons.Get<ServerOption>();

    /// <summary>Whether the player sees how much is loaded.</summary>
    public static bool IsShowPatchUpdateSize { get => Own.showSize; private set => Own.showSize = value; }

    /// <summary>Updates come as one pack for each step from version to version, not as single files.</summary>
    public static bool IsUseNewPatchUpdate { get => Own.usePacks; private set => Own.usePacks = value; }

    /// <summary>Packs, too, may come side by side.</summary>
    public static bool IsUseBackGroundThreadNum { get => Own.manyPacks; set => Own.manyPacks = value; }

    /// <summary>What is added to addresses to keep old copies out.</summary>
    public static string DownFileAppendParam { get => Own.parameter; private set => Own.parameter = value; }

    /// <summary>How many requests the server wants to see at once.</summary>
    public static int HttpRequestNum { get => Own.requests; set => Own.requests = value; }

    private bool showSize = true;
    private bool usePacks;
    private bool manyPacks;
    private string parameter = "";
    private int requests = 200;

    /// <summary>Reads the file and calls back. Without it everything stays as it was.</summary>
    public static void InitServerOption(Action callback)
    {
        var server = ServerConfig.GetResUpdateUrl();
        if (server.Length == 0)
        {
            callback();
            return;
        }

        var url = $"{server}{AssetsPath.PlatformPath}Options.txt";
        Loader.Instance.StartLoad($"{url}?v={DateTime.UtcNow.Ticks}", (_, answer) =>
        {
            if (answer.Error.Length == 0)
                Read(answer.Text);
            else
                Debug.LogWarning($"Server lose Options.txt,please check,www url:{url}www error:{answer.Error}");
            callback();
        });
    }

    [ForScripts]
    public static string GetValueByKey(string key, string defaultValue) => Own.optionList.GetValueOrDefault(key, defaultValue);

    /// <summary>Lines of key=value. Of two equal keys the later one switches.</summary>
    public static void Read(string text)
    {
        Own.optionList = [];
        foreach (var line in text.Trim().Split('\n'))
        {
            var parts = line.Split('=', StringSplitOptions.TrimEntries);
            var value = parts.Length > 1 ? parts[1] : "";
            Own.optionList.TryAdd(parts[0], value);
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
