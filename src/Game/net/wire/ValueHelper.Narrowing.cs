/*
 * Casts integers to another width or sign, each method on its own and without state. None of them
 * asks for an unchecked context, so they rely on the compiler's default: with overflow checking
 * switched on, a value out of range would throw instead of losing its high bits.
 */
namespace ClientNet.Common;

/// <summary>Integers as those of another kind. The low bits stay, whatever the value was.</summary>
public static partial class ValueHelper
{
    public static ulong INT64_TO_UINT64(long value) => (ulong)value;

    public static long UINT64_TO_INT64(ulong value) => (long)value;

    public static int UINT_TO_INT(uint value) => (int)value;

    public static uint INT_TO_UINT(int value) => (uint)value;

    public static short USHORT_TO_SHORT(ushort value) => (short)value;

    public static ushort SHORT_TO_USHORT(short value) => (ushort)value;

    /// <summary>
    /// Drops the upper 32 bits, sign included: 4294967297 gives 1, and 2147483648 gives
    /// -2147483648.
    /// </summary>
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

    /// <summary>
    /// Keeps the value modulo 256: 300 gives 44, and -1 gives 255.
    /// </summary>
    public static byte INT_TO_BYTE(int value) => (byte)value;
}
