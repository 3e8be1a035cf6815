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
    public static PatchRecordInfo? Parse(string line)
    {
        var parts = line.Split(['=', '+', '_'], StringSplitOptions.TrimEntries);
        return parts is [var from, var to, var size, var sum] ? new(from, to, size, sum) : null;
    }
}
