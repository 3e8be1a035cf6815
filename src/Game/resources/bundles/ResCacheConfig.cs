using Com.Config;
using Game.App;
using Utility;

namespace ResDisposal;

/// <summary>Which bundles are worth keeping on which map: a list that authors write and the game does not need.</summary>
public sealed class ResCacheConfig : CLocalConfig<ResCacheConfig>
{
    public Dictionary<string, List<int>> CacheList { get; private set; } = [];

    public static string GetPath() => AssetsPath.dataPath + "_SRC/Config/Assets/ResCacheList.json";

    public override void Load() => CacheList = JsonIO.ReadJson<Dictionary<string, List<int>>>(GetPath()) ?? [];

    public void Save() => JsonIO.SaveJson(CacheList, GetPath());

    public List<int> GetCacheList(string map) => CacheList.GetValueOrDefault(map) ?? [];

    public void AddCache(string map, int id)
    {
        if (!CacheList.TryGetValue(map, out var ids))
            CacheList.Add(map, ids = []);
        if (!ids.Contains(id))
            ids.Add(id);
    }

    public void DelCache(string map, int id) => CacheList.GetValueOrDefault(map)?.Remove(id);
}
