using System.Numerics;

namespace Engine.Fonts;

/// <summary>How a text is set: its size, lines and place in its rectangle.</summary>
internal struct TextShape
{
    public float Size;

    /// <summary>The smallest size to which it shrinks to fit. There it breaks words that are too long.</summary>
    public float MinSize;

    public int MaxLines;

    /// <summary>The height of a line divided by the size of its letters.</summary>
    public float Leading;

    /// <summary>Units added between letters.</summary>
    public float Spacing;

    /// <summary>0 left or top, 0.5 middle, 1 right or bottom.</summary>
    public Vector2 Align;
}

/// <summary>A line of a text: its letters from the first to before the last, and where it begins.</summary>
internal readonly record struct TextLine(int From, int To, float Width, Vector2 Start);

/// <summary>Sets letters in lines inside a rectangle. It needs no window and no picture.</summary>
internal sealed class TextLayout
{
    /// <summary>Half the height of a capital letter, as a part of the text's size.</summary>
    public const float HalfCapital = 0.36f;

    /// <summary>How far from the left a text in the middle stands.</summary>
    private const float Middle = 0.5f;

    private readonly List<(int From, int To, float Width)> lineCuts = [];

    public List<TextLine> Lines { get; } = [];

    /// <summary>The size after shrinking.</summary>
    public float Size { get; private set; }

    /// <summary>The size after shrinking as a part of the wanted one.</summary>
    public float Shrink { get; private set; } = 1;

    /// <summary>Whether the text is too long even at its smallest size.</summary>
    public bool Overflows { get; private set; }

    /// <summary>Sets the letters in an area whose upper left corner is (0, 0), with y upwards. The text shrinks until it fits.</summary>
    public void Set(List<Letter> letters, in TextShape shape, Vector2 area)
    {
        Size = shape.Size;
        while (true)
        {
            Shrink = shape.Size > 0 ? Size / shape.Size : 1;
            var widest = CutIntoLines(letters, shape, shape.MaxLines > 1 ? area.X : float.MaxValue);
            var textHeight = lineCuts.Count * Size * shape.Leading;
            // Nobody sees when the words reach a little over their area.
            var isTooWide = widest > area.X + 1;
            var isTooHigh = lineCuts.Count > 1 && textHeight > area.Y + 4;
            Overflows = isTooWide || isTooHigh || lineCuts.Count > shape.MaxLines;
            if (!Overflows || IsSmallest(shape))
                break;
            // One line shrinks in proportion, so most steps can be left out.
            var guess = shape.MaxLines == 1 && widest > area.X ? Size * area.X / widest : Size;
            Size = MathF.Max(shape.MinSize, MathF.Min(Size - 0.5f, MathF.Ceiling(guess * 2) / 2));
        }

        if (lineCuts.Count > 1 && shape.Align.X == Middle && !letters.Exists(static letter => LineBreaks.IsSpaceless(letter.Code)))
            BalanceLines(letters, shape, area.X);
        PlaceLines(shape, area);
    }

    /// <summary>The size of the whole text, with lines broken at a width.</summary>
    public Vector2 Measure(List<Letter> letters, in TextShape shape, float width)
    {
        Size = shape.Size;
        Shrink = 1;
        var widest = CutIntoLines(letters, shape, width);
        return new(widest, lineCuts.Count * shape.Size * shape.Leading);
    }

    private bool IsSmallest(in TextShape shape) => Size - 0.5f < shape.MinSize;

    /// <summary>Makes the lines about equally long, so that no single word stands alone below the others.</summary>
    private void BalanceLines(List<Letter> letters, in TextShape shape, float width)
    {
        const float Precision = 4;
        var count = lineCuts.Count;
        var unbroken = shape with { MinSize = 0 }; // no word is broken for this
        var narrow = 0f;
        while (width - narrow > Precision)
        {
            var middle = (narrow + width) / 2;
            if (CutIntoLines(letters, unbroken, middle) <= middle + 0.5f && lineCuts.Count == count)
                width = middle;
            else
                narrow = middle;
        }

        CutIntoLines(letters, shape, width);
    }

    private void PlaceLines(in TextShape shape, Vector2 area)
    {
        Lines.Clear();
        var lineHeight = Size * shape.Leading;
        var top = -(area.Y - lineHeight * lineCuts.Count) * shape.Align.Y;
        for (var i = 0; i < lineCuts.Count; i++)
        {
            var (from, to, width) = lineCuts[i];
            // The middle of a capital letter stands in the middle of the line.
            var foot = top - (i + 0.5f) * lineHeight - Size * HalfCapital;
            Lines.Add(new(from, to, width, new((area.X - width) * shape.Align.X, foot)));
        }
    }

    /// <summary>Cuts the letters into lines, and returns the width of the widest.</summary>
    private float CutIntoLines(List<Letter> letters, in TextShape shape, float width)
    {
        lineCuts.Clear();
        var widest = 0f;
        for (var from = 0; from <= letters.Count;)
        {
            var end = from;
            var isArabic = false;
            for (; end < letters.Count && letters[end].Code != '\n'; end++)
                isArabic |= LineBreaks.IsArabic(letters[end].Code);
            widest = MathF.Max(widest,
                isArabic ? CutFromEnd(letters, shape, from, end, width) : CutFromStart(letters, shape, from, end, width));
            from = end + 1;
        }

        return widest;
    }

    /// <summary>Cuts letters without a line break among them into lines, and returns the width of the widest.</summary>
    private float CutFromStart(List<Letter> letters, in TextShape shape, int from, int end, float width)
    {
        var widest = 0f;
        var lineWidth = 0f;
        var firstLine = lineCuts.Count;
        var breakAt = from;
        var widthAtBreak = 0f;
        for (var i = from; i < end; i++)
        {
            if (i > from && CanBreakBefore(letters, i))
            {
                breakAt = i;
                widthAtBreak = lineWidth;
            }

            var step = letters[i].Advance(Size, Shrink, shape.Spacing);
            var isTooLong = lineWidth + step > width + 0.5f;
            // A text that can't shrink any more breaks words that are too long.
            if (isTooLong && breakAt == from && IsSmallest(shape))
            {
                breakAt = i;
                widthAtBreak = lineWidth;
            }

            if (isTooLong && letters[i].Code != ' ' && breakAt > from)
            {
                widest = MathF.Max(widest, Add(letters, shape, from, breakAt, widthAtBreak));
                from = breakAt;
                lineWidth -= widthAtBreak;
            }

            lineWidth += step;
        }

        widest = MathF.Max(widest, Add(letters, shape, from, end, lineWidth));
        if (lineCuts.Count > firstLine + 1 && lineCuts[^2].To == from && IsLoneCharacter(letters, from, end))
            FillLastLine(letters, shape);
        return widest;
    }

    /// <summary>Whether a line holds one Chinese or Thai character, maybe with marks behind it.</summary>
    private static bool IsLoneCharacter(List<Letter> letters, int from, int to)
    {
        for (var i = from + 1; i < to; i++)
            if (!LineBreaks.IsClosing(letters[i].Code))
                return false;
        return from < to && LineBreaks.IsSpaceless(letters[from].Code);
    }

    private static bool CanBreakBefore(List<Letter> letters, int index)
    {
        var isAmountOfPicture = letters[index - 1].Picture is not null && letters[index].Code is >= '0' and <= '9';
        if (isAmountOfPicture)
            return false;
        var beforeBoth = index > 1 ? letters[index - 2].Code : 0;
        return LineBreaks.CanBreakBetween(beforeBoth, letters[index - 1].Code, letters[index].Code);
    }

    /// <summary>
    /// Gives the last line the end of the line before: what follows a mark in its second half, else as little as possible.
    /// </summary>
    private void FillLastLine(List<Letter> letters, in TextShape shape)
    {
        var last = lineCuts[^1];
        var before = lineCuts[^2];
        var breakAt = last.From;
        var widthToMove = 0f;
        var width = 0f;
        for (var i = last.From - 1; i > before.From; i--)
        {
            width += letters[i].Advance(Size, Shrink, shape.Spacing);
            if (width >= before.Width / 2)
                break;
            if (!CanBreakBefore(letters, i))
                continue;
            var isAfterMark = LineBreaks.IsClosing(letters[i - 1].Code);
            if (isAfterMark || breakAt == last.From)
            {
                breakAt = i;
                widthToMove = width;
            }

            if (isAfterMark)
                break;
        }

        lineCuts[^2] = before with { To = breakAt, Width = before.Width - widthToMove };
        lineCuts[^1] = last with { From = breakAt, Width = last.Width + widthToMove };
    }

    /// <summary>Cuts Arabic, which comes in the order of display: its first words stand at the end.</summary>
    private float CutFromEnd(List<Letter> letters, in TextShape shape, int from, int end, float width)
    {
        var widest = 0f;
        var lineWidth = 0f;
        var breakAt = end;
        var widthAtBreak = 0f;
        for (var i = end - 1; i >= from; i--)
        {
            if (i < end - 1 && letters[i].Code == ' ')
            {
                breakAt = i + 1;
                widthAtBreak = lineWidth;
            }

            var step = letters[i].Advance(Size, Shrink, shape.Spacing);
            if (lineWidth + step > width + 0.5f && letters[i].Code != ' ' && breakAt < end)
            {
                widest = MathF.Max(widest, Add(letters, shape, breakAt, end, widthAtBreak));
                end = breakAt;
                lineWidth -= widthAtBreak;
            }

            lineWidth += step;
        }

        return MathF.Max(widest, Add(letters, shape, from, end, lineWidth));
    }

    /// <summary>Adds a line and returns its width: spaces at its end take no room.</summary>
    private float Add(List<Letter> letters, in TextShape shape, int from, int to, float width)
    {
        while (to > from && letters[to - 1].Code == ' ' && letters[to - 1].Picture is null)
        {
            to--;
            width -= letters[to].Advance(Size, Shrink, shape.Spacing);
        }

        lineCuts.Add((from, to, width));
        return width;
    }
}
