using Game.App;
using Game.Core;

namespace Screens.Systems;

/// <summary>
/// Shown when the player must update the game. The package loads in the background, and continues after the game was closed. The system
/// installs it.
/// </summary>
[Window(WindowID.WindowID_Update, "UpdateUIPanel", Layer = eFrontNet, State = WindowState.Anywhere, Place = WindowPlace.Page)]
public sealed partial class UpdateUICtrl : MediatorCtrlBase, IUpdate
{
    private const string FileNameKey = "update_download_filename", AppVersionKey = "update_download_appversion";
    private const string ProgressKey = "update_download_progress", LengthKey = "update_download_length";
    private const float BarWidth = 500, BytesPerMegabyte = 1 << 20;
    private const int FragmentBytes = 1 << 20;

    [View] private Image Image_BG = null!;
    [View] private Label Text_Title = null!, Text_Content = null!, Text_Update = null!, Text_Install = null!, Text_Progress = null!;
    [View] private ButtonCtrl Button_Update = null!, Button_Install = null!;
    [View] private RectTransform mProgress = null!;

    private string url = "", content = "", appVersion = "", filename = "";
    private string? path;
    private int fragmentSize;
    private float progress;
    private (float Part, int Megabytes) shownProgress = (-1, 0);
    private PackageDownload? request;
    private NetworkReach lastReach;
    private bool isLoadingWanted;

    private static SettingsStore Settings => Singletons.Get<SettingsStore>();

    private static SafeFolder Folder => new(AssetsPath.persistentDataPath);

    public override void OnLanguageChange()
    {
        Text_Title.Text = Text("版本更新");
        Text_Content.Text = content.Length > 0 ? content : Text("发现新版本，请立即更新！");
        Text_Install.Text = Text("安装");
        var begin = Settings.Has(ProgressKey) ? "继续更新" : "更新";
        Text_Update.Text = Text(request is null ? begin : "更新中");
    }

    public void Update()
    {
        if (!bOpened)
            return;
        FollowRequest();
        var reach = Singletons.Get<Device>().Network;
        if (reach != NetworkReach.None && reach != lastReach && isLoadingWanted)
            StartDownload();
        lastReach = reach;
        ShowProgress((int)(Settings.GetInt(LengthKey) / BytesPerMegabyte));
    }

    protected override void OnInit()
    {
        SpriteManager.LoadSplash(Image_BG);
        Button_Install.onClick = InstallAPK;
        Button_Update.onClick = () =>
        {
            isLoadingWanted = true;
            StartDownload();
        };
    }

    protected override void OnOpen()
    {
        if (UpdateProxy.Arguments is not { } newer)
            return;
        url = newer.openurl;
        content = newer.content;
        appVersion = newer.AppVersion;
        SetPath();
        CheckProgress();
        fragmentSize = Singletons.Get<Device>().Network == NetworkReach.CarrierData ? 2 * FragmentBytes : FragmentBytes;
    }

    protected override void OnDestroy() => request?.Dispose();

    /// <summary>
    /// Sets the path of the package. Version and address come over the network, so the path is null if they would lead out of the folder.
    /// </summary>
    private void SetPath()
    {
        var isWeb = Uri.TryCreate(url, UriKind.Absolute, out var page) && page.Scheme is "http" or "https";
        filename = $"{appVersion}_{(isWeb ? Path.GetFileName(page!.LocalPath) : "")}";
        var isName = !filename.Contains('/') && !filename.EndsWith('_');
        path = isName && Folder.TryResolve(filename, out var full) ? full : null;
    }

    /// <summary>Continues with what was loaded before the game was last closed, if it belongs to this version; else deletes it.</summary>
    private void CheckProgress()
    {
        if (Settings.Has(FileNameKey)
            && (Settings.GetString(FileNameKey) != filename || Settings.GetString(AppVersionKey) != appVersion))
            DeleteAll();
        Settings.Set(FileNameKey, filename);
        Settings.Set(AppVersionKey, appVersion);
        var isLoaded = !Settings.Has(ProgressKey) && File.Exists(path);
        progress = isLoaded ? 1 : ProgressOf(Settings.GetInt(ProgressKey));
        ShowButtons(isLoaded);
    }

    private void DeleteAll()
    {
        Settings.Delete(ProgressKey);
        Settings.Delete(LengthKey);
        Settings.Save();
        if (Folder.TryResolve(Settings.GetString(FileNameKey), out var oldPath))
            File.Delete(oldPath);
    }

    private void StartDownload()
    {
        if (request is not null)
            return;
        if (path is null)
        {
            Debug.LogWarning($"'{url}' is no address of a package.");
            return;
        }

        if (progress >= 1)
        {
            // The game was closed after the last fragment was written, but before the file was noted as complete.
            FinishFile();
            return;
        }

        if (!Settings.Has(ProgressKey))
            Settings.Set(ProgressKey, 0);
        request = new(url, path, Settings.GetInt(ProgressKey), fragmentSize);
    }

    /// <summary>Notes what has been written since the last frame, and how the request has ended.</summary>
    private void FollowRequest()
    {
        if (request is not { } current)
            return;
        var isDone = current.DownloadTask.IsCompleted;
        SaveProgress(current);
        if (!isDone)
            return;
        request = null;
        if (current.DownloadTask.IsCompletedSuccessfully)
            FinishFile();
        else
        {
            Debug.LogWarning(current.DownloadTask.IsCanceled
                ? "Connection Timed Out!"
                : $"Request Finished with Error! {current.DownloadTask.Exception?.GetBaseException().Message ?? "No Exception"}");
            if (DiskSpace.IsLacking(current.DownloadTask.Exception))
                TipsUIManager.Instance.ShowByTID("错误码_101");
            OnLanguageChange();
        }
    }

    private void SaveProgress(PackageDownload current)
    {
        if (current.Length > 0 && !Settings.Has(LengthKey))
            Settings.Set(LengthKey, (int)current.Length);
        if (current.WrittenBytes == Settings.GetInt(ProgressKey))
            return;
        Settings.Set(ProgressKey, (int)current.WrittenBytes);
        Settings.Save();
        progress = ProgressOf(current.WrittenBytes);
        Text_Update.Text = Text("更新中");
    }

    private void FinishFile()
    {
        Settings.Delete(ProgressKey);
        Settings.Save();
        progress = 1;
        OnUpdateFinished();
    }

    private void OnUpdateFinished()
    {
        isLoadingWanted = false;
        ShowButtons(isLoaded: true);
        InstallAPK();
    }

    /// <summary>
    /// Shows the package in its folder. The game itself never runs what it has loaded: the system checks who has signed the package, and
    /// installs it.
    /// </summary>
    private void InstallAPK() => Singletons.Get<Device>().OpenPage(new(Folder.Root));

    private void ShowProgress(int totalMegabytes)
    {
        if (progress > 1 || shownProgress == (progress, totalMegabytes))
            return;
        shownProgress = (progress, totalMegabytes);
        mProgress.Size = mProgress.Size with { X = progress * BarWidth };
        Text_Progress.Text = totalMegabytes > 0 || progress > 0
            ? $"{progress:P2}      {progress * totalMegabytes:N0}Mb/{totalMegabytes:N0}Mb"
            : "";
    }

    private void ShowButtons(bool isLoaded)
    {
        Button_Update.SceneObject.SetActive(!isLoaded);
        Button_Install.SceneObject.SetActive(isLoaded);
    }

    private static float ProgressOf(long writtenBytes)
    {
        var totalLength = Settings.GetInt(LengthKey);
        return totalLength > 0 ? (float)writtenBytes / totalLength : 0;
    }
}
