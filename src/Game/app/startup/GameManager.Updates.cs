using Com.Config;
using Com.Core.UI;
using Com.Res;

namespace Com.Manager;

/// <summary>Watches an update of the resources that runs on threads of its own.</summary>
public sealed partial class GameManager
{
    /// <summary>How many frames lie between two looks at the network.</summary>
    private const int NetworkCheckFrames = 30;

    /// <summary>Whether the player is told the result of a check for updates in a running game. Scripts set this.</summary>
    public bool GameMgr_isShowUpdatePanel { get; set; }

    /// <summary>Whether a running game starts anew for an update without asking. Scripts set this.</summary>
    public bool GameMgr_isForceRestart { get; set; }

    /// <summary>Whether the loading panel only shows for the download of the rest of the game, and closes after it.</summary>
    public bool AutoCloseLoading { get; set; }

    /// <summary>Whether the player has asked for the rest of the game.</summary>
    public bool StartTailUpdateByHand { get; set; }

    /// <summary>Whether the player has asked for the files that the store keeps beside the application.</summary>
    public bool startObbUpdate { get; private set; }

    /// <summary>
    /// Set by scripts: the rest of the game may load in the background after that many seconds, if the player is in the game.
    /// </summary>
    public float TailPackStartWaitTime { get; set; }

    /// <summary>Whether the player has entered the game. Scripts set this.</summary>
    public bool EnterGameWord { get; set; }

    public void CheckObb() => startObbUpdate = true;

    /// <summary>Shows the loading panel for an update, or hides it after one.</summary>
    public void ShowUpdateProgress(bool isShow, string message, bool isSimulated)
    {
        startUpdate = isShow;
        facade.PanelMgr?.Loading?.SetRender(isShow);
        facade.PanelMgr?.Loading?.ShowTips(message, isSimulated);
    }

    /// <summary>Shows the player that an update has failed, and lets him try it again.</summary>
    public void ShowUpdateFail()
    {
        if (facade.PanelMgr?.UpdateTips is not { isRender: false } panel)
            return;
        if (ResUpdateManager.IsTailUpdate)
            panel.SetClickType(ClickType.Type2);
        Singletons.Get<SettingsStore>().Set(FailureKey, ResUpdateManager.FailedDes);
        panel.DownLoadFail();
    }

    private void StartNormalUpdate()
    {
        startUpdate = true;
        ShowStartText("CHECK_UPDATE_TIPS", "正在检测补丁包");
        if (facade.PanelMgr?.UpdateTips is { } panel)
            panel.ShowUpdate();
        else
            ResUpdateManager.StartPatchUpdate(ServerConfig.GetResUpdateUrl());
    }

    /// <summary>Tells the threads of the update about the network, and for how long there has been none.</summary>
    private void WatchNetwork()
    {
        if (GameTime.FrameCount % NetworkCheckFrames == 0)
            ResUpdateManager.NetWorkState = (int)Singletons.Get<Device>().Network;
        if (ResUpdateManager.NetWorkDown)
            ResUpdateManager.NetWorkDownTime += GameTime.RealDelta;
    }

    /// <summary>Starts the download of the rest of the game once its time has come.</summary>
    private void CountDownToTailUpdate()
    {
        if (TailPackStartWaitTime <= 0)
            return;
        TailPackStartWaitTime -= GameTime.Delta;
        if (TailPackStartWaitTime <= 0 && EnterGameWord)
            ResUpdateManager.WaitDownLoad = false;
    }

    private void WatchUpdate()
    {
        ShowProgress();
        if (!StartTailUpdateByHand && ResUpdateManager.PatchUpdateComplete)
            SaveUpdateInfo();
        else if (ResUpdateManager.DownLoadFailed)
            ShowUpdateFail();
    }

    /// <summary>Called when the rest of the game has been downloaded. Notes that, so that the player is not asked for it again.</summary>
    private void EndTailUpdate()
    {
        ResUpdateManager.TailPackUpdateComplete = false;
        Singletons.Get<SettingsStore>().Set(ResCopyManager.HasRestKey, 1);
        ResUpdateManager.ClearTailUpdateData();
        PackResourceManager.Init();
        ResourceManager.Instance.LoadMissing();
        if (!StartTailUpdateByHand)
            return;
        StartTailUpdateByHand = false;
        startUpdate = false;
        ShowStartText("TAIL_COMPLETE_LOADING", "资源下载完成，加载中，请稍后...");
        if (AutoCloseLoading)
            facade.PanelMgr?.CloseLoading();
    }

    private void SaveUpdateInfo()
    {
        startUpdate = false;
        ShowStartText("CHECK_NESSARY_RESOURCE", "正在校验必要资源，请稍候...");
        var isNewConfiguration = ResUpdateManager.NeedReInitGameConfig;
        ResUpdateManager.NeedReInitGameConfig = false;
        RunSteps(isNewConfiguration ? Configure() : InitResPack());
    }
}
