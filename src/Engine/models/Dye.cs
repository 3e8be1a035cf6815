using System.Numerics;
using Engine.Drawing;

namespace Engine.Models;

/// <summary>The colours of a body, which what breaks off it has too.</summary>
public readonly struct Dye(Figure body)
{
    private readonly Model? model = body.Model;
    private readonly Vector3 tint = new(body.Tint.R, body.Tint.G, body.Tint.B);

    /// <summary>Colours a white particle like a part of the body. The number, from 0 to below 1, picks the part.</summary>
    internal uint Apply(uint ink, float number) =>
        model is { Skin: { Corners.Length: > 0 } skin } ? Ink.Multiply(ink, Ink.Rgb(skin.ColourOf(number)) * tint) : ink;
}
