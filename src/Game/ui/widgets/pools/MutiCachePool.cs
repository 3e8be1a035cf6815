namespace Game.Ui;

/// <summary>
/// Rows of a screen that is filled often: between two fillings they only move out of sight. <see cref="clear"/>,
/// <see cref="hold"/> with the new number, then <see cref="get"/> as often.
/// </summary>
public sealed class MutiCachePool<T> where T : Component
{
    private readonly List<T> mUsed = [];
    private readonly List<T> mCached = [];
    private LocalViewObjectPool mPool = null!;

    public void Init(SceneObject parent, SceneObject copyItem)
    {
        mPool = LocalViewObjectPool.Create(parent);
        mPool.CreateCache<T>(copyItem);
    }

    public T get()
    {
        T item;
        if (mCached.Count > 0)
        {
            item = mCached[0];
            mCached.RemoveAt(0);
            item.SceneObject.SetActive(true);
        }
        else
        {
            item = mPool.DeQueue<T>()!;
        }

        mUsed.Add(item);
        return item;
    }

    [ForScripts]
    public void cache(T item)
    {
        mCached.Add(item);
        item.SceneObject.SetActive(false);
    }

    public void clear()
    {
        foreach (var item in mUsed)
            item.Transform.LocalPosition = new(-5000, 0, 0);
        mCached.AddRange(mUsed);
        mUsed.Clear();
    }

    /// <summary>Hides those beyond the number that is needed.</summary>
    public void hold(int count)
    {
        for (var i = Math.Max(0, count); i < mCached.Count; i++)
            mCached[i].SceneObject.SetActive(false);
    }
}
