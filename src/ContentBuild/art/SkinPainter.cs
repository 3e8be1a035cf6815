using Engine.Ui;
using SkiaSharp;

namespace ContentBuild;

/// <summary>
/// Paints the frames of the theme in small pieces that the client stretches: the face in white, to be coloured from top to
/// bottom, and over it everything else, with a hole where the face shows.
/// </summary>
internal sealed class SkinPainter(Theme theme, string skin)
{
    public const float Scale = 2;

    /// <summary>The length of a stitch with its gap.</summary>
    private const float StitchLength = 16;

    private float[] radii = [];

    public bool IsRound => Part("radius") is ["max"];

    public float EdgeWidth => Number("edge", 1);

    public float LipHeight => Number("lip", 1);

    /// <summary>
    /// Whether the face changes from one colour to another. This takes the whole height of the frame, so the client paints the colours.
    /// </summary>
    public bool HasTwoColours => Part("fill").Length == 2;

    /// <summary>Whether what lies behind a frame with an outline can be seen through its face.</summary>
    private bool IsSeeThrough => EdgeWidth > 0 && Part("fill") is [var fill] && Color(fill).Alpha < byte.MaxValue;

    public float Radius => Part("radius") is { Length: > 0 } parts && parts[0] != "max" ? parts.Max(float.Parse) : 0;

    /// <summary>The height of the highest rim inside the face.</summary>
    public float Crescent => Math.Max(Number("dark", 1), Math.Max(Number("foot", 1), Number("light", 1)));

    public float Blur => Math.Max(Number("shadow", 2), Number("glow", 1) * 1.2f);

    /// <summary>How far light and shadow reach over the frame.</summary>
    public (int Side, int Top, int Bottom) Margin
    {
        get
        {
            var shadowOffset = Number("shadow", 1);
            var shadow = Number("shadow", 2) * 1.4f;
            var glow = Number("glow", 1) * 1.6f;
            return (RoundUp(shadow), RoundUp(shadow - shadowOffset), RoundUp(shadow + shadowOffset));

            int RoundUp(float reach) => (int)MathF.Ceiling(Math.Max(glow, reach));
        }
    }

    /// <summary>The least height at which the corners have their full size.</summary>
    public float FullHeight =>
        IsRound ? float.MaxValue : 2 * (CornerSize + Crescent) + LipHeight + 4;

    /// <summary>How far a corner reaches into the frame, with its edge and its blur.</summary>
    private float CornerSize => MathF.Ceiling(Math.Max(Radius * 1.25f, EdgeWidth) + Blur) + 1;

    /// <summary>The parts at the sides that are not stretched, without the margin.</summary>
    public (float Left, float Top, float Right, float Bottom) FixedSides(float height)
    {
        if (height < FullHeight - 0.01f)
            return (MathF.Ceiling(height / 2) + 1, height / 2, MathF.Ceiling(height / 2) + 1, height / 2);
        return (CornerSize, CornerSize + Crescent, CornerSize, CornerSize + Crescent + LipHeight);
    }

    public SKBitmap PaintFace(float width, float height) => Draw(width, height, (0, 0, 0), (canvas, box) =>
    {
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        // Under an outline the face reaches a little further, so that nothing shines through between them.
        if (EdgeWidth > 0)
        {
            paint.Style = SKPaintStyle.StrokeAndFill;
            paint.StrokeWidth = 1.5f;
        }

        using var face = Shape(Body(box), EdgeWidth);
        canvas.DrawPath(face, paint);
    });

    public SKBitmap PaintOver(float width, float height, int period) => Draw(width, height, Margin, (canvas, box) =>
    {
        using var paint = new SKPaint { IsAntialias = true, IsDither = true };
        using var outer = Shape(box, 0);
        PaintGlow(canvas, box, outer, paint);
        PaintShadow(canvas, outer, paint);
        using var face = Shape(Body(box), EdgeWidth);
        if (Part("edge").Length > 0)
            PaintOutline(canvas, box, outer, paint);
        // The outline lies under the whole face. Where the face is drawn later or can be seen through, it would shine through.
        if (HasTwoColours || IsSeeThrough)
        {
            paint.BlendMode = SKBlendMode.DstOut;
            paint.Color = SKColors.White;
            canvas.DrawPath(face, paint);
            paint.BlendMode = SKBlendMode.SrcOver;
        }

        if (Part("fill") is [var fill])
        {
            paint.Color = Color(fill);
            canvas.DrawPath(face, paint);
        }

        canvas.Save();
        canvas.ClipPath(face, antialias: true);
        PaintRim(canvas, face, "dark", direction: 1, paint);
        PaintRim(canvas, face, "foot", direction: -1, paint);
        PaintRim(canvas, face, "light", direction: 1, paint);
        canvas.Restore();
        if (period > 0)
            PaintSeam(canvas, box, height, paint);
    });

    /// <summary>The left end of a ribbon of height 80; the client mirrors it and fits it to the height.</summary>
    public SKBitmap? PaintTail()
    {
        if (Part("tails") is not [var color, var dark, _, _])
            return null;
        var length = Number("tails", 2);
        var edge = (int)EdgeWidth;
        return Draw(length + 26, 68, (edge, edge, edge), (canvas, box) =>
        {
            using var paint = new SKPaint
            {
                IsAntialias = true,
                StrokeJoin = SKStrokeJoin.Round,
                StrokeWidth = EdgeWidth * 2,
                Style = SKPaintStyle.Stroke,
                Color = Color(Part("edge")[0]),
            };
            var (tail, shade) = Shapes.Tail(box.Left + length, box.Top, length, box.Height);
            canvas.DrawPath(tail, paint);
            paint.Style = SKPaintStyle.Fill;
            paint.Color = Color(color);
            canvas.DrawPath(tail, paint);
            paint.Color = Color(dark);
            canvas.DrawPath(shade, paint);
            tail.Dispose();
            shade.Dispose();
        });
    }

    private void PaintGlow(SKCanvas canvas, SKRect box, SKPath outer, SKPaint paint)
    {
        if (Part("glow") is not [var glow, _])
            return;
        var spread = Number("glow", 1);
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, spread / 2);
        paint.MaskFilter = blur;
        paint.Color = Color(glow);
        using var grown = Shape(SKRect.Inflate(box, spread / 3, spread / 3), -spread / 3);
        canvas.Save();
        // The inside of a frame without a face stays clear.
        if (Part("fill").Length == 0)
            canvas.ClipPath(outer, SKClipOperation.Difference, antialias: true);
        canvas.DrawPath(grown, paint);
        canvas.Restore();
        paint.MaskFilter = null;
    }

    private void PaintShadow(SKCanvas canvas, SKPath outer, SKPaint paint)
    {
        if (Part("shadow") is not [var shadow, _, _])
            return;
        var softness = Number("shadow", 2);
        using var blur = softness > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, softness / 2) : null;
        paint.MaskFilter = blur;
        paint.Color = Color(shadow);
        canvas.Save();
        canvas.Translate(0, Number("shadow", 1));
        canvas.DrawPath(outer, paint);
        canvas.Restore();
        paint.MaskFilter = null;
    }

    private void PaintOutline(SKCanvas canvas, SKRect box, SKPath outer, SKPaint paint)
    {
        var body = SKRect.Inflate(box, -EdgeWidth, -EdgeWidth);
        using var inner = Shape(body, EdgeWidth);
        using var ring = outer.Op(inner, SKPathOp.Difference);
        paint.Color = Color(Part("edge")[0]);
        canvas.DrawPath(Part("fill").Length > 0 ? outer : ring, paint);
        if (Part("lip") is not [var lip, _])
            return;
        paint.Color = Color(lip);
        canvas.DrawPath(inner, paint);
    }

    private void PaintRim(SKCanvas canvas, SKPath face, string key, float direction, SKPaint paint)
    {
        if (Part(key) is not [var color, _])
            return;
        using var moved = new SKPath(face);
        moved.Transform(SKMatrix.CreateTranslation(0, direction * Number(key, 1)));
        using var rim = face.Op(moved, SKPathOp.Difference);
        paint.Color = Color(color);
        canvas.DrawPath(rim, paint);
    }

    /// <summary>
    /// Paints a seam of dashes. Each corner and each side holds whole stitches with half a gap at its ends, so that the client can
    /// repeat the sides.
    /// </summary>
    private void PaintSeam(SKCanvas canvas, SKRect box, float height, SKPaint paint)
    {
        var inset = Number("stitch", 1);
        using var seam = Shape(SKRect.Inflate(Body(box), -inset, -inset), EdgeWidth + inset);
        using var measure = new SKPathMeasure(seam);
        var cuts = FindCuts(measure, box, height);
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = Number("stitch", 2);
        paint.StrokeCap = SKStrokeCap.Round;
        paint.Color = Color(Part("stitch")[0]);
        for (var i = 0; i < cuts.Count; i++)
            PaintStitches(canvas, measure, cuts[i], cuts[(i + 1) % cuts.Count], paint);
        paint.Style = SKPaintStyle.Fill;
        paint.PathEffect = null;
    }

    /// <summary>The distances along the seam at which it goes from a corner of the frame to a side, or back.</summary>
    private List<float> FindCuts(SKPathMeasure measure, SKRect box, float height)
    {
        var (left, top, right, bottom) = FixedSides(height);
        var cuts = new List<float>();
        var lastPoint = measure.GetPosition(0);
        for (var distance = 0f; distance < measure.Length; distance += 0.25f)
        {
            var point = measure.GetPosition(distance);
            if (Crosses(lastPoint.X, point.X, box.Left + left) || Crosses(lastPoint.X, point.X, box.Right - right)
                || Crosses(lastPoint.Y, point.Y, box.Top + top) || Crosses(lastPoint.Y, point.Y, box.Bottom - bottom))
                cuts.Add(distance);
            lastPoint = point;
        }

        return cuts;
    }

    /// <summary>Paints the part of the seam between two cuts; the last part goes on from the beginning of the seam.</summary>
    private static void PaintStitches(SKCanvas canvas, SKPathMeasure measure, float from, float to, SKPaint paint)
    {
        var isLast = to <= from;
        using var builder = new SKPathBuilder();
        measure.GetSegment(from, isLast ? measure.Length : to, builder, true);
        if (isLast)
            measure.GetSegment(0, to, builder, false);
        var length = isLast ? measure.Length - from + to : to - from;
        var stretch = length / MathF.Max(1, MathF.Round(length / StitchLength)) / StitchLength;
        const float DashLength = 9, GapLength = StitchLength - DashLength;
        using var dash = SKPathEffect.CreateDash(
            [DashLength * stretch, GapLength * stretch], phase: (DashLength + GapLength / 2) * stretch);
        paint.PathEffect = dash;
        using var piece = builder.Detach();
        canvas.DrawPath(piece, paint);
    }

    private static bool Crosses(float from, float to, float line) => from < line != to < line;

    private string[] Part(string key) => theme.PartOf(skin, key);

    /// <summary>The part of the frame inside its outline, without the lip.</summary>
    private SKRect Body(SKRect box) =>
        new(box.Left + EdgeWidth, box.Top + EdgeWidth, box.Right - EdgeWidth, box.Bottom - EdgeWidth - LipHeight);

    private SKPath Shape(SKRect box, float inset) => Shapes.SoftRectangle(box, [.. radii.Select(x => Math.Max(0, x - inset))]);

    private SKBitmap Draw(float width, float height, (int Side, int Top, int Bottom) margin, Action<SKCanvas, SKRect> draw)
    {
        var parsed = Part("radius").Select(x => x == "max" ? height : float.Parse(x))
            .Select(x => Math.Min(x, Math.Min(width, height) / 2)).ToArray();
        radii = parsed.Length switch { 4 => parsed, 0 => [0, 0, 0, 0], _ => [parsed[0], parsed[0], parsed[0], parsed[0]] };
        var bitmap = new SKBitmap(new SKImageInfo(
            (int)MathF.Ceiling((width + 2 * margin.Side) * Scale),
            (int)MathF.Ceiling((height + margin.Top + margin.Bottom) * Scale), SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        canvas.Scale(Scale);
        draw(canvas, SKRect.Create(margin.Side, margin.Top, width, height));
        return bitmap;
    }

    /// <summary>A number in a part of the frame; 0 when it is missing.</summary>
    private float Number(string key, int index) =>
        Part(key) is { } parts && parts.Length > index && float.TryParse(parts[index], out var number) ? number : 0;

    private SKColor Color(string name)
    {
        var color = theme.ColorOf(name);
        return new(Byte(color.R), Byte(color.G), Byte(color.B), Byte(color.A));

        static byte Byte(float value) => (byte)(value * 255 + 0.5f);
    }
}
