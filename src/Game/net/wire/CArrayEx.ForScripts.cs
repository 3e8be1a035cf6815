/*
 * Searches and compares slots with the records' own Equals; a record equal to a new T marks a free
 * slot.
 */
namespace ClientNet.Common.Collection;

public sealed partial class CArrayEx<T>
{
    private T? blank;

    public int GetMaxSize() => list.Length;

    public bool Compare(CArrayEx<T> source)
    {
        for (var i = 0; i < list.Length; i++)
            if (!list[i].Equals(source.list[i]))
                return false;
        return true;
    }

    /// <summary>
    /// A blank record gives -1, as it would otherwise match a free slot.
    /// </summary>
    public int Find(T var) => Blank.Equals(var) ? -1 : IndexOf(var);

    /// <summary>The first free slot takes the record itself, not a copy. Gives its index, or -1.</summary>
    public int Add(T var)
    {
        var index = IndexOf(Blank);
        if (index >= 0)
            list[index] = var;
        return index;
    }

    /// <summary>
    /// Set copies Blank into the slot, so the shared blank record itself stays out of the list.
    /// </summary>
    public void Remove(T var) => Set(IndexOf(var), Blank);

    private T Blank => blank ??= new T();

    private int IndexOf(T record)
    {
        for (var i = 0; i < list.Length; i++)
            if (record.Equals(list[i]))
                return i;
        return -1;
    }
}
