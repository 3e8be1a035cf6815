using System.Numerics;
using Engine.Fonts;

namespace Engine.Ui;

/// <summary>Puts each character, when it is first shown, on pages that all texts share.</summary>
internal sealed class LetterPages(Pages pages)
{
    private readonly PaintedLetters painted = Singletons.Get<PaintedLetters>();
    private readonly List<Glyph> newGlyphs = [];
    private int layer = -1;
    private int x;
    private int y;
    private int rowHeight;

    /// <summary>Puts those characters of a text on a page that have not been shown before.</summary>
    public void Prepare(List<Letter> letters)
    {
        foreach (var letter in letters)
            if (letter.Glyph is { Font: not null } glyph && glyph.DrawnBy != this)
            {
                glyph.DrawnBy = this;
                newGlyphs.Add(glyph);
            }

        // A method of its own: its lambda would make garbage here, for each text of each picture.
        if (newGlyphs.Count > 0)
            PlaceNewGlyphs();
    }

    private void PlaceNewGlyphs()
    {
        var pictures = new LetterPicture[newGlyphs.Count];
        // Most characters have been painted when the content was built; only the others are worth several threads.
        if (newGlyphs.TrueForAll(painted.Has))
        {
            for (var i = 0; i < pictures.Length; i++)
                pictures[i] = painted.Find(newGlyphs[i]);
        }
        else
        {
            Parallel.For(0, pictures.Length, i => pictures[i] = painted.Find(newGlyphs[i]));
        }

        for (var i = 0; i < pictures.Length; i++)
            if (pictures[i].Width > 0)
                Place(newGlyphs[i], pictures[i]);
        newGlyphs.Clear();
    }

    private void Place(Glyph glyph, in LetterPicture picture)
    {
        if (x + picture.Width > Pages.Size)
        {
            x = 0;
            y = y + rowHeight + 1;
            rowHeight = 0;
        }

        if (layer < 0 || y + picture.Height > Pages.Size)
        {
            layer = pages.Add();
            x = 0;
            y = 0;
            rowHeight = 0;
        }

        // A pixel has four parts, of which the last one holds the distance.
        var pixels = new byte[picture.Field.Length * 4];
        for (var i = 0; i < picture.Field.Length; i++)
            pixels[i * 4 + 3] = picture.Field.Span[i];
        pages.WritePixels(layer, x, y, picture.Width, picture.Height, pixels);
        glyph.Page = layer;
        glyph.Box = picture.Box;
        glyph.Source = new Vector4(x, y, x + picture.Width, y + picture.Height) / Pages.Size;
        x += picture.Width + 1;
        rowHeight = Math.Max(rowHeight, picture.Height);
    }
}
