using System.Collections.Frozen;
using System.Globalization;
using ClientNet.Common.Base;

namespace ClientNet.Common;

/// <summary>
/// Knows the values that stand for "none" in packets and tables, and converts numbers to text and back, alike on all machines.
/// </summary>
public static partial class ValueHelper
{
    private const NumberStyles FloatStyle =
        NumberStyles.AllowLeadingWhite | NumberStyles.AllowTrailingWhite | NumberStyles.AllowLeadingSign
        | NumberStyles.AllowTrailingSign | NumberStyles.AllowThousands | NumberStyles.AllowDecimalPoint;

    /// <summary>The values that stand for none: all bits set, except for bool and float. An object is none when it is null.</summary>
    public static FrozenDictionary<Type, object> INVALID_ID_LIST { get; } = FrozenDictionary.ToFrozenDictionary<Type, object>(
    [
        new(typeof(bool), false), new(typeof(char), char.MaxValue), new(typeof(byte), byte.MaxValue), new(typeof(short), (short)-1),
        new(typeof(ushort), ushort.MaxValue), new(typeof(int), -1), new(typeof(uint), uint.MaxValue), new(typeof(long), -1L),
        new(typeof(ulong), ulong.MaxValue), new(typeof(float), 0f),
    ]);

    /// <summary>The value of a type that stands for none.</summary>
    public static T? INVALID_ID<T>() => Invalid<T>.Value;

    public static bool IS_VALID<T>(T value) where T : struct => !IS_INVALID_ID(value);

    public static bool IS_INVALID_ID<T>(T value) where T : struct => EqualityComparer<T>.Default.Equals(value, Invalid<T>.Value);

    /// <summary>Makes one number of two halves. The first one is the lower half.</summary>
    public static uint ToMaskUint(ushort low, ushort high) => AutoVar.ToMask(new(low), new(high), 16).AVUInt;

    /// <summary>Reads a number. False, and a value of 0, when the text is not a number. Exponents are not accepted.</summary>
    public static bool ConvertFloat(string? text, out float value) =>
        float.TryParse(ConvertFloatFormat(text), FloatStyle, CultureInfo.InvariantCulture, out value);

    /// <summary>Reads a number, and throws when the text is not a number.</summary>
    public static float ConvertFloatParse(string text) => float.Parse(ConvertFloatFormat(text)!, FloatStyle, CultureInfo.InvariantCulture);

    /// <summary>The text itself: numbers need no preparation before they are read.</summary>
    public static string? ConvertFloatFormat(string? text) => text;

    public static string ConvertToString(float value, string format = "") =>
        value.ToString(format.Length == 0 ? "G7" : format, CultureInfo.InvariantCulture);

    private static class Invalid<T>
    {
        public static readonly T? Value = default(T) is null ? default : (T)INVALID_ID_LIST[typeof(T)];
    }
}
