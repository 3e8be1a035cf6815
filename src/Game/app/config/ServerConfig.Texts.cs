using Game.App;

namespace Com.Config;

/// <summary>The two texts that configure the client: lines of key=value, and the web service's answer about this group.</summary>
public static partial class ServerConfig
{
    /// <summary>Replaces the game configuration. The first line with a key counts, except for the addresses: there the last does.</summary>
    public static void SetGameConfig(string text)
    {
        State.Values.Clear();
        foreach (var line in text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            var parts = line.Split('=');
            if (parts.Length < 2)
                continue;
            var key = parts[0].Trim();
            var value = parts[1].Trim();
            var isNew = key.Length > 0 && value.Length > 0 && State.Values.TryAdd(key, value);
            if (isNew && key == "SPILT_CHARS")
                SetSplitChars(value);
            ApplySpecialKey(key, value);
        }
    }

    /// <summary>A value of the game configuration, or null.</summary>
    public static string? GetGameConfig(string key) => State.Values.GetValueOrDefault(key);

    /// <summary>Takes over what the web service says about this group of players: up to eight fields between "|".</summary>
    public static bool ResInfoString(string text)
    {
        if (text.Length == 0)
            return false;
        var fields = text.Split('|', StringSplitOptions.TrimEntries);
        var info = resUpdateInfo;
        for (var i = 0; i < fields.Length; i++)
            SetField(info, i, fields[i]);
        STREAMING_ASSETS_URL = info.res_url;
        Debug.Log($"server res data:{text} ");
        Debug.SetLogTypeEx(info.debug);
        return true;
    }

    private static void SetField(ResUpdateInfo info, int field, string value)
    {
        switch (field)
        {
            case 0:
                info.ignoreVer = bool.TryParse(value, out var ignore) && ignore;
                break;
            case 1:
                info.debug = ParseNumber(value, fallback: 0);
                break;
            case 2:
                info.res_url = WebAddress(value);
                info.standby_res_url = info.res_url;
                break;
            case 3:
                info.serverlist_url = value;
                break;
            case 4:
                info.app_url = value;
                break;
            case 5:
                info.app_mask = ParseNumber(value, fallback: 0);
                break;
            case 6:
                info.standby_res_url = WebAddress(value);
                break;
            case 7:
                info.ThreadNum = ParseNumber(value, fallback: 1);
                break;
        }
    }

    /// <summary>A text, if it is a web address. Anything else would be read as a file of this machine, so it counts as empty.</summary>
    private static string WebAddress(string text) =>
        text.StartsWith("http://", StringComparison.OrdinalIgnoreCase) || text.StartsWith("https://", StringComparison.OrdinalIgnoreCase)
            ? text
            : "";

    private static int ParseNumber(string text, int fallback) => int.TryParse(text, out var number) ? number : fallback;

    private static void SetSplitChars(string value)
    {
        State.SplitChars.Clear();
        State.SplitChars.AddRange(value.Split('$').Select(piece => piece.Length > 0 ? piece[0] : 0));
    }

    private static void ApplySpecialKey(string key, string value)
    {
        switch (key)
        {
            case "MAIN_URL" when GameConfig.REGION_ID == "0":
            case "MAIN_URL1" when GameConfig.REGION_ID == "1":
            case "MAIN_URL2" when GameConfig.REGION_ID == "2":
                MAIN_URL = value;
                break;
            case "SERVER_DOWNLOAD_MAX_NUM":
                SERVER_DOWNLOAD_MAX_NUM = ParseNumber(value, fallback: 0);
                break;
            case "OPEN_DJ":
                OPEN_DJ = value;
                break;
            case "HOMEPAGE_URL":
                HOMEPAGE_URL = value;
                break;
            case "LOG_POST_URL":
                LOG_POST_URL = value;
                break;
            case "NOTICE_URL":
                NOTICE_URL = value;
                break;
        }
    }
}
