namespace Utility;

public sealed partial class BinaryHeap<T>
{
    /// <summary>The smallest, or nothing.</summary>
    public T? Peek() => Count > 0 ? data[0] : default;

    /// <summary>Takes the smallest out.</summary>
    public T? Remove()
    {
        if (Count == 0)
            return default;
        var smallest = data[0];
        var last = data[--Count];
        var hole = 0;
        for (var child = 1; child < Count; child = 2 * hole + 1)
        {
            if (child + 1 < Count && data[child + 1].CompareTo(data[child]) < 0)
                child++;
            if (last.CompareTo(data[child]) <= 0)
                break;
            data[hole] = data[child];
            hole = child;
        }

        data[hole] = last;
        data[Count] = default!;
        isSorted = false;
        return smallest;
    }

    public BinaryHeap<T> Copy() => new(data, Count);
}
