using System.Globalization;
using Game.Services;

namespace Qel.Util;

/// <summary>Small helpers that the whole client calls: texts, lists in table cells, time, and directions on the ground.</summary>
public static partial class Utils
{
    /// <summary>
    /// Fills the numbered places of a text. A text that does not fit its arguments comes back as it is, with a line in the log.
    /// </summary>
    public static string FormatString(string format, params object?[] args) =>
        FormatOrReport("Utils.FormatString", "mFormatStringBudier", format, args);

    /// <summary>The text, or its start with three dots when it is longer than allowed.</summary>
    public static string CutString(string text, int maxLength) =>
        maxLength >= text.Length ? text : text[..Math.Max(0, maxLength - 3)] + "...";

    /// <summary>The number in a text; all bits set when there is none.</summary>
    public static ulong StrToUlong(string? text) => ulong.TryParse(text, out var number) ? number : ulong.MaxValue;

    private static string FormatOrReport(string caller, string builder, string format, object?[] args)
    {
        try
        {
            return string.Format(CultureInfo.InvariantCulture, format, args);
        }
        catch (Exception)
        {
            // Whatever the arguments do: a faulty text must not stop what it tells about.
            SdkManager.CrashReport(caller, $"{builder} try failure!!! string :{format}");
            return format;
        }
    }
}
