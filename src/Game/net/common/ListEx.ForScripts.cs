namespace ClientNet.Common.Collection;

public partial class ListEx<T>
{
    private T[] array_helper = [];

    public int Capacity => items.Length;

    public void Add(T element)
    {
        if (Count == items.Length)
            Array.Resize(ref items, Count * 2);
        items[Count++] = element;
    }

    /// <summary>Behind the end it adds; before the start it answers false.</summary>
    public bool Insert(int index, T element)
    {
        if (index < 0)
            return false;
        Add(element);
        if (index >= Count - 1)
            return true;
        Array.Copy(items, index, items, index + 1, Count - 1 - index);
        items[index] = element;
        return true;
    }

    public void Clear() => RemoveAllFrom(0);

    public bool Contains(T element) => IndexOf(element) >= 0;

    public int IndexOf(T element) => Array.IndexOf(items, element, 0, Count);

    public int LastIndexOf(T element) => Count == 0 ? -1 : Array.LastIndexOf(items, element, Count - 1, Count);

    public void RemoveAt(int index)
    {
        if (!IsInRange(index))
            return;
        Array.Copy(items, index + 1, items, index, Count - 1 - index);
        items[--Count] = default;
    }

    public T? RemoveEnd()
    {
        if (Count == 0)
            return default;
        var last = items[--Count];
        items[Count] = default;
        return last;
    }

    /// <summary>Answers how many went; -1 for an index that the list does not have.</summary>
    public int RemoveAllFrom(int index)
    {
        if (!IsInRange(index))
            return -1;
        var gone = Count - index;
        Array.Clear(items, index, gone);
        Count = index;
        return gone;
    }

    public bool Remove(T element)
    {
        var index = IndexOf(element);
        RemoveAt(index);
        return index >= 0;
    }

    /// <summary>The list's own array, which may have room behind the last element.</summary>
    public T?[] GetAllItems() => items;

    /// <summary>An array that the next call fills anew.</summary>
    public T[] ToArray()
    {
        if (array_helper.Length != Count)
            array_helper = new T[Count];
        Array.Copy(items, array_helper, Count);
        return array_helper;
    }

    public void Show() => Debug.Log(string.Concat(ToArray().Select(static item => item + ",")));

    public void ShowByLines() => Debug.Log(string.Concat(ToArray()));
}
