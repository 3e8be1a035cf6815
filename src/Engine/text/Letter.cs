using Engine.Ui;

namespace Engine.Fonts;

/// <summary>A character of a text with what its marks say about it, or a small picture among the words.</summary>
internal struct Letter
{
    public Glyph? Glyph;

    public Sprite? Picture;

    /// <summary>The colour that a mark gives; null for the colour of the text.</summary>
    public Color? Color;

    /// <summary>The size that a mark gives, or 0 for the size of the text.</summary>
    public float Size;

    /// <summary>The width, if it is a picture.</summary>
    public float Width;

    /// <summary>The number of the link that it belongs to, or -1.</summary>
    public int LinkIndex;

    public readonly int Code => Glyph?.Code ?? ' ';

    /// <summary>The size of the letter in a text of some size, which has been shrunk to a part of the wanted one.</summary>
    public readonly float SizeAt(float size, float shrink) => Size > 0 ? Size * shrink : size;

    /// <summary>How far the pen goes on after the letter.</summary>
    public readonly float Advance(float size, float shrink, float spacing) =>
        Picture is null ? Glyph!.Advance * SizeAt(size, shrink) + spacing : Width * shrink;
}

/// <summary>A part of a text that can be clicked.</summary>
public readonly record struct TextLink(string Id, string Text);
