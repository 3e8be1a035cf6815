using Game.App;

namespace Com.Res;

/// <summary>The packs that lead from the installed version to the newest one.</summary>
public static partial class ResUpdateManager
{
    /// <summary>
    /// The packs that lead from the installed version to the target in the fewest steps; of equally short ways the one over the
    /// lower versions. Where none leads there, the pack from the start version to the target serves. Empty when that is missing too.
    /// </summary>
    public static List<PatchRecordInfo> GetNeedDownLoadVersionList(
        string installed, string target, string start, IReadOnlyList<PatchRecordInfo> records)
    {
        if (records.Count == 0)
        {
            Debug.LogError("Source data list is empty!");
            return [];
        }

        var packsFrom = records.Distinct().OrderBy(record => Version.TryParse(record.tV, out var version) ? version : null)
            .ToLookup(record => record.sV);
        var packTo = new Dictionary<string, PatchRecordInfo?> { [installed] = null };
        var unvisited = new Queue<string>([installed]);
        while (unvisited.TryDequeue(out var version) && version != target)
            foreach (var record in packsFrom[version])
                if (packTo.TryAdd(record.tV, record))
                    unvisited.Enqueue(record.tV);

        var chain = new List<PatchRecordInfo>();
        for (var step = packTo.GetValueOrDefault(target); step is not null; step = packTo[step.sV])
            chain.Insert(0, step);
        if (chain.Count > 0)
            return chain;
        LogMissingWay(installed, target, records);
        return [.. packsFrom[start].Where(record => record.tV == target).Take(1)];
    }

    /// <summary>Whether a pack lies on the way: newer than what is installed, not beyond the target.</summary>
    internal static bool IsWanted(PatchRecordInfo record, string installed, string target) =>
        AssetsPath.CompareVersion(installed, record.tV, includeEquality: false)
            && AssetsPath.CompareVersion(record.tV, target, includeEquality: true);

    private static void LogMissingWay(string installed, string target, IReadOnlyList<PatchRecordInfo> records)
    {
        if (!HasPack(installed))
        {
            Debug.LogWarning("Not find cure version! " + installed);
            return;
        }

        if (!HasPack(target))
            Debug.LogWarning("Not find end version! " + target);
        Debug.LogWarning("List is not contains end verison:" + target);

        bool HasPack(string version) => records.Any(record => record.sV == version || record.tV == version);
    }
}
