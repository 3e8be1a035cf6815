using System.Text;
using System.Text.RegularExpressions;

namespace Game.Services;

/// <summary>
/// Puts Arabic texts into the order in which they are drawn. Marks for colour and size, and placeholders, are kept whole.
/// </summary>
internal static partial class ArabicTexts
{
    /// <summary>The first of the private characters that stand for marks while a line is put in order.</summary>
    private const char FirstMark = '\uE000';

    /// <summary>
    /// Finds what has to stay as it is: a marked passage without Arabic letters, a single mark for colour or size, or a placeholder.
    /// </summary>
    [GeneratedRegex(@"<(\w+)[^>]*>[^<\u0600-\u06FF]*</\1>|(?<tag><[^>]*>)|%s\d+")]
    private static partial Regex KeptPartPattern { get; }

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

    /// <summary>
    /// Replaces each kept part by one private character. The character of a single mark is neutral, all others are placed like numbers.
    /// </summary>
    private static string CutOut(string line, List<string> keptParts)
    {
        var openMarks = new Stack<int>();
        return KeptPartPattern.Replace(line, match =>
        {
            var index = keptParts.Count;
            keptParts.Add(match.Value);
            if (!match.Groups["tag"].Success)
                return ((char)(DisplayOrder.FirstValue + index)).ToString();
            // The line will run the other way, so the opening and the closing mark change places.
            if (!match.Value.StartsWith("</", StringComparison.Ordinal))
                openMarks.Push(index);
            else if (openMarks.TryPop(out var openingMark))
                (keptParts[openingMark], keptParts[index]) = (keptParts[index], keptParts[openingMark]);
            return ((char)(FirstMark + index)).ToString();
        });
    }
}
