using Com.Base;
using Game.App;

namespace Com.Res;

/// <summary>Loads what the game cannot start without: tables, scripts, and the bundles that table ResCache names.</summary>
public sealed class ResCacheManager : BaseManager
{
    private List<(int Type, string Id)>? resourceCache;
    private int lastCacheType;

    private static bool HasBundles => GameConfig.IsPack && !GameConfig.IsResSync;

    /// <summary>Loads tables, scripts and bundles, and calls back.</summary>
    public void StartCache(Action callback) =>
        facade.ResMgr!.Initialize(() => GameTable.Instance.CacheConfig(() => CacheLuaBundle(callback)));

    /// <summary>Forgets the scripts, before everything is loaded again. Bundles that were loaded stay.</summary>
    public void CleanUp() => LocalConfig.CleanUp();

    /// <summary>Loads the next group in the background: 1 for the login, 2 for the home screen, 3 after the first door.</summary>
    public void CacheResBack(int cacheType)
    {
        if (!HasBundles || cacheType <= lastCacheType)
            return;
        lastCacheType = cacheType;
        foreach (var id in GetBundleIds(cacheType))
            facade.ResMgr?.StartLoad(id, onLoaded: null);
    }

    private void CacheLuaBundle(Action callback)
    {
        ShowProgress(0.4f);
        LocalConfig.CacheLuaConfig(() =>
        {
            if (HasBundles)
                CacheRes(callback);
            else
                callback();
        });
    }

    private void ShowProgress(float progress) => facade.PanelMgr?.Loading?.UpdateProgress(progress, progress + 0.1f);

    private void CacheRes(Action callback)
    {
        ShowProgress(0.6f);
        var ids = GetBundleIds(cacheType: 0);
        var loaded = 0;
        ShowProgress(0.7f);
        if (ids.Count == 0)
            callback();
        foreach (var id in ids)
            facade.ResMgr!.StartLoad(id, (_, _) =>
            {
                loaded++;
                var progress = loaded / (float)ids.Count;
                facade.PanelMgr?.Loading?.UpdateProgress(progress, progress);
                if (loaded == ids.Count)
                    callback();
            });
    }

    /// <summary>The bundles of a group: 0 for the start, then as <see cref="CacheResBack"/> numbers them.</summary>
    private List<string> GetBundleIds(int cacheType)
    {
        resourceCache ??= ReadResCache();
        return [.. resourceCache.Where(row => row.Type == cacheType).Select(row => row.Id)];
    }

    private static List<(int Type, string Id)> ReadResCache()
    {
        var rows = LogicClientConfig.Instance.GetTable("ResCache")?.AllData ?? [];
        return [.. rows.Select(row => (row.GetInt("CacheType", 0), row.GetInt("ResID", -1).ToString()))];
    }
}
