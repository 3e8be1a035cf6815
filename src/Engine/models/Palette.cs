using System.Globalization;

namespace Engine.Models;

/// <summary>Colours by name, 0xRRGGBB. What a recipe does not name itself comes from the room that it stands in.</summary>
public sealed class Palette(Palette? room = null)
{
    private readonly Dictionary<string, uint> colours = [];

    /// <summary>Set once a colour was taken from the room: in another room the thing looks different.</summary>
    public bool DependsOnRoom { get; internal set; }

    public uint this[string name]
    {
        set => colours[name] = value;
    }

    public uint? Find(string name)
    {
        if (colours.TryGetValue(name, out var colour))
            return colour;
        if (room?.Find(name) is not { } shared)
            return null;
        DependsOnRoom = true;
        return shared;
    }

    internal void TakeOver(Palette other)
    {
        foreach (var (name, colour) in other.colours)
            colours[name] = colour;
    }

    /// <summary>A name, or six digits.</summary>
    internal uint Read(string text) =>
        Find(text) ?? (text.Length == 6 && uint.TryParse(text, NumberStyles.HexNumber, null, out var colour)
            ? colour
            : throw new FormatException($"'{text}' is neither RRGGBB nor a colour that the recipe or its room names"));
}
