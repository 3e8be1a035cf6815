using Game.App;
using Utility;

namespace Com.Res;

/// <summary>Knows the assets that come from bundles.</summary>
public sealed partial class AssetsConfig
{
    public AssetsConfig() => Load();

    public static AssetsConfig Instance => Singletons.Get<AssetsConfig>();

    /// <summary>The paths of the assets, by the number (as text) that names their bundle.</summary>
    public Dictionary<string, string> AssetsList { get; private set; } = [];

    /// <summary>Reads the installed list. When it is missing or damaged, that of the package counts.</summary>
    public void Load()
    {
        var installed = ResPackPath.SandboxRoot + AssetsPath.ASSET_CONFIG;
        var list = File.Exists(installed) ? Read(installed) : null;
        AssetsList = list ?? Read(ResPackPath.PackageRoot + AssetsPath.ASSET_CONFIG) ?? [];
    }

    public string? GetPathById(string id) => AssetsList.GetValueOrDefault(id);

    private static Dictionary<string, string>? Read(string path) => JsonIO.ReadJson<Dictionary<string, string>>(path);
}
