namespace Game.Battle;

/// <summary>Copies of one template each, by a name: of a resource, or of an object that somebody hands over.</summary>
public sealed class PathObjectPool : Qel.SingletonComponent<PathObjectPool>
{
    private readonly Dictionary<string, PoolCache> cacheDict = [];

    public static bool HasPool(string path) => Instance.cacheDict.ContainsKey(path);

    public static void CreatePool(string path) => Instance.cacheDict.TryAdd(path, new ResourcePool(Instance.Transform, path));

    public static void CreatePool(string poolKey, SceneObject obj) => Instance.cacheDict.TryAdd(poolKey, new CustomPool(Instance.Transform, obj));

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

    /// <summary>One kind of object. What waits is switched off under the pool.</summary>
    public abstract class PoolCache(Transform cacheParent, Func<SceneObject> create) : Qel.SceneObjectPool<SceneObject>(create, OnGet, obj => OnRelease(obj, cacheParent))
    {
        public void OnPoolDestroy()
        {
            while (countInactive > 0)
                Get().Destroy();
        }

        private static void OnGet(SceneObject obj)
        {
            obj.Transform.SetParent(null);
            obj.SetActive(true);
        }

        private static void OnRelease(SceneObject obj, Transform cacheParent)
        {
            obj.SetActive(false);
            obj.Transform.SetParent(cacheParent);
        }
    }

    public sealed class ResourcePool(Transform cacheParent, string resPath) : PoolCache(cacheParent, () => Singletons.Get<Templates>().Make(resPath));

    public sealed class CustomPool(Transform cacheParent, SceneObject origin) : PoolCache(cacheParent, () => origin.Copy());
}
