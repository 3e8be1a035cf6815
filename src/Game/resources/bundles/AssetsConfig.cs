using Game.App;
using Utility;

namespace Com.Res;

/// <summary>Which assets come from bundles: their paths by the number, as text, that names the bundle.</summary>
public sealed partial class AssetsConfig
{
    public AssetsConfig() => Load();

    public static AssetsConfig Instance => Singletons.Get<AssetsConfig>();

    public Dictionary<string, string> AssetsList { get; private set; } = [];

    /// <summary>Reads the installed list; that of the package when there is none or it is damaged.</summary>
    public void Load()
    {
        var installed = ResPackPath.SandboxRoot + AssetsPath.ASSET_CONFIG;
        var list = File.Exists(installed) ? Read(installed) : null;
        AssetsList = list ?? Read(ResPackPath.PackageRoot + AssetsPath.ASSET_CONFIG) ?? [];
    }

    public string? GetPathById(string id) => AssetsList.GetValueOrDefault(id);

    private static Dictionary<string, string>? Read(string path) => JsonIO.ReadJson<Dictionary<string, string>>(path);
}
