using System.Numerics;

namespace Engine.Ui;

/// <summary>Where nodes fade out.</summary>
/// <param name="End">At its edges nothing is left of them.</param>
/// <param name="Clear">Inside they are seen as they are.</param>
internal readonly record struct FadingEdges(Rect End, Rect Clear)
{
    /// <summary>Nothing fades anywhere.</summary>
    public static readonly FadingEdges None = new(Everywhere, Everywhere);

    private static Rect Everywhere => new(new Vector2(float.NegativeInfinity), new(float.PositiveInfinity));

    /// <summary>These edges with those of a node inside them. At its sides without any, these still hold.</summary>
    public FadingEdges With(EdgeFade fade)
    {
        var sides = fade.Lengths;
        if (sides == Vector4.Zero || fade.Mask is not { } mask)
            return this;
        return new(Choose(End, mask.ScreenRect), Choose(Clear, mask.ScreenRectInside(sides)));

        Rect Choose(Rect outer, Rect inner) => new(
            new(sides.X > 0 ? inner.Min.X : outer.Min.X, sides.W > 0 ? inner.Min.Y : outer.Min.Y),
            new(sides.Z > 0 ? inner.Max.X : outer.Max.X, sides.Y > 0 ? inner.Max.Y : outer.Max.Y));
    }

    /// <summary>How much is left of a node at a point, from 0 to 1.</summary>
    public float OpacityAt(Vector2 point) =>
        PartOfWay(point.X, End.Min.X, Clear.Min.X) * PartOfWay(point.X, End.Max.X, Clear.Max.X)
        * PartOfWay(point.Y, End.Min.Y, Clear.Min.Y) * PartOfWay(point.Y, End.Max.Y, Clear.Max.Y);

    private static float PartOfWay(float place, float from, float to) => from == to ? 1 : Math.Clamp((place - from) / (to - from), 0, 1);
}
