namespace ClientLogic.Common;

/// <summary>Keeps objects for their next use. One that lies idle for half a minute goes, down to a number that stays.</summary>
public sealed class ClientObjectPool<T>(int count, int keep_size) where T : class, new()
{
    private const uint IdleTime = 30_000;

    private readonly List<(T Object, uint Expires)> idle = [];

    [ForScripts]
    public int GetSize() => idle.Count;

    public T New()
    {
        if (idle.Count == 0)
            return new T();
        var last = idle[^1].Object;
        idle.RemoveAt(idle.Count - 1);
        return last;
    }

    /// <summary>Takes back a clean object, unless the pool is full.</summary>
    [ForScripts]
    public void Delete(T obj)
    {
        if (idle.Count < count)
            idle.Add((obj, TimeAPI.GetTick() + IdleTime));
    }

    public void HeartBeat(uint tick)
    {
        for (var i = idle.Count - 1; i >= 0 && idle.Count > keep_size; i--)
            if (idle[i].Expires < tick)
                idle.RemoveAt(i);
    }

    public void CleanUp() => idle.Clear();
}
