using System.Globalization;
using System.Numerics;

namespace ClientNet.Common;

/// <summary>How the protocol and the tables say "no value", and how numbers become text and back on every machine alike.</summary>
public static class ValueHelper
{
    private const NumberStyles FloatText =
        NumberStyles.AllowLeadingWhite | NumberStyles.AllowTrailingWhite | NumberStyles.AllowLeadingSign
        | NumberStyles.AllowTrailingSign | NumberStyles.AllowThousands | NumberStyles.AllowDecimalPoint;

    /// <summary>The value of a type that stands for none: all bits set, except for bool and float.</summary>
    public static T? INVALID_ID<T>() => Invalid<T>.Value;

    public static bool IS_VALID<T>(T value) where T : struct => !IS_INVALID_ID(value);

    public static bool IS_INVALID_ID<T>(T value) where T : struct => EqualityComparer<T>.Default.Equals(value, Invalid<T>.Value);

    /// <summary>The lower bound is tested first.</summary>
    public static T FIX_VALUE<T>(T x, T min, T max) where T : INumber<T> => x <= min ? min : x > max ? max : x;

    /// <summary>The upper bound does not belong to the range.</summary>
    public static bool Between<T>(T x, T low, T high) where T : INumber<T> => low <= x && x < high;

    public static bool FLOAT_IS_ZERO(float f) => f is > -0.001f and < 0.001f;

    /// <summary>Rounds half away from zero.</summary>
    public static int UpperBound(float f) => (int)(f < 0 ? f - 0.5f : f + 0.5f);

    /// <summary>Two halves as one number, the first one low.</summary>
    public static uint ToMaskUint(ushort a, ushort b) => a | (uint)b << 16;

    /// <summary>The result is 0 when the text is no number. Exponents are not accepted.</summary>
    public static bool ConvertFloat(string? text, out float value) => float.TryParse(text, FloatText, CultureInfo.InvariantCulture, out value);

    /// <summary>Throws when the text is no number.</summary>
    public static float ConvertFloatParse(string text) => float.Parse(text, FloatText, CultureInfo.InvariantCulture);

    public static string ConvertToString(float value, string format = "") => value.ToString(format.Length == 0 ? "G7" : format, CultureInfo.InvariantCulture);

    public static string ConvertToStringEx(double value, string format = "") => value.ToString(format.Length == 0 ? "G15" : format, CultureInfo.InvariantCulture);

    private static class Invalid<T>
    {
        public static readonly T? Value = (T?)Find();

        private static object? Find() => default(T) switch
        {
            null => null,
            bool => false,
            float => 0f,
            char => char.MaxValue,
            byte => byte.MaxValue,
            ushort => ushort.MaxValue,
            uint => uint.MaxValue,
            ulong => ulong.MaxValue,
            sbyte => (sbyte)-1,
            short => (short)-1,
            int => -1,
            long => -1L,
            _ => throw new NotSupportedException($"{typeof(T).Name} has no value that stands for none."),
        };
    }
}
