using System.Globalization;
using System.Text;
using Engine.Ui;

namespace Engine.Fonts;

/// <summary>
/// Reads the marks in a text: &lt;color=#RRGGBB&gt;, &lt;size=N&gt;, &lt;link=ID&gt; with their ends, and
/// &lt;quad name=N size=N width=N /&gt; for a picture. What is no mark stays text.
/// </summary>
internal static class Markup
{
    /// <param name="rich">False leaves marks as they are written.</param>
    /// <param name="pictures">Finds pictures by their names; null takes them from all there are.</param>
    public static void Read(ReadOnlySpan<char> text, bool rich, List<Letter> letters,
        List<TextLink> links, Func<string, Sprite?>? pictures = null)
    {
        letters.Clear();
        links.Clear();
        var fonts = Singletons.Get<FontBook>();
        var letter = new Letter { Link = -1 };
        Stack<Letter>? outer = null;
        StringBuilder? linked = null;
        var i = 0;
        while (i < text.Length)
        {
            var length = rich && text[i] == '<' ? text[i..].IndexOf('>') : 0;
            if (length > 0 && Take(text.Slice(i + 1, length - 1)))
            {
                i += length + 1;
                continue;
            }

            Rune.DecodeFromUtf16(text[i..], out var rune, out var used);
            i += used;
            if (letter.Link >= 0)
                linked!.Append(rune.ToString());
            letters.Add(letter with { Glyph = fonts.Find(rune.Value) });
        }

        // Does what a mark says; false for what is none.
        bool Take(ReadOnlySpan<char> mark)
        {
            if (mark is "b" or "i" or "/b" or "/i")
                return true;
            if (mark is "/color" or "/size" or "/link")
            {
                Close(isLink: mark is "/link");
                return true;
            }

            var inner = letter;
            if (Open(mark, ref inner, links))
            {
                if (inner.Link != letter.Link)
                    linked = new();
                (outer ??= []).Push(letter);
                letter = inner;
                return true;
            }

            if (!mark.StartsWith("quad ") || Picture(mark, letter, pictures) is not { } picture)
                return false;
            letters.Add(picture);
            return true;
        }

        void Close(bool isLink)
        {
            if (outer is not { Count: > 0 })
                return;
            if (isLink && letter.Link >= 0)
                links[letter.Link] = links[letter.Link] with { Text = linked!.ToString() };
            letter = outer.Pop();
        }
    }

    /// <summary>Does what an opening mark says to the letters that follow; false for what is none.</summary>
    private static bool Open(ReadOnlySpan<char> mark, ref Letter letter, List<TextLink> links)
    {
        var cut = mark.IndexOf('=');
        if (cut < 0)
            return false;
        var value = mark[(cut + 1)..].Trim('"');
        switch (mark[..cut])
        {
            case "color" when Color.TryParse(value, out var color):
                letter.Color = color;
                return true;
            case "size" when float.TryParse(value, CultureInfo.InvariantCulture, out var size) && size > 0:
                letter.Size = size;
                return true;
            case "link":
                letter.Link = links.Count;
                links.Add(new(value.ToString(), ""));
                return true;
            default:
                return false;
        }
    }

    /// <summary>Reads the mark of a picture. Its size is the height, its width a part of that.</summary>
    private static Letter? Picture(ReadOnlySpan<char> mark, Letter letter, Func<string, Sprite?>? pictures)
    {
        var name = "";
        var size = 30f;
        var width = 1f;
        foreach (var part in mark.ToString().Split(' '))
            if (part.Split('=') is [var key, var value])
                switch (key)
                {
                    case "name":
                        name = value;
                        break;
                    case "size":
                        float.TryParse(value, CultureInfo.InvariantCulture, out size);
                        break;
                    case "width":
                        float.TryParse(value, CultureInfo.InvariantCulture, out width);
                        break;
                }

        var sprites = Singletons.Get<Sprites>();
        if ((pictures is null ? sprites.Find(name) : pictures(name)) is not { } sprite)
        {
            Log.ErrorOnce($"There is no picture '{name}', which a text shows.");
            // The player must not see the mark itself.
            if (sprites.Find("warn") is not { } other)
                return null;
            sprite = other;
        }

        return letter with { Picture = sprite, Size = size, Width = size * width };
    }
}
