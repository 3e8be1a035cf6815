using System.Numerics;
using Engine.Fonts;

namespace Engine.Ui;

/// <summary>
/// Words on the screen, with marks for colour, size, links and small pictures. They shrink to fit before they are cut, and
/// their size can be read right after they are set.
/// </summary>
public sealed class Label : Graphic, IHitFilter
{
    /// <summary>How far beside the words a finger still means them, in units.</summary>
    private const float TouchMargin = 8;

    private readonly List<Letter> letters = [];
    private readonly List<TextLink> links = [];
    private readonly TextLayout layout = new();
    private readonly TextLayout measuringLayout = new();
    private TextShape shape = new() { Size = 26, MinSize = 18, MaxLines = 1, Leading = 1.3f, Align = new(0.5f) };

    /// <summary>The colour that the style has given.</summary>
    private Color styledColor = Color.White;

    /// <summary>Whether <see cref="letters"/> are up to date.</summary>
    private bool isRead;

    /// <summary>Whether <see cref="layout"/> is up to date, and for which size of the node it was made.</summary>
    private bool isLaidOut;
    private Vector2 laidOutSize;

    /// <summary>Null while the words are only in <see cref="textBuffer"/>, which is used again for each number.</summary>
    private string? text = "";
    private char[] textBuffer = [];
    private int bufferedLength;

    public string Text
    {
        get => text ??= new(Words);
        set
        {
            value ??= "";
            if (text == value)
                return;
            text = value;
            isRead = false;
            Reset();
        }
    }

    /// <summary>When it is off, marks are shown as they are written.</summary>
    public bool UsesMarkup
    {
        get;
        set
        {
            field = value;
            isRead = false;
            Reset();
        }
    } = true;

    /// <summary>Finds the pictures among the words by their names; null takes them from all there are.</summary>
    public Func<string, Sprite?>? Pictures
    {
        get;
        set
        {
            field = value;
            isRead = false;
            Reset();
        }
    }

    /// <summary>How much lower than usual the pictures among the words lie, in units.</summary>
    public float PictureDrop
    {
        get;
        set => Set(ref field, value);
    }

    public float FontSize
    {
        get => shape.Size;
        set => Set(ref shape.Size, value);
    }

    /// <summary>The size down to which the words shrink to fit. If it equals the size, they never shrink.</summary>
    public float MinFontSize
    {
        get => shape.MinSize;
        set => Set(ref shape.MinSize, value);
    }

    /// <summary>The most lines that the text may have. With more than one, lines break at the width of the node.</summary>
    public int MaxLines
    {
        get => shape.MaxLines;
        set
        {
            shape.MaxLines = value;
            Reset();
        }
    }

    /// <summary>Units added between letters.</summary>
    public float Spacing => shape.Spacing;

    /// <summary>(0, 0) is the upper left corner, (0.5, 0.5) the middle.</summary>
    public Vector2 Align
    {
        get => shape.Align;
        set
        {
            shape.Align = value;
            Reset();
        }
    }

    /// <summary>The look of the letters beside their colour.</summary>
    public TextLook Look
    {
        get;
        set
        {
            field = value;
            MarkChanged();
        }
    } = TextLook.Plain;

    /// <summary>The width of the words in one line, at their full size, with a little room to spare.</summary>
    public float PreferredWidth => Letters.Count == 0 ? 0 : measuringLayout.Measure(Letters, shape, float.MaxValue).X + 2;

    /// <summary>The height of the words, broken at the node's width.</summary>
    public float PreferredHeight =>
        Letters.Count == 0 ? 0 : measuringLayout.Measure(Letters, shape, MaxLines > 1 ? Rect.Size.X : float.MaxValue).Y;

    /// <summary>The size that the words have after shrinking.</summary>
    [ForScripts]
    public float ShownFontSize => Layout.Size;

    public int LineCount => Layout.Lines.Count;

    /// <summary>Where on the screen the words stand, without the room that the node leaves around them; empty when there are none.</summary>
    public Rect WordsOnScreen
    {
        get
        {
            var lines = Layout.Lines;
            if (Letters.Count == 0 || lines.Count == 0)
                return default;
            var node = Rect.Rect;
            var left = float.MaxValue;
            var right = float.MinValue;
            foreach (var line in lines)
            {
                left = MathF.Min(left, line.Start.X);
                right = MathF.Max(right, line.Start.X + line.Width);
            }

            var capital = 2 * TextLayout.HalfCapital * Layout.Size;
            var corner = new Vector2(node.Min.X, node.Max.Y);
            return Rect.ToScreen(new(corner + new Vector2(left, lines[^1].Start.Y), corner + new Vector2(right, lines[0].Start.Y + capital)));
        }
    }

    /// <summary>Whether the words are too long even at their smallest size.</summary>
    [ForScripts]
    public bool Overflows => Layout.Overflows;

    /// <summary>Whether the style is for words on paper. Code may give them another colour.</summary>
    internal bool IsOnPaper => Look.OutlineWidth == 0 && styledColor.Gray.R < 0.5f;

    /// <summary>The colour at the foot of the letters; null once code has given the text another colour than its style.</summary>
    internal Color? Low => Color.WithAlpha(1) == styledColor.WithAlpha(1) ? Look.Low : null;

    internal List<Letter> Letters
    {
        get
        {
            if (!isRead)
            {
                isRead = true;
                Markup.Read(Words, UsesMarkup, letters, links, Pictures);
            }

            return letters;
        }
    }

    private ReadOnlySpan<char> Words => text is null ? textBuffer.AsSpan(0, bufferedLength) : text;

    /// <summary>The letters in lines, as they fit the node now.</summary>
    internal TextLayout Layout
    {
        get
        {
            var size = Rect.Size;
            if (!isLaidOut || laidOutSize != size)
            {
                isLaidOut = true;
                laidOutSize = size;
                layout.Set(Letters, shape, size);
            }

            return layout;
        }
    }

    /// <summary>Sets <see cref="Text"/> without making a string: for numbers that change many times a second.</summary>
    public void SetText(ReadOnlySpan<char> words)
    {
        if (words.SequenceEqual(Words))
            return;
        if (textBuffer.Length < words.Length)
            textBuffer = new char[Math.Max(16, words.Length * 2)];
        words.CopyTo(textBuffer);
        text = null;
        bufferedLength = words.Length;
        isRead = false;
        Reset();
    }

    /// <summary>Takes all that a style of the theme says.</summary>
    public void Apply(TextStyle style)
    {
        shape = new()
        {
            Size = style.Size,
            MinSize = style.Size * style.SmallestSizePart,
            MaxLines = style.MaxLines,
            Leading = style.Leading,
            Spacing = style.Spacing,
            Align = shape.Align with { X = style.Align },
        };
        Color = style.Color;
        Look = style.Look;
        styledColor = style.Color;
        Reset();
    }

    /// <summary>Colours the letters from top to bottom.</summary>
    public void SetColors(Color top, Color bottom)
    {
        Color = top;
        Look = Look with { Low = bottom };
        styledColor = top;
    }

    /// <summary>Of a label that only belongs to a button, the words take touches, and not the empty room beside them.</summary>
    public bool IsHit(Vector2 position)
    {
        var words = WordsOnScreen;
        return !BlocksTouches || new Rect(words.Min - new Vector2(TouchMargin), words.Max + new Vector2(TouchMargin)).Contains(position);
    }

    /// <summary>The link under a place of the screen, or null.</summary>
    public TextLink? LinkAt(Vector2 position) =>
        TryFindLetter(position, out var index, out _) && letters[index].LinkIndex is >= 0 and var link ? links[link] : null;

    /// <summary>The place in the text that is nearest to a place on the screen.</summary>
    internal int IndexAt(Vector2 position)
    {
        var isFound = TryFindLetter(position, out var index, out var part);
        var isRightHalf = isFound && part > 0.5f;
        var textIndex = 0;
        for (var i = 0; i < (isRightHalf ? index + 1 : index); i++)
            textIndex += LengthOf(letters[i]);
        return textIndex;
    }

    /// <summary>How far from the left edge of the node a place in the first line of the text lies.</summary>
    internal float WidthBefore(int textIndex)
    {
        var x = Layout.Lines.Count > 0 ? Layout.Lines[0].Start.X : 0;
        for (var i = 0; i < letters.Count && textIndex > 0; i++)
        {
            x += letters[i].Advance(layout.Size, layout.Shrink, shape.Spacing);
            textIndex -= LengthOf(letters[i]);
        }

        return x;
    }

    protected internal override void Draw(Brush brush) => TextBrush.Draw(brush, this);

    /// <summary>How many places a letter takes in the text.</summary>
    private static int LengthOf(in Letter letter) => letter.Code > char.MaxValue ? 2 : 1;

    /// <summary>
    /// Finds the letter at a place of the screen, and how far across it that is. False beside the words, with the next letter.
    /// </summary>
    private bool TryFindLetter(Vector2 position, out int index, out float positionInLetter)
    {
        var rect = Rect.Rect;
        var local = Rect.InverseTransformPoint(new(position, 0));
        var offset = new Vector2(local.X - rect.Min.X, local.Y - rect.Max.Y);
        index = 0;
        positionInLetter = 0;
        foreach (var line in Layout.Lines)
        {
            // A single line counts for all heights.
            var middle = line.Start.Y + layout.Size * TextLayout.HalfCapital;
            if (MathF.Abs(offset.Y - middle) > layout.Size * shape.Leading / 2 && layout.Lines.Count > 1)
                continue;
            var x = line.Start.X;
            for (index = line.From; index < line.To; index++)
            {
                var step = letters[index].Advance(layout.Size, layout.Shrink, shape.Spacing);
                if (offset.X < x + step)
                {
                    positionInLetter = (offset.X - x) / step;
                    return positionInLetter >= 0;
                }

                x += step;
            }

            return false;
        }

        return false;
    }

    private void Set(ref float field, float value)
    {
        if (field == value)
            return;
        field = value;
        Reset();
    }

    private void Reset()
    {
        isLaidOut = false;
        MarkChanged();
    }
}
