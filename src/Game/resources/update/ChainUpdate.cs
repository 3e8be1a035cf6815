/*
 * Brings the installed resources to the server's version through a chain of packs. Run fetches the
 * list of packs and the start version, chooses the steps, loads the release of each, downloads all
 * packs in parallel and only then installs them one after another. Downloads and installs report
 * their progress through the shared UpdateState. A pack that fails to install is deleted and ends
 * the run with an UpdateException, while the steps installed before it remain.
 */
using System.Text;
using Com.Config;
using Game.App;

namespace Com.Res;

/// <summary>Updates from version to version, with one pack for each step. A step is installed as a whole before the next one.</summary>
internal sealed class ChainUpdate(string server, UpdateState state)
{
    private const string StartVersionFile = "StartVersion.txt";
    private const string PackSuffix = "PatchPack";

    private readonly string folder = server + AssetsPath.PlatformPath;
    private readonly UpdateDownload download = new(state);

    /// <summary>Runs the update, and returns whether anything was installed.</summary>
    public async Task<bool> Run()
    {
        var installed = ServerConfig.LocalResVersion;
        var target = ServerConfig.ServerResVersion;
        // Leaves before any request to the server when the installed version is not older than the
        // target.
        if (!AssetsPath.CompareVersion(installed, target, includeEquality: false))
            return false;
        var (records, start) = await GetServerPatchInfo().ConfigureAwait(false);
        // Packs begin at the start version: what is older needs a new application.
        var hasPacks = AssetsPath.CompareVersion(start, installed, includeEquality: true);
        Debug.Log($"1.ResVersionCompare：{hasPacks}");
        if (!hasPacks)
            return false;

        var wanted = ParseRecords(records).Where(record => ResUpdateManager.IsWanted(record, installed, target)).ToList();
        var releases = await LoadReleases(ResUpdateManager.GetNeedDownLoadVersionList(installed, target, start, wanted)).ConfigureAwait(false);
        var steps = releases.Keys;
        // Comes before the downloads, and spares packs of the chosen steps so that Fetch can reuse
        // them.
        RemoveOtherPacks(steps);
        state.SetTotals(steps.Count, steps.Sum(step => new RecordInfo(step.M, step.S).Size));
        state.ThreadNum = ServerOption.IsUseBackGroundThreadNum ? ResUpdateManager.ConfiguredParallelLoads : 1;
        var options = new ParallelOptions { MaxDegreeOfParallelism = state.ThreadNum, CancellationToken = state.Stop.Token };
        // Every pack must have arrived before the first is installed, so a failed download leaves
        // the installed files untouched.
        await Parallel.ForEachAsync(steps, options, Fetch).ConfigureAwait(false);
        // Goes in the order in which LoadReleases added the steps, since each pack builds on the
        // version before it.
        foreach (var (step, release) in releases)
            Install(step, release);
        return steps.Count > 0;
    }

    /// <summary>
    /// The packs that there are, and the version from which they lead on. Without either the server counts as out of reach.
    /// </summary>
    private async Task<(string Records, string Start)> GetServerPatchInfo()
    {
        // Set in advance and cleared only after both texts have arrived, so an exception from
        // either leaves it true.
        state.WWWDownloadfail = true;
        var records = await GetText(AssetsPath.PATCH_RECORD, "download patch info record fail", canBeEmpty: true).ConfigureAwait(false);
        var start = await GetText(StartVersionFile, "download start version record fail", canBeEmpty: false).ConfigureAwait(false);
        state.WWWDownloadfail = false;
        return (records, start);
    }

    /// <summary>The version to which each step leads, in their order. Those to a version whose records are empty are left out.</summary>
    private async Task<OrderedDictionary<PatchRecordInfo, Release>> LoadReleases(List<PatchRecordInfo> steps)
    {
        // Keeps the order of insertion, which Run relies on when it installs.
        var releases = new OrderedDictionary<PatchRecordInfo, Release>();
        foreach (var step in steps)
        {
            var release = await Release.Load(download, step.tV, FolderUrlOf(step)).ConfigureAwait(false);
            if (release.Data.Count == 0 || release.Bundles.Count == 0)
                continue;
            releases.Add(step, release);
            state.ServerRecordList[step.Step] = release;
        }

        return releases;
    }

    /// <summary>Removes the packs of an earlier update that was interrupted, when this one takes another way.</summary>
    private static void RemoveOtherPacks(IEnumerable<PatchRecordInfo> steps)
    {
        // Comparing only the beginning also spares files with something after the pack's name: for
        // a Step of "X", both "XPatchPack" and "XPatchPack.tmp" stay. With no steps, every file
        // that fits the pattern goes.
        foreach (var file in Directory.EnumerateFiles(ResPackPath.SandboxRoot, $"*{PackSuffix}*"))
            if (!steps.Any(step => Path.GetFileName(file).StartsWith(PackNameOf(step), StringComparison.Ordinal)))
                File.Delete(file);
    }

    private async ValueTask Fetch(PatchRecordInfo step, CancellationToken _)
    {
        var expected = new RecordInfo(step.M, step.S);
        // A pack that an earlier run already downloaded whole is only counted, not loaded again.
        if (expected.Matches(PackPathOf(step)))
            state.CountFile(expected.Size);
        else
            await download.HTTPDownloadFile2(FolderUrlOf(step) + PackNameOf(step), PackPathOf(step), expected).ConfigureAwait(false);
    }

    private void Install(PatchRecordInfo step, Release release)
    {
        try
        {
            state.isUnPacking = true;
            // Files are first gathered here, and release.Install gets them only after the whole
            // pack has passed its checks. A bad entry in the middle therefore installs nothing of
            // this step.
            var staged = new StagedFiles(ResPackPath.SandboxRoot);
            UnPackPatchResource(PackPathOf(step), release, staged);
            // The pack lies in the same folder as the resources, so its removal is staged along
            // with the files it brought.
            staged.Remove(PackNameOf(step));
            release.Install(staged, state);
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            // Without the pack at this path, a later run has to download it anew instead of
            // meeting the same failure again.
            File.Delete(PackPathOf(step));
            throw new UpdateException($"UnPackPatch fail:{e.Message}", e);
        }
        finally
        {
            state.isUnPacking = false;
        }
    }

    /// <summary>Gathers the files of a pack. Each must be what the signed records say, and none may be missing.</summary>
    private void UnPackPatchResource(string path, Release release, StagedFiles staged)
    {
        // Starts with all files that the step has to bring; each entry read strikes out its name.
        var missing = release.ChangedFiles().ToDictionary();
        using var pack = File.OpenRead(path);
        var table = PackFile.ReadTable(pack);
        state.CheckSize = 0;
        state.TotalCheckSize = table.Count;
        foreach (var entry in table)
        {
            var bytes = new byte[entry.Length];
            pack.Position = entry.Start;
            pack.ReadExactly(bytes);
            _ = staged.PathOf(entry.Name); // refuses a name that leads out of the folder
            // A name that the records lack yields the default value here instead of a
            // KeyNotFoundException, and goes through the same comparison.
            if (release.Files.GetValueOrDefault(entry.Name) != RecordInfo.Of(bytes))
                throw new InvalidDataException($"'{entry.Name}' is not what the update's record says");
            staged.Put(entry.Name, bytes);
            missing.Remove(entry.Name);
            state.CheckSize++;
        }

        // If A and B have changed and the pack holds only A, B is left over and the step is
        // refused, although every entry was correct by itself.
        if (missing.Count > 0)
            throw new InvalidDataException($"The pack lacks '{missing.Keys.First()}'");
    }

    private static string PackNameOf(PatchRecordInfo step) => step.Step + PackSuffix;

    private static string PackPathOf(PatchRecordInfo step) => ResPackPath.SandboxRoot + PackNameOf(step);

    private string FolderUrlOf(PatchRecordInfo step) => $"{folder}{step.Step}{AssetsPath.PATCH_RESOURCE}";

    private async Task<string> GetText(string name, string failure, bool canBeEmpty)
    {
        try
        {
            var text = Encoding.UTF8.GetString(await download.Get(folder + name, failure, isLatest: true).ConfigureAwait(false)).Trim();
            // The text is trimmed first, so one of mere white space counts as empty. The exception
            // is thrown inside the try and is thus logged like a failed download.
            return text.Length > 0 || canBeEmpty ? text : throw new UpdateException($"{failure}: it is empty");
        }
        catch (UpdateException e)
        {
            Debug.LogError($"Server lose {name},please check,www url:{folder}{name}www error:{e.Message}");
            throw;
        }
    }

    private static IEnumerable<PatchRecordInfo> ParseRecords(string records)
    {
        // TrimEntries also strips the '\r' of Windows line ends. A line that cannot be parsed
        // costs only that record, not the update.
        foreach (var line in records.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
            if (PatchRecordInfo.Parse(line) is { } record)
                yield return record;
            else
                Debug.LogWarning($"The patch list has a line that cannot be read: {line}");
    }
}
