namespace Engine.Ui;

/// <summary>A line of text while it is written: a cursor, a selection, and what keys do to them.</summary>
public sealed class TextEditor
{
    private int cursor;

    /// <summary>Where the selection began; at the cursor when nothing is selected.</summary>
    private int anchor;

    public string Text { get; private set; } = "";

    /// <summary>The most characters that fit in; 0 for no limit.</summary>
    public int Limit { get; set; }

    /// <summary>Where the next character goes.</summary>
    public int Cursor => cursor;

    /// <summary>The selected part: its start and the place after its end.</summary>
    public (int From, int To) Selection => (Math.Min(cursor, anchor), Math.Max(cursor, anchor));

    public string SelectedText => Text[Selection.From..Selection.To];

    /// <summary>Replaces all; the cursor goes to the end.</summary>
    public void Set(string text)
    {
        Text = CutToLimit(text, lengthOfRest: 0);
        cursor = Text.Length;
        anchor = cursor;
    }

    /// <summary>Writes in place of the selection.</summary>
    public void Insert(string text)
    {
        var (from, to) = Selection;
        text = CutToLimit(text, Text.Length - (to - from));
        Text = Text[..from] + text + Text[to..];
        cursor = from + text.Length;
        anchor = cursor;
    }

    /// <summary>Moves the cursor.</summary>
    /// <param name="extendsSelection">Selects the text up to there.</param>
    public void MoveCursor(int position, bool extendsSelection = false)
    {
        cursor = Math.Clamp(position, 0, Text.Length);
        if (cursor < Text.Length && cursor > 0 && char.IsLowSurrogate(Text[cursor]))
            cursor--;
        if (!extendsSelection)
            anchor = cursor;
    }

    public void SelectAll()
    {
        anchor = 0;
        cursor = Text.Length;
    }

    /// <summary>Does what a key does to the text. False for keys that mean nothing here.</summary>
    public bool Press(Key key, bool hasShift = false)
    {
        var (from, to) = Selection;
        var hasSelection = from != to;
        switch (key)
        {
            case Key.Left:
                MoveCursor(hasSelection && !hasShift ? from : NextPosition(cursor, -1), hasShift);
                break;
            case Key.Right:
                MoveCursor(hasSelection && !hasShift ? to : NextPosition(cursor, 1), hasShift);
                break;
            case Key.Home:
                MoveCursor(0, hasShift);
                break;
            case Key.End:
                MoveCursor(Text.Length, hasShift);
                break;
            case Key.SelectAll:
                SelectAll();
                break;
            case Key.Backspace:
                Remove(hasSelection ? from : NextPosition(cursor, -1), to);
                break;
            case Key.Delete:
                Remove(from, hasSelection ? to : NextPosition(cursor, 1));
                break;
            default:
                return false;
        }

        return true;
    }

    private void Remove(int from, int to)
    {
        Text = Text.Remove(from, to - from);
        cursor = from;
        anchor = from;
    }

    /// <summary>The position one character before another (-1) or after it (1). Some characters take two places in the text.</summary>
    private int NextPosition(int position, int step)
    {
        position = Math.Clamp(position + step, 0, Text.Length);
        return position > 0 && position < Text.Length && char.IsLowSurrogate(Text[position]) ? position + step : position;
    }

    /// <summary>The part of a text that the limit leaves room for.</summary>
    private string CutToLimit(string text, int lengthOfRest)
    {
        var freeLength = Limit > 0 ? Math.Max(0, Limit - lengthOfRest) : text.Length;
        if (text.Length <= freeLength)
            return text;
        return freeLength > 0 && char.IsHighSurrogate(text[freeLength - 1]) ? text[..(freeLength - 1)] : text[..freeLength];
    }
}
