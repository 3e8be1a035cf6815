namespace Game.Ui;

/// <summary>
/// The repeated rows of a screen. Each new row is a copy of a template. Rows that are given back are hidden, and used again when the screen
/// is filled the next time. Each kind of row has a cache, usually under the name of the component on its rows.
/// </summary>
public sealed partial class LocalViewObjectPool : Component
{
    private readonly Dictionary<string, Cache> caches = [];

    public static LocalViewObjectPool Create(SceneObject parent)
    {
        var holder = new SceneObject("LocalPool", new Engine.Ui.RectTransform(), parent);
        var pool = holder.AddComponent<LocalViewObjectPool>();
        holder.SetActive(false);
        return pool;
    }

    /// <summary>
    /// Creates a pool of item cells for a window. Their template is loaded first. If it is missing, there is no callback.
    /// </summary>
    public static void CreateForItems(Component window, Action<LocalViewObjectPool> ready) =>
        UIResourceCreator.Instance.GetPropOneEquip(window.Transform, cell =>
        {
            if (cell is null)
                return;
            cell.SceneObject.SetActive(false);
            var pool = Create(window.SceneObject);
            pool.CreateCache<PropOneEquip>(cell.SceneObject);
            ready(pool);
        });

    /// <summary>Sets the template for a name. A second one for the same name is ignored.</summary>
    public void CreateCache(string name, SceneObject copyItem, Transform? rootParent = null) =>
        caches.TryAdd(name, new(rootParent ?? Transform, copyItem));

    public void CreateCache<T>(SceneObject copyItem) => CreateCache(typeof(T).Name, copyItem);

    /// <summary>Takes a row, which the caller puts where it belongs; null when the name has no template.</summary>
    public T? DeQueue<T>(string? name = null) where T : class => DeQueueWithName<T>(name ?? typeof(T).Name, itemName: "");

    public T? DeQueueWithName<T>(string name, string itemName) where T : class
    {
        if (!caches.TryGetValue(name, out var cache))
            return null;
        var item = cache.Dequeue(itemName);
        return item as T ?? item.Transform as T ?? item.GetComponent<T>();
    }

    public void EnQueue(string name, SceneObject item)
    {
        if (caches.TryGetValue(name, out var cache))
            cache.EnQueue(item);
        else
            Debugger.Log($"enqueue {name} dont have");
    }

    public void EnQueue<T>(SceneObject item) => EnQueue(typeof(T).Name, item);

    /// <summary>Takes back all rows of a name.</summary>
    public void Collect(string name) => caches.GetValueOrDefault(name)?.Collect();

    public void Collect<T>() => Collect(typeof(T).Name);

    /// <summary>The rows of one template.</summary>
    public sealed class Cache(Transform rootParent, SceneObject copyItem)
    {
        private readonly List<SceneObject> shown = [];
        private readonly Queue<SceneObject> freeItems = [];

        public SceneObject Dequeue(string name = "")
        {
            // Rows that were destroyed with their screen are skipped.
            SceneObject? item = null;
            while (!item.Exists() && freeItems.Count > 0)
                item = freeItems.Dequeue();
            if (!item.Exists())
                item = copyItem.Copy();
            shown.Add(item);
            if (name.Length > 0)
                item.Name = name;
            item.SetActive(true);
            return item;
        }

        public void EnQueue(SceneObject item)
        {
            shown.Remove(item);
            Store(item);
        }

        /// <summary>Takes back all rows. The one that was handed out last is used first again.</summary>
        public void Collect()
        {
            for (var i = shown.Count - 1; i >= 0; i--)
                Store(shown[i]);
            shown.Clear();
        }

        [ForScripts]
        public void Destroy()
        {
            Collect();
            while (freeItems.TryDequeue(out var item))
                item.Destroy();
        }

        private void Store(SceneObject item)
        {
            if (!item.Exists())
                return;
            item.SetActive(false);
            item.Transform.SetParent(rootParent, keepWorldPlace: false);
            freeItems.Enqueue(item);
        }
    }
}
