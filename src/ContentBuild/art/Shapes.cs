using SkiaSharp;

namespace ContentBuild;

/// <summary>The outlines that frames are made of.</summary>
internal static class Shapes
{
    /// <summary>A rectangle with soft corners, which begin their curve earlier than arcs do.</summary>
    /// <param name="radii">The radii of the corners, clockwise from the top left.</param>
    public static SKPath SoftRectangle(SKRect box, float[] radii)
    {
        var maxRadius = Math.Min(box.Width, box.Height) / 2;
        using var path = new SKPathBuilder();
        if (radii.All(x => x >= maxRadius - 0.5f))
        {
            path.AddRoundRect(box, maxRadius, maxRadius);
            return path.Detach();
        }

        var topLeft = CornerCurve(radii[0], maxRadius);
        var topRight = CornerCurve(radii[1], maxRadius);
        var bottomRight = CornerCurve(radii[2], maxRadius);
        var bottomLeft = CornerCurve(radii[3], maxRadius);
        path.MoveTo(box.Left + topLeft.Start, box.Top);
        path.LineTo(box.Right - topRight.Start, box.Top);
        path.CubicTo(box.Right - topRight.Bend, box.Top, box.Right, box.Top + topRight.Bend, box.Right, box.Top + topRight.Start);
        path.LineTo(box.Right, box.Bottom - bottomRight.Start);
        path.CubicTo(
            box.Right, box.Bottom - bottomRight.Bend, box.Right - bottomRight.Bend, box.Bottom, box.Right - bottomRight.Start, box.Bottom);
        path.LineTo(box.Left + bottomLeft.Start, box.Bottom);
        path.CubicTo(
            box.Left + bottomLeft.Bend, box.Bottom, box.Left, box.Bottom - bottomLeft.Bend, box.Left, box.Bottom - bottomLeft.Start);
        path.LineTo(box.Left, box.Top + topLeft.Start);
        path.CubicTo(box.Left, box.Top + topLeft.Bend, box.Left + topLeft.Bend, box.Top, box.Left + topLeft.Start, box.Top);
        path.Close();
        return path.Detach();
    }

    /// <summary>The folded left end behind a ribbon, and the shade where it goes under the ribbon.</summary>
    /// <param name="x">Where the left edge of the ribbon is.</param>
    public static (SKPath Tail, SKPath Shade) Tail(float x, float top, float length, float height)
    {
        const float fold = 26;
        using var tail = new SKPathBuilder();
        tail.AddPoly([new(x + fold, top), new(x - length, top), new(x - length * 0.58f, top + height / 2),
            new(x - length, top + height), new(x + fold, top + height)], true);
        using var shade = new SKPathBuilder();
        shade.AddRect(new(x - 9, top, x + fold, top + height));
        return (tail.Detach(), shade.Detach());
    }

    private static (float Start, float Bend) CornerCurve(float radius, float maxStart)
    {
        var start = Math.Min(radius * 1.25f, maxStart);
        return (start, start * 0.3f);
    }
}
