using System.Text;

namespace Game.Core;

/// <summary>Cuts texts into lines, cells and key-value pairs. Lines that begin with # are remarks; an empty line ends the text.</summary>
public sealed partial class StringToolkit
{
    public const char separatorTime = ':';
    public const char separatorDict = '=';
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

    public static List<string>? Split(string? data, params char[] separator) =>
        string.IsNullOrEmpty(data) ? null : [.. data.Split(separator).TakeWhile(piece => piece.Length > 0).Where(piece => piece[0] != separator0)];

    public static List<GFString>? SplitGF(string? data, params char[] separator) => Split(data, separator)?.ConvertAll(piece => (GFString)piece);

    /// <summary>Lines of "key = value"; of two equal keys the later one counts.</summary>
    public static Dictionary<string, string> SplitDictionary(string? data)
    {
        var pairs = new Dictionary<string, string>();
        foreach (var line in SplitByLine(data) ?? [])
            if (line.Split(separatorDict, 2, StringSplitOptions.RemoveEmptyEntries) is [var key, var value])
                pairs[key.Trim()] = value.Trim();
        return pairs;
    }

    /// <summary>The cells of each line, cut at tabs.</summary>
    public static List<string[]> SplitConfigs(string? data) => SplitPart(data, separator);

    public static List<string[]> SplitPart(string? data, params char[] separator) =>
        [.. (SplitByLine(data) ?? []).Select(line => line.Split(separator, StringSplitOptions.RemoveEmptyEntries)).Where(cells => cells.Length > 0)];

    /// <summary>All pieces but remarks, which begin with # or //.</summary>
    public static string[]? SplitArray(string? data, params char[] separator) =>
        string.IsNullOrEmpty(data) ? null : [.. data.Split(separator).Where(piece => !piece.StartsWith(separator0) && !piece.StartsWith("//", StringComparison.Ordinal))];

    /// <summary>Reads marked stretches, "[b]bold[/]", as pairs of mark and content. A text without any is one pair without a mark.</summary>
    public static List<KeyValuePair<string, string>> ParseSymbol(string text, string[] MarkSymbolDefine)
    {
        var pairs = new List<KeyValuePair<string, string>>();
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] != '[')
                continue;
            foreach (var mark in MarkSymbolDefine)
            {
                if (i + mark.Length >= text.Length || string.CompareOrdinal(text, i + 1, mark, 0, mark.Length) != 0)
                    continue;
                var start = Math.Min(i + mark.Length + 2, text.Length);
                var end = text.IndexOf("[/]", start, StringComparison.Ordinal);
                if (end >= 0)
                    pairs.Add(new(mark, text[start..end]));
                i = end < 0 ? text.Length : end;
                break;
            }
        }

        return pairs.Count > 0 ? pairs : [new("", text)];
    }
}

/// <summary>A text that grows: each + adds to it and makes no new one.</summary>
public sealed class GFString
{
    public StringBuilder Builder { get; } = new();

    public static implicit operator GFString(string text)
    {
        var made = new GFString();
        made.Builder.Append(text);
        return made;
    }

    public static implicit operator string(GFString text) => text.ToString();

    public static GFString operator +(GFString text, string more) => text.With(more);

    public static GFString operator +(GFString text, object? more) => text.With(more?.ToString());

    public static GFString operator +(GFString text, int more) => text.With(more.ToString());

    public static GFString operator +(GFString text, float more) => text.With(more.ToString());

    public static GFString operator +(GFString text, bool more) => text.With(more.ToString());

    public override string ToString() => Builder.ToString();

    private GFString With(string? more)
    {
        Builder.Append(more);
        return this;
    }
}
