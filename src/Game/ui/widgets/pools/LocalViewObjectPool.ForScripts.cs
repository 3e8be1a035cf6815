/*
 * Adds calls to the pool that use the type name of a component as the name of its cache, and ways
 * to look up and empty caches.
 */
namespace Game.Ui;

public sealed partial class LocalViewObjectPool
{
    public void CreateCache<T>(SceneObject parent, SceneObject copyItem) => CreateCache(typeof(T).Name, copyItem, parent.Transform);

    public T? DeQueueWithName<T>(string itemName) where T : class => DeQueueWithName<T>(typeof(T).Name, itemName);

    public bool IsCache(string name) => caches.ContainsKey(name);

    public bool IsCache<T>() => IsCache(typeof(T).Name);

    /// <summary>Destroys all rows of a name; more can be made.</summary>
    public void ClearCache(string name) => caches.GetValueOrDefault(name)?.Destroy();

    public void ClearCache<T>() => ClearCache(typeof(T).Name);

    /// <summary>
    /// Unlike ClearCache, this also forgets the templates, so DeQueue returns null until
    /// CreateCache is called again.
    /// </summary>
    public void ClearAllCache()
    {
        foreach (var cache in caches.Values)
            cache.Destroy();
        caches.Clear();
    }
}
