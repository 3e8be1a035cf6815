using System.Text.Json;

namespace Game.App;

/// <summary>Where a single picture lies: the bundle that holds it and its name in there.</summary>
public sealed record SpriteInfo(string resID, string? packID, string? spriteName);

/// <summary>
/// Knows which other bundles each bundle of assets needs, and which pictures they hold. A client without bundles has neither list.
/// </summary>
public sealed class ManifestConfig
{
    private const string BundleListFile = "AssetBundles";
    private const string BundleList = "AssetBundleManifest";

    private readonly Dictionary<string, string[]> dependencies = [];
    private readonly Dictionary<string, SpriteInfo> sprites = [];

    public static ManifestConfig Instance => Singletons.Get<ManifestConfig>();

    /// <summary>All bundles that a bundle needs, directly or through others.</summary>
    public IReadOnlyList<string> GetAllDependencies(string id)
    {
        var needed = new List<string>(GetDirectDependencies(id));
        for (var i = 0; i < needed.Count; i++)
            needed.AddRange(GetDirectDependencies(needed[i]).Where(other => other != id && !needed.Contains(other)));
        return needed;
    }

    public IReadOnlyList<string> GetAllDependencies(int id) => GetAllDependencies(id.ToString());

    /// <summary>The names of all bundles.</summary>
    [ForScripts]
    public IReadOnlyCollection<string> GetAllAssets() => dependencies.Keys;

    public IReadOnlyList<string> GetDirectDependencies(string id) => dependencies.GetValueOrDefault(id, []);

    [ForScripts]
    public SpriteInfo? GetSpriteInfo(string key) => sprites.GetValueOrDefault(key);

    /// <summary>Reads both lists, where there are any.</summary>
    public void LoadManifest()
    {
        dependencies.Clear();
        sprites.Clear();
        var bundleListPath = AssetsPath.GetResPackPath(BundleListFile);
        Debug.Log("LoadFromFile:" + bundleListPath);
        Read(BundleList, bundleListPath, text =>
        {
            Debug.Log($"{BundleList} Start Load:{bundleListPath}");
            foreach (var (bundle, neededBundles) in JsonSerializer.Deserialize<Dictionary<string, string[]>>(text) ?? [])
                dependencies.Add(bundle, neededBundles);
            Debug.Log($"{BundleList} loaded: {BundleList}");
        });
        Read("SpriteManifest", AssetsPath.GetDataPackPath(AssetsPath.CONFIG_RES + AssetsPath.SPRITE_MANIFEST), text =>
        {
            foreach (var line in text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
                if (line.Split('|') is [var id, .. var rest])
                    sprites.TryAdd(id, new(id, rest.ElementAtOrDefault(0), rest.ElementAtOrDefault(1)));
        });
    }

    private static void Read(string list, string path, Action<string> parse)
    {
        if (!File.Exists(path))
        {
            Debug.Log($"{list} load www.assetBundle is null:{path}");
            return;
        }

        try
        {
            parse(File.ReadAllText(path));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or JsonException)
        {
            Debug.LogWarning($"{list} load www error:{path}: {e.Message}");
        }
    }
}
