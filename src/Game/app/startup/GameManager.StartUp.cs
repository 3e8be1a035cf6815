using System.Collections;
using Com.Config;
using Com.Res;
using Game.App;
using LuaInterfaces;

namespace Com.Manager;

/// <summary>
/// The way from the first frame to running scripts. A step that fails leaves things as they were and the next one goes on. Some
/// events lead back into the middle: an update can bring a new configuration, and scripts can ask for a fresh start.
/// </summary>
public sealed partial class GameManager
{
    /// <summary>Begins again with the configuration.</summary>
    public void LoadGameConfig() => RunSteps(Configure());

    /// <summary>Goes on with the files that ship with the game.</summary>
    public void StartCopyRes() => RunSteps(Install());

    /// <summary>
    /// Runs steps of the start. When one fails, the player is asked to start again, and not left with a bar that stands still.
    /// </summary>
    private void RunSteps(IEnumerator steps) => Routines.Run(steps, this, e => facade.PanelMgr?.UpdateTips?.AskForRestart(e.Message));

    private IEnumerator StartUp()
    {
        GameConfig.Init();
        facade.PanelMgr?.Init();
        yield return WaitFor(LoadPlatformConfig);
        yield return WaitFor(PlayMovie);
        yield return WaitFor(ResCopyManager.Instance.CheckNeedCopyStream);
        Debug.Log($"AppVersion:{ServerConfig.LocalAppVersion},ResourceVersion:{ServerConfig.LocalResVersion}");
        yield return Configure();
    }

    private IEnumerator Configure()
    {
        yield return WaitFor(LoadGameConfig);
        InitCrashReportSDK();
        yield return WaitFor(onDone => ServerConfig.StartDownLoadResUpdate(AssetsPath.MainUrl, onDone, reLoad: true));
        yield return AskServerInfo();
        yield return WaitFor(ResPackPath.Instance.InitFirstPackList);
        StartClient();
        if (appMask.HasFlag(AppMask.StopStart))
            yield break;
        yield return Install();
    }

    private IEnumerator Install()
    {
        var checkUpdate = IsCheckUpdate();
        if (appMask.HasFlag(AppMask.CleanResources))
            ResCopyManager.Instance.CleanSandBox();
        if (checkUpdate && !CheckNetwork())
            yield break;
        yield return WaitFor(ResCopyManager.Instance.StartCopyRes);
        PackResourceManager.ReadStreamPack();
        foreach (var fault in ResCopyManager.Instance.CopyErrorList)
            PostUpdateInfo("sopyError", fault);
        if (ResCopyManager.Instance.CopyError)
            ShowStartText("COPY_ERROR_TIP", "游戏初始化失败，可能设备磁盘不足，请检查后尝试重启游戏");
        yield return WaitFor(ServerOption.InitServerOption);
        yield return StartUpdate();
    }

    /// <summary>Updates the resources if the web service wants that. A newer application would bring its own.</summary>
    private IEnumerator StartUpdate()
    {
        FindNewerApp();
        if (updateTransfer is null)
            TryPostUpdateInfo();
        if (IsCheckUpdate() && updateTransfer is null)
            StartNormalUpdate();
        else
            yield return InitResPack();
    }

    private IEnumerator InitResPack()
    {
        if (ResUpdateManager.NeedReInitDLLPatch || BaseInterface.GetGameConfig("FORCE_OPEN_DLL_PATCH", "1") == "1")
            yield return WaitFor(GameConfig.LoadGameAllDllPath);
        yield return WaitFor(onDone => ResPackPath.Instance.Init(onDone));
        AssetsConfig.Instance.Load();
        if (initialize)
        {
            // The game runs: what is new counts from the next start on.
            facade.PanelMgr?.CloseLoading();
            yield break;
        }

        yield return WaitFor(facade.CacheMgr!.StartCache);
        Debug.Log("AppOnCreate!!!!");
        OnInitialize();
    }

    /// <summary>Turns something that calls back into a wait.</summary>
    private static IEnumerator WaitFor(Action<Action> start)
    {
        var isDone = false;
        start(() => isDone = true);
        while (!isDone)
            yield return null;
    }
}
