using System.Diagnostics;
using Com.Config;
using Game.App;

namespace Com.Res;

/// <summary>Fetches every single file that differs from the newest version.</summary>
internal sealed class ManifestUpdate(string server, UpdateState state)
{
    private readonly string folder = server + AssetsPath.PlatformPath;

    /// <summary>Runs the update, and returns whether anything was installed.</summary>
    public async Task<bool> Run()
    {
        var hasNewResources = ServerConfig.HasNewResources;
        Debug.Log($"1.ResVersionCompare：{hasNewResources}");
        if (!hasNewResources)
            return false;
        var download = new UpdateDownload(state);
        var staged = new StagedFiles(ResPackPath.SandboxRoot);
        var clock = Stopwatch.StartNew();
        if (await Load(download).ConfigureAwait(false) is not { } release)
            return false;
        state.ServerRecordList[release.Version] = release;
        var changes = release.ChangedFiles();
        var bundleCount = changes.Count(static file => file.Key.StartsWith(AssetsPath.ASSET_BUNDLES, StringComparison.Ordinal));
        Debug.Log($"need download data count: {changes.Count - bundleCount}");
        Debug.Log($"need download res count: {bundleCount}");
        state.SetTotals(changes.Count, changes.Sum(file => file.Value.Size));
        state.ThreadNum = ServerConfig.IsSwitchedOn(AppMask.CheckDownloads)
            ? ResUpdateManager.ConfiguredParallelLoads
            : ParallelLoadsFor(clock.Elapsed);

        var options = new ParallelOptions { MaxDegreeOfParallelism = state.ThreadNum, CancellationToken = state.Stop.Token };
        await Parallel.ForEachAsync(changes, options, Fetch).ConfigureAwait(false);
        release.Install(staged, state);
        ResUpdateManager.LogSavedVersions();
        return true;

        async ValueTask Fetch(KeyValuePair<string, RecordInfo> file, CancellationToken _)
        {
            var (name, info) = file;
            if (staged.Has(name, info))
                state.CountFile(info.Size);
            else
                await download.HTTPDownloadFile2(folder + name, staged.PathOf(name), info).ConfigureAwait(false);
            staged.AddWritten(name);
        }
    }

    /// <summary>
    /// The version that the server offers; null when it is older than the installed one and its makers have not signed the step back.
    /// </summary>
    private async Task<Release?> Load(UpdateDownload download)
    {
        try
        {
            return await Release.Load(download, ServerConfig.ServerResVersion, folder + AssetsPath.RECORD).ConfigureAwait(false);
        }
        catch (InvalidDataException e) when (Release.IsOlderThanInstalled(ServerConfig.ServerResVersion))
        {
            Debug.LogWarning($"The server has older resources, which are not installed: {e.Message}");
            return null;
        }
    }

    /// <summary>How many files are loaded side by side: the more, the faster the records came.</summary>
    private static int ParallelLoadsFor(TimeSpan recordTime) => recordTime.TotalSeconds switch
    {
        < 1 => 6,
        < 2 => 5,
        < 3 => 4,
        < 5 => 3,
        < 7 => 2,
        _ => 1,
    };
}
