using System.Text;
using Com.Config;
using Game.App;
using Utility;

namespace Com.Res;

/// <summary>For builds that ship only their first resources: fetches packs with the rest, a few at a time.</summary>
internal sealed class TailUpdate(string server, UpdateState state)
{
    private const int MaxTries = 3;

    private readonly string folder =
        $"{server}{AssetsPath.PlatformPath}{AssetsPath.TAIL_RESOURCE}{ServerConfig.LocalStreamAppVersion}/{AssetsPath.SPLIT_RESOURCE}";
    private readonly UpdateDownload download = new(state);

    /// <summary>
    /// Runs the update, and returns whether anything was loaded. The player may not be watching, so it retries by itself.
    /// </summary>
    public async Task<bool> Run()
    {
        for (var tries = 1; ; tries++)
        {
            try
            {
                return await RunOnce().ConfigureAwait(false);
            }
            catch (UpdateException e) when (tries < MaxTries)
            {
                Debug.LogWarning($"The missing resources are asked for again: {e.Message}");
            }
        }
    }

    private async Task<bool> RunOnce()
    {
        var sums = await GetLatest(AssetsPath.ASSETS_BUNDLE_MD5, "download md5 record fail").ConfigureAwait(false);
        var contents = await GetContents().ConfigureAwait(false);
        var signature = await GetLatest(UpdateSignature.FileName, "It is not signed").ConfigureAwait(false);
        Singletons.Get<UpdateSignature>().Check(ServerConfig.LocalStreamAppVersion, sums, contents, signature);

        var listPath = ResPackPath.SandboxRoot + AssetsPath.TAIL_PACK_LIST;
        var owned = File.Exists(listPath) ? FileIO.ReadFileByLine(listPath, isFilter: true) : [];
        state.TailPackList = owned;
        var expected = ReadPairs(sums)
            .ToDictionary(line => line.Key, line => new RecordInfo(line.Value.Split('+')[0], line.Value.Split('+')[^1]));
        var packs = FindMissingPacks(contents, owned);
        state.ResetCounts();
        state.SetTotals(packs.Count, packs.Sum(pack => expected.GetValueOrDefault(pack.Name)?.Size ?? 0));
        await state.WhenWanted.ConfigureAwait(false);

        await Install(packs, expected, contents, owned).ConfigureAwait(false);
        return packs.Count > 0;
    }

    /// <summary>The list of which bundles each pack holds.</summary>
    private async Task<byte[]> GetContents()
    {
        try
        {
            return await GetLatest(AssetsPath.SPLIT_TAIL_PACK_RECORD, "download server split pack info fail").ConfigureAwait(false);
        }
        catch (UpdateException)
        {
            Debug.LogError($"Get server split pack info fail,please check:{folder}{AssetsPath.SPLIT_TAIL_PACK_RECORD}");
            throw;
        }
    }

    private Task<byte[]> GetLatest(string name, string failure) => download.Get(folder + name, failure, isLatest: true);

    /// <summary>Downloads packs, a few at a time. Each group is installed before the next one is downloaded.</summary>
    private async Task Install(List<TailPack> packs, Dictionary<string, RecordInfo> expected, byte[] contents, List<string> owned)
    {
        state.ThreadNum = ServerOption.IsUseNewPatchUpdate && !ServerOption.IsUseBackGroundThreadNum
            ? 1
            : Math.Max(1, ServerConfig.GetFirstPackUpdateThredNum());
        foreach (var batch in packs.Chunk(state.ThreadNum))
        {
            var staged = new StagedFiles(ResPackPath.SandboxRoot);
            await Task.WhenAll(batch.Select(pack => Fetch(pack.Name, expected, staged))).ConfigureAwait(false);
            owned = [.. owned.Union(batch.SelectMany(static pack => pack.Bundles))];
            staged.Put(AssetsPath.TAIL_PACK_LIST, string.Join('\n', owned));
            staged.Put(AssetsPath.SPLIT_TAIL_PACK_RECORD, contents);
            staged.Commit();
            state.TailPackList = owned;
        }
    }

    /// <summary>The packs with bundles that are not on the device yet.</summary>
    private static List<TailPack> FindMissingPacks(byte[] contents, List<string> owned)
    {
        var packs = new List<TailPack>();
        foreach (var (name, bundleNames) in ReadPairs(contents))
        {
            var bundles = bundleNames.Split('_').Select(static bundle => AssetsPath.ASSET_BUNDLES + bundle).ToList();
            if (bundles.Except(owned).Any())
                packs.Add(new(name, bundles));
        }

        return packs;
    }

    private async Task Fetch(string pack, Dictionary<string, RecordInfo> expected, StagedFiles staged)
    {
        if (!expected.TryGetValue(pack, out var info))
            throw new UpdateException($"Check MD5 Fail: {pack} is not in the list");
        var target = AssetsPath.ASSET_BUNDLES + pack;
        if (staged.Has(target, info))
            state.CountFile(info.Size);
        else
            await download.HTTPDownloadFile2(folder + pack, staged.PathOf(target), info).ConfigureAwait(false);
        staged.AddWritten(target);
    }

    /// <summary>Reads lines of "name=value"; of two equal names the first counts.</summary>
    private static IEnumerable<KeyValuePair<string, string>> ReadPairs(byte[] text) =>
        Encoding.UTF8.GetString(text).Split('\n', StringSplitOptions.TrimEntries)
            .Select(line => line.Split('=')).Where(parts => parts.Length == 2)
            .Select(parts => KeyValuePair.Create(parts[0], parts[1])).DistinctBy(pair => pair.Key);

    private sealed record TailPack(string Name, List<string> Bundles);
}
