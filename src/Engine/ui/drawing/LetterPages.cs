using System.Numerics;
using Engine.Fonts;

namespace Engine.Ui;

/// <summary>Paints each character once, when it is first shown, on pages that all texts share.</summary>
internal sealed class LetterPages(Pages pages)
{
    /// <summary>The size in pixels at which characters lie on the pages.</summary>
    public const float Size = 48;

    /// <summary>How far the field of a character reaches out; outlines live there.</summary>
    public const int Reach = 10;

    private readonly List<Glyph> unpainted = [];
    private int layer = -1;
    private int x;
    private int y;
    private int row;

    private readonly record struct Picture(byte[] Pixels, int Width, int Height, Vector4 Box);

    /// <summary>Paints the characters that have not been shown before, several at a time.</summary>
    public void Prepare(List<Letter> letters)
    {
        foreach (var letter in letters)
            if (letter.Glyph is { Font: not null } glyph && glyph.DrawnBy != this)
            {
                glyph.DrawnBy = this;
                unpainted.Add(glyph);
            }

        if (unpainted.Count > 0)
            Paint();
    }

    private void Paint()
    {
        var pictures = new Picture[unpainted.Count];
        Parallel.For(0, pictures.Length, i => pictures[i] = Paint(unpainted[i]));
        for (var i = 0; i < pictures.Length; i++)
            if (pictures[i].Width > 0)
                Place(unpainted[i], pictures[i]);
        unpainted.Clear();
    }

    /// <summary>The field is worked out at twice the size: else outlines far from the letter get waves.</summary>
    private static Picture Paint(Glyph glyph)
    {
        var cover = glyph.Font!.Paint(glyph.Index, Size * 2, out var width, out var height, out var left, out var top);
        if (cover.Length == 0)
            return default;
        var field = DistanceField.Make(cover, width, height, Reach * 2);
        var wide = width + 4 * Reach;
        (width, height) = (wide / 2, height / 2 + 2 * Reach);
        // The distance is all that counts, but a pixel has four parts.
        var pixels = new byte[width * height * 4];
        for (var i = 0; i < width * height; i++)
        {
            var at = i / width * 2 * wide + i % width * 2;
            pixels[i * 4 + 3] = (byte)((field[at] + field[at + 1] + field[at + wide] + field[at + wide + 1] + 2) / 4);
        }

        var (x, y) = (left / 2f - Reach, top / 2f - Reach);
        return new(pixels, width, height, new Vector4(x, -y - height, x + width, -y) / Size);
    }

    private void Place(Glyph glyph, in Picture picture)
    {
        if (x + picture.Width > Pages.Size)
            (x, y, row) = (0, y + row + 1, 0);
        if (layer < 0 || y + picture.Height > Pages.Size)
            (layer, x, y, row) = (pages.Add(), 0, 0, 0);
        pages.Put(layer, x, y, picture.Width, picture.Height, picture.Pixels);
        (glyph.Page, glyph.Box) = (layer, picture.Box);
        glyph.Source = new Vector4(x, y, x + picture.Width, y + picture.Height) / Pages.Size;
        x += picture.Width + 1;
        row = Math.Max(row, picture.Height);
    }
}
