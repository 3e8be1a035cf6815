using SkiaSharp;

namespace ContentBuild;

/// <summary>The outlines that frames are made of.</summary>
internal static class Shapes
{
    /// <summary>A rectangle whose corners start their curve early, softer than arcs. Radii from the top left, clockwise.</summary>
    public static SKPath Corners(SKRect r, float[] radii)
    {
        var most = Math.Min(r.Width, r.Height) / 2;
        using var path = new SKPathBuilder();
        if (radii.All(x => x >= most - 0.5f))
        {
            path.AddRoundRect(r, most, most);
            return path.Detach();
        }

        var a = Of(radii[0], most);
        var b = Of(radii[1], most);
        var c = Of(radii[2], most);
        var d = Of(radii[3], most);
        path.MoveTo(r.Left + a.Start, r.Top);
        path.LineTo(r.Right - b.Start, r.Top);
        path.CubicTo(r.Right - b.Bend, r.Top, r.Right, r.Top + b.Bend, r.Right, r.Top + b.Start);
        path.LineTo(r.Right, r.Bottom - c.Start);
        path.CubicTo(r.Right, r.Bottom - c.Bend, r.Right - c.Bend, r.Bottom, r.Right - c.Start, r.Bottom);
        path.LineTo(r.Left + d.Start, r.Bottom);
        path.CubicTo(r.Left + d.Bend, r.Bottom, r.Left, r.Bottom - d.Bend, r.Left, r.Bottom - d.Start);
        path.LineTo(r.Left, r.Top + a.Start);
        path.CubicTo(r.Left, r.Top + a.Bend, r.Left + a.Bend, r.Top, r.Left + a.Start, r.Top);
        path.Close();
        return path.Detach();
    }

    /// <summary>The folded left end behind a ribbon whose edge is at x, and the shade where it goes under.</summary>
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

    private static (float Start, float Bend) Of(float radius, float most) =>
        Math.Min(radius * 1.25f, most) is var start ? (start, start * 0.3f) : default;
}
