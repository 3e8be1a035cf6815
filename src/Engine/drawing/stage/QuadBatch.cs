using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Models;

namespace Engine.Drawing;

/// <summary>A corner of a flat picture, as the graphics card reads it.</summary>
[StructLayout(LayoutKind.Sequential)]
internal record struct QuadCorner(Vector3 Position, Vector2 TexturePoint, uint Colour);

/// <summary>
/// Flat pictures in the world that are drawn by one call. Colours are premultiplied
/// (<see cref="Ink.PackPremultiplied(uint, float, float)"/>).
/// </summary>
internal sealed class QuadBatch
{
    private const float GroundLift = 0.25f;

    /// <summary>Directions all around, the first one again at the end.</summary>
    private static readonly Vector3[] circle = [.. Enumerable.Range(0, 33).Select(static i => Angles.Direction(i * 360 / 32f))];

    private QuadCorner[] corners = new QuadCorner[4 * 2048];
    private int cornerCount;
    private Coat? coat;

    public ReadOnlySpan<QuadCorner> Corners => corners.AsSpan(0, cornerCount);

    public void Clear() => cornerCount = 0;

    /// <summary>Sets the material of the pictures that are added next; null for none.</summary>
    public void UseMaterial(Material? material) => coat = material is null ? null : new(material);

    /// <summary>
    /// Adds a picture between four corners: lower left, lower right, upper right, upper left. It has one colour at its left end and
    /// one at its right.
    /// </summary>
    public void AddQuad(Cell cell, Vector3 a, Vector3 b, Vector3 c, Vector3 d, uint leftColour, uint rightColour)
    {
        var (from, to) = CellAtlas.AreaOf(cell);
        if (coat is not { } worn)
        {
            AddCorners(a, b, c, d, from, to, leftColour, rightColour);
            return;
        }

        var ink = worn.Dye(leftColour);
        Repeat(worn.Main, a, b, c, d, from, to, ink);
        if (worn.Detail is { } detail)
            Repeat(detail, a, b, c, d, from, to, ink);
    }

    /// <summary>Adds a picture that faces the camera, turned anti-clockwise by an angle in radians.</summary>
    public void AddBillboard(Cell cell, Vector3 centre, float width, float height, uint colour, float turnRadians = 0)
    {
        var (sin, cos) = MathF.SinCos(turnRadians);
        var x = (Vector3.UnitX * cos + View.UpStep * sin) * (width / 2);
        var y = (View.UpStep * cos - Vector3.UnitX * sin) * (height / 2);
        AddQuad(cell, centre - x - y, centre + x - y, centre + x + y, centre - x + y, colour, colour);
    }

    /// <summary>
    /// Adds a picture that lies flat on the ground. Its x points along a heading in degrees. It is drawn a little towards the eye, and
    /// so over the ice, the mud or the whirlpool that lies there.
    /// </summary>
    public void AddFlat(Cell cell, Vector3 centre, float width, float height, uint colour, float heading = 90)
    {
        centre -= View.Forward * GroundLift;
        var ahead = Angles.Direction(heading);
        var aside = new Vector3(-ahead.Z, 0, ahead.X);
        if (cell == Cell.Edge)
        {
            AddEdge(centre, ahead, aside, width, height, colour);
            return;
        }

        var x = ahead * (width / 2);
        var y = aside * (height / 2);
        AddQuad(cell, centre - x - y, centre + x - y, centre + x + y, centre - x + y, colour, colour);
    }

    /// <summary>Adds a picture that is stretched from one place to another, and turned to the camera.</summary>
    public void AddRibbon(Cell cell, Vector3 from, Vector3 to, float widthFrom, float widthTo, uint colourFrom, uint colourTo)
    {
        var side = Vector3.Cross(to - from, View.Forward);
        if (side.LengthSquared() < 1e-8f)
            return;
        side = Vector3.Normalize(side) / 2;
        AddQuad(cell, from - side * widthFrom, to - side * widthTo, to + side * widthTo, from + side * widthFrom, colourFrom, colourTo);
    }

    /// <summary>Adds a stamp that faces the camera. It turns about its place, which need not be its middle.</summary>
    public void AddStamp(Vector3 position, in StampCut cut, float size, float turnRadians, uint colour)
    {
        var (sin, cos) = MathF.SinCos(turnRadians);
        var right = Vector3.UnitX * cos + View.UpStep * sin;
        var up = View.UpStep * cos - Vector3.UnitX * sin;
        var x = right * (cut.Size.X * size / 2);
        var y = up * (cut.Size.Y * size / 2);
        position += (right * cut.Middle.X + up * cut.Middle.Y) * size;
        AddCorners(position - x - y, position + x - y, position + x + y, position - x + y, cut.From, cut.To, colour, colour);
    }

    /// <summary>Adds a piece of outline: a and b lie on its inner side, c and d on its outer one. The width is in pixels.</summary>
    public void AddRim(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float width, uint colour)
    {
        Grow();
        corners[cornerCount++] = new(a, new(0, width), colour);
        corners[cornerCount++] = new(b, new(0, width), colour);
        corners[cornerCount++] = new(c, new(width, 0), colour);
        corners[cornerCount++] = new(d, new(width, 0), colour);
    }

    /// <summary>Adds the two lines around a ring that fills a picture of this size.</summary>
    private void AddEdge(Vector3 centre, Vector3 ahead, Vector3 aside, float width, float height, uint colour)
    {
        const float RingPart = 0.95f, LeastEdgeWidth = 0.11f, GrowingEdgeWidth = 0.035f;
        var edgeWidth = LeastEdgeWidth + GrowingEdgeWidth * width;
        var (from, to) = CellAtlas.AreaOf(Cell.Edge);
        // The lines look the same all along; at both ends their picture fades.
        from.X = to.X = (from.X + to.X) / 2;
        for (var i = 1; i < circle.Length; i++)
            AddCorners(PointAt(i - 1, 0), PointAt(i, 0), PointAt(i, edgeWidth), PointAt(i - 1, edgeWidth), from, to, colour, colour);

        Vector3 PointAt(int i, float distance) => centre
            + ahead * (circle[i].X * (width / 2 * RingPart + distance))
            + aside * (circle[i].Z * (height / 2 * RingPart + distance));
    }

    /// <summary>Fills a quad with a part of a picture, which begins anew past its edge.</summary>
    private void Repeat(Vector4 tiling, Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector2 from, Vector2 to, uint ink)
    {
        for (var row = 0; Coat.CutPiece(tiling.Y, tiling.W, row) is { } y; row++)
            for (var column = 0; Coat.CutPiece(tiling.X, tiling.Z, column) is { } x; column++)
            {
                var lower = from + (to - from) * new Vector2(x.PictureStart, y.PictureStart);
                var upper = from + (to - from) * new Vector2(x.PictureEnd, y.PictureEnd);
                AddCorners(At(x.Start, y.Start), At(x.End, y.Start), At(x.End, y.End), At(x.Start, y.End), lower, upper, ink, ink);
            }

        Vector3 At(float x, float y) => Vector3.Lerp(Vector3.Lerp(a, b, x), Vector3.Lerp(d, c, x), y);
    }

    private void AddCorners(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector2 from, Vector2 to, uint leftColour, uint rightColour)
    {
        Grow();
        corners[cornerCount++] = new(a, from, leftColour);
        corners[cornerCount++] = new(b, new(to.X, from.Y), rightColour);
        corners[cornerCount++] = new(c, to, rightColour);
        corners[cornerCount++] = new(d, new(from.X, to.Y), leftColour);
    }

    private void Grow()
    {
        if (cornerCount + 4 > corners.Length)
            Array.Resize(ref corners, corners.Length * 2);
    }
}
