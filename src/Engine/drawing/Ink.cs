using System.Numerics;

namespace Engine.Drawing;

/// <summary>Colours as corners of triangles carry them: red in the lowest byte, alpha in the highest.</summary>
public static class Ink
{
    public static Vector3 Rgb(uint colour) => new(((colour >> 16) & 255) / 255f, ((colour >> 8) & 255) / 255f, (colour & 255) / 255f);

    public static Color Color(uint colour, float alpha) =>
        new(((colour >> 16) & 255) / 255f, ((colour >> 8) & 255) / 255f, (colour & 255) / 255f, alpha);

    public static Vector4 ToVector(Color colour) => new(colour.R, colour.G, colour.B, colour.A);

    public static uint Pack(Vector3 colour, float alpha)
    {
        static uint Byte(float channel) => (uint)(Math.Clamp(channel, 0, 1) * 255 + 0.5f);
        return Byte(colour.X) | (Byte(colour.Y) << 8) | (Byte(colour.Z) << 16) | (Byte(alpha) << 24);
    }

    /// <summary>
    /// Packs a colour premultiplied, so that one batch can both cover what is behind (add 0) and add light to it (add 1).
    /// </summary>
    public static uint PackPremultiplied(Vector3 colour, float alpha, float add = 0) => Pack(colour * alpha, alpha * (1 - add));

    public static uint PackPremultiplied(uint colour, float alpha = 1, float add = 0) => PackPremultiplied(Rgb(colour), alpha, add);

    /// <summary>A packed colour as it looks through coloured glass.</summary>
    public static uint Multiply(uint ink, Vector3 glass)
    {
        var colour = new Vector3(ink & 255, (ink >> 8) & 255, (ink >> 16) & 255) / 255;
        return Pack(colour * glass, (ink >> 24) / 255f);
    }

    /// <summary>A packed colour of which only a part is left, from 0 to 1.</summary>
    public static uint Fade(uint premultiplied, float share)
    {
        const uint EvenBytes = 0x00FF00FF;
        var factor = (uint)(share * 256);
        var even = ((premultiplied & EvenBytes) * factor >> 8) & EvenBytes;
        var odd = ((premultiplied >> 8) & EvenBytes) * factor & ~EvenBytes;
        return even | odd;
    }
}
