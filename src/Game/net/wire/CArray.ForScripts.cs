namespace ClientNet.Common.Collection;

public sealed partial class CArray<T>
{
    private readonly T invalid = ValueHelper.INVALID_ID<T>();

    public int GetMaxSize() => list.Length;

    public bool Compare(CArray<T> source) => list.AsSpan().SequenceEqual(source.list, equality);

    /// <summary>Takes the first slot that holds no value and gives its index, or -1.</summary>
    public int Add(T var) => Set(list.AsSpan().IndexOf(invalid, equality), var);

    public void Remove(T var, T invalid_val) => Set(list.AsSpan().IndexOf(var, equality), invalid_val);

    public bool IsEmpty() => !list.AsSpan().ContainsAnyExcept(invalid, equality);

    public bool IsFull() => !list.AsSpan().Contains(invalid, equality);
}
