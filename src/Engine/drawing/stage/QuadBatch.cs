using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Models;

namespace Engine.Drawing;

[StructLayout(LayoutKind.Sequential)]
internal record struct QuadCorner(Vector3 Place, Vector2 At, uint Colour);

/// <summary>
/// Flat pictures in the world that are drawn by one call. Colours are premultiplied (<see cref="Ink.Blend(uint, float, float)"/>).
/// </summary>
internal sealed class QuadBatch
{
    private QuadCorner[] corners = new QuadCorner[4 * 2048];
    private int used;
    private Coat? coat;

    public ReadOnlySpan<QuadCorner> Corners => corners.AsSpan(0, used);

    public void Clear() => used = 0;

    /// <summary>What the next pictures wear; null for nothing.</summary>
    public void Wear(Material? material) => coat = material is null ? null : new(material);

    /// <summary>Lower left, lower right, upper right, upper left; one colour at the left end and one at the right.</summary>
    public void Quad(Cell cell, Vector3 a, Vector3 b, Vector3 c, Vector3 d, uint left, uint right)
    {
        var (from, to) = CellAtlas.Area(cell);
        if (coat is not { } worn)
        {
            Put(a, b, c, d, from, to, left, right);
            return;
        }

        var ink = worn.Dye(left);
        Repeat(worn.Main, a, b, c, d, from, to, ink);
        if (worn.Detail is { } detail)
            Repeat(detail, a, b, c, d, from, to, ink);
    }

    /// <summary>Faces the camera. Turned in radians, anti-clockwise.</summary>
    public void Billboard(Cell cell, Vector3 at, float width, float height, uint colour, float turn = 0)
    {
        var (sin, cos) = MathF.SinCos(turn);
        var x = (Vector3.UnitX * cos + View.Lift * sin) * (width / 2);
        var y = (View.Lift * cos - Vector3.UnitX * sin) * (height / 2);
        Quad(cell, at - x - y, at + x - y, at + x + y, at - x + y, colour, colour);
    }

    /// <summary>Lies flat. The picture's x points along the heading in degrees.</summary>
    public void Floor(Cell cell, Vector3 at, float width, float height, uint colour, float heading = 90)
    {
        var ahead = Angles.Direction(heading);
        var x = ahead * (width / 2);
        var y = new Vector3(-ahead.Z, 0, ahead.X) * (height / 2);
        Quad(cell, at - x - y, at + x - y, at + x + y, at - x + y, colour, colour);
    }

    /// <summary>From one place to another, turned to the camera.</summary>
    public void Ribbon(Cell cell, Vector3 from, Vector3 to, float widthFrom, float widthTo, uint colourFrom, uint colourTo)
    {
        var side = Vector3.Cross(to - from, View.Forward);
        if (side.LengthSquared() < 1e-8f)
            return;
        side = Vector3.Normalize(side) / 2;
        Quad(cell, from - side * widthFrom, to - side * widthTo, to + side * widthTo, from + side * widthFrom, colourFrom, colourTo);
    }

    /// <summary>A cut of another picture, facing the camera; its middle lies beside the place it turns about.</summary>
    public void Stamp(Vector3 at, in StampCut cut, float size, float turn, uint colour)
    {
        var (sin, cos) = MathF.SinCos(turn);
        var right = Vector3.UnitX * cos + View.Lift * sin;
        var up = View.Lift * cos - Vector3.UnitX * sin;
        var x = right * (cut.Size.X * size / 2);
        var y = up * (cut.Size.Y * size / 2);
        at += (right * cut.Middle.X + up * cut.Middle.Y) * size;
        Put(at - x - y, at + x - y, at + x + y, at - x + y, cut.From, cut.To, colour, colour);
    }

    /// <summary>A piece of outline: a and b on its inner side, c and d on its outer side, that many pixels wide.</summary>
    public void Rim(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float width, uint colour)
    {
        Grow();
        corners[used++] = new(a, new(0, width), colour);
        corners[used++] = new(b, new(0, width), colour);
        corners[used++] = new(c, new(width, 0), colour);
        corners[used++] = new(d, new(width, 0), colour);
    }

    /// <summary>Fills a quad with a part of a picture, which begins anew past its edge.</summary>
    private void Repeat(Vector4 part, Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector2 from, Vector2 to, uint ink)
    {
        for (var j = 0; Coat.Piece(part.Y, part.W, j) is { X: < 1 } y; j++)
            for (var i = 0; Coat.Piece(part.X, part.Z, i) is { X: < 1 } x; i++)
                Put(At(x.X, y.X), At(x.Y, y.X), At(x.Y, y.Y), At(x.X, y.Y),
                    from + (to - from) * new Vector2(x.Z, y.Z), from + (to - from) * new Vector2(x.W, y.W), ink, ink);

        Vector3 At(float x, float y) => Vector3.Lerp(Vector3.Lerp(a, b, x), Vector3.Lerp(d, c, x), y);
    }

    private void Put(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector2 from, Vector2 to, uint left, uint right)
    {
        Grow();
        corners[used++] = new(a, from, left);
        corners[used++] = new(b, new(to.X, from.Y), right);
        corners[used++] = new(c, to, right);
        corners[used++] = new(d, new(from.X, to.Y), left);
    }

    private void Grow()
    {
        if (used + 4 > corners.Length)
            Array.Resize(ref corners, corners.Length * 2);
    }
}
