namespace Game.Ui;

/// <summary>
/// The rows of a screen that is filled often. Between two fillings they are only moved out of sight, which is faster than hiding them. To
/// fill the screen, call <see cref="clear"/>, <see cref="hold"/> with the new number of rows, and <see cref="get"/> for each row.
/// </summary>
public sealed class MutiCachePool<T> where T : Component
{
    private readonly List<T> used = [];
    private readonly List<T> cached = [];
    private LocalViewObjectPool pool = null!;

    public void Init(SceneObject parent, SceneObject copyItem)
    {
        pool = LocalViewObjectPool.Create(parent);
        pool.CreateCache<T>(copyItem);
    }

    public T get()
    {
        T item;
        if (cached.Count > 0)
        {
            item = cached[0];
            cached.RemoveAt(0);
            item.SceneObject.SetActive(true);
        }
        else
        {
            item = pool.DeQueue<T>()!;
        }

        used.Add(item);
        return item;
    }

    [ForScripts]
    public void cache(T item)
    {
        cached.Add(item);
        item.SceneObject.SetActive(false);
    }

    public void clear()
    {
        foreach (var item in used)
            item.Transform.LocalPosition = new(-5000, 0, 0);
        cached.AddRange(used);
        used.Clear();
    }

    /// <summary>Hides the rows that will not be needed.</summary>
    public void hold(int count)
    {
        for (var i = Math.Max(0, count); i < cached.Count; i++)
            cached[i].SceneObject.SetActive(false);
    }
}
