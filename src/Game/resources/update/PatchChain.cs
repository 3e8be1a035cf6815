using Game.App;

namespace Com.Res;

/// <summary>A pack that brings the resources from one version to another.</summary>
/// <param name="sV">The version that it starts from.</param>
/// <param name="tV">The version that it leads to.</param>
/// <param name="S">Its size in bytes.</param>
/// <param name="M">The SHA-256 of the pack.</param>
public sealed record PatchRecordInfo(string sV, string tV, string S, string M)
{
    public string Step => $"{sV}_{tV}";

    /// <summary>Reads a line such as 1.0.0_1.0.1=1234+0a1b...</summary>
    public static PatchRecordInfo? Parse(string line) =>
        line.Split('=', '+', '_') is [var from, var to, var size, var sum] ? new(from.Trim(), to.Trim(), size.Trim(), sum.Trim()) : null;
}

/// <summary>Finds the packs that lead from the installed version to the newest one.</summary>
public static class PatchChain
{
    /// <summary>
    /// The shortest chain; of equally short ones that over the lower versions. Where none begins at the installed version, the
    /// pack from the server's start version serves all that came after it. Empty when there is none either.
    /// </summary>
    public static List<PatchRecordInfo> Find(string installed, string target, string start, IReadOnlyList<PatchRecordInfo> records)
    {
        var next = records.Distinct().OrderBy(record => Version.TryParse(record.tV, out var version) ? version : null).ToLookup(record => record.sV);
        var reached = new Dictionary<string, PatchRecordInfo?> { [installed] = null };
        var open = new Queue<string>([installed]);
        while (open.TryDequeue(out var version) && version != target)
            foreach (var record in next[version])
                if (reached.TryAdd(record.tV, record))
                    open.Enqueue(record.tV);

        var chain = new List<PatchRecordInfo>();
        for (var at = reached.GetValueOrDefault(target); at is not null; at = reached[at.sV])
            chain.Insert(0, at);
        return chain.Count > 0 ? chain : [.. next[start].Where(record => record.tV == target).Take(1)];
    }

    /// <summary>Whether a pack lies on the way: newer than what is installed, not beyond the target.</summary>
    public static bool IsWanted(PatchRecordInfo record, string installed, string target) =>
        AssetsPath.CompareVersion(installed, record.tV, false) && AssetsPath.CompareVersion(record.tV, target, true);
}
