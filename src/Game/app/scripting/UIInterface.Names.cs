using System.Text;
using System.Text.RegularExpressions;

namespace LuaInterfaces;

/// <summary>Names as players type them, measured as they look: a wide character counts more than a letter.</summary>
public static partial class UIInterface
{
    /// <summary>2 for a letter or digit, 3 for a Chinese character, 4 for an emoji.</summary>
    public static int GetUtf8LenNew(string text)
    {
        var length = 0;
        foreach (var rune in text.EnumerateRunes())
            length += Weight(rune);
        return length;
    }

    /// <summary>The longest beginning that is no longer than the limit.</summary>
    public static string GetUtf8ByAscii(string text, int limitNum)
    {
        var end = 0;
        foreach (var rune in text.EnumerateRunes())
        {
            if ((limitNum -= Weight(rune)) < 0)
                break;
            end += rune.Utf16SequenceLength;
        }

        return text[..end];
    }

    /// <summary>Emoji as they are typed: "#05".</summary>
    public static string TextToKeyboard(string text) => EmojiTag().Replace(text, static tag => $"#{int.Parse(tag.Groups[1].ValueSpan):00}");

    private static int Weight(Rune rune) => Math.Max(2, rune.Utf8SequenceLength);

    [GeneratedRegex(@"<x=(\d\d|\d)>")]
    private static partial Regex EmojiTag();

    [GeneratedRegex(@"#(\d\d)")]
    private static partial Regex EmojiKey();
}
