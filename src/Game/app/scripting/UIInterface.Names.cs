using System.Text;
using System.Text.RegularExpressions;

namespace LuaInterfaces;

/// <summary>Names as players type them, measured as they look: a wide character counts more than a letter.</summary>
public static partial class UIInterface
{
    /// <summary>The length of a text, in which a letter or digit counts 2, a Chinese character 3 and an emoji 4.</summary>
    public static int GetUtf8LenNew(string text)
    {
        var length = 0;
        foreach (var rune in text.EnumerateRunes())
            length += Weight(rune);
        return length;
    }

    /// <summary>The longest beginning of a text whose length, as <see cref="GetUtf8LenNew"/> counts it, is within a limit.</summary>
    public static string GetUtf8ByAscii(string text, int limitNum)
    {
        var end = 0;
        foreach (var rune in text.EnumerateRunes())
        {
            limitNum -= Weight(rune);
            if (limitNum < 0)
                break;
            end += rune.Utf16SequenceLength;
        }

        return text[..end];
    }

    /// <summary>A text with its emoji as they are typed: "#05" for the fifth.</summary>
    public static string TextToKeyboard(string text) =>
        EmojiTag().Replace(text, static tag => $"#{int.Parse(tag.Groups[1].ValueSpan):00}");

    /// <summary>Whether a value from a script is null, or something of the scene that has been destroyed.</summary>
    public static bool IsNull(object? value) => value switch
    {
        SceneObject sceneObject => !sceneObject.Exists(),
        Component component => !component.Exists(),
        Transform transform => !transform.Exists(),
        _ => value is null,
    };

    private static int Weight(Rune rune) => Math.Max(2, rune.Utf8SequenceLength);

    [GeneratedRegex(@"<x=([0-9]{1,2})>")]
    private static partial Regex EmojiTag();

    [GeneratedRegex(@"#([0-9]{2})")]
    private static partial Regex EmojiKey();
}
