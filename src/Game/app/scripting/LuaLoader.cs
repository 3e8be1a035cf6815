using System.IO.Compression;

namespace Com.Res;

/// <summary>Finds script files in the bundles that are registered, by their path below the scripts' folder.</summary>
public sealed class LuaLoader
{
    private readonly Dictionary<string, IReadOnlyDictionary<string, string>> bundles = new(StringComparer.OrdinalIgnoreCase);

    public void AddBundle(string bundleName, IReadOnlyDictionary<string, string> scripts) => bundles.TryAdd(bundleName, scripts);

    /// <summary>Whether the bundle of a path is registered; only its file name up to the first dot counts.</summary>
    [ForScripts]
    public bool LuaAssetsBundleLoaded(string path) => bundles.ContainsKey(BundleName(path));

    /// <summary>The text of a script such as "login/Servers.lua", or null.</summary>
    public string? Read(string name) => bundles.Values.Select(b => b.GetValueOrDefault(name)).FirstOrDefault(text => text is not null);

    /// <summary>Lets go of the texts once the scripts have been loaded.</summary>
    [ForScripts]
    public void Clear() => bundles.Clear();

    public static string BundleName(string path) => path[(path.LastIndexOf('/') + 1)..].Split('.')[0];

    /// <summary>Reads a bundle: an archive of script files.</summary>
    public static IReadOnlyDictionary<string, string> ReadBundle(byte[] data)
    {
        var scripts = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        using var archive = new ZipArchive(new MemoryStream(data));
        foreach (var entry in archive.Entries)
        {
            using var reader = new StreamReader(entry.Open());
            scripts[entry.FullName] = reader.ReadToEnd();
        }

        return scripts;
    }
}
