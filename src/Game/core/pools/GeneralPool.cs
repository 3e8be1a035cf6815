namespace Common;

/// <summary>A pool of one class.</summary>
public sealed class GeneralPool<T>(int max = 10) : KeyedPool<T>(max) where T : class, IPoolObject, new()
{
    public T Create() => Take()!;

    /// <summary>Takes an object back, and clears the caller's reference.</summary>
    public void Release(ref T? item)
    {
        Put(item);
        item = null;
    }

    /// <summary>Takes all objects of a list back and empties it.</summary>
    public void Release(List<T>? objects)
    {
        foreach (var item in objects ?? [])
            Put(item);
        objects?.Clear();
    }

    protected override T Make() => new();
}
