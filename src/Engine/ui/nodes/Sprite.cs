using System.Numerics;

namespace Engine.Ui;

/// <summary>A picture in an atlas.</summary>
public class Sprite(string atlas, string name, Vector2 size)
{
    public string Atlas => atlas;

    public string Name => name;

    /// <summary>The size at which it was drawn, in units.</summary>
    public Vector2 Size => size;
}
