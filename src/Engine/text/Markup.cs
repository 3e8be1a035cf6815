using System.Globalization;
using System.Text;
using Engine.Ui;

namespace Engine.Fonts;

/// <summary>
/// Reads the marks in a text: &lt;color=#RRGGBB&gt;, &lt;size=N&gt;, &lt;link=ID&gt; with their ends, and
/// &lt;quad name=N size=N width=N /&gt; for a picture. What is no mark stays text.
/// </summary>
internal ref struct Markup
{
    private readonly List<Letter> letters;
    private readonly List<TextLink> links;
    private readonly Func<string, Sprite?>? findPicture;

    /// <summary>What the open marks say about the letters that follow.</summary>
    private Letter letter = new() { LinkIndex = -1 };

    /// <summary>What held before each open mark, and holds again after its end.</summary>
    private Stack<Letter>? outerLetters;

    /// <summary>The words of the open link.</summary>
    private StringBuilder? linkText;

    private Markup(List<Letter> letters, List<TextLink> links, Func<string, Sprite?>? findPicture)
    {
        this.letters = letters;
        this.links = links;
        this.findPicture = findPicture;
    }

    /// <param name="readsMarks">Whether marks are read; else they stay in the text as they are written.</param>
    /// <param name="findPicture">Finds a picture by its name; null to look among all pictures.</param>
    public static void Read(ReadOnlySpan<char> text, bool readsMarks, List<Letter> letters,
        List<TextLink> links, Func<string, Sprite?>? findPicture = null)
    {
        letters.Clear();
        links.Clear();
        var fonts = Singletons.Get<FontBook>();
        var markup = new Markup(letters, links, findPicture);
        var i = 0;
        while (i < text.Length)
        {
            var length = readsMarks && text[i] == '<' ? text[i..].IndexOf('>') : 0;
            if (length > 0 && markup.TryApplyMark(text.Slice(i + 1, length - 1)))
            {
                i += length + 1;
                continue;
            }

            Rune.DecodeFromUtf16(text[i..], out var rune, out var charCount);
            i += charCount;
            if (markup.letter.LinkIndex >= 0)
                markup.linkText!.Append(rune.ToString());
            letters.Add(markup.letter with { Glyph = fonts.Find(rune.Value) });
        }
    }

    /// <summary>Does what a mark says; false for what is none.</summary>
    private bool TryApplyMark(ReadOnlySpan<char> mark)
    {
        // There is no bold or slanted type: these marks only vanish.
        if (mark is "b" or "i" or "/b" or "/i")
            return true;
        if (mark is "/color" or "/size" or "/link")
        {
            Close(isLink: mark is "/link");
            return true;
        }

        if (TryOpenMark(mark))
            return true;
        if (!mark.StartsWith("quad ") || ReadPicture(mark) is not { } picture)
            return false;
        letters.Add(picture);
        return true;
    }

    /// <summary>Does what an opening mark says to the letters that follow; false for what is none.</summary>
    private bool TryOpenMark(ReadOnlySpan<char> mark)
    {
        var cut = mark.IndexOf('=');
        if (cut < 0)
            return false;
        var inner = letter;
        var value = mark[(cut + 1)..].Trim('"');
        switch (mark[..cut])
        {
            case "color" when Color.TryParse(value, out var color):
                inner.Color = color;
                break;
            case "size" when float.TryParse(value, CultureInfo.InvariantCulture, out var size) && size > 0:
                inner.Size = size;
                break;
            case "link":
                inner.LinkIndex = links.Count;
                links.Add(new(value.ToString(), Text: ""));
                linkText = new();
                break;
            default:
                return false;
        }

        outerLetters ??= [];
        outerLetters.Push(letter);
        letter = inner;
        return true;
    }

    private void Close(bool isLink)
    {
        if (outerLetters is not { Count: > 0 })
            return;
        if (isLink && letter.LinkIndex >= 0)
            links[letter.LinkIndex] = links[letter.LinkIndex] with { Text = linkText!.ToString() };
        letter = outerLetters.Pop();
    }

    /// <summary>Reads the mark of a picture. Its size is the height, its width a part of that.</summary>
    private readonly Letter? ReadPicture(ReadOnlySpan<char> mark)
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
        if ((findPicture is null ? sprites.Find(name) : findPicture(name)) is not { } sprite)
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
