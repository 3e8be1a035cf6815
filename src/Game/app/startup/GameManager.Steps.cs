using System.Collections;
using ClientLogic.Logic;
using Com.Config;
using Com.Res;
using Game.App;
using Game.Services;
using LuaInterfaces;

namespace Com.Manager;

/// <summary>The single steps of the start-up.</summary>
public sealed partial class GameManager
{
    /// <summary>How long the start waits for the web service at most.</summary>
    private const float SplashSeconds = 3;

    /// <summary>Whether a file of the package comes from one of its stream packs, in builds that ship those.</summary>
    public static bool IsLoadResourceFromStreamPack(string path) =>
        BaseInterface.GetGameConfig("IS_READ_STREAM_PACK", "0") == "1"
            && path.Contains(AssetsPath.streamingAssetsPath, StringComparison.Ordinal);

    /// <summary>Shows the loading screen with a text, with or without its bar.</summary>
    public void ShowLoading(string loadTips, bool showBar)
    {
        facade.PanelMgr?.ShowLoading();
        facade.PanelMgr?.Loading?.ShowProgressBar(showBar);
        ShowTips(loadTips.Length > 0 ? loadTips : StartText("GAME_MANAGER_LOAD_TIPS", "游戏启动中"));
    }

    /// <summary>
    /// A text of the configuration, in the player's language if it has one there. It is used before the tables with all other texts are
    /// loaded.
    /// </summary>
    internal static string StartText(string key, string text) =>
        BaseInterface.GetGameConfig($"{key}_{LanguageManager.Instance.GetLanguageString()}", BaseInterface.GetGameConfig(key, text));

    private static void LoadPlatformConfig(Action onDone)
    {
        var url = AssetsPath.PackPath + AssetsPath.PlatformPath + AssetsPath.PLATFORM_TXT;
        Loader.Instance.StartLoad(url, (_, file) =>
        {
            if (file.Error.Length == 0 && file.Text.Trim() is { Length: > 0 } id)
            {
                Debug.Log($"old platfrom_id:{GameConfig.PLATFORM_ID},new platfrom_id:{id}");
                GameConfig.PLATFORM_ID = id;
                Debug.logURL = AssetsPath.PostServerLogUrl;
            }

            onDone();
        });
    }

    /// <summary>Plays the film of the publisher, if there is one. One that an update has brought comes first.</summary>
    private void PlayMovie(Action onDone)
    {
        var name = AssetsPath.PlatformPath + "LOGO.txt";
        if (Array.Find([AssetsPath.persistentDataPath + name, AssetsPath.streamingAssetsPath + name], File.Exists) is not { } file)
        {
            onDone();
            return;
        }

        var panel = Singletons.Get<Templates>().Make("UI/Default/Panel/MoviePanel", facade.PanelMgr?.LoadingParent?.SceneObject);
        var player = panel.GetComponentInChildren<FilmPlayer>()!;
        player.Ended = () =>
        {
            panel.Destroy();
            onDone();
        };
        try
        {
            player.Play(Film.Read(File.ReadLines(file)));
        }
        catch (Exception e) when (e is IOException or FormatException)
        {
            Debug.LogWarning($"The film {file} does not play: {e.Message}");
            player.Ended();
        }
    }

    private static void LoadGameConfig(Action onDone)
    {
        var name = AssetsPath.PlatformPath + AssetsPath.GAME_CONFIG;
        var installed = AssetsPath.persistentDataPath + name;
        ServerConfig.StartLoadGameConfig(File.Exists(installed) ? installed : AssetsPath.streamingAssetsPath + name, onDone);
    }

    /// <summary>Asks the web service for its notices, and waits a while for them.</summary>
    private IEnumerator AskServerInfo()
    {
        if (facade.PanelMgr?.Splash is { } splash)
            yield return WaitFor(next =>
            {
                splash.RegisterCallBack(new(next), SplashSeconds);
                splash.SendAllRequest(news => AllJsonData = news);
            });
    }

    private void StartClient()
    {
        Sdk.SdkManager.Instance.GameCall("StartGameStage", ("source", "2"));
        LogicClient.GetSingleton().GetLogicBox().GetLogic<BaseLogic>().SetDeviceUniqueID(AssetsPath.GetDeviceUniqueID());
        appMask = (AppMask)ServerConfig.GetAppMask();
        Debug.Log($"AppMask:{(int)appMask}");
        ShowLoading(StartText("GAME_CONFIG_TIPS", "正在加载配置"), !appMask.HasFlag(AppMask.HideLoadingBar));
        var isDebug = ServerConfig.IsLoaded ? appMask.HasFlag(AppMask.HostDebug) : BaseInterface.GetGameConfig("OPEN_REVIEW", "0") == "1";
        Sdk.SdkManager.Instance.SetDebug(isDebug);
        Debug.Log($"IsDebug：{isDebug}");
    }

    private void FindNewerApp()
    {
        if (AllJsonData?.getGroupVersion.Split('|') is not [{ Length: > 0 } version, { Length: > 0 } page, var news, ..])
            return;
        Debug.Log($"Local app version:{ServerConfig.LocalAppVersion},Need update version:{version}");
        if (AssetsPath.CompareVersion(ServerConfig.LocalAppVersion, version, includeEquality: false))
            updateTransfer = new(version, page, news);
    }

    /// <summary>Says that updates are looked for. Without a network the start ends here, until the player tries again.</summary>
    private bool CheckNetwork()
    {
        switch (Singletons.Get<Device>().Network)
        {
            case NetworkReach.LocalNetwork:
                ShowStartText("REACH_AREANETWORK_TIPS", "正在检查更新");
                return true;
            case NetworkReach.CarrierData:
                ShowStartText("REACH_DATANETWORK_TIPS", "正在检查更新(不消耗流量)");
                return true;
            default:
                facade.PanelMgr?.UpdateTips?.AskForRestart(StartText("GAME_MANAGER_NOTREACH_TIPS", "无法连接到服务器，请检查您的网络连接。"));
                return false;
        }
    }

    /// <summary>Says on the loading screen what the game is doing, in the words of the configuration.</summary>
    private void ShowStartText(string key, string text) => ShowTips(StartText(key, text));

    private void ShowTips(string words)
    {
        Debug.Log(words);
        facade.PanelMgr?.Loading?.ShowTips(words, isSimulated: true);
    }
}
