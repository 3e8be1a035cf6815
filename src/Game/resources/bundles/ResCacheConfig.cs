using Com.Config;
using Game.App;
using Utility;

namespace ResDisposal;

/// <summary>Which bundles are worth keeping on which map: a list that authors write and the game does not need.</summary>
public sealed partial class ResCacheConfig : CLocalConfig<ResCacheConfig>
{
    public static string GetPath() => AssetsPath.dataPath + "_SRC/Config/Assets/ResCacheList.json";

    public override void Load() => CacheList = JsonIO.ReadJson<Dictionary<string, List<int>>>(GetPath()) ?? [];
}
