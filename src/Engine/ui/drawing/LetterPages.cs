using System.Numerics;
using Engine.Fonts;

namespace Engine.Ui;

/// <summary>Puts each character, when it is first shown, on pages that all texts share.</summary>
internal sealed class LetterPages(Pages pages)
{
    private readonly PaintedLetters painted = Singletons.Get<PaintedLetters>();
    private readonly List<Glyph> missing = [];
    private int layer = -1;
    private int x;
    private int y;
    private int row;

    /// <summary>Sees to the characters that have not been shown before, several at a time.</summary>
    public void Prepare(List<Letter> letters)
    {
        foreach (var letter in letters)
            if (letter.Glyph is { Font: not null } glyph && glyph.DrawnBy != this)
            {
                glyph.DrawnBy = this;
                missing.Add(glyph);
            }

        if (missing.Count == 0)
            return;
        // Only what players write themselves may still have to be painted.
        var pictures = missing.TrueForAll(painted.Has) ? missing.Select(painted.Find) : missing.AsParallel().AsOrdered().Select(painted.Find);
        foreach (var (glyph, picture) in missing.Zip(pictures))
            if (picture.Width > 0)
                Place(glyph, picture);
        missing.Clear();
    }

    private void Place(Glyph glyph, in LetterPicture picture)
    {
        if (x + picture.Width > Pages.Size)
            (x, y, row) = (0, y + row + 1, 0);
        if (layer < 0 || y + picture.Height > Pages.Size)
        {
            layer = pages.Add();
            x = 0;
            y = 0;
            row = 0;
        }

        // The distance is all that counts, but a pixel has four parts.
        var pixels = new byte[picture.Field.Length * 4];
        for (var i = 0; i < picture.Field.Length; i++)
            pixels[i * 4 + 3] = picture.Field.Span[i];
        pages.Put(layer, x, y, picture.Width, picture.Height, pixels);
        (glyph.Page, glyph.Box) = (layer, picture.Box);
        glyph.Source = new Vector4(x, y, x + picture.Width, y + picture.Height) / Pages.Size;
        x += picture.Width + 1;
        row = Math.Max(row, picture.Height);
    }
}
