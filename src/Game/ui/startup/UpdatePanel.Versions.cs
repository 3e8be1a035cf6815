using Com.Config;
using Com.Res;
using Game.App;

namespace Com.Core.UI;

/// <summary>Compares the installed versions with those of the server, and starts the update that is needed.</summary>
public sealed partial class UpdatePanel
{
    private string storePage = "";

    /// <summary>Looks for updates at the start of the game.</summary>
    public void ShowUpdate()
    {
        isFirstStart = ResUpdateManager.GameReturnCheckUpdate = false;
        SetTitle(Text("UPDATE_TITLE", "版本更新"));
        CheckVersionUpdate(isRunning: false);
    }

    /// <summary>
    /// Offers the player a newer application. If there is none, the resources are compared: a new application would bring its own.
    /// </summary>
    /// <param name="isRunning">Whether the game has started already.</param>
    public void CheckVersionUpdate(bool isRunning)
    {
        IsRuning = isRunning;
        if (Game.updateTransfer is { AppVersion.Length: > 0, openurl.Length: > 0 } app && IsNewerApplication(app.AppVersion))
        {
            SetTitle();
            SetTips(app.content);
            clickType = ClickType.Type3;
            storePage = app.openurl;
            Show();
            return;
        }

        CheckResources();
    }

    /// <summary>Updates the resources. The loading panel shows the progress.</summary>
    public void StartUpdate()
    {
        Game.ShowUpdateProgress(true, Text("CHECKING_RESOURCE", "正在下载必要资源"), isSimulated: true);
        ResUpdateManager.StartPatchUpdate(ServerConfig.GetResUpdateUrl());
    }

    private static bool IsNewerApplication(string version)
    {
        var local = ServerConfig.LocalAppVersion;
        Debug.Log($"Local app version:{local},Need update version:{version}");
        return AssetsPath.CompareVersion(local, version, includeEquality: false);
    }

    private void CheckResources()
    {
        var local = ServerConfig.LocalResVersion;
        var server = ServerConfig.ServerResVersion;
        Debug.Log($"LocalResVersion: {local} ServerResVersion: {server}");
        if (ServerConfig.GetIgnoreVer())
            Debug.LogWarning("ignore version！");
        hasNewerResources = ServerConfig.HasNewResources;
        if (!ResVersionCompare)
        {
            if (!IsRuning)
                ResUpdateManager.PatchUpdateComplete = true;
            return;
        }

        if (local.Length > 0 && server.Length > 0)
            SetTips($"{Text("NOW_VERSION", "当前版本")} Res v{local}\n{Text("NEWEST_VERSION", "最新版本")} Res v{server}");
        else
            SetTips("", append: true);
        SetTitle();
        ShowNews(server);
        if (ResUpdateManager.GameReturnCheckUpdate)
            UpdateRunningGame();
        else if (!IsRuning)
            StartUpdate();
    }

    /// <summary>Updates a game that is running. The player is asked first, unless the server forces the update.</summary>
    private void UpdateRunningGame()
    {
        CleanClickType();
        NeedDestoryMgr = true;
        if (Game.GameMgr_isForceRestart)
            Continue();
        else if (Game.GameMgr_isShowUpdatePanel)
            Show();
        else
        {
            ResUpdateManager.GameReturnCheckUpdate = false;
            Debug.Log("NeedUpdatePatch....");
        }
    }

    /// <summary>Adds what is new in a version to the text of the panel.</summary>
    private void ShowNews(string version)
    {
        if (AssetsPath.UpdateVerInfoUrl is { Length: > 0 } url)
            WebTexts.Fetch(url + version.Trim(), answer =>
            {
                var news = VersionNews.ReadNews(answer, isNext: false) ?? answer;
                if (string.IsNullOrEmpty(news))
                    news = Text("HAVE_NEW_VERSION", "发现新版本，请立即更新！");
                SetTips(news, append: true);
            });
    }

    /// <summary>Loads the rest of the game, in a build that ships only a part of it.</summary>
    private void LoadRestOfGame()
    {
        var loading = Com.Main.AppFacade.getInstance().PanelMgr?.Loading;
        Game.AutoCloseLoading = loading is { IsShow: false };
        loading?.Value = 0;
        Game.ShowUpdateProgress(true, Text("WAIT_DOWNLOAD_TAIL_RESOURCE", "正在准备下载尾包资源，请耐心等待..."), isSimulated: true);
        AlreadyStartTailUpdate = Game.StartTailUpdateByHand = true;
        if (!ResUpdateManager.IsInTailDownLoading)
            ResUpdateManager.StartUpdateTailPack(ServerConfig.GetResUpdateUrl(), needWaitToContinueDownload: false);
        ResUpdateManager.WaitDownLoad = false;
    }

    private void Continue()
    {
        if (NeedDestoryMgr)
        {
            // The game starts again from here, like any other start.
            NeedDestoryMgr = IsRuning = false;
            Game.DestoryMgr();
        }

        if (isFirstStart)
        {
            isFirstStart = false;
            Hide();
            Game.StartCopyRes();
        }
        else if (!IsRuning && ResVersionCompare)
        {
            Hide();
            StartUpdate();
        }
    }
}
