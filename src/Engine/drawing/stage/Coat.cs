using System.Numerics;
using Engine.Models;

namespace Engine.Drawing;

/// <summary>What a material makes of a picture at this moment.</summary>
internal readonly struct Coat
{
    private readonly Vector4 tint;
    private readonly bool adds;

    public Coat(Material material)
    {
        adds = material.Adds;
        Main = material[Material.MainTex];
        if (!material.Has(Material.DetailTex))
        {
            // Half of everything is the colour as it is.
            tint = material["_Alpha"] * 2 * material["_Color"];
            tint *= new Vector4(new(material["_ColorStrength"].X), material["_AlphaCon"].X);
            return;
        }

        // Each of the two layers gives half of the light.
        tint = material["_Color"] * new Vector4(new(material["_MMultiplier"].X / 2), 0.5f);
        Main += Slide(material["_ScrollX"], material["_ScrollY"]);
        Detail = material[Material.DetailTex] + Slide(material["_Scroll2X"], material["_Scroll2Y"]);
    }

    /// <summary>The part of the picture that shows: scale and offset.</summary>
    public Vector4 Main { get; }

    public Vector4? Detail { get; }

    public uint Dye(uint ink)
    {
        var colour = new Vector4(ink & 255, ink >> 8 & 255, ink >> 16 & 255, ink >> 24) / 255 * tint;
        return Ink.Pack(colour.AsVector3() * tint.W, adds ? 0 : colour.W);
    }

    /// <summary>
    /// One side of a quad with so many pictures, the first of them cut: where its piece of a number begins and ends, from 0 to 1 of
    /// the side, then from 0 to 1 of the picture. The last one begins before 1.
    /// </summary>
    public static Vector4 Piece(float scale, float offset, int number)
    {
        scale = Math.Clamp(scale, 0.01f, 64);
        offset -= MathF.Floor(offset) + number;
        var start = Math.Max(0, -offset / scale);
        var end = Math.Min(1, (1 - offset) / scale);
        return new(start, end, offset + start * scale, offset + end * scale);
    }

    private static Vector4 Slide(Vector4 x, Vector4 y) => new(0, 0, x.X * GameTime.Now % 1, y.X * GameTime.Now % 1);
}
