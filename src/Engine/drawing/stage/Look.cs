using System.Numerics;
using Engine.Models;

namespace Engine.Drawing;

/// <summary>How a body's colours are changed for one picture.</summary>
internal struct Look
{
    public Vector3 Tint;

    /// <summary>A colour that covers the body's own ones, as strongly as its W says.</summary>
    public Vector4 Cover;

    /// <summary>How much the body shines by itself, from 0 to 1; parts that shine more keep their own light.</summary>
    public float Glow;

    /// <summary>Added to the highlights of the body.</summary>
    public float Gloss;

    /// <summary>Added to the light on its upper rims.</summary>
    public float Rim;

    /// <summary>A colour for the outline, as strong as its W says. The stronger the colour, the wider the outline.</summary>
    public Vector4 Outline;

    /// <summary>A colour for a second line, outside of the outline; none if its W is 0.</summary>
    public Vector4 Border;

    public static Look Plain { get; } = new() { Tint = Vector3.One };

    public readonly bool IsPlain => Cover.W == 0 && Glow == 0 && Tint == Vector3.One;

    public static Look Of(Figure figure)
    {
        var look = new Look
        {
            Tint = Ink.ToVector(figure.Tint).AsVector3(),
            Outline = Ink.ToVector(figure.Outline),
            Border = Ink.ToVector(figure.Border),
        };
        if (figure.Overlay is { } overlay)
            Singletons.Get<Overlays>().Get(overlay).Apply(ref look, figure);
        var flash = Ink.ToVector(figure.Flash);
        if (flash.W > 0)
        {
            var cover = Vector4.Lerp(look.Cover, flash, look.Cover.W == 0 ? 1 : flash.W);
            look.Cover = cover with { W = Math.Max(look.Cover.W, flash.W) };
            look.Glow = Math.Max(look.Glow, flash.W);
        }

        return look;
    }

    /// <summary>A colour of the body as it looks now. The highest byte says how much it shines.</summary>
    public readonly uint Recolour(uint colour)
    {
        var baseColour = new Vector3(colour & 255, (colour >> 8) & 255, (colour >> 16) & 255) / 255;
        var glow = (colour >> 24) / 255f;
        return Ink.Pack(Vector3.Lerp(baseColour * Tint, Cover.AsVector3(), Cover.W), Math.Max(glow, Glow));
    }
}
