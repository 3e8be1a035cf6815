using Game.App;

namespace Com.Res;

/// <summary>The packs that lead from the installed version to the newest one.</summary>
public static partial class ResUpdateManager
{
    /// <summary>
    /// The shortest chain; of equally short ones that over the lower versions. Where none begins at the installed version, the
    /// pack from the server's start version serves all that came after it. Empty when there is none either.
    /// </summary>
    public static List<PatchRecordInfo> GetNeedDownLoadVersionList(
        string installed, string target, string start, IReadOnlyList<PatchRecordInfo> records)
    {
        var next = records.Distinct().OrderBy(record => Version.TryParse(record.tV, out var version) ? version : null)
            .ToLookup(record => record.sV);
        var reached = new Dictionary<string, PatchRecordInfo?> { [installed] = null };
        var open = new Queue<string>([installed]);
        while (open.TryDequeue(out var version) && version != target)
            foreach (var record in next[version])
                if (reached.TryAdd(record.tV, record))
                    open.Enqueue(record.tV);

        var chain = new List<PatchRecordInfo>();
        for (var step = reached.GetValueOrDefault(target); step is not null; step = reached[step.sV])
            chain.Insert(0, step);
        return chain.Count > 0 ? chain : [.. next[start].Where(record => record.tV == target).Take(1)];
    }

    /// <summary>Whether a pack lies on the way: newer than what is installed, not beyond the target.</summary>
    internal static bool IsWanted(PatchRecordInfo record, string installed, string target) =>
        AssetsPath.CompareVersion(installed, record.tV, false) && AssetsPath.CompareVersion(record.tV, target, true);
}
