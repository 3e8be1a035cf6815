/*
 * Adds three kinds of text work: more ways to cut texts, reading of marked stretches, and
 * questions about Chinese characters. The cutting methods rest on Split and SplitByLine, and so
 * stop at the first empty piece; SplitArray cuts for itself and keeps empty pieces. The code page
 * questions encode the text with static encodings and look at the bytes that come out.
 */
using System.Text;

namespace Game.Core;

public sealed partial class StringToolkit
{
    // The Chinese code pages that partners' systems use.
    private static readonly Encoding gb2312 = CodePage("gb2312");
    private static readonly Encoding gbk = CodePage("GBK");
    private static readonly Encoding big5 = CodePage("Big5");

    public static List<GFString>? SplitGF(string? data, params char[] separator) =>
        Split(data, separator)?.ConvertAll(piece => (GFString)piece);

    /// <summary>The cells of each line, cut at tabs.</summary>
    public static List<string[]> SplitConfigs(string? data) => SplitPart(data, separator);

    /// <summary>
    /// Null or empty data gives an empty list. Empty cells are removed, so later ones move up: "a",
    /// two tabs and "b" give two cells, not three.
    /// </summary>
    public static List<string[]> SplitPart(string? data, params char[] separator) =>
        [.. (SplitByLine(data) ?? []).Select(line => line.Split(separator, StringSplitOptions.RemoveEmptyEntries))
            .Where(cells => cells.Length > 0)];

    /// <summary>All pieces but remarks, which begin with # or //.</summary>
    public static string[]? SplitArray(string? data, params char[] separator) =>
        string.IsNullOrEmpty(data)
            ? null
            : [.. data.Split(separator).Where(piece => !piece.StartsWith(separator0) && !piece.StartsWith("//", StringComparison.Ordinal))];

    /// <summary>
    /// Reads marked stretches, "[b]bold[/]", as pairs of mark and content. A text without any is one pair without a mark.
    /// </summary>
    public static List<KeyValuePair<string, string>> ParseSymbol(string text, string[] MarkSymbolDefine)
    {
        var pairs = new List<KeyValuePair<string, string>>();
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] != '[')
                continue;
            // The first symbol in the array that fits wins, and the closing bracket is not
            // compared. A longer mark must therefore stand before a shorter one that it begins
            // with.
            var mark = Array.Find(MarkSymbolDefine, symbol => text.AsSpan(i + 1).StartsWith(symbol));
            if (mark is null)
                continue;
            // The 2 stands for the brackets around the mark: in "[b]bold[/]" the content runs from
            // 3 to 7. The limit keeps IndexOf from throwing when the text ends within the mark.
            var start = Math.Min(i + mark.Length + 2, text.Length);
            var end = text.IndexOf("[/]", start, StringComparison.Ordinal);
            // Without a closing sign from here on, no later stretch can be closed either; the
            // pairs found so far are kept.
            if (end < 0)
                break;
            pairs.Add(new(mark, text[start..end]));
            i = end;
        }

        // Once there is a pair, text outside the marked stretches is not returned.
        return pairs.Count > 0 ? pairs : [new("", text)];
    }

    /// <summary>
    /// Reads a surrogate pair at the index as one character. The index must lie within a text that
    /// is not empty, or the conversion throws.
    /// </summary>
    public bool IsChineseLetter(string input, int index) =>
        input.Length > 0 && char.ConvertToUtf32(input, index) is >= 0x4E00 and <= 0x9FFF;

    /// <summary>
    /// True for any character beyond ASCII, so accented Latin letters count too.
    /// </summary>
    public bool IsChina(string s) => s.Any(c => c >= 128);

    public bool WordsIScn(string words) => words.Any(c => gb2312.GetByteCount([c]) == 2);

    /// <summary>
    /// Only the first two bytes are tested, so the rest of a longer word has no influence; fewer
    /// than two bytes give false.
    /// </summary>
    public bool IsGBCode(string word) => gb2312.GetBytes(word) is [>= 0xB0 and <= 0xF7, >= 0xA0 and <= 0xFE, ..];

    public bool IsGBKCode(string word) => gbk.GetBytes(word) is [>= 0x81 and <= 0xFE, >= 0x40 and <= 0xFE, ..];

    public bool IsBig5Code(string word) => big5.GetBytes(word) is [>= 0x81 and <= 0xFE, >= 0x40 and <= 0x7E or >= 0xA1 and <= 0xFE, ..];

    /// <summary>
    /// Tests each character alone; an empty text gives true.
    /// </summary>
    public bool IsOnlyContainsChinese(string s) => s.All(c => IsGBCode(c.ToString()) || IsGBKCode(c.ToString()));

    private static Encoding CodePage(string name)
    {
        // These encodings can be found by name only once the provider is registered. Registering
        // it again for the next field changes nothing.
        Encoding.RegisterProvider(CodePagesEncodingProvider.Instance);
        return Encoding.GetEncoding(name);
    }
}
