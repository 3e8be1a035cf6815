using System.Numerics;

namespace Engine.Fonts;

/// <summary>One character as a font draws it. Lengths are parts of the text's size.</summary>
public sealed class Glyph(FontFile? font, int code, int index, float advance)
{
    /// <summary>The font that has the character; null when none has.</summary>
    public FontFile? Font => font;

    public int Code => code;

    /// <summary>The number of the character's shape in its font.</summary>
    public int Index => index;

    public float Advance => advance;

    /// <summary>Who has put the distance field of the character on a page; null before it was first shown.</summary>
    internal object? DrawnBy { get; set; }

    internal int Page { get; set; }

    /// <summary>Where the field lies on its page, in parts of the page: upper left and lower right corner.</summary>
    internal Vector4 Source { get; set; }

    /// <summary>The field's rectangle from the pen's place, y up: lower left and upper right corner. Empty for a space.</summary>
    internal Vector4 Box { get; set; }
}
