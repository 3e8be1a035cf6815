using System.Runtime.CompilerServices;

namespace ClientNet.Common.Collection;

/// <summary>Up to a fixed number of plain values. They are sent as a count and that many values.</summary>
public sealed partial class CustomArrayValue<T> : IWireList where T : unmanaged
{
    private readonly T[] list;
    private readonly CountField countField;
    private readonly T defaultValue;
    private readonly T invalid = ValueHelper.INVALID_ID<T>();
    private readonly IEqualityComparer<T>? equality;
    private int count;

    /// <summary>The count takes 1 byte; with <paramref name="type"/> ushort 2, with int 4.</summary>
    public CustomArrayValue(int maxNum, Type? type = null) : this(maxNum, ValueHelper.INVALID_ID<T>(), type)
    {
    }

    /// <summary>Makes a list with its own value for cleared slots, which is read beyond the count.</summary>
    public CustomArrayValue(int maxNum, T defaultVal, Type? type = null)
    {
        defaultValue = defaultVal;
        list = new T[maxNum];
        countField = new(type, maxNum);
        CleanUp();
    }

    /// <summary>Makes a list in which a comparer decides which values are equal.</summary>
    public CustomArrayValue(int maxNum, IComparer<T> comparer) : this(maxNum) => equality = comparer.ToEqualityComparer();

    /// <inheritdoc cref="CustomArrayValue{T}(int, IComparer{T})"/>
    public CustomArrayValue(int maxNum, Type type, IComparer<T> comparer) : this(maxNum, type)
    {
        equality = comparer.ToEqualityComparer();
        CleanUp(default);
    }

    public T this[int index]
    {
        get => (uint)index < (uint)list.Length ? list[index] : default;
        set
        {
            if ((uint)index < (uint)list.Length)
                list[index] = value;
        }
    }

    Array IWireList.AllSlots => list;

    int IWireList.CountBytes => countField.Width;

    public int GetMaxNum() => list.Length;

    public int GetSize() => count;

    /// <summary>The values in use.</summary>
    public ReadOnlySpan<T> AsSpan() => list.AsSpan(0, count);

    /// <summary>All slots, also those beyond the count.</summary>
    public T[] ToArray() => list;

    public void CleanUp() => CleanUp(defaultValue);

    public void CleanUp(T fill)
    {
        list.AsSpan().Fill(fill);
        count = 0;
    }

    public void CopyFrom(CustomArrayValue<T> source)
    {
        source.list.CopyTo(list, 0);
        count = source.count;
    }

    /// <summary>Puts a value into the first free slot and returns its index, or -1.</summary>
    public int Add(T value)
    {
        var index = AsSpan().IndexOf(invalid, equality);
        if (index < 0 && count < list.Length)
        {
            index = count;
            count++;
        }

        if (index >= 0)
            list[index] = value;
        return index;
    }

    public void Set(byte index, T value)
    {
        if (index >= list.Length)
            return;
        count = Math.Max(count, index + 1);
        list[index] = value;
    }

    public uint GetPacketSize() => (uint)(countField.Width + count * Unsafe.SizeOf<T>());

    /// <summary>Reads the list. An impossible count leaves it empty; the packet then fails because bytes are left over.</summary>
    public void Read(PacketStream stream)
    {
        count = countField.Read(stream);
        stream.ReadArray(list.AsSpan(0, count));
    }

    public void Write(PacketStream stream)
    {
        countField.Write(stream, count);
        stream.WriteArray<T>(list.AsSpan(0, count));
    }
}
