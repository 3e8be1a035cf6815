using Engine;
using Game.App;
using Utility;

namespace Com.Res;

/// <summary>Which assets come from bundles: their paths by the number, as text, that names the bundle.</summary>
public sealed class AssetsConfig
{
    private Dictionary<string, string> AssetsList = [];

    public AssetsConfig() => Load();

    public static AssetsConfig Instance => Singletons.Get<AssetsConfig>();

    /// <summary>Reads the installed list, or that of the package.</summary>
    public void Load()
    {
        var installed = ResPackPath.SandboxRoot + AssetsPath.ASSET_CONFIG;
        var path = File.Exists(installed) ? installed : ResPackPath.PackageRoot + AssetsPath.ASSET_CONFIG;
        AssetsList = (File.Exists(path) ? JsonIO.ReadJson<Dictionary<string, string>>(path) : null) ?? [];
    }

    public string? GetPathById(string id) => AssetsList.GetValueOrDefault(id);

    /// <summary>The number of a path, whatever its letter case; empty, with a warning, when no bundle has it.</summary>
    public string GetIdByPath(string path)
    {
        foreach (var (id, asset) in AssetsList)
            if (asset.Equals(path, StringComparison.OrdinalIgnoreCase))
                return id;
        Debug.LogWarning("AssetsList not contains path:" + path);
        return "";
    }

    public bool IsContainsPath(string path) => AssetsList.ContainsValue(path);
}
