namespace Game.Battle;

public sealed partial class PathObjectPool
{
    private readonly Dictionary<string, PoolCache> cacheDict = [];

    public static bool HasPool(string path) => Instance.cacheDict.ContainsKey(path);

    public static void CreatePool(string path) => Instance.cacheDict.TryAdd(path, new ResourcePool(Instance.Transform, path));

    public static void CreatePool(string poolKey, SceneObject obj) =>
        Instance.cacheDict.TryAdd(poolKey, new CustomPool(Instance.Transform, obj));

    public static SceneObject Instantiate(string resPath)
    {
        if (!HasPool(resPath))
            CreatePool(resPath);
        return Get(resPath)!;
    }

    public static SceneObject? Get(string poolKey) => Instance.cacheDict.GetValueOrDefault(poolKey)?.Get();

    public static bool Release(string poolKey, SceneObject obj)
    {
        if (!Instance.cacheDict.TryGetValue(poolKey, out var pool))
            return false;
        pool.Release(obj);
        return true;
    }

    /// <summary>Ends what waits. What is in use stays.</summary>
    public static void DeletePool(string path)
    {
        if (Instance.cacheDict.Remove(path, out var pool))
            pool.OnPoolDestroy();
    }

    public static void Clear()
    {
        foreach (var key in Instance.cacheDict.Keys.ToList())
            DeletePool(key);
    }
}
