namespace ClientLogic.Common;

/// <summary>Keeps objects for their next use. One that lies idle for half a minute goes, down to a number that stays.</summary>
public sealed class ClientObjectPool<T> where T : class, new()
{
    private const uint IdleTime = 30_000;

    /// <summary>A smaller pool is not worth filling ahead.</summary>
    private const int LeastFill = 10;

    private readonly List<(T Object, uint Expires)> idle = [];
    private readonly int maxSize;
    private readonly int keepSize;

    /// <param name="count">It keeps no more.</param>
    /// <param name="isInit">Whether it is full from the start.</param>
    /// <param name="keepSize">So many stay, however long they lie idle.</param>
    public ClientObjectPool(int count, bool isInit, int keepSize)
    {
        maxSize = count;
        this.keepSize = keepSize;
        if (isInit)
            Init(count);
    }

    [ForScripts]
    public int GetSize() => idle.Count;

    /// <summary>Makes so many ahead.</summary>
    public void Init(int count)
    {
        if (count < LeastFill)
            return;
        foreach (var made in Enumerable.Range(0, count).Select(_ => New()).ToArray())
            Delete(made);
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
    public void Delete(T obj)
    {
        if (idle.Count < maxSize)
            idle.Add((obj, TimeAPI.GetTick() + IdleTime));
    }

    public void HeartBeat(uint tick)
    {
        for (var i = idle.Count - 1; i >= 0 && idle.Count > keepSize; i--)
            if (idle[i].Expires < tick)
                idle.RemoveAt(i);
    }

    public void CleanUp() => idle.Clear();
}
