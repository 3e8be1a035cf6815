namespace Common;

/// <summary>Scene objects with one component that wait, switched off, for their next use; each for a time only.</summary>
public sealed class SimpleTimerGOPool<T> where T : Component, new()
{
    private readonly List<T> poolLst = [];
    private readonly List<float> lifeTime = [];
    private readonly Transform poolTop;
    private readonly string defaultName = typeof(T).Name;
    private float maxLife = 60;
    private int maxCount;

    private readonly bool inWindows;

    /// <param name="max">How many wait at most.</param>
    /// <param name="inWindows">Set for nodes of windows.</param>
    public SimpleTimerGOPool(int max = 10, bool inWindows = false)
    {
        this.inWindows = inWindows;
        maxCount = Math.Max(0, max);
        poolTop = new SceneObject(defaultName + "_Pool").Transform;
    }

    public Transform Top => poolTop;

    public IReadOnlyList<T> PoolLst => poolLst;

    /// <summary>How long items wait that come from now on; below 0 for ever.</summary>
    public void SetMaxLife(float life) => maxLife = life;

    public void SetMaxCount(int count)
    {
        maxCount = Math.Max(0, count);
        Shrink(maxCount);
    }

    /// <summary>Lets time pass. At most one item goes at a time, so that no frame has to remove many.</summary>
    public void Tick(float delta)
    {
        for (var i = 0; i < poolLst.Count; i++)
        {
            if (lifeTime[i] < 0)
                continue;
            lifeTime[i] = Math.Max(0, lifeTime[i] - delta);
            if (lifeTime[i] > 0)
                continue;
            Remove(i);
            return;
        }
    }

    public T Creat()
    {
        if (poolLst.Count > 0)
        {
            var item = poolLst[0];
            Forget(0);
            if (item.Exists())
            {
                item.SceneObject.SetActive(true);
                return item;
            }

            Debug.LogWarning("SimpleGOPool pool list have null item,the item was destroyed by others,check logic");
        }

        return Make(active: true);
    }

    /// <summary>Takes the item back; the caller's reference is gone.</summary>
    public void Release(ref T? obj)
    {
        if (!obj.Exists())
            return;
        if (poolLst.Count < maxCount)
        {
            obj.SceneObject.SetActive(false);
            obj.Transform.SetParent(poolTop);
            Store(obj);
        }
        else
        {
            obj.SceneObject.Destroy();
        }

        obj = null;
    }

    public void PreWarm(int count)
    {
        var target = Math.Max(0, Math.Min(maxCount, count));
        while (poolLst.Count < target)
            Store(Make(active: false));
        Shrink(target);
    }

    public void Clear() => Shrink(0);

    private T Make(bool active)
    {
        var thing = new SceneObject(defaultName, inWindows ? new Engine.Ui.RectTransform() : new Transform(), poolTop.SceneObject);
        thing.SetActive(active);
        return thing.AddComponent<T>();
    }

    private void Store(T item)
    {
        poolLst.Add(item);
        lifeTime.Add(maxLife);
    }

    private void Shrink(int count)
    {
        while (poolLst.Count > count)
            Remove(0);
    }

    private void Remove(int at)
    {
        if (poolLst[at].Exists())
            poolLst[at].SceneObject.Destroy();
        Forget(at);
    }

    private void Forget(int at)
    {
        poolLst.RemoveAt(at);
        lifeTime.RemoveAt(at);
    }
}
