using Com.Base;
using Com.Config;
using Game.App;
using Game.Battle;
using Game.Core;
using Game.Save;
using Game.Services;
using Game.Ui;

namespace Com.Manager;

/// <summary>Turns the loaded client into a game that can be played, and knows what the back key does.</summary>
public sealed class GameLauncher : BaseManager, IUpdate
{
    /// <summary>How soon a second press of the back key has to follow the first one to end the game.</summary>
    private const double LeaveSeconds = 2;

    private readonly Input input = Singletons.Get<Input>();
    private double lastBackPress = double.MinValue;

    [ForScripts]
    public static GameLauncher? Instance => Main.AppFacade.getInstance().LauncherMgr;

    /// <summary>
    /// Called when tables and scripts are there: makes the services that live as long as the game, and opens the first window.
    /// </summary>
    public void StartGame()
    {
        // When the game has started anew in the same process, these are there already.
        SceneObject.GetOrAddComponent<ApplicationEvent>();
        SceneObject.GetOrAddComponent<HoldManager>();
        SceneObject.GetOrAddComponent<ReleaseManager>();
        SceneObject.GetOrAddComponent<SoundManager>();
        LocalModelManager.Instance.InitializeAll();
        SdkManager.set_first_setup_time();
        SdkManager.send_event(SdkManager.app_start);
        LocalSave.Instance.Resumption.Find();
        SdkManager.InitSdks();
        WindowUI.Init();
        if (facade.PanelMgr?.Loading is { } loading)
            loading.SetEndCallBack(OnGameUpdate, delayTime: 0.3f);
        else
            OnGameUpdate();
    }

    public void Update()
    {
        LocalModelManager.Instance.TryReadNext();
        foreach (var e in input.Events)
            if (e is { Kind: InputKind.KeyDown, Key: Key.Escape })
                GoBack();
    }

    /// <summary>
    /// Opens the first window. A newer application is offered before the player logs in, unless a publisher's own shop does that.
    /// </summary>
    public void OnGameUpdate()
    {
        var game = facade.GameMgr!;
        var newerApp = game.updateTransfer;
        game.updateTransfer = null;
        var hasOwnShop = GameConfig.IsOperation_Ostrel || GameConfig.IsShowAllLang || game.AllJsonData is { CustomInfo2: not "" };
        if (newerApp is not null && !hasOwnShop
            && AssetsPath.CompareVersion(ServerConfig.LocalAppVersion, newerApp.AppVersion, includeEquality: false))
        {
            WindowUI.ShowWindow(WindowID.WindowID_Update,
                new UpdateProxy(new() { AppVersion = newerApp.AppVersion, openurl = newerApp.openurl, content = newerApp.content }));
            return;
        }

        ClearInstallPack();
        WindowUI.ShowAccount();
    }

    /// <summary>Deletes the installer that was downloaded for an earlier update.</summary>
    private static void ClearInstallPack()
    {
        const string Name = "update_download_filename";
        var settings = Singletons.Get<SettingsStore>();
        if (settings.GetString(Name) is { Length: > 0 } file
            && new SafeFolder(AssetsPath.persistentDataPath).TryResolve(file, out var installer))
            File.Delete(installer);
        foreach (var key in new[] { Name, "update_download_progress", "update_download_length" })
            settings.Delete(key);
    }

    private void GoBack()
    {
        if (BackKey.Instance.Press())
            return;
        var pauseWindow = LocalSave.Instance.IsSeaSonModel() ? WindowID.WindowID_SaiJiPauseUI : WindowID.WindowID_Pause;
        if (WindowUI.IsWindowOpened(WindowID.WindowID_Battle) && !WindowUI.IsWindowOpened(pauseWindow))
            WindowUI.ShowWindow(pauseWindow);
        else if (GameConfig.IsOperation_Ostrel || GameConfig.IsShowAllLang)
            Sdk.SdkManager.Instance.GameCall("ExitGame");
        else if (GameTime.RealNow - lastBackPress <= LeaveSeconds)
            Singletons.Get<Device>().Quit();
        else
        {
            lastBackPress = GameTime.RealNow;
            TipsUIManager.Instance.Show(GameManager.StartText("PRESS_AGAIN_TO_QUIT", "再按一次退出游戏"));
            if (WindowUI.IsWindowOpened(WindowID.WindowID_Main) && LocalSave.Instance.Arrivals.Sentence is { Length: > 0 } coming)
                TipsUIManager.Instance.Show(coming);
        }
    }
}
