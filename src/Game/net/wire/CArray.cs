/*
 * Keeps a fixed array of plain values that is sent whole and without a count, so a reader needs an
 * array of the same length. The slots start with defaultValue, and CleanUp brings it back. An
 * index outside the array does no harm: the indexer reads default and ignores writes, and Set
 * returns -1.
 */
using System.Runtime.CompilerServices;

namespace ClientNet.Common.Collection;

/// <summary>A fixed number of plain values, all of which are sent.</summary>
public sealed partial class CArray<T> : IWireList where T : unmanaged
{
    private readonly T[] list;
    private readonly T defaultValue;
    private readonly IEqualityComparer<T>? equality;

    public CArray(int maxNum, T defaultVal)
    {
        list = new T[maxNum];
        defaultValue = defaultVal;
        CleanUp();
    }

    /// <summary>Makes an array in which a comparer decides which values are equal.</summary>
    public CArray(int maxNum, IComparer<T> comparer, T defaultValue)
        : this(maxNum, defaultValue) => equality = comparer.ToEqualityComparer();

    public T this[int index]
    {
        // As a uint, a negative index becomes huge (-1 is 4294967295), so one comparison checks
        // both ends.
        get => (uint)index < (uint)list.Length ? list[index] : default;
        set
        {
            if ((uint)index < (uint)list.Length)
                list[index] = value;
        }
    }

    Array IWireList.AllSlots => list;

    int IWireList.CountBytes => 0;

    public T[] GetBuf() => list;

    public int GetSize() => list.Length;

    /// <summary>Every slot takes the value that the array was made with.</summary>
    public void CleanUp() => CleanUp(defaultValue);

    public void CleanUp(T fill) => list.AsSpan().Fill(fill);

    /// <summary>
    /// A shorter source leaves the slots beyond it as they are; a longer one makes CopyTo throw.
    /// </summary>
    public void CopyFrom(CArray<T> source) => source.list.CopyTo(list, 0);

    public int Find(T value) => ValueHelper.IS_VALID(value) ? list.AsSpan().IndexOf(value, equality) : -1;

    public int Set(int index, T value)
    {
        if ((uint)index >= (uint)list.Length)
            return -1;
        list[index] = value;
        return index;
    }

    public uint GetPacketSize() => (uint)(list.Length * Unsafe.SizeOf<T>());

    public void Read(PacketStream stream) => stream.ReadArray(list.AsSpan());

    public void Write(PacketStream stream) => stream.WriteArray<T>(list);
}
