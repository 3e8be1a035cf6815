using Com.Config;
using Com.Res;
using Engine;
using Game.Core;

namespace Com.Manager;

/// <summary>Watches an update of the resources that runs on threads of its own.</summary>
public sealed partial class GameManager
{
    /// <summary>How far the update is, from 0 to 1, and what the player reads about it.</summary>
    public (float Done, string Text) GetUpdateProgress()
    {
        var loading = !ResUpdateManager.NeedUpdate || ResUpdateManager.RecordLoaded;
        var (loaded, total) = loading
            ? (ResUpdateManager.AllLoadSize, ResUpdateManager.AllDownLoadSize)
            : (ResUpdateManager.BytesReceived, ResUpdateManager.TotalBytesToReceive);
        var (key, text) = ResUpdateManager.isCheckMD5 ? ("CHECK_RESOURCE", "正在校验资源，请稍候")
            : !loading ? ("CHECKING_RESOURCE", "正在下载必要资源")
            : ResUpdateManager.IsInTailDownLoading ? ("CHECKING_TAIL_RESOURCE", "正在下载尾包资源")
            : ResUpdateManager.isUnPacking ? ("UNZIP_RES_TIPS", "正在解压资源，请稍候")
            : ("GAME_UPDATE_TIPS", "正在更新补丁包");
        var sizes = total > 0 && (ServerOption.IsShowPatchUpdateSize || !loading) ? $"{Util.FormatBytes(Math.Min(loaded, total))}/{Util.FormatBytes(total)}" : "";
        var count = ResUpdateManager.TotalDownloadCount > 1 ? $"({ResUpdateManager.DownLoadedCount}/{ResUpdateManager.TotalDownloadCount})" : "";
        return (total > 0 ? Math.Min(1, loaded / (float)total) : 0, StartText(key, text) + sizes + count);
    }

    private void StartResourceUpdate()
    {
        startUpdate = true;
        Tell("CHECK_UPDATE_TIPS", "正在检测补丁包");
        // LATER: the update panel asks the player first
        ResUpdateManager.StartPatchUpdate(ServerConfig.GetResUpdateUrl());
    }

    private void WatchUpdate()
    {
        ResUpdateManager.NetWorkState = (int)Singletons.Get<Device>().Network;
        // LATER: the loading panel shows GetUpdateProgress; the update panel offers to try a failed update again
        if (!ResUpdateManager.DownLoadFailed && !ResUpdateManager.PatchUpdateComplete)
            return;
        startUpdate = false;
        var isNewConfiguration = ResUpdateManager.NeedReInitGameConfig;
        ResUpdateManager.NeedReInitGameConfig = false;
        Routines.Run(isNewConfiguration ? Configure() : StartGame(), this);
    }
}
