using System.Collections;

namespace ClientNet.Common.Collection;

/// <summary>A list that answers wrong places instead of failing, and whose enumerators are used again.</summary>
public class ListEx<T> : IEnumerable<T>
{
    private const int FewestPlaces = 10;
    private const int FewestEnumerators = 5;

    private readonly ABEnumerator[] m_enumerators;
    private T?[] m_items = new T?[FewestPlaces];
    private T[] array_helper = [];
    private int m_mayIdleID;

    public ListEx() : this(FewestPlaces, FewestEnumerators)
    {
    }

    public ListEx(int capacity, int enumCount)
    {
        if (capacity > FewestPlaces)
            m_items = new T?[capacity];
        m_enumerators = new ABEnumerator[Math.Max(enumCount, FewestEnumerators)];
        for (var i = 0; i < m_enumerators.Length; i++)
            m_enumerators[i] = new(this, i);
    }

    public int Count { get; private set; }

    public int Capacity => m_items.Length;

    public T this[int index]
    {
        get => IsPlace(index) ? m_items[index]! : throw new InvalidOperationException($"There is no place {index} of {Count}.");
        set => m_items[IsPlace(index) ? index : throw new InvalidOperationException($"There is no place {index} of {Count}.")] = value;
    }

    public void Add(T element)
    {
        if (Count == m_items.Length)
            Array.Resize(ref m_items, Count * 2);
        m_items[Count++] = element;
    }

    /// <summary>Behind the end it adds; before the start it answers false.</summary>
    public bool Insert(int index, T element)
    {
        if (index < 0)
            return false;
        Add(element);
        if (index >= Count - 1)
            return true;
        Array.Copy(m_items, index, m_items, index + 1, Count - 1 - index);
        m_items[index] = element;
        return true;
    }

    public void Clear() => RemoveAllFrom(0);

    public bool Contains(T element) => IndexOf(element) >= 0;

    public int IndexOf(T element) => Array.IndexOf(m_items, element, 0, Count);

    public int LastIndexOf(T element) => Count == 0 ? -1 : Array.LastIndexOf(m_items, element, Count - 1, Count);

    public void RemoveAt(int index)
    {
        if (!IsPlace(index))
            return;
        Array.Copy(m_items, index + 1, m_items, index, Count - 1 - index);
        m_items[--Count] = default;
    }

    public T? RemoveEnd()
    {
        if (Count == 0)
            return default;
        var last = m_items[--Count];
        m_items[Count] = default;
        return last;
    }

    /// <summary>Answers how many went; -1 for a wrong place.</summary>
    public int RemoveAllFrom(int index)
    {
        if (!IsPlace(index))
            return -1;
        var gone = Count - index;
        Array.Clear(m_items, index, gone);
        Count = index;
        return gone;
    }

    public bool Remove(T element)
    {
        var at = IndexOf(element);
        RemoveAt(at);
        return at >= 0;
    }

    /// <summary>The places themselves, also those not in use.</summary>
    public T?[] GetAllItems() => m_items;

    /// <summary>An array that the next call fills anew.</summary>
    public T[] ToArray()
    {
        if (array_helper.Length != Count)
            array_helper = new T[Count];
        Array.Copy(m_items, array_helper, Count);
        return array_helper;
    }

    public void Show() => Debug.Log(string.Concat(ToArray().Select(static item => item + ",")));

    public void ShowByLines() => Debug.Log(string.Concat(ToArray()));

    public ABEnumerator GetEnumerator()
    {
        for (var i = 0; i < m_enumerators.Length; i++)
        {
            var free = m_enumerators[(m_mayIdleID + i) % m_enumerators.Length];
            if (free.IsTaken)
                continue;
            m_mayIdleID = (m_mayIdleID + 1) % m_enumerators.Length;
            return free.Take();
        }

        Debug.LogError("use too much enumerators");
        throw new InvalidOperationException("use too much enumerators");
    }

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private bool IsPlace(int index) => (uint)index < (uint)Count;

    public sealed class ABEnumerator : IEnumerator<T>
    {
        private readonly ListEx<T> list;
        private readonly int id;
        private int next;

        internal ABEnumerator(ListEx<T> list, int id) => (this.list, this.id) = (list, id);

        internal bool IsTaken { get; private set; }

        public T Current { get; private set; } = default!;

        object? IEnumerator.Current => next > 0 ? Current : throw new InvalidOperationException("There is no element here.");

        public bool MoveNext()
        {
            if (next < 0 || next >= list.Count)
            {
                next = -1;
                return false;
            }

            Current = list[next++];
            return true;
        }

        public void Reset() => next = 0;

        public void Dispose()
        {
            IsTaken = false;
            list.m_mayIdleID = id;
        }

        internal ABEnumerator Take()
        {
            IsTaken = true;
            Reset();
            return this;
        }
    }
}
