using Com.Base;
using Com.Main;
using Com.Manager;
using Com.Res;
using Engine.Ui;
using Game.App;
using Game.Battle;
using Game.Ui;

namespace Com.Core.UI;

/// <summary>The questions that the panel can ask.</summary>
public enum ClickType
{
    None = 0,

    /// <summary>Whether to load the files that the store keeps beside the application.</summary>
    Type1 = 1,

    /// <summary>Whether to load the rest of the game now.</summary>
    Type2 = 2,

    /// <summary>Whether to get a newer application.</summary>
    Type3 = 3,

    /// <summary>Whether to try the start again.</summary>
    Type4 = 4,
    Type5 = 5,
    Type6 = 6,
    Type7 = 7,
    Type8 = 8,
    Type9 = 9,
    Type10 = 10,
}

/// <summary>Decides whether the resources are updated. It asks the player when the decision is his.</summary>
public sealed partial class UpdatePanel : BaseUI, IApplicationEvents
{
    [View] public Label m_TitleInfo = null!;
    [View] public Label m_UpdateInfo = null!;
    [View] public ButtonCtrl m_YES_Btn = null!;
    [View] public ButtonCtrl m_NO_Btn = null!;
    [View] public Label m_YES_Txt = null!;
    [View] public Label m_NO_Txt = null!;

    private ClickType clickType;
    private bool isFirstStart;
    private bool canSayNo;
    private volatile bool hasNewerResources;

    /// <summary>Whether the server has newer resources. The threads of the update read it, too.</summary>
    public bool ResVersionCompare => hasNewerResources;

    /// <summary>Whether the game was already running when it looked for updates.</summary>
    public bool IsRuning { get; private set; }

    /// <summary>Whether the running game has to end before the update begins.</summary>
    public bool NeedDestoryMgr { get; private set; }

    /// <summary>Whether the player has chosen to load the rest of the game, so that he is not asked again.</summary>
    public bool AlreadyStartTailUpdate { get; private set; }

    private static GameManager Game => AppFacade.getInstance().GameMgr!;

    public override void Initialize()
    {
        base.Initialize();
        m_YES_Btn.onClick = OnYes;
        m_NO_Btn.onClick = OnNo;
        SetRender(false);
    }

    public override void SetRender(bool isShow)
    {
        if (isShow == isRender)
            return;
        Debug.Log($"isShow:{isShow}");
        m_NO_Btn.SceneObject.SetActive(canSayNo);
        base.SetRender(isShow);
        if (!isShow)
            return;
        // The question lies above all windows, since the login or the home screen may be open.
        GameTools.SetParentNormal(Transform, UiLayers.Get("Main/FrontTips")?.Transform);
        Transform.SetAsLastSibling();
    }

    public void Show() => SetRender(true);

    public void Hide() => SetRender(false);

    /// <summary>Sets whether the panel has a "no" the next time it is shown.</summary>
    public void ShowNoBtn(bool isShow) => canSayNo = isShow;

    public void SetClickType(ClickType type) => clickType = type;

    public void CleanClickType() => clickType = ClickType.None;

    /// <summary>Sets the title and the texts of the buttons. An empty text stands for the usual one.</summary>
    public void SetTitle(string title = "", string yesText = "", string noText = "")
    {
        m_TitleInfo.Text = title.Length > 0 ? title : Text("TIPS_INFO", "提示信息");
        m_YES_Txt.Text = yesText.Length > 0 ? yesText : Text("SURE", "确定");
        m_NO_Txt.Text = noText.Length > 0 ? noText : Text("CANCLE", "取消");
    }

    public void SetTips(string tips, bool append = false) => m_UpdateInfo.Text = append ? m_UpdateInfo.Text + "\n" + tips : tips;

    /// <summary>Says that the update has failed, and offers to try it again.</summary>
    public void DownLoadFail()
    {
        ShowNoBtn(false);
        Show();
        SetTitle(Text("TITLE", "提示"));
        SetTips(ReasonOfFailure());
        ResUpdateManager.WWWDownloadPrefail = false;
    }

    /// <summary>
    /// Says why the game cannot start. The player can load the configuration again and go on from there, or end the game.
    /// </summary>
    public void AskForRestart(string reason)
    {
        SetTitle("", Text("TRY_AGAIN", "重试"), Text("EXIT_GAME", "退出游戏"));
        SetTips($"{Text("START_FAILED", "游戏无法启动：")}\n{reason}");
        ShowNoBtn(true);
        SetClickType(ClickType.Type4);
        Show();
    }

    /// <summary>Asks before the files of the game are unpacked for the first time.</summary>
    [ForScripts]
    public void ShowFirstStart()
    {
        isFirstStart = true;
        SetTitle(Text("START_GAME", "启动游戏"), Text("AGREE", "同意"), Text("EXIT_GAME", "退出游戏"));
        SetTips(Text("FIRST_UNPACK_INFO1", "游戏首次启动需要解压") + GameRandom.Range(510, 1100)
            + Text("FIRST_UNPACK_INFO2", "个资源文件（解压过程不消耗任何流量），是否同意？"));
        Show();
    }

    public void OnApplicationQuit()
    {
        Debug.Log("ResUpdateManager OnApplicationQuit");
        ResUpdateManager.StopVesionCheckThreadProc();
    }

    protected override void OnDestroy()
    {
        Debug.Log("ResUpdateManager OnDestroy");
        ResUpdateManager.StopVesionCheckThreadProc();
        base.OnDestroy();
    }

    private static string Text(string key, string text) => GameManager.StartText(key, text);

    private static string ReasonOfFailure()
    {
        if (ResUpdateManager.IsDiskFull)
            return Text("DOWNLOAD_FAILD_DISK_FULL", "设备磁盘不足，资源包升级失败，请清理后重试");
        if (ResUpdateManager.WWWDownloadfail || ResUpdateManager.WWWDownloadPrefail)
            return Text("WWW_DOWNLOAD_FAILD", "当前网络较差，与服务器沟通失败，建议更换网络环境后尝试启动");
        return Text("DOWNLOAD_FAILD_NETWORK_DOWN", "资源包升级失败了，可能因为您的网络状况不佳，请检查网络设置后重启游戏尝试(建议您在Wifi环境下尝试，以免重复操作带来的流量消耗)。");
    }

    private void OnYes()
    {
        Debug.Log("UpdatePanel Button Click Type:" + clickType);
        // Without a network only another try of the start makes sense: it says again what is missing.
        if (clickType != ClickType.Type4 && Singletons.Get<Device>().Network == NetworkReach.None)
            return;
        switch (clickType)
        {
            case ClickType.Type1:
                Game.CheckObb();
                Close();
                break;
            case ClickType.Type2:
                LoadRestOfGame();
                Close();
                break;
            case ClickType.Type4:
                Close();
                Game.LoadGameConfig();
                break;
            default:
                if (clickType == ClickType.Type3)
                    WebPages.Open(storePage);
                Continue();
                break;
        }
    }

    private void OnNo()
    {
        if (clickType != ClickType.Type2)
        {
            Singletons.Get<Device>().Quit();
            return;
        }

        canSayNo = false;
        Com.Res.ResourceManager.Instance.ResumeLoading();
        Close();
    }

    private void Close()
    {
        Hide();
        CleanClickType();
    }
}
