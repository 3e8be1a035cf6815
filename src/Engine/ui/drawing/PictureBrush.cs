using System.Numerics;

namespace Engine.Ui;

/// <summary>Draws pictures from the atlases.</summary>
internal static class PictureBrush
{
    /// <summary>How many sharp pictures make a blurred one.</summary>
    private const int BlurCopies = 13;

    public static void Draw(Brush brush, Image image)
    {
        if (image.Blur <= 0)
        {
            Draw(brush, image, image.Rect.Rect, image.Color);
            return;
        }

        for (var i = 0; i < BlurCopies; i++)
        {
            // The opacity falls from copy to copy, so that in the end all have the same share.
            var color = image.Color.WithAlpha(image.Color.A / (i + 1));
            // The copies lie on a spiral, which fills a circle evenly.
            var offset = i == 0
                ? Vector2.Zero
                : new Vector2(MathF.Cos(i * 2.4f), MathF.Sin(i * 2.4f)) * image.Blur * MathF.Sqrt(i / (BlurCopies - 1f));
            Draw(brush, image, new(image.Rect.Rect.Min + offset, image.Rect.Rect.Max + offset), color);
        }
    }

    public static void Draw(Brush brush, Sprite sprite, Rect target, ImageFit fit, float filledPart, Color color, Vector2 mode)
    {
        if (sprite.Size.X <= 0 || sprite.Size.Y <= 0 || target.IsEmpty)
            return;
        var scale = target.Size / sprite.Size;
        if (fit != ImageFit.Stretch)
            scale = new(fit == ImageFit.Cover ? MathF.Max(scale.X, scale.Y) : MathF.Min(scale.X, scale.Y));
        var corner = target.Center + new Vector2(-sprite.Size.X, sprite.Size.Y) / 2 * scale;
        var min = sprite.FilledPart.Min * scale;
        var max = sprite.FilledPart.Max * scale;
        var pictureRect = new Rect(new(corner.X + min.X, corner.Y - max.Y), new(corner.X + max.X, corner.Y - min.Y));
        if (fit == ImageFit.Slice)
        {
            brush.AddSlice(pictureRect, sprite.Spot, filledPart, color, mode);
            return;
        }

        var shownRect = fit == ImageFit.Cover ? pictureRect.Intersect(target) : pictureRect;
        if (filledPart < 1)
            shownRect = shownRect.Intersect(target with { Max = target.Max with { X = target.Min.X + target.Width * filledPart } });
        if (shownRect.IsEmpty)
            return;
        var pixelsPerUnit = sprite.Spot.Pixels / pictureRect.Size;
        var source = new Rect(
            new((shownRect.Min.X - pictureRect.Min.X) * pixelsPerUnit.X, (pictureRect.Max.Y - shownRect.Max.Y) * pixelsPerUnit.Y),
            new((shownRect.Max.X - pictureRect.Min.X) * pixelsPerUnit.X, (pictureRect.Max.Y - shownRect.Min.Y) * pixelsPerUnit.Y));
        brush.AddPicture(shownRect, sprite.Spot, source, color, mode);
    }

    /// <summary>How the pictures of a node are drawn: in their colours, or with a trace of them.</summary>
    public static Vector2 ModeOf(Graphic graphic) => graphic.PaintMode == PaintMode.Gray ? QuadMode.Pale : QuadMode.Picture;

    private static void Draw(Brush brush, Image image, Rect rect, Color color)
    {
        if (image.Sprite is null)
        {
            if (!image.IsEmpty)
                brush.Fill(rect, color);
            return;
        }

        if (image.Sprite is Frame frame)
        {
            var filled = rect with { Max = rect.Max with { X = rect.Min.X + rect.Width * image.FillAmount } };
            FrameBrush.Draw(brush, frame, filled, color, image.PaintMode == PaintMode.Gray ? QuadMode.Gray : QuadMode.Picture);
            return;
        }

        var mode = ModeOf(image);
        if (image.Fit == ImageFit.Tile)
        {
            FrameBrush.DrawTiles(brush, image.Sprite, image.Sprite.Size.X, rect, color, mode);
            return;
        }

        if (image.Tint is { } tint)
            DrawTinted(brush, image, image.Sprite, rect, tint, color);
        else
            Draw(brush, image.Sprite, rect, image.Fit, image.FillAmount, color, mode);
    }

    /// <summary>Draws the shape of a picture in the dark colour, and then adds the difference to the light one.</summary>
    private static void DrawTinted(Brush brush, Image image, Sprite sprite, Rect rect, (Color Dark, Color Light) tint, Color color)
    {
        Draw(brush, sprite, rect, image.Fit, image.FillAmount, tint.Dark * color, QuadMode.Shape);
        if (tint.Dark == tint.Light)
            return;
        var addedLight = new Color(tint.Light.R - tint.Dark.R, tint.Light.G - tint.Dark.G, tint.Light.B - tint.Dark.B);
        Draw(brush, sprite, rect, image.Fit, image.FillAmount, addedLight * color, QuadMode.Light);
    }
}
