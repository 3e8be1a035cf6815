using System.Numerics;
using Engine.Models;

namespace Engine.Drawing;

/// <summary>A piece of one side of a quad: where it lies on the side, and in the picture that repeats there, each from 0 to 1.</summary>
internal readonly record struct SidePiece(float Start, float End, float PictureStart, float PictureEnd);

/// <summary>What a material makes of a picture at this moment.</summary>
internal readonly struct Coat
{
    private readonly Vector4 tint;
    private readonly bool addsLight;

    public Coat(Material material)
    {
        addsLight = material.AddsLight;
        Main = material[Material.MainTexture];
        if (!material.Has(Material.DetailTexture))
        {
            // In this shader 0.5 leaves a colour as it is.
            tint = material["_Alpha"] * 2 * material["_Color"];
            tint *= new Vector4(new(material["_ColorStrength"].X), material["_AlphaCon"].X);
            return;
        }

        // Each of the two layers gives half of the light.
        tint = material["_Color"] * new Vector4(new(material["_MMultiplier"].X / 2), 0.5f);
        Main += ScrollOffset(material["_ScrollX"], material["_ScrollY"]);
        Detail = material[Material.DetailTexture] + ScrollOffset(material["_Scroll2X"], material["_Scroll2Y"]);
    }

    /// <summary>The part of the picture that shows: scale and offset.</summary>
    public Vector4 Main { get; }

    /// <summary>The part that shows of the second layer; null where the material has none.</summary>
    public Vector4? Detail { get; }

    /// <summary>The colour of a picture, changed by the material.</summary>
    public uint Dye(uint ink)
    {
        var colour = new Vector4(ink & 255, (ink >> 8) & 255, (ink >> 16) & 255, ink >> 24) / 255 * tint;
        return Ink.Pack(colour.AsVector3() * tint.W, addsLight ? 0 : colour.W);
    }

    /// <summary>
    /// Cuts one side of a quad wherever the picture begins anew, and returns the piece with this number; null after the last one.
    /// </summary>
    /// <param name="scale">How many times the picture fits on the side.</param>
    /// <param name="offset">Where in the picture the side begins.</param>
    public static SidePiece? CutPiece(float scale, float offset, int number)
    {
        scale = Math.Clamp(scale, 0.01f, 64);
        offset -= MathF.Floor(offset) + number;
        var start = Math.Max(0, -offset / scale);
        if (start >= 1)
            return null;
        var end = Math.Min(1, (1 - offset) / scale);
        return new(start, end, offset + start * scale, offset + end * scale);
    }

    /// <summary>How far a layer has slid by now, with its speeds in X.</summary>
    private static Vector4 ScrollOffset(Vector4 x, Vector4 y) => new(0, 0, x.X * GameTime.Now % 1, y.X * GameTime.Now % 1);
}
