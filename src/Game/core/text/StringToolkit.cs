/*
 * Cuts texts at given characters and offers a text that grows in place. SplitByLine and
 * SplitDictionary both end in Split, which stops at the first empty piece and then drops remarks.
 * GFString wraps a StringBuilder, and its operators change that one object through Append.
 */
using System.Text;

namespace Game.Core;

/// <summary>Cuts texts into lines, cells and key-value pairs. Lines that begin with # are remarks; an empty line ends the text.</summary>
public sealed partial class StringToolkit
{
    public const char separatorTime = ':';
    public const char separatorDict = '=';
    /// <summary>
    /// Inside Split the parameter of the same name hides this constant; SplitConfigs is what passes
    /// the tab in.
    /// </summary>
    public const char separator = '\t';
    public const char separatorline = '\n';
    public const char separator0 = '#';
    public const char separator1 = '/';
    public const char separator2 = ',';
    public const char separator3 = '_';
    public const char separator4 = '-';
    public const char separator5 = '.';
    public const char separator6 = ':';
    public const char separator7 = '(';
    public const char separator8 = ')';

    public static List<string>? SplitByLine(string? data) => Split(data, separatorline);

    /// <summary>
    /// Taking pieces only up to the first empty one also makes it possible to look at piece[0]
    /// afterwards. Cut at commas, "a,#b,c,,d" gives a and c. Null or empty data gives null, not an
    /// empty list.
    /// </summary>
    public static List<string>? Split(string? data, params char[] separator) =>
        string.IsNullOrEmpty(data)
            ? null
            : [.. data.Split(separator).TakeWhile(piece => piece.Length > 0).Where(piece => piece[0] != separator0)];

    /// <summary>Lines of "key = value"; of two equal keys the later one counts.</summary>
    public static Dictionary<string, string> SplitDictionary(string? data)
    {
        var pairs = new Dictionary<string, string>();
        // Only the first = separates, so "a=b=c" gives a the value "b=c". A line "a=" has one
        // piece and is skipped, but "a= " is kept with an empty value. Trimming also removes the
        // carriage return that a Windows line end leaves.
        foreach (var line in SplitByLine(data) ?? [])
            if (line.Split(separatorDict, 2, StringSplitOptions.RemoveEmptyEntries) is [var key, var value])
                pairs[key.Trim()] = value.Trim();
        return pairs;
    }
}

/// <summary>A text that grows: each + adds to it and makes no new one.</summary>
public sealed class GFString
{
    public StringBuilder Builder { get; } = new();

    /// <summary>
    /// Each conversion makes a new builder, so two conversions of the same string grow apart.
    /// </summary>
    public static implicit operator GFString(string text)
    {
        var converted = new GFString();
        converted.Builder.Append(text);
        return converted;
    }

    public static implicit operator string(GFString text) => text.ToString();

    /// <summary>
    /// The left operand itself is changed and returned: after b = a + "x", both a and b are the
    /// same object and end with x.
    /// </summary>
    public static GFString operator +(GFString text, string more) => text.Append(more);

    /// <summary>
    /// Null adds nothing.
    /// </summary>
    public static GFString operator +(GFString text, object? more) => text.Append(more?.ToString());

    public static GFString operator +(GFString text, int more) => text.Append(more.ToString());

    /// <summary>
    /// The number is written by the current culture, so its decimal sign can vary.
    /// </summary>
    public static GFString operator +(GFString text, float more) => text.Append(more.ToString());

    public static GFString operator +(GFString text, bool more) => text.Append(more.ToString());

    public override string ToString() => Builder.ToString();

    private GFString Append(string? more)
    {
        Builder.Append(more);
        return this;
    }
}
