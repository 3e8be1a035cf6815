namespace ClientNet.Common.Collection;

/// <summary>
/// Up to a fixed number of records, kept as copies. They are sent as a count and that many records. A slot is free when its record
/// equals a new one, so records without a key are never free. As players have room for thousands of records, each is made when its
/// slot is first used.
/// </summary>
public sealed class CustomArray<T> : IWireList where T : class, ICustomArray, new()
{
    private readonly T?[] list;
    private readonly CountField countField;
    private T? blank;
    private int count;

    /// <summary>The count takes 1 byte; with <paramref name="type"/> ushort 2, with int 4.</summary>
    public CustomArray(int maxNum, Type? type = null)
    {
        list = new T[maxNum];
        countField = new(type, maxNum);
    }

    public T this[int index]
    {
        get => (uint)index < (uint)list.Length ? At(index) : new T();
        set
        {
            if ((uint)index < (uint)list.Length)
                list[index] = value;
        }
    }

    Array IWireList.AllSlots => ToArray();

    int IWireList.CountBytes => countField.Width;

    private T Blank => blank ??= new T();

    public int GetSize() => count;

    public int GetMaxNum() => list.Length;

    public bool IsEmpty() => count == 0;

    public bool IsFull() => count >= list.Length;

    /// <summary>The records in use.</summary>
    public ReadOnlySpan<T> AsSpan() => MakeFirst(count).AsSpan(0, count);

    /// <summary>All slots, also those beyond the count.</summary>
    public T[] ToArray() => MakeFirst(list.Length);

    public void CleanUp()
    {
        foreach (var record in list)
            record?.CleanUp();
        count = 0;
    }

    public void CopyFrom(CustomArray<T> source)
    {
        count = source.count;
        for (var i = 0; i < list.Length; i++)
            if (source.list[i] is { } record)
                At(i).CopyFrom(record);
            else
                list[i]?.CopyFrom(Blank);
    }

    public int Find(T value)
    {
        for (var i = 0; i < list.Length; i++)
            if (list[i] is { } record && record.Equals(value) && !IsBlank(record))
                return i;
        return -1;
    }

    /// <summary>The first record in use that matches, or null.</summary>
    public T? FirstOrNull(Predicate<T> match)
    {
        for (var i = 0; i < count; i++)
            if (match(At(i)) && !IsBlank(At(i)))
                return At(i);
        return null;
    }

    /// <summary>The record equal to <paramref name="value"/>, or a blank one.</summary>
    public T FindItem(T value)
    {
        var index = Find(value);
        return index >= 0 ? At(index) : new T();
    }

    public int FindEmpty()
    {
        for (var i = 0; i < count; i++)
            if (IsBlank(At(i)))
                return i;
        return -1;
    }

    /// <summary>Copies the record into the first free slot and returns its index, or -1.</summary>
    public int Add(T value)
    {
        var index = FindEmpty();
        if (index < 0 && count < list.Length)
        {
            index = count;
            count++;
        }

        if (index >= 0)
            At(index).CopyFrom(value);
        return index;
    }

    public void Remove(T value, T? invalidValue = null)
    {
        for (var i = 0; i < count; i++)
        {
            if (!At(i).Equals(value) || IsBlank(At(i)))
                continue;
            Remove(i, invalidValue);
            return;
        }
    }

    /// <summary>Frees a slot. The next <see cref="Add"/> uses it.</summary>
    public void Remove(int index, T? invalidValue = null)
    {
        if ((uint)index < (uint)list.Length)
            At(index).CopyFrom(invalidValue ?? Blank);
    }

    public void Update(int index, T value)
    {
        if ((uint)index >= (uint)list.Length)
            return;
        count = Math.Max(count, index + 1);
        At(index).CopyFrom(value);
    }

    /// <summary>How many slots are not free, also beyond the count.</summary>
    public int GetValidNum()
    {
        var isFree = IsBlank(new T());
        return list.Count(record => record is null ? !isFree : !IsBlank(record));
    }

    /// <summary>Brings the count back within its bounds.</summary>
    [ForScripts]
    public int FixNum() => count = Math.Clamp(count, 0, list.Length);

    /// <summary>Drops the free slots at the end.</summary>
    [ForScripts]
    public void TrimEnd()
    {
        while (count > 0 && IsBlank(At(count - 1)))
            count--;
    }

    /// <summary>Drops all free slots; the others move up in their order.</summary>
    public void Shrink()
    {
        var keptCount = 0;
        for (var i = 0; i < count; i++)
        {
            if (IsBlank(At(i)))
                continue;
            (list[keptCount], list[i]) = (list[i], list[keptCount]);
            keptCount++;
        }

        for (var i = keptCount; i < count; i++)
            At(i).CleanUp();
        count = keptCount;
    }

    public uint GetPacketSize()
    {
        var size = (uint)countField.Width;
        for (var i = 0; i < count; i++)
            size += At(i).GetPacketSize();
        return size;
    }

    /// <summary>Reads the list. An impossible count leaves it empty; the packet then fails because bytes are left over.</summary>
    public void Read(PacketStream stream)
    {
        count = countField.Read(stream);
        for (var i = 0; i < count; i++)
            At(i).Read(stream);
    }

    public void Write(PacketStream stream)
    {
        countField.Write(stream, count);
        for (var i = 0; i < count; i++)
            At(i).Write(stream);
    }

    private T At(int index) => list[index] ??= new T();

    /// <summary>The slots, after records were made for that many of the first ones.</summary>
    private T[] MakeFirst(int recordCount)
    {
        for (var i = 0; i < recordCount; i++)
            At(i);
        return list!;
    }

    private bool IsBlank(T record) => Blank.Equals(record);
}
