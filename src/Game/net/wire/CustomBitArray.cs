using System.Runtime.CompilerServices;

namespace ClientNet.Common.Collection;

/// <summary>A fixed number of flags, eight to a byte, the lowest bit first.</summary>
public sealed partial class CustomBitArray(int maxNum) : IWireList
{
    private readonly byte[] data = new byte[(maxNum + 7) / 8];

    public bool this[int index]
    {
        get => Get(index, defaultValue: false);
        set => Set(index, value);
    }

    Array IWireList.AllSlots => data;

    int IWireList.CountBytes => 0;

    public bool Get(int index, bool defaultValue) =>
        (uint)index < (uint)maxNum ? (data[index >> 3] & (1 << (index & 7))) != 0 : defaultValue;

    public void Set(int index, bool value)
    {
        if ((uint)index >= (uint)maxNum)
            return;
        var mask = (byte)(1 << (index & 7));
        data[index >> 3] = (byte)(value ? data[index >> 3] | mask : data[index >> 3] & ~mask);
    }

    public int GetMaxNum() => maxNum;

    public byte[] GetData() => data;

    public void CleanUp() => data.AsSpan().Clear();

    /// <summary>Sets every byte to the low 8 bits of a number: 255 sets all flags.</summary>
    public void CleanUp(int initial) => data.AsSpan().Fill((byte)initial);

    public void CopyFrom(CustomBitArray source) => source.data.CopyTo(data, 0);

    /// <summary>Whether both hold the same bytes; two that are not there are equal too.</summary>
    public static bool operator ==(CustomBitArray? a, CustomBitArray? b)
    {
        if (a is null || b is null)
            return a is null && b is null;
        return a.data.AsSpan().SequenceEqual(b.data);
    }

    public static bool operator !=(CustomBitArray? a, CustomBitArray? b) => !(a == b);

    /// <summary>Whether they are the same object.</summary>
    public override bool Equals(object? obj) => ReferenceEquals(this, obj);

    public override int GetHashCode() => RuntimeHelpers.GetHashCode(this);

    public uint GetPacketSize() => (uint)data.Length;

    public void Read(PacketStream stream) => stream.Read(data.AsSpan());

    public void Write(PacketStream stream) => stream.Write(data.AsSpan());
}
