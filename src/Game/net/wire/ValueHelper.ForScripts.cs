using System.Globalization;
using System.Numerics;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using ClientNet.Common.Base;

namespace ClientNet.Common;

public static partial class ValueHelper
{
    public static byte INVALID_ID_byte => byte.MaxValue;

    /// <summary>The lower bound is tested first.</summary>
    public static T FIX_VALUE<T>(T x, T min, T max) where T : INumber<T> => x <= min ? min : x > max ? max : x;

    /// <summary>The upper bound does not belong to the range.</summary>
    public static bool Between<T>(T x, T low, T high) where T : INumber<T> => low <= x && x < high;

    public static int MAX(int a, int b) => Math.Max(a, b);

    public static int MIN(int a, int b) => Math.Min(a, b);

    public static float fabs(float f) => f < 0 ? -f : f;

    public static bool FLOAT_IS_ZERO(float f) => f is > -0.001f and < 0.001f;

    /// <summary>Rounds half away from zero.</summary>
    public static int UpperBound(float f) => (int)(f < 0 ? f - 0.5f : f + 0.5f);

    /// <summary>Any value as a number or text of another type, or the default for none. Throws when there is no such value.</summary>
    public static T GetValue<T>(object? value, T defaultvalue) => value switch
    {
        null => defaultvalue,
        T same => same,
        _ => (T)AutoVar.ChangeType(value, typeof(T)),
    };

    public static string ConvertToStringEx(double value, string format = "") =>
        value.ToString(format.Length == 0 ? "G15" : format, CultureInfo.InvariantCulture);

    /// <summary>The bytes that a value of this type takes on the wire.</summary>
    public static uint SizeOf<T>(T value) where T : unmanaged => (uint)Unsafe.SizeOf<T>();

    /// <param name="size">Where it ends, not how many values it sets.</param>
    public static void Memset<T>(T[] buf, T val, int size, int offset_buf)
    {
        for (var i = offset_buf; i < size; i++)
            buf[i] = val;
    }

    /// <summary>False when one of the two stretches is not all there.</summary>
    public static bool Memcmp_Byte(byte[] src1, int src_offset1, byte[] src2, int src_offset2, int count)
    {
        if (count <= 0)
            return true;
        if (src_offset1 + count > src1.Length || src_offset2 + count > src2.Length)
            return false;
        return src1.AsSpan(src_offset1, count).SequenceEqual(src2.AsSpan(src_offset2, count));
    }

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

    public static ulong INT64_TO_UINT64(long value) => (ulong)value;

    public static long UINT64_TO_INT64(ulong value) => (long)value;

    public static int UINT_TO_INT(uint value) => (int)value;

    public static uint INT_TO_UINT(int value) => (uint)value;

    public static short USHORT_TO_SHORT(ushort value) => (short)value;

    public static ushort SHORT_TO_USHORT(short value) => (ushort)value;

    public static int INT64_TO_INT(long value) => (int)value;

    public static uint INT64_TO_UINT(long value) => (uint)value;

    public static int UINT64_TO_INT(ulong value) => (int)value;

    public static uint UINT64_TO_UINT(ulong value) => (uint)value;

    public static ushort INT64_TO_USHORT(long value) => (ushort)value;

    public static short INT64_TO_SHORT(long value) => (short)value;

    public static short INT_TO_SHORT(int value) => (short)value;

    public static ushort INT_TO_USHORT(int value) => (ushort)value;

    public static byte INT64_TO_BYTE(long value) => (byte)value;

    public static byte SHORT_TO_BYTE(short value) => (byte)value;

    public static byte USHORT_TO_BYTE(ushort value) => (byte)value;

    public static byte INT_TO_BYTE(int value) => (byte)value;

    /// <summary>The buffers of <see cref="GetObjectToByte"/>, by the kind of record and the caller's number.</summary>
    public static Dictionary<(Type Record, int Index), byte[]> BYTE_LIST_ID_LIST => Singletons.Get<Dictionary<(Type, int), byte[]>>();

    /// <summary>The bytes of a record, good until the next call with the same kind and number.</summary>
    public static byte[] GetObjectToByte<T>(T record, int index) where T : unmanaged
    {
        ref var bytes = ref CollectionsMarshal.GetValueRefOrAddDefault(BYTE_LIST_ID_LIST, (typeof(T), index), out _);
        bytes ??= new byte[Unsafe.SizeOf<T>()];
        MemoryMarshal.Write(bytes, record);
        foreach (var gap in Gaps<T>.At)
            bytes[gap] = 0;
        return bytes;
    }

    /// <summary>The record that <see cref="GetObjectToByte"/> has written.</summary>
    public static T GetByteToObject<T>(byte[] data, int size) where T : unmanaged => MemoryMarshal.Read<T>(data.AsSpan(0, size));

    private static T Read<T>(byte[]? bytes) where T : unmanaged =>
        bytes?.Length == Unsafe.SizeOf<T>() ? MemoryMarshal.Read<T>(bytes) : default;

    private static void Put(byte[] bytes, ulong value, int size)
    {
        for (var i = 0; i < size; i++)
            bytes[i] = (byte)(value >> 8 * i);
    }

    /// <summary>The bytes of a record that belong to none of its fields. What lies there is chance.</summary>
    private static class Gaps<T>
    {
        public static readonly int[] At = Find();

        private static int[] Find()
        {
            if (typeof(T).IsPrimitive || typeof(T).IsEnum)
                return [];
            var end = 0;
            var gaps = new List<int>();
            foreach (var field in typeof(T).GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
            {
                var size = RuntimeHelpers.SizeOf(field.FieldType.TypeHandle);
                for (; end % size != 0; end++)
                    gaps.Add(end);
                end += size;
            }

            gaps.AddRange(Enumerable.Range(end, Unsafe.SizeOf<T>() - end));
            return [.. gaps];
        }
    }
}
