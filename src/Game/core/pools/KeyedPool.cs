namespace Common;

/// <summary>An object that a pool keeps for its next use.</summary>
public interface IPoolObject
{
    /// <summary>It is handed out again.</summary>
    void Spwan();

    /// <summary>It goes into the pool.</summary>
    void Recycle();

    /// <summary>The pool gives it up: it frees what it holds.</summary>
    void Release();

    void SetActive(bool isactive);
}

/// <summary>Objects of one kind that wait for their next use: so many at most, and half a minute at most.</summary>
public abstract class KeyedPool<T> where T : class, IPoolObject
{
    private const uint m_TimerInterval = 30000;

    private readonly List<(T Object, uint Expires)> stored = [];
    private int maxCount;

    protected KeyedPool(int max) => maxCount = Math.Max(0, max);

    public int Count => stored.Count;

    /// <summary>Gives up the oldest when there are more than that.</summary>
    public void SetMaxCount(int count)
    {
        maxCount = Math.Max(0, count);
        Shrink(maxCount);
    }

    /// <summary>Fills the pool up, or empties it, to that number.</summary>
    public void PreWarm(int count)
    {
        var target = Math.Max(0, Math.Min(maxCount, count));
        while (stored.Count < target && Make() is { } made)
            stored.Add((made, Expiry()));
        Shrink(target);
    }

    /// <summary>Gives up what has waited too long.</summary>
    public void HeartBeat(uint tick)
    {
        for (var i = stored.Count - 1; i >= 0; i--)
            if (stored[i].Expires < tick)
                GiveUp(i);
    }

    public void Clear() => Shrink(0);

    protected abstract T? Make();

    protected T? Take()
    {
        if (stored.Count == 0)
            return Make();
        var taken = stored[^1].Object;
        stored.RemoveAt(stored.Count - 1);
        taken.Spwan();
        return taken;
    }

    protected void Put(T thing)
    {
        if (stored.Count >= maxCount)
        {
            thing.Release();
            return;
        }

        thing.Recycle();
        stored.Add((thing, Expiry()));
    }

    private static uint Expiry() => TimeAPI.GetTick() + m_TimerInterval;

    private void Shrink(int count)
    {
        while (stored.Count > count)
            GiveUp(0);
    }

    private void GiveUp(int at)
    {
        var thing = stored[at].Object;
        stored.RemoveAt(at);
        thing.Release();
    }
}
