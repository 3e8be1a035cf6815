using System.Collections.Frozen;
using System.Globalization;
using System.Numerics;
using ClientNet.Common.Base;

namespace ClientNet.Common;

/// <summary>How the protocol and the tables say "no value", and how numbers become text and back on every machine alike.</summary>
public static partial class ValueHelper
{
    private const NumberStyles FloatText =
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

    public static byte INVALID_ID_byte => byte.MaxValue;

    public static bool IS_VALID<T>(T value) where T : struct => !IS_INVALID_ID(value);

    public static bool IS_INVALID_ID<T>(T value) where T : struct => EqualityComparer<T>.Default.Equals(value, Invalid<T>.Value);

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

    /// <summary>Two halves as one number, the first one low.</summary>
    public static uint ToMaskUint(ushort a, ushort b) => AutoVar.ToMask(new(a), new(b), 16).AVUInt;

    /// <summary>Any value as a number or text of another type, or the default for none. Throws when there is no such value.</summary>
    public static T GetValue<T>(object? value, T defaultvalue) => value is null ? defaultvalue : value is T same ? same : (T)AutoVar.ChangeType(value, typeof(T));

    /// <summary>The result is 0 when the text is no number. Exponents are not accepted.</summary>
    public static bool ConvertFloat(string? text, out float value) => float.TryParse(ConvertFloatFormat(text), FloatText, CultureInfo.InvariantCulture, out value);

    /// <summary>Throws when the text is no number.</summary>
    public static float ConvertFloatParse(string text) => float.Parse(ConvertFloatFormat(text)!, FloatText, CultureInfo.InvariantCulture);

    /// <summary>The text in which a number is looked for.</summary>
    public static string? ConvertFloatFormat(string? text) => text;

    public static string ConvertToString(float value, string format = "") => value.ToString(format.Length == 0 ? "G7" : format, CultureInfo.InvariantCulture);

    public static string ConvertToStringEx(double value, string format = "") => value.ToString(format.Length == 0 ? "G15" : format, CultureInfo.InvariantCulture);

    private static class Invalid<T>
    {
        public static readonly T? Value = default(T) is null ? default : (T)INVALID_ID_LIST[typeof(T)];
    }
}
