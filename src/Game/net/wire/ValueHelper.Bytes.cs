using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace ClientNet.Common;

/// <summary>Values as bytes, the lowest first, and arrays of either.</summary>
public static partial class ValueHelper
{
    /// <summary>The bytes that a value of this type takes on the wire.</summary>
    public static uint SizeOf<T>(T value) where T : unmanaged => (uint)Unsafe.SizeOf<T>();

    /// <param name="size">Where it ends, not how many places it fills.</param>
    public static void Memset<T>(T[] buf, T val, int size, int offset_buf)
    {
        for (var i = offset_buf; i < size; i++)
            buf[i] = val;
    }

    /// <summary>False when one of the two stretches is not all there.</summary>
    public static bool Memcmp_Byte(byte[] src1, int src_offset1, byte[] src2, int src_offset2, int count) =>
        count <= 0 || src_offset1 + count <= src1.Length && src_offset2 + count <= src2.Length
        && src1.AsSpan(src_offset1, count).SequenceEqual(src2.AsSpan(src_offset2, count));

    /// <summary>An array of another length than the value has gives 0; so do the next four.</summary>
    public static ushort ToUShort(byte[]? bytes) => Read<ushort>(bytes);

    public static uint ToUInt(byte[]? bytes) => Read<uint>(bytes);

    public static int ToInt(byte[]? bytes) => Read<int>(bytes);

    public static ulong ToULong(byte[]? bytes) => Read<ulong>(bytes);

    public static long ToLong(byte[]? bytes) => Read<long>(bytes);

    public static void UShortToByte(byte[] bytes, ushort value) => Put(bytes, value, sizeof(ushort));

    public static void UIntToByte(byte[] bytes, uint value) => Put(bytes, value, sizeof(uint));

    public static void ULongToByte(byte[] bytes, ulong value) => Put(bytes, value, sizeof(ulong));

    public static uint[]? BytesToUints(byte[] bytes) => BytesTo<uint>(bytes);

    public static int[]? BytesToInts(byte[] bytes) => BytesTo<int>(bytes);

    public static byte[] UintsToBytes(uint[] values) => ToBytes(values);

    public static byte[] IntsToBytes(int[] values) => ToBytes(values);

    /// <summary>Null when the bytes are not one or more whole values.</summary>
    public static T[]? BytesTo<T>(byte[] bytes) where T : unmanaged =>
        bytes.Length > 0 && bytes.Length % Unsafe.SizeOf<T>() == 0 ? MemoryMarshal.Cast<byte, T>(bytes).ToArray() : null;

    public static byte[] ToBytes<T>(T[] values) where T : unmanaged => MemoryMarshal.AsBytes(values.AsSpan()).ToArray();

    private static T Read<T>(byte[]? bytes) where T : unmanaged => bytes?.Length == Unsafe.SizeOf<T>() ? MemoryMarshal.Read<T>(bytes) : default;

    private static void Put(byte[] bytes, ulong value, int size)
    {
        for (var i = 0; i < size; i++)
            bytes[i] = (byte)(value >> 8 * i);
    }
}
