using System.Numerics;

namespace Engine.Models;

/// <summary>The words of a line "spray CELL n= start= life= ..." of an effect.</summary>
internal static class SprayFields
{
    /// <param name="tintSpray">What "spray bit" stands for: the first spray of the tint.</param>
    public static Spray Read(string[] words, Palette palette, int seed, Spray? tintSpray = null)
    {
        if (words.Length < 2)
            throw new FormatException("'spray' lacks its small picture");
        if (words[1] == "bit" && tintSpray is null)
            throw new FormatException("'spray bit' needs a tint with a spray");
        var spray = words[1] == "bit" ? tintSpray! with { Seed = seed } : new() { Cell = NodeFields.ReadCell(words[1]), Seed = seed };
        foreach (var word in words.AsSpan(2))
        {
            var (key, value) = NodeFields.Split(word);
            Set(spray, key, value, palette);
        }

        return spray;
    }

    private static void Set(Spray spray, string key, string value, Palette palette)
    {
        switch (key)
        {
            case "n": spray.Count = NodeFields.ReadWhole(value); break;
            case "start": spray.Start = NodeFields.ReadNumber(value); break;
            case "life": spray.LifeSeconds = NodeFields.ReadNumber(value); break;
            case "repeat": spray.RepeatSeconds = NodeFields.ReadNumber(value); break;
            case "speed": spray.Speed = ReadRange(value); break;
            case "size": spray.Size = ReadRange(value); break;
            case "stretch": spray.Stretch = NodeFields.ReadNumber(value); break;
            case "up": spray.RiseSpeed = NodeFields.ReadNumber(value); break;
            case "fall": spray.Fall = NodeFields.ReadNumber(value); break;
            case "radius": spray.Radius = NodeFields.ReadNumber(value); break;
            case "spread": spray.Spread = NodeFields.ReadNumber(value); break;
            case "turn": spray.TurnSpeed = NodeFields.ReadNumber(value); break;
            case "col":
                // The colour stays the same to the end, unless "to" follows.
                spray.Colour = palette.Read(value);
                spray.EndColour = spray.Colour;
                break;
            case "to": spray.EndColour = palette.Read(value); break;
            case "add": spray.Add = NodeFields.ReadNumber(value); break;
            case "alpha": spray.Alpha = NodeFields.ReadNumber(value); break;
            case "swirl": spray.SwirlSpeed = NodeFields.ReadNumber(value); break;
            case "soft": spray.IsSoft = true; break;
            case "fill": spray.FillsUp = true; break;
            case "flow": spray.IsFlowing = true; break;
            case "flat": spray.IsFlat = true; break;
            case "upright": spray.IsUpright = true; break;
            case "along": spray.PointsAhead = true; break;
            case "dyed": spray.IsDyed = true; break;
            case "skin": spray.StartsOnSkin = true; break;
            default: throw new FormatException($"a spray has no field '{key}'");
        }
    }

    private static Vector2 ReadRange(string text)
    {
        var parts = text.Split(',');
        return new(NodeFields.ReadNumber(parts[0]), NodeFields.ReadNumber(parts[^1]));
    }
}
