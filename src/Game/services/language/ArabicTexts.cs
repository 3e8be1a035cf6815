using System.Text;
using System.Text.RegularExpressions;

namespace Game.Services;

/// <summary>Puts Arabic texts into the order in which they are drawn. Marks for colour and size, and placeholders, are kept whole.</summary>
internal static partial class ArabicTexts
{
    /// <summary>Stands for the first segment that is kept whole; its digits come through the shaping in their order.</summary>
    private const int FirstMark = 20001;

    public static string Shape(string text) => string.Join('\n', text.Split('\n').Select(ShapeLine));

    private static string ShapeLine(string line)
    {
        if (!NotLatin.IsMatch(line))
            return line;
        var kept = new List<string>();
        var shaped = Arabic.Shape(CutOut(line, kept));
        // The line runs the other way now, so the last segment is met first.
        for (var i = 0; i < kept.Count; i++)
            shaped = shaped.Replace((FirstMark + i).ToString(), kept[kept.Count - 1 - i]);
        return shaped;
    }

    private static string CutOut(string line, List<string> kept)
    {
        var rest = new StringBuilder();
        var from = 0;
        foreach (Match match in Marked.Matches(line))
        {
            var segment = match.Groups.Values.Skip(1).First(group => group.Length > 0).Value;
            rest.Append(line, from, match.Index - from).Append(FirstMark + kept.Count);
            kept.Add(segment);
            from = match.Index + match.Length;
        }

        return rest.Append(line, from, line.Length - from).ToString();
    }

    [GeneratedRegex("([^\\x00-\\xff]+)", RegexOptions.Singleline)]
    private static partial Regex NotLatin { get; }

    [GeneratedRegex("""(<c.*?>\-?\+?%?s?\d+?%?<?/?s?i?z?e?>?\+?<.*?>)|(%s1.%s2)|(<color=[#A-Za-z0-9_]+>\[?\d+\%?\-?\d+?\%?\]?<.*?>)|(<size.*?>[^0x0600-\u06FF]+?</size>)|(<.*?>)""", RegexOptions.Singleline)]
    private static partial Regex Marked { get; }
}
