using System.Collections;

namespace Utility;

/// <summary>Gives back the smallest first.</summary>
public sealed class BinaryHeap<T> : ICollection<T> where T : IComparable<T>
{
    private const int DEFAULT_SIZE = 4;

    private T[] data;

    /// <summary>Sorted, the elements are a heap as well; whoever looks through them all sorts them once.</summary>
    private bool isSorted;

    public BinaryHeap() : this(new T[DEFAULT_SIZE], 0)
    {
    }

    /// <summary>Takes over elements that are a heap already.</summary>
    public BinaryHeap(T[] heap, int count) => (data, Count) = (heap[..Math.Max(count, Math.Min(heap.Length, DEFAULT_SIZE))], count);

    public int Count { get; private set; }

    public bool IsReadOnly => false;

    /// <summary>Never less than there are elements.</summary>
    public int Capacity
    {
        get => data.Length;
        set => Array.Resize(ref data, Math.Max(value, Count));
    }

    /// <summary>The smallest, or nothing.</summary>
    public T? Peek() => Count > 0 ? data[0] : default;

    public void Add(T item)
    {
        if (Count == Capacity)
            Capacity = Math.Max(1, Capacity * 2);
        var at = Count++;
        for (; at > 0 && item.CompareTo(data[(at - 1) / 2]) < 0; at = (at - 1) / 2)
            data[at] = data[(at - 1) / 2];
        data[at] = item;
        isSorted = false;
    }

    /// <summary>Takes the smallest out.</summary>
    public T? Remove()
    {
        if (Count == 0)
            return default;
        var (smallest, last) = (data[0], data[--Count]);
        var at = 0;
        for (var child = 1; child < Count; child = 2 * at + 1)
        {
            if (child + 1 < Count && data[child + 1].CompareTo(data[child]) < 0)
                child++;
            if (last.CompareTo(data[child]) <= 0)
                break;
            (data[at], at) = (data[child], child);
        }

        data[at] = last;
        data[Count] = default!;
        isSorted = false;
        return smallest;
    }

    public bool Remove(T item)
    {
        var at = Find(item);
        if (at < 0)
            return false;
        Array.Copy(data, at + 1, data, at, --Count - at);
        data[Count] = default!;
        return true;
    }

    public bool Contains(T item) => Find(item) >= 0;

    public void Clear() => (data, Count) = (new T[Capacity], 0);

    public BinaryHeap<T> Copy() => new(data, Count);

    public void CopyTo(T[] array, int arrayIndex) => Sorted().CopyTo(array.AsSpan(arrayIndex));

    /// <summary>From the smallest to the largest.</summary>
    public IEnumerator<T> GetEnumerator()
    {
        Sorted();
        for (var i = 0; i < Count; i++)
            yield return data[i];
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private int Find(T item) => Sorted().BinarySearch(item);

    private Span<T> Sorted()
    {
        var all = data.AsSpan(0, Count);
        if (!isSorted)
            all.Sort();
        isSorted = true;
        return all;
    }
}

/// <summary>Gives back the smallest first, and says so when its order is lost: its elements must not change in here.</summary>
public sealed class BinaryHeapMin<T> where T : IComparable<T>
{
    private readonly List<T> list = [];

    public int nSize => list.Count;

    public void Enqueue(T obj)
    {
        list.Add(obj);
        Lift(list.Count - 1);
        Check(nameof(Enqueue));
    }

    public T? FindMin() => list.Count > 0 ? list[0] : default;

    public T? DequeueMin()
    {
        if (list.Count == 0)
            return default;
        var (smallest, hole) = (list[0], 0);
        for (int child; (child = 2 * hole + 1) < list.Count; hole = child)
        {
            if (child + 1 < list.Count && Compare(list[child + 1], list[child]) < 0)
                child++;
            list[hole] = list[child];
        }

        list[hole] = list[^1];
        list.RemoveAt(list.Count - 1);
        if (hole < list.Count)
            Lift(hole);
        Check(nameof(DequeueMin));
        return smallest;
    }

    /// <summary>Whether no element is less than the one above it.</summary>
    public bool Validate() => !Enumerable.Range(1, Math.Max(0, list.Count - 1)).Any(i => Compare(list[i], list[(i - 1) / 2]) < 0);

    public override string ToString() => string.Concat(list.Select(static item => item + "\n"));

    private void Lift(int at)
    {
        for (var above = (at - 1) / 2; at > 0 && Compare(list[at], list[above]) < 0; (at, above) = (above, (above - 1) / 2))
            (list[at], list[above]) = (list[above], list[at]);
    }

    private void Check(string operation)
    {
        if (!Validate())
            Debug.Log(operation, ToString());
    }

    private static int Compare(T a, T b) => Comparer<T>.Default.Compare(a, b);
}
