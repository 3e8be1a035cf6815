namespace Common;

public abstract partial class KeyedPool<T>
{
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
            stored.Add((made, ExpiryTick()));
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

    private void Shrink(int count)
    {
        while (stored.Count > count)
            GiveUp(0);
    }

    private void GiveUp(int index)
    {
        var item = stored[index].Object;
        stored.RemoveAt(index);
        item.Release();
    }
}
