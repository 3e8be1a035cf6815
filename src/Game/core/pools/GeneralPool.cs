namespace Common;

/// <summary>A pool of one class.</summary>
public sealed class GeneralPool<T>(int max = 10) : KeyedPool<T>(max) where T : class, IPoolObject, new()
{
    public T Create() => Take()!;

    /// <summary>Takes the object back; the caller's reference is gone.</summary>
    public void Release(ref T? obj)
    {
        if (obj is not null)
            Put(obj);
        obj = null;
    }

    /// <summary>Takes all objects of a list back and empties it.</summary>
    public void Release(List<T>? lst)
    {
        foreach (var item in lst ?? [])
            Put(item);
        lst?.Clear();
    }

    protected override T Make() => new();
}
