namespace Common;

/// <summary>An object that a pool keeps for its next use.</summary>
public interface IPoolObject
{
    /// <summary>Called when it is handed out again.</summary>
    void Spwan();

    /// <summary>Called when it goes into the pool.</summary>
    void Recycle();

    /// <summary>Called when the pool gives it up, so that it frees what it holds.</summary>
    void Release();

    void SetActive(bool isActive);
}

/// <summary>Keeps free objects of one kind for their next use: a limited number, each for half a minute at most.</summary>
public abstract partial class KeyedPool<T> where T : class, IPoolObject
{
    private const uint KeepMilliseconds = 30000;

    /// <summary>The free objects, and when the pool gives each of them up; <see cref="HeartBeat"/> does that.</summary>
    private readonly List<(T Object, uint Expires)> stored = [];
    private int maxCount;

    protected KeyedPool(int max) => maxCount = Math.Max(0, max);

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

    protected void Put(T? item)
    {
        if (item is null)
            return;
        if (stored.Count >= maxCount)
        {
            item.Release();
            return;
        }

        item.Recycle();
        stored.Add((item, ExpiryTick()));
    }

    private static uint ExpiryTick() => TimeAPI.GetTick() + KeepMilliseconds;
}
