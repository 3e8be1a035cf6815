using System.Numerics;

namespace Engine.Ui;

/// <summary>Draws frames from their pieces: ribbon ends, face, halo, pattern, then outline and seam, and the glints on top.</summary>
internal static class FrameBrush
{
    /// <summary>A colour that runs into another one from the upper end of an area to its lower end.</summary>
    private readonly record struct Gradient(Color High, Color Low, Rect Area)
    {
        public Color At(float y) =>
            High == Low ? High : Color.Lerp(Low, High, Math.Clamp((y - Area.Min.Y) / Area.Height, 0, 1));
    }

    public static void Draw(Brush brush, Frame frame, Rect target, Color color, Vector2 mode)
    {
        if (frame.Cuts.Count == 0 || target.IsEmpty)
            return;
        var sprites = Singletons.Get<Sprites>();
        var cut = frame.CutFor(target.Height);
        // Small frames are painted for some heights only; the nearest one is scaled by a few percent.
        // A frame that stretches is scaled only where it is lower than its corners.
        var scale = cut.Stretches ? MathF.Min(1, target.Height / (cut.Slices.Y + cut.Slices.W)) : target.Height / cut.Height;
        if (frame.Tails is { } tails)
            DrawTails(brush, frame, tails, target, color, mode);
        var face = new Rect(target.Min + new Vector2(frame.Edge, frame.Edge + frame.Lip), target.Max - new Vector2(frame.Edge));
        if (frame.Face is { } colors)
        {
            // The shader turns pictures grey, but the colour of the face is not in the picture.
            if (mode == QuadMode.Gray)
                colors = (colors.High.Gray, colors.Low.Gray);
            // The face has no light around it, and its sides are stretched and not repeated.
            DrawSlices(brush, cut.Face, cut with { Margin = Vector3.Zero, Period = 0 }, scale,
                target, new(colors.High * color, colors.Low * color, face), isHollow: false, mode);
        }

        if (frame.Halo is { } halo && sprites.Find("halo") is { } glow)
            DrawHalo(brush, glow.Spot, face, halo * color, mode);

        if (frame.Pattern is { } pattern)
            DrawTiles(brush, pattern.Tile, pattern.Width, face, Color.White.WithAlpha(pattern.Percent / 100) * color, mode);
        DrawSlices(brush, cut.Over, cut, scale, target, new(color, color, target), isHollow: frame.Face is not null, mode);
        if (frame.Glint is { } glint && sprites.Find("glint") is { } spots)
            DrawGlint(brush, spots.Spot, face, frame.Radius, glint * color, mode);
    }

    /// <summary>Covers a rectangle with copies of a picture.</summary>
    public static void DrawTiles(Brush brush, Sprite tile, float width, Rect area, Color color, Vector2 mode)
    {
        var size = new Vector2(width, width * tile.Size.Y / tile.Size.X);
        for (var y = area.Max.Y; y > area.Min.Y; y -= size.Y)
            for (var x = area.Min.X; x < area.Max.X; x += size.X)
            {
                var part = Vector2.Min(Vector2.One, new Vector2(area.Max.X - x, y - area.Min.Y) / size);
                brush.AddPicture(new(x, y - size.Y * part.Y, size.X * part.X, size.Y * part.Y),
                    tile.Spot, new(Vector2.Zero, tile.Spot.Pixels * part), color, mode);
            }
    }

    /// <summary>Draws a soft light in the middle of a face. A long face shows only the strip of it that has the same form.</summary>
    private static void DrawHalo(Brush brush, in Spot spot, Rect face, Color color, Vector2 mode)
    {
        var pictureArea = face.Size / (1.1f * MathF.Max(face.Width, face.Height)) * spot.Pixels;
        brush.AddPicture(face, spot, new((spot.Pixels - pictureArea) / 2, (spot.Pixels + pictureArea) / 2), color, mode);
    }

    /// <summary>Draws the small lights in the upper left corner of a face, beside its rounding.</summary>
    private static void DrawGlint(Brush brush, in Spot spot, Rect face, float radius, Color color, Vector2 mode)
    {
        var size = Math.Clamp(face.Height / 70, 0.45f, 1.1f);
        var left = face.Min.X + MathF.Min(radius, face.Height / 2) * 0.62f + 3 * size;
        var top = face.Max.Y - 8 * size;
        var area = new Rect(left, top - 7 * size, 26 * size, 7 * size);
        brush.AddPicture(area, spot, new(Vector2.Zero, spot.Pixels), color, mode);
    }

    /// <summary>Draws a frame in nine pieces: the corners keep their size, the sides and the middle are stretched or repeated.</summary>
    /// <param name="isHollow">Whether the middle is left out.</param>
    private static void DrawSlices(
        Brush brush, in Spot spot, in FrameCut cut, float scale, Rect target, Gradient color, bool isHollow, Vector2 mode)
    {
        var pixels = spot.Pixels;
        var margin = cut.Margin;
        // The pieces are painted at two pixels for a unit.
        var slices = cut.Slices + new Vector4(margin.X, margin.Y, margin.X, margin.Z);
        var outer = new Rect(target.Min - new Vector2(margin.X, margin.Z) * scale, target.Max + new Vector2(margin.X, margin.Y) * scale);
        // A frame narrower than its corners squeezes them.
        var squeeze = MathF.Min(1, outer.Width / ((slices.X + slices.Z) * scale));
        // Where the pieces begin and end: x and y on the screen, u and v in the picture.
        Span<float> x = [outer.Min.X, outer.Min.X + slices.X * scale * squeeze, outer.Max.X - slices.Z * scale * squeeze, outer.Max.X];
        Span<float> y = [outer.Max.Y, outer.Max.Y - slices.Y * scale, outer.Min.Y + slices.W * scale, outer.Min.Y];
        Span<float> u = [0, slices.X * 2, pixels.X - slices.Z * 2, pixels.X];
        Span<float> v = [0, slices.Y * 2, pixels.Y - slices.W * 2, pixels.Y];
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
            {
                var isMiddle = row == 1 && column == 1;
                var isEmpty = y[row] - y[row + 1] < 0.01f || x[column + 1] - x[column] < 0.01f;
                if (isEmpty || (isHollow && isMiddle))
                    continue;
                var pictureArea = new Rect(new(u[column], v[row]), new(u[column + 1], v[row + 1]));
                var area = new Rect(new(x[column], y[row + 1]), new(x[column + 1], y[row]));
                if (cut.Period > 0 && (row == 1 || column == 1))
                    RepeatSide(brush, spot, pictureArea, area, cut.Period, isVertical: row == 1, color.High, mode);
                else
                    brush.AddPicture(area, spot, pictureArea, color.At(area.Max.Y), color.At(area.Min.Y), mode);
            }
    }

    /// <summary>Repeats a side so that whole stitches fit: they become a little longer or shorter.</summary>
    private static void RepeatSide(Brush brush, in Spot spot, Rect pictureArea,
        Rect target, float period, bool isVertical, Color color, Vector2 mode)
    {
        const float Stitch = 16;
        var length = isVertical ? target.Height : target.Width;
        var stitches = MathF.Max(1, MathF.Round(length / Stitch));
        var stitchesPerPiece = period / Stitch;
        var stitchLength = length / stitches;
        for (var doneStitches = 0f; doneStitches < stitches; doneStitches += stitchesPerPiece)
        {
            var count = MathF.Min(stitchesPerPiece, stitches - doneStitches);
            if (isVertical)
            {
                var bottom = target.Max.Y - (doneStitches + count) * stitchLength;
                var pictureEnd = pictureArea.Min.Y + pictureArea.Height * count / stitchesPerPiece;
                brush.AddPicture(new(target.Min.X, bottom, target.Width, count * stitchLength),
                    spot, new(pictureArea.Min, new(pictureArea.Max.X, pictureEnd)), color, mode);
            }
            else
            {
                var left = target.Min.X + doneStitches * stitchLength;
                var pictureEnd = pictureArea.Min.X + pictureArea.Width * count / stitchesPerPiece;
                brush.AddPicture(new(left, target.Min.Y, count * stitchLength, target.Height),
                    spot, new(pictureArea.Min, new(pictureEnd, pictureArea.Max.Y)), color, mode);
            }
        }
    }

    /// <summary>Draws the two ends of a ribbon; the right one is the left one mirrored.</summary>
    private static void DrawTails(Brush brush, Frame frame,
        (Sprite End, float Length, float Drop) tails, Rect target, Color color, Vector2 mode)
    {
        // Both ends are painted for a ribbon of this height.
        const float RibbonHeight = 80;
        const float TailHeight = 68;
        var tail = tails.End;
        var scale = (target.Height - (RibbonHeight - TailHeight)) / TailHeight;
        var width = tail.Size.X;
        var height = tail.Size.Y * scale;
        var top = target.Max.Y - tails.Drop + frame.Edge * scale;
        var size = tail.Spot.Pixels;
        var left = target.Min.X - tails.Length - frame.Edge;
        brush.AddPicture(new(left, top - height, width, height), tail.Spot, new(Vector2.Zero, size), color, mode);
        brush.AddPicture(new(target.Max.X + target.Min.X - left - width, top - height, width, height),
            tail.Spot, new(new(size.X, 0), new(0, size.Y)), color, mode);
    }
}
