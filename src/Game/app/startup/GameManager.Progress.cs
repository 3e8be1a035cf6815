/*
 * Turns the state of ResUpdateManager into a bar value and a line of text. WatchUpdate calls
 * ShowProgress, which takes both from GetUpdateProgress and hands them to the loading panel.
 * StepText picks the words by the step that the update has reached.
 */
using Com.Res;
using Game.Core;
using Game.Services;

namespace Com.Manager;

/// <summary>What the player sees of an update.</summary>
public sealed partial class GameManager
{
    /// <summary>How far the update is, from 0 to 1, and what the player reads about it.</summary>
    public (float Done, string Text) GetUpdateProgress()
    {
        if (ResUpdateManager.NetWorkDown)
        {
            // During an outage the bar measures waiting, not bytes: 15 seconds of a limit of 60
            // give 0.25. WatchNetwork adds up the time.
            var waitedPart = ResUpdateManager.NetWorkDownTime / ResUpdateManager.NetWorkDownMaxTime;
            return (Math.Min(1, waitedPart), StartText("GAME_MANAGER_NOTREACH_TIPS", "无法连接到服务器，请检查您的网络连接。"));
        }

        // Chooses which pair of counters is read below, so loaded and total must switch together.
        var isLoading = !ResUpdateManager.NeedUpdate || ResUpdateManager.RecordLoaded;
        var loaded = isLoading ? ResUpdateManager.AllLoadSize : ResUpdateManager.BytesReceived;
        var total = isLoading ? ResUpdateManager.AllDownLoadSize : ResUpdateManager.TotalBytesToReceive;
        var text = StepText(isLoading);
        if (total > 0 && (ServerOption.IsShowPatchUpdateSize || !isLoading))
            text += $"{LanguageManager.Instance.WordGap}{Util.FormatBytes(Math.Min(loaded, total))}/{Util.FormatBytes(total)}";
        if (ResUpdateManager.TotalDownloadCount > 1)
            text += $"({ResUpdateManager.DownLoadedCount}/{ResUpdateManager.TotalDownloadCount})";
        // An unknown total of 0 gives an empty bar instead of a division by zero. The cast keeps
        // fractions: 30 of 120 bytes give 0.25.
        return (total > 0 ? Math.Min(1, loaded / (float)total) : 0, text + new string('.', ResUpdateManager.ThreadNum));
    }

    /// <summary>What the player reads about the step that the update is at.</summary>
    private string StepText(bool isLoading)
    {
        // The first match wins, so the order decides when several flags are set.
        if (ResUpdateManager.isCheckMD5)
            return StartText("CHECK_RESOURCE", "正在校验资源，请稍候");
        if (!isLoading)
            return StartText("CHECKING_RESOURCE", "正在下载必要资源");
        if (ResUpdateManager.IsInTailDownLoading)
            return StartText("CHECKING_TAIL_RESOURCE", "正在下载尾包资源");
        if (ResUpdateManager.isUnPacking)
            return StartText("UNZIP_RES_TIPS", "正在解压资源，请稍候");
        if (startObbUpdate)
            return StartText("CHECK_UPDATE_TIPS_OBB", "正在下载必要资源");
        return StartText("GAME_UPDATE_TIPS", "正在更新补丁包");
    }

    private void ShowProgress()
    {
        // Stands before the guard, so it also runs while no loading panel is shown.
        ResUpdateManager.ReportProgress();
        if (facade.PanelMgr?.Loading is not { IsShow: true } loading || !ResUpdateManager.NeedUpdate)
            return;
        var (progress, text) = GetUpdateProgress();
        loading.Value = progress;
        loading.ShowTips(text, isSimulated: true, overrideValue: true);
    }
}
