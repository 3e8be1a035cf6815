using System.Globalization;

namespace Engine;

/// <summary>A colour with its opacity, each part from 0 to 1.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);

    /// <summary>The grey that is as light as this colour.</summary>
    public Color Gray
    {
        get
        {
            var brightness = 0.3f * R + 0.59f * G + 0.11f * B;
            return new(brightness, brightness, brightness, A);
        }
    }

    /// <summary>RRGGBBAA, as the tags in texts write a colour.</summary>
    public string Hex => $"{ToByte(R):X2}{ToByte(G):X2}{ToByte(B):X2}{ToByte(A):X2}";

    /// <summary>Reads #RRGGBB or #RRGGBBAA.</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        color = White;
        if (text.Length is not (7 or 9) || text[0] != '#' || !uint.TryParse(text[1..], NumberStyles.HexNumber, null, out var bits))
            return false;
        if (text.Length == 7)
            bits = (bits << 8) | 0xFF;
        color = new((bits >> 24) / 255f, ((bits >> 16) & 0xFF) / 255f, ((bits >> 8) & 0xFF) / 255f, (bits & 0xFF) / 255f);
        return true;
    }

    public static Color Lerp(Color a, Color b, float amount) =>
        new(a.R + (b.R - a.R) * amount, a.G + (b.G - a.G) * amount, a.B + (b.B - a.B) * amount, a.A + (b.A - a.A) * amount);

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    /// <summary>The form that <see cref="TryParse"/> reads, with the opacity.</summary>
    public override string ToString() => "#" + Hex;

    public Color WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>Four bytes, red first, with the opacity already multiplied in, as the shaders take it.</summary>
    internal uint Pack(float alpha = 1)
    {
        var a = Math.Clamp(A * alpha, 0, 1);
        return ToByte(R * a) | (ToByte(G * a) << 8) | (ToByte(B * a) << 16) | (ToByte(a) << 24);
    }

    private static uint ToByte(float channel) => (uint)(Math.Clamp(channel, 0, 1) * 255 + 0.5f);
}
