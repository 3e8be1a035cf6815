using System.Text;
using Com.Config;
using Game.App;
using Game.Core;

namespace Com.Res;

/// <summary>
/// Brings the installed resources up to the version that the server offers. Files that the game reads only change when a whole
/// version is loaded and checked. An interrupted update goes on with what it had loaded.
/// </summary>
public static partial class ResUpdateManager
{
    private const int MaxParallelLoads = 6;

    /// <summary>How many files are loaded side by side, as the game configuration wants it.</summary>
    internal static int ConfiguredParallelLoads =>
        int.TryParse(ServerConfig.GetGameConfig("RES_THREAD_NUM") ?? "2", out var fileCount)
            ? Math.Clamp(fileCount, 1, MaxParallelLoads)
            : 1;

    /// <summary>Whether this build ships only a part of the resources, and the server has the rest.</summary>
    internal static bool CanLoadRest => GameConfig.PackMod == PACK_MOD.FIRST_PACK && ServerConfig.IsSwitchedOn(AppMask.LoadTailPacks);

    private static UpdateState State => Singletons.Get<UpdateState>();

    /// <summary>Starts an update from the resource server at this address.</summary>
    public static void StartPatchUpdate(string url)
    {
        Debug.Log("StartUpdate...");
        var hasFailed = State.DownLoadFailed;
        State.Reset();
        State.PackServerUrl = url;
        Debug.Log($"IsCheckPatchFile------->{ServerConfig.IsSwitchedOn(AppMask.CheckDownloads)}");
        StartVersionCheckThreadProc(Update, state => state.PatchUpdateComplete = true);

        async Task<bool> Update(UpdateState state)
        {
            // The server may have replaced the version that could not be loaded.
            if (hasFailed)
                await ReadServerVersion(url, state).ConfigureAwait(false);
            return await (ServerOption.IsUseNewPatchUpdate ? new ChainUpdate(url, state).Run() : new ManifestUpdate(url, state).Run())
                .ConfigureAwait(false);
        }
    }

    /// <summary>In builds without all resources: fetches the rest in the background, now or when the player wants it.</summary>
    public static void StartUpdateTailPack(string url, bool needWaitToContinueDownload)
    {
        Debug.Log("StartTailPackUpdate...");
        if (GameConfig.PackMod != PACK_MOD.FIRST_PACK)
        {
            Debug.Log("StopUpdateTrailPack, wrong pack mod or wrong resource mod");
            return;
        }

        if (!CanLoadRest)
        {
            Debug.Log("StopUpdateTrailPack...  IsTailUpdate is False");
            return;
        }

        State.Reset();
        Debug.Log($"IsCheckPatchFile:{ServerConfig.IsSwitchedOn(AppMask.CheckDownloads)},"
            + $"MaxThreadsNum:{ServerConfig.GetFirstPackUpdateThredNum()}");
        // The rest must fit the version that was packaged, whatever updates were installed since.
        var versionPath = ResPackPath.PackageRoot + AssetsPath.APP_VERSION;
        ServerConfig.LocalStreamAppVersion = ResCopyManager.ReadVersion(versionPath);
        if (ServerConfig.LocalStreamAppVersion.Length == 0)
            Debug.LogError("Load stream app version fail:" + versionPath);
        State.PackServerUrl = url;
        State.IsTailUpdate = true;
        State.WaitDownLoad = needWaitToContinueDownload;
        StartVersionCheckThreadProc(state => new TailUpdate(url, state).Run(), state => state.TailPackUpdateComplete = true);
    }

    /// <summary>Ends a running update. What it has loaded serves the next one.</summary>
    public static void StopVesionCheckThreadProc() => State.StopRunning();

    private static async Task ReadServerVersion(string server, UpdateState state)
    {
        var address = server + AssetsPath.PlatformPath + AssetsPath.RES_VERSION;
        var version = await new UpdateDownload(state).Get(address, "The server does not tell its version", isLatest: true).ConfigureAwait(false);
        ServerConfig.ServerResVersion = Encoding.UTF8.GetString(version).Trim();
    }

    private static void StartVersionCheckThreadProc(Func<UpdateState, Task<bool>> update, Action<UpdateState> complete)
    {
        var state = State;
        state.Running = Run();

        async Task Run()
        {
            try
            {
                Debug.Log("VesionCheckThreadProc started！");
                Debug.Log($"IsTailUpdate：{state.IsTailUpdate}");
                state.NeedUpdate = true;
                CreateUpdateDirectory();
                state.NeedSaveVersion = await update(state).ConfigureAwait(false);
                state.NeedUpdate = false;
                if (state.RecordsLoaded)
                    LogCompletion(state);
                complete(state);
            }
            catch (OperationCanceledException) when (state.Stop.IsCancellationRequested)
            {
                Debug.Log("The update was stopped.");
            }
            catch (Exception e)
            {
                state.FailedDes = e.Message;
                state.IsDiskFull = DiskSpace.IsLacking(e);
                state.DownLoadFailed = true;
                Debug.LogError($"The update is not installed, the game keeps its resources: {e.Message}");
            }
        }
    }

    private static void LogCompletion(UpdateState state)
    {
        var way = state.TotalDownloadCount > 0 ? "" : "2";
        Debug.Log($"PatchUpdateComplete{way}：{!state.IsTailUpdate},TailPackUpdateComplete{way}：{state.IsTailUpdate}");
    }
}

/// <summary>Why an update cannot go on.</summary>
public sealed class UpdateException(string message, Exception? cause = null) : Exception(message, cause);
