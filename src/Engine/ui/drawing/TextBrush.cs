using System.Numerics;
using Engine.Fonts;

namespace Engine.Ui;

/// <summary>Draws texts: first all shadows, then all outlines, then all letters, so that no outline covers its neighbour.</summary>
internal static class TextBrush
{
    /// <summary>How bright letters are at least in a dark outline.</summary>
    private const float MinBrightness = 0.58f;

    /// <summary>An outline that is less bright than this is a dark one.</summary>
    private const float DarkOutline = 0.5f;

    /// <summary>How bright letters are at most on paper.</summary>
    private const float MaxBrightness = 0.42f;

    /// <summary>A colour counts as pure when its strongest part is this much stronger than its weakest.</summary>
    private const float PureDifference = 0.95f;

    private static readonly Color gray = new(0.5f, 0.5f, 0.5f);

    public static void Draw(Brush brush, Label label)
    {
        var layout = label.Layout;
        var letters = label.Letters;
        var look = label.Look;
        var corner = new Vector2(label.Rect.Rect.Min.X, label.Rect.Rect.Max.Y);
        brush.Letters.Prepare(letters);
        // An outline belongs to letters of the full size and gets thinner with them.
        var edge = look.OutlineWidth;
        if (look.DropDistance > 0)
            DrawLetters(brush, label, layout, letters, corner - new Vector2(0, look.DropDistance), edge, look.Drop, look.Drop);
        if (edge > 0)
            DrawLetters(brush, label, layout, letters, corner, edge, look.Outline, look.Outline);
        DrawLetters(brush, label, layout, letters, corner, grow: 0, commonColor: null, label.Low);
        if (look.StrikeWidth > 0)
            CrossOut(brush, label, layout, corner);
    }

    private static void CrossOut(Brush brush, Label label, TextLayout layout, Vector2 corner)
    {
        var look = label.Look;
        foreach (var line in layout.Lines)
        {
            var left = corner + line.Start + new Vector2(0, layout.Size * TextLayout.HalfCapital - look.StrikeWidth / 2);
            brush.Fill(new(left, left + new Vector2(line.Width, look.StrikeWidth)), Fade(look.Strike, label));
        }
    }

    /// <param name="grow">By how many units the letters are made thicker: the width of the outline, or 0.</param>
    /// <param name="commonColor">One colour for all letters; null for their own.</param>
    /// <param name="footColor">The colour at their feet.</param>
    private static void DrawLetters(Brush brush, Label label, TextLayout layout,
        List<Letter> letters, Vector2 corner, float grow, Color? commonColor, Color? footColor)
    {
        var spacing = label.Spacing;
        foreach (var line in layout.Lines)
        {
            var pen = corner + line.Start;
            for (var i = line.From; i < line.To; i++)
            {
                var letter = letters[i];
                var step = letter.Advance(layout.Size, layout.Shrink, spacing);
                if (letter.Picture is { } picture && commonColor is null)
                {
                    var size = letter.SizeAt(0, layout.Shrink);
                    PictureBrush.Draw(brush, picture, new(pen.X, pen.Y - size * 0.14f - label.PictureDrop, step, size),
                        ImageFit.Whole, filledPart: 1, Fade(Color.White, label), PictureBrush.ModeOf(label));
                }
                else if (letter.Glyph is { } glyph)
                {
                    var letterColor = Fade(commonColor ?? MakeReadable(letter.Color ?? label.Color.WithAlpha(1), label), label);
                    var letterFootColor = letter.Color is null && footColor is { } under ? Fade(under, label) : letterColor;
                    DrawLetter(brush, glyph, pen + new Vector2(spacing / 2, 0),
                        letter.SizeAt(layout.Size, layout.Shrink), grow, label.Look.Boldness, letterColor, letterFootColor);
                }

                pen.X += step;
            }
        }
    }

    /// <summary>
    /// Makes a colour brighter or darker, so that it can be read. Texts use the same colours on buttons and on paper, but red would
    /// run into a dark outline and light green into the paper, where pure colours glare.
    /// </summary>
    private static Color MakeReadable(Color color, Label label)
    {
        var brightness = color.Gray.R;
        if (label.Look.OutlineWidth > 0)
            return brightness < MinBrightness && label.Look.Outline.Gray.R < DarkOutline
                ? Color.Lerp(color, Color.White, (MinBrightness - brightness) / (1 - brightness))
                : color;
        // White is for words on something dark, whatever the style.
        if (!label.IsOnPaper || color == Color.White)
            return color;
        if (brightness > MaxBrightness)
            return Color.Lerp(Color.Black, color, MaxBrightness / brightness);
        var difference = MathF.Max(color.R, MathF.Max(color.G, color.B)) - MathF.Min(color.R, MathF.Min(color.G, color.B));
        return difference > PureDifference ? Color.Lerp(color, gray, 0.3f) : color;
    }

    /// <summary>All colours of a text fade with its own.</summary>
    private static Color Fade(Color color, Label label) => color.WithAlpha(color.A * label.Color.A);

    private static void DrawLetter(Brush brush, Glyph glyph, Vector2 pen,
        float size, float grow, float boldness, Color topColor, Color footColor)
    {
        if (glyph.Box == Vector4.Zero)
            return;
        // How much the field changes over one of its pixels.
        const float FieldUnit = 0.5f / LetterPicture.Reach;
        var pixel = LetterPicture.Size / size;
        var outwards = grow + glyph.Font!.Swell * size / 2 + boldness * size / 60;
        var cut = MathF.Max(0.02f, 0.5f - outwards * pixel * FieldUnit);
        var softness = MathF.Min(cut - 0.005f, 0.6f * pixel * FieldUnit / (brush.Scale * brush.PixelsPerUnit));
        // Only the part of the field that can be seen.
        var spare = MathF.Max(0, LetterPicture.Reach - 1 - outwards * pixel) / LetterPicture.Size;
        var trim = spare * LetterPicture.Size / Pages.Size;
        var box = new Rect(pen + new Vector2(glyph.Box.X + spare, glyph.Box.Y + spare) * size,
            pen + new Vector2(glyph.Box.Z - spare, glyph.Box.W - spare) * size);
        var source = new Vector4(glyph.Source.X + trim, glyph.Source.Y + trim, glyph.Source.Z - trim, glyph.Source.W - trim);
        // Where the colour of the letter begins to change, and where it has changed to the one at its foot.
        var top = pen.Y + size * 0.8f;
        var foot = pen.Y - size * 0.08f;
        brush.AddPicture(box, glyph.Page, source, ColorAt(box.Max.Y), ColorAt(box.Min.Y), new(cut, softness));

        Color ColorAt(float y) =>
            topColor == footColor ? topColor : Color.Lerp(footColor, topColor, Math.Clamp((y - foot) / (top - foot), 0, 1));
    }
}
