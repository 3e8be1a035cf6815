using System.Collections;

namespace Utility;

/// <summary>A heap, which gives back its smallest element first.</summary>
public sealed partial class BinaryHeap<T> : ICollection<T> where T : IComparable<T>
{
    private const int DEFAULT_SIZE = 4;

    private T[] data;

    /// <summary>Whether the elements stand in ascending order, which is a heap as well. Searches and enumerations need it.</summary>
    private bool isSorted;

    public BinaryHeap() : this(new T[DEFAULT_SIZE], 0)
    {
    }

    /// <summary>Takes over elements that are a heap already.</summary>
    public BinaryHeap(T[] heap, int count)
    {
        var capacity = Math.Max(count, Math.Min(heap.Length, DEFAULT_SIZE));
        data = heap[..capacity];
        Count = count;
    }

    public int Count { get; private set; }

    public bool IsReadOnly => false;

    /// <summary>How many elements there is room for. It never falls below the number of elements.</summary>
    public int Capacity
    {
        get => data.Length;
        set => Array.Resize(ref data, Math.Max(value, Count));
    }

    public void Add(T item)
    {
        if (Count == Capacity)
            Capacity = Math.Max(1, Capacity * 2);
        var hole = Count;
        Count++;
        while (hole > 0)
        {
            var parent = (hole - 1) / 2;
            if (item.CompareTo(data[parent]) >= 0)
                break;
            data[hole] = data[parent];
            hole = parent;
        }

        data[hole] = item;
        isSorted = false;
    }

    public bool Remove(T item)
    {
        var index = Find(item);
        if (index < 0)
            return false;
        Count--;
        Array.Copy(data, index + 1, data, index, Count - index);
        data[Count] = default!;
        return true;
    }

    public bool Contains(T item) => Find(item) >= 0;

    public void Clear()
    {
        data = new T[Capacity];
        Count = 0;
    }

    public void CopyTo(T[] array, int arrayIndex) => SortedItems().CopyTo(array.AsSpan(arrayIndex));

    /// <summary>Goes through the elements from the smallest to the largest.</summary>
    public IEnumerator<T> GetEnumerator()
    {
        SortedItems();
        for (var i = 0; i < Count; i++)
            yield return data[i];
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private int Find(T item) => SortedItems().BinarySearch(item);

    private Span<T> SortedItems()
    {
        var all = data.AsSpan(0, Count);
        if (!isSorted)
            all.Sort();
        isSorted = true;
        return all;
    }
}

/// <summary>A heap that can check its own order, because elements that change while they are in the heap would break it.</summary>
public sealed partial class BinaryHeapMin<T> where T : IComparable<T>
{
    private readonly List<T> list = [];

    /// <summary>Whether no element is less than the one above it.</summary>
    [ForScripts]
    public bool Validate()
    {
        for (var i = 1; i < list.Count; i++)
            if (Compare(list[i], list[(i - 1) / 2]) < 0)
                return false;
        return true;
    }

    public override string ToString() => string.Concat(list.Select(static item => item + "\n"));

    private static int Compare(T a, T b) => Comparer<T>.Default.Compare(a, b);
}
