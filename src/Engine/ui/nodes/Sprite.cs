using System.Numerics;

namespace Engine.Ui;

/// <summary>A picture in an atlas.</summary>
public class Sprite(string atlas, string name, Vector2 size)
{
    public string Atlas => atlas;

    public string Name => name;

    /// <summary>The size at which it was drawn, in units.</summary>
    public Vector2 Size => size;

    internal Spot Spot { get; init; }

    /// <summary>The part of the size that holds anything, in units from the upper left corner.</summary>
    internal Rect Inner { get; init; }
}

/// <summary>Where something lies on the pages of the atlases, in pixels from the upper left corner.</summary>
internal readonly record struct Spot(int Page, Rect Pixels)
{
    public bool IsEmpty => Pixels.IsEmpty;

    /// <summary>Reads "page,x,y,width,height".</summary>
    public static Spot Read(string text) =>
        ViewNode.ReadNumbers(text) is [var page, var x, var y, var width, var height] ? new((int)page, new(x, y, width, height)) : default;
}
