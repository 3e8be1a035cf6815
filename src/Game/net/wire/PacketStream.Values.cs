using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace ClientNet.Network;

/// <summary>Reads and writes single values and arrays of them. A failed <c>Read</c> leaves its target as it was.</summary>
public sealed partial class PacketStream
{
    public bool Write(byte value) => WriteValue(value);
    public bool Write(short value) => WriteValue(value);
    public bool Write(ushort value) => WriteValue(value);
    public bool Write(int value) => WriteValue(value);
    public bool Write(uint value) => WriteValue(value);
    public bool Write(ulong value) => WriteValue(value);

    public bool Read(ref byte value) => Get(ref value);
    public bool Read(ref int value) => Get(ref value);
    public bool Read(ref uint value) => Get(ref value);
    public bool Read(ref ulong value) => Get(ref value);

    /// <summary>Unlike the other reads, a failed one gives 0, because most counts are of this type.</summary>
    public bool Read(ref ushort value)
    {
        value = 0;
        return Get(ref value);
    }

    public byte ReadByte() => ReadOr(byte.MaxValue);
    public short ReadShort() => ReadOr(short.MaxValue);
    public ushort ReadUShort() => ReadOr<ushort>(0);
    public int ReadInt() => ReadOr(int.MaxValue);

    /// <summary>All values one after the other, without a count.</summary>
    public bool WriteArray<T>(ReadOnlySpan<T> values) where T : unmanaged => Write(MemoryMarshal.AsBytes(values));

    /// <summary>Fills all of <paramref name="values"/>, or leaves them as they are.</summary>
    public bool ReadArray<T>(Span<T> values) where T : unmanaged => Read(MemoryMarshal.AsBytes(values));

    // The machines that .NET runs on keep numbers little-endian, as the wire does.
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private bool WriteValue<T>(T value) where T : unmanaged
    {
        ref var to = ref Claim(Unsafe.SizeOf<T>());
        if (Unsafe.IsNullRef(ref to))
            return false;
        Unsafe.WriteUnaligned(ref to, value);
        return true;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private bool Get<T>(ref T value) where T : unmanaged
    {
        ref var from = ref Take(Unsafe.SizeOf<T>());
        if (Unsafe.IsNullRef(ref from))
            return false;
        value = Unsafe.ReadUnaligned<T>(ref from);
        return true;
    }

    private T ReadOr<T>(T missing) where T : unmanaged
    {
        Get(ref missing);
        return missing;
    }
}
