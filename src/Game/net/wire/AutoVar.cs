using System.Globalization;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace ClientNet.Common.Base;

/// <summary>
/// Any plain value in eight bytes. The bytes behind a shorter value are 0, so a negative int is a positive number when it is read as
/// a long.
/// </summary>
[StructLayout(LayoutKind.Explicit)]
public struct AutoVar
{
    [FieldOffset(0)] public bool AVBool;
    [FieldOffset(0)] public char AVChar;
    [FieldOffset(0)] public byte AVByte;
    [FieldOffset(0)] public short AVShort;
    [FieldOffset(0)] public ushort AVUshort;
    [FieldOffset(0)] public int AVInt;
    [FieldOffset(0)] public uint AVUInt;
    [FieldOffset(0)] public long AVLong;
    [FieldOffset(0)] public ulong AVULong;
    [FieldOffset(0)] public float AVFloat;
    [FieldOffset(0)] public double AVDouble;

    public AutoVar(bool value) : this() => AVBool = value;
    public AutoVar(char value) : this() => AVChar = value;
    public AutoVar(byte value) : this() => AVByte = value;
    public AutoVar(short value) : this() => AVShort = value;
    public AutoVar(ushort value) : this() => AVUshort = value;
    public AutoVar(int value) : this() => AVInt = value;
    public AutoVar(uint value) : this() => AVUInt = value;
    public AutoVar(long value) : this() => AVLong = value;
    public AutoVar(ulong value) : this() => AVULong = value;
    public AutoVar(float value) : this() => AVFloat = value;
    public AutoVar(double value) : this() => AVDouble = value;

    /// <summary>Puts two values into one. The second is shifted up by <paramref name="offset"/> bits.</summary>
    public static AutoVar ToMask(AutoVar low, AutoVar high, byte offset) => new(low.AVULong | (high.AVULong << offset));

    [ForScripts]
    public static AutoVar Add(AutoVar a, AutoVar b) => new(a.AVLong + b.AVLong);

    [ForScripts]
    public static AutoVar Sub(AutoVar a, AutoVar b) => new(a.AVLong - b.AVLong);

    /// <summary>The integer as wide as this type; a type of another width gives the default.</summary>
    [ForScripts]
    public readonly T Var<T>(T defaultValue) where T : unmanaged => Unsafe.SizeOf<T>() switch
    {
        8 => (T)ChangeType(AVLong, typeof(T)),
        4 => (T)ChangeType(AVInt, typeof(T)),
        2 => (T)ChangeType(AVShort, typeof(T)),
        _ => defaultValue,
    };

    /// <summary>Converts a value to another type. It throws when that type has no such value.</summary>
    [ForScripts]
    public static object ChangeType(object value, Type type) => Convert.ChangeType(value, type, CultureInfo.InvariantCulture);
}

/// <summary>A plain value with an object.</summary>
public struct AutoVarEx
{
    public AutoVar Var;
    public object? Ptr;

    public AutoVarEx(bool value, object? pointer) => (Var, Ptr) = (new(value), pointer);
    public AutoVarEx(char value, object? pointer) => (Var, Ptr) = (new(value), pointer);
    public AutoVarEx(byte value, object? pointer) => (Var, Ptr) = (new(value), pointer);
    public AutoVarEx(short value, object? pointer) => (Var, Ptr) = (new(value), pointer);
    public AutoVarEx(ushort value, object? pointer) => (Var, Ptr) = (new(value), pointer);
    public AutoVarEx(int value, object? pointer) => (Var, Ptr) = (new(value), pointer);
    public AutoVarEx(uint value, object? pointer) => (Var, Ptr) = (new(value), pointer);
    public AutoVarEx(long value, object? pointer) => (Var, Ptr) = (new(value), pointer);
    public AutoVarEx(ulong value, object? pointer) => (Var, Ptr) = (new(value), pointer);
    public AutoVarEx(float value, object? pointer) => (Var, Ptr) = (new(value), pointer);
    public AutoVarEx(double value, object? pointer) => (Var, Ptr) = (new(value), pointer);
}

/// <summary>Reads the 32 bits of a float as a whole number, and the other way round.</summary>
[StructLayout(LayoutKind.Explicit)]
public struct FloatToInt
{
    [FieldOffset(0)] public float DoFloat;
    [FieldOffset(0)] public int DoInt;

    /// <summary>A value that all code on the game's thread shares.</summary>
    [ForScripts]
    public static ref FloatToInt FloatToIntHelper => ref Singletons.Get<StrongBox<FloatToInt>>().Value;
}
