/*
 * Holds a fixed number of records, all made in the constructor, so that each slot can be cleared,
 * copied into or read in place. Read and Write go through the slots in order with no count before
 * them, so a reader needs as many slots as the writer. Set and CopyFrom copy contents into the
 * records already there, while the indexer stores the reference it is given.
 */
namespace ClientNet.Common.Collection;

/// <summary>A fixed number of records, all of which are sent.</summary>
public sealed partial class CArrayEx<T> : IWireList where T : class, ICustomArray, new()
{
    private readonly T[] list;

    public CArrayEx(int maxNum)
    {
        list = new T[maxNum];
        for (var i = 0; i < maxNum; i++)
            list[i] = new T();
    }

    public T this[int index]
    {
        // Outside the array this gives a new record instead of null; changes to it reach no slot.
        get => (uint)index < (uint)list.Length ? list[index] : new T();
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

    public void CleanUp()
    {
        foreach (var record in list)
            record.CleanUp();
    }

    public void CopyFrom(CArrayEx<T> source)
    {
        for (var i = 0; i < list.Length; i++)
            list[i].CopyFrom(source.list[i]);
    }

    /// <summary>Copies a record into a slot and returns the slot; -1 when there is no such slot.</summary>
    public int Set(int index, T value)
    {
        if ((uint)index >= (uint)list.Length)
            return -1;
        list[index].CopyFrom(value);
        return index;
    }

    public uint GetPacketSize()
    {
        uint size = 0;
        foreach (var record in list)
            size += record.GetPacketSize();
        return size;
    }

    public void Read(PacketStream stream)
    {
        foreach (var record in list)
            record.Read(stream);
    }

    public void Write(PacketStream stream)
    {
        foreach (var record in list)
            record.Write(stream);
    }
}
