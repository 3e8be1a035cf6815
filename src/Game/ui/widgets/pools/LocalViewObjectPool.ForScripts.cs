namespace Game.Ui;

public sealed partial class LocalViewObjectPool
{
    public void CreateCache<T>(SceneObject parent, SceneObject copyItem) => CreateCache(typeof(T).Name, copyItem, parent.Transform);

    public T? DeQueueWithName<T>(string itemName) where T : class => DeQueueWithName<T>(typeof(T).Name, itemName);

    public bool IsCache(string name) => m_Cache.ContainsKey(name);

    public bool IsCache<T>() => IsCache(typeof(T).Name);

    /// <summary>Destroys all rows of a name; more can be made.</summary>
    public void ClearCache(string name) => m_Cache.GetValueOrDefault(name)?.Destroy();

    public void ClearCache<T>() => ClearCache(typeof(T).Name);

    public void ClearAllCache()
    {
        foreach (var cache in m_Cache.Values)
            cache.Destroy();
        m_Cache.Clear();
    }
}
