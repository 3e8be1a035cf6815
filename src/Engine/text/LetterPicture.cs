using System.Numerics;

namespace Engine.Fonts;

/// <summary>
/// The distance field of a character, a byte a pixel, and its rectangle from the pen's place in parts of the text's size, y up.
/// </summary>
internal readonly record struct LetterPicture(ReadOnlyMemory<byte> Field, int Width, int Height, Vector4 Box)
{
    /// <summary>The size in pixels at which characters are painted.</summary>
    public const float Size = 48;

    /// <summary>How far the field reaches beyond the character, in pixels: outlines need that room.</summary>
    public const int Reach = 10;

    /// <summary>Paints a character. Its field is worked out at twice the size, because wide outlines would be wavy otherwise.</summary>
    public static LetterPicture Paint(Glyph glyph)
    {
        var cover = glyph.Font!.Paint(glyph.Index, Size * 2, out var width, out var height, out var left, out var top);
        if (cover.Length == 0)
            return default;
        var field = DistanceField.Make(cover, width, height, Reach * 2);
        var fieldWidth = width + 4 * Reach;
        width = fieldWidth / 2;
        height = height / 2 + 2 * Reach;
        // A pixel of the picture is the average of four of the field.
        var pixels = new byte[width * height];
        for (var i = 0; i < pixels.Length; i++)
        {
            var corner = (i / width) * 2 * fieldWidth + i % width * 2;
            pixels[i] = (byte)((field[corner] + field[corner + 1] + field[corner + fieldWidth] + field[corner + fieldWidth + 1] + 2) / 4);
        }

        var x = left / 2f - Reach;
        var y = top / 2f - Reach;
        return new(pixels, width, height, new Vector4(x, -y - height, x + width, -y) / Size);
    }
}
