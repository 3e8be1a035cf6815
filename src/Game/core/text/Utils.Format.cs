using System.Globalization;
using Game.Services;

namespace Qel.Util;

/// <summary>Small helpers that the whole client calls: texts, lists in table cells, time, and directions on the ground.</summary>
public static partial class Utils
{
    /// <summary>Fills the numbered places of a text. A text that does not fit its arguments comes back as it is, with a line in the log.</summary>
    public static string FormatString(string format, params object?[] args) => Fill("Utils.FormatString", "mFormatStringBudier", format, args);

    /// <summary>As <see cref="FormatString"/>, which any thread may call as well.</summary>
    public static string FormatStringThread(string format, params object?[] args) => Fill("Utils.FormatStringThread", "mFormatStringBudierThread", format, args);

    /// <summary>All arguments as one text.</summary>
    public static string GetString(params object?[] args) => string.Concat(args);

    /// <summary>The text, or its start with three dots when it is longer than allowed.</summary>
    public static string CutString(string str, int maxlength) =>
        maxlength >= str.Length ? str : str[..Math.Max(0, maxlength - 3)] + "...";

    public static string ToHexString(byte[]? bytes) => bytes is null ? "" : Convert.ToHexString(bytes);

    /// <summary>Reads pairs of hexadecimal digits; blanks do not count, a single last digit stands for itself.</summary>
    public static byte[] strToHexByte(string hexString)
    {
        var digits = hexString.Replace(" ", "");
        return Convert.FromHexString(digits.Length % 2 == 0 ? digits : digits.Insert(digits.Length - 1, "0"));
    }

    /// <summary>The eight bytes of a number, the highest first.</summary>
    public static byte[] UlongToByte(ulong ul)
    {
        var bytes = new byte[8];
        System.Buffers.Binary.BinaryPrimitives.WriteUInt64BigEndian(bytes, ul);
        return bytes;
    }

    /// <summary>The number in a text; all bits set when there is none.</summary>
    public static ulong StrToUlong(string? str) => ulong.TryParse(str, out var number) ? number : ulong.MaxValue;

    private static string Fill(string caller, string builder, string format, object?[] args)
    {
        try
        {
            return string.Format(CultureInfo.InvariantCulture, format, args);
        }
        catch (FormatException)
        {
            SdkManager.CrashReport(caller, $"{builder} try failure!!! string :{format}");
            return format;
        }
    }
}
