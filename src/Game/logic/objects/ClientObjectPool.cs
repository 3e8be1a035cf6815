namespace ClientLogic.Common;

/// <summary>Keeps idle objects for their next use. After half a minute they are dropped, except for a few that always stay.</summary>
public sealed class ClientObjectPool<T> where T : class, new()
{
    private const uint IdleMs = 30_000;

    /// <summary>The least number of objects that are made in advance.</summary>
    private const int MinFill = 10;

    private readonly List<(T Object, uint Expires)> idle = [];
    private readonly int maxSize;
    private readonly int keepSize;

    /// <param name="count">The most idle objects that it keeps.</param>
    /// <param name="isFilled">Whether it is full from the start.</param>
    /// <param name="keepSize">How many objects stay, however long they are idle.</param>
    public ClientObjectPool(int count, bool isFilled, int keepSize)
    {
        maxSize = count;
        this.keepSize = keepSize;
        if (isFilled)
            Init(count);
    }

    [ForScripts]
    public int GetSize() => idle.Count;

    /// <summary>Fills the pool with new objects, unless they are too few to be worth it.</summary>
    public void Init(int count)
    {
        if (count < MinFill)
            return;
        foreach (var newObject in Enumerable.Range(0, count).Select(_ => New()).ToArray())
            Delete(newObject);
    }

    public T New()
    {
        if (idle.Count == 0)
            return new T();
        var last = idle[^1].Object;
        idle.RemoveAt(idle.Count - 1);
        return last;
    }

    /// <summary>Takes back a clean object, unless the pool is full.</summary>
    public void Delete(T item)
    {
        if (idle.Count < maxSize)
            idle.Add((item, TimeAPI.GetTick() + IdleMs));
    }

    public void HeartBeat(uint tick)
    {
        for (var i = idle.Count - 1; i >= 0 && idle.Count > keepSize; i--)
            if (idle[i].Expires < tick)
                idle.RemoveAt(i);
    }

    public void CleanUp() => idle.Clear();
}
