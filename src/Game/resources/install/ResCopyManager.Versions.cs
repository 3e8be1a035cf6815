using Com.Config;
using Game.App;

namespace Com.Res;

/// <summary>Reads the versions of the installed resources, and asks the resource server for its own.</summary>
public sealed partial class ResCopyManager
{
    /// <summary>Prepares an update: asks the servers for their settings and versions, and calls back whether they answer or not.</summary>
    public void StartCopyRes(Action callback)
    {
        ServerConfig.StartDownLoadResUpdate(AssetsPath.MainUrl, AskForVersions, reLoad: false);

        void AskForVersions() => LoadServerVersion(CheckInstallation);

        void CheckInstallation() => CheckNeedCopyStream(() => OnLocalVersionLoaded(callback));
    }

    /// <summary>Reads the installed versions.</summary>
    public void LoadLocalVersion(Action? callback = null)
    {
        Debug.Log($"CheckLocalVersion:{Sandbox}{AssetsPath.RES_VERSION}");
        LoadVersions(Sandbox, callback);
    }

    /// <summary>Asks for the versions on the resource server. Without an answer they stay as they were.</summary>
    public void LoadServerVersion(Action callback)
    {
        var server = ServerConfig.GetResUpdateUrl();
        if (server.Length == 0)
        {
            callback();
            return;
        }

        Debug.Log($"CheckServerVersion:{server}{AssetsPath.PlatformPath}{AssetsPath.RES_VERSION}");
        var awaitedAnswers = 2;
        FetchVersion(AssetsPath.RES_VERSION, version =>
        {
            ServerConfig.ServerResVersion = version;
            Debug.Log($"ServerResVersion:{version}");
        });
        FetchVersion(AssetsPath.APP_VERSION, version =>
        {
            ServerConfig.ServerAppVersion = version;
            Debug.Log($"ServerAppVersion:{version}");
        });

        void FetchVersion(string file, Action<string> setVersion)
        {
            // With the time in the address, no cache can answer with an old copy.
            var url = $"{server}{AssetsPath.PlatformPath}{file}?v={DateTime.Now.Ticks}";
            Loader.Instance.StartLoad(url, (_, answer) =>
            {
                if (answer.Error.Length > 0)
                    Debug.LogWarning($"The resource server does not tell its {file}: {answer.Error}");
                else
                    setVersion(answer.Text.Trim());
                awaitedAnswers--;
                if (awaitedAnswers == 0)
                    callback();
            });
        }
    }

    internal static string ReadVersion(string path) => File.Exists(path) ? File.ReadAllText(path).Trim() : "";

    private static void OnLocalVersionLoaded(Action callback)
    {
        Debug.Log($"LocalAppVersion:{ServerConfig.LocalAppVersion}");
        Debug.Log($"LocalResVersion:{ServerConfig.LocalResVersion}");
        Debug.RunVersion = ServerConfig.LocalAppVersion;
        callback();
    }

    private static void LoadVersions(string folder, Action? callback)
    {
        if (ReadVersion(folder + AssetsPath.APP_VERSION) is { Length: > 0 } appVersion)
            ServerConfig.LocalAppVersion = appVersion;
        if (ReadVersion(folder + AssetsPath.RES_VERSION) is { Length: > 0 } resourceVersion)
            ServerConfig.LocalResVersion = resourceVersion;
        callback?.Invoke();
    }
}
