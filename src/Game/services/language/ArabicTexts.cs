using System.Text;
using System.Text.RegularExpressions;

namespace Game.Services;

/// <summary>
/// Puts Arabic texts into the order in which they are drawn. Marks for colour and size, and placeholders, are kept whole.
/// </summary>
internal static partial class ArabicTexts
{
    private const char FirstMark = '\uE000';

    /// <summary>A marked stretch without Arabic letters, a single mark, a placeholder.</summary>
    [GeneratedRegex(@"<(\w+)[^>]*>[^<\u0600-\u06FF]*</\1>|(?<tag><[^>]*>)|%s\d+")]
    private static partial Regex KeptParts { get; }

    public static string Shape(string text) => string.Join('\n', text.Split('\n').Select(ShapeLine));

    private static string ShapeLine(string line)
    {
        if (!line.Any(c => c > '\u00FF'))
            return line;
        var keptParts = new List<string>();
        var shaped = new StringBuilder();
        foreach (var c in Arabic.Shape(CutOut(line, keptParts)))
        {
            var index = c >= DisplayOrder.FirstValue ? c - DisplayOrder.FirstValue : c - FirstMark;
            if (index >= 0 && index < keptParts.Count)
                shaped.Append(keptParts[index]);
            else
                shaped.Append(c);
        }

        return shaped.ToString();
    }

    /// <summary>Puts one character in place of each segment: one that counts as a number for a value, a neutral one for a mark.</summary>
    private static string CutOut(string line, List<string> keptParts)
    {
        var open = new Stack<int>();
        return KeptParts.Replace(line, match =>
        {
            var index = keptParts.Count;
            keptParts.Add(match.Value);
            if (!match.Groups["tag"].Success)
                return ((char)(DisplayOrder.FirstValue + index)).ToString();
            // What was the end of a marked stretch is its beginning once the line runs the other way.
            if (!match.Value.StartsWith("</", StringComparison.Ordinal))
                open.Push(index);
            else if (open.TryPop(out var begin))
                (keptParts[begin], keptParts[index]) = (keptParts[index], keptParts[begin]);
            return ((char)(FirstMark + index)).ToString();
        });
    }
}
