using Com.Res;

namespace Com.Config;

/// <summary>
/// The configuration from files and from the web service. A failed load leaves things as they were, and start-up goes on.
/// </summary>
public static partial class ServerConfig
{
    public static void StartLoadGameConfig(string url, Action callBack) => Load(url, SetGameConfig, callBack);

    /// <summary>Asks the web service for this group's settings, unless they are there already.</summary>
    public static void StartDownLoadResUpdate(string url, Action callBack, bool reLoad)
    {
        if (reLoad)
            IsLoaded = false;
        if (IsLoaded)
            callBack();
        else
            Load(url, static text => IsLoaded |= ResInfoString(text), callBack);
    }

    private static void Load(string url, Action<string> readText, Action onDone)
    {
        if (url.Length == 0)
        {
            onDone();
            return;
        }

        Loader.Instance.StartLoad(url, (_, request) =>
        {
            if (request.Error.Length > 0)
                Debug.LogWarning($"www is error:{WithoutQuery(url)},{request.Error}");
            else if (request.Text.Trim() is { Length: > 0 } text)
                readText(text);
            else
                Debug.LogWarning($"www data is null:{WithoutQuery(url)}");
            onDone();
        });
    }

    /// <summary>The query carries the account and the device, which do not belong into the log.</summary>
    private static string WithoutQuery(string url) => url.Split('?')[0];
}
