/*
 * Edits in memory which ids belong to each map; only Save writes them to the file.
 */
using Utility;

namespace ResDisposal;

public sealed partial class ResCacheConfig
{
    public Dictionary<string, List<int>> CacheList { get; private set; } = [];

    public void Save() => JsonIO.SaveJson(CacheList, GetPath());

    /// <summary>
    /// A known map gives the stored list itself, an unknown one a new list outside CacheList.
    /// </summary>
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
