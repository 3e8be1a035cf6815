namespace Engine.Models;

/// <summary>What a recipe line says about the colours of its shape or flat picture. Colours are 0xRRGGBB.</summary>
public sealed class Paint
{
    /// <summary>The colour at the top; it runs into <see cref="Low"/> at the bottom.</summary>
    public uint Colour { get; set; } = 0xFFFFFF;

    public uint Low { get; set; } = 0xFFFFFF;

    /// <summary>Strength of the highlight.</summary>
    public float Gloss { get; set; }

    /// <summary>Light of its own, 0 to 1.</summary>
    public float Glow { get; set; }

    /// <summary>A factor for the width of the outline; 0 for small details.</summary>
    public float Edge { get; set; } = 1;

    /// <summary>How much contact shadow it takes from its neighbours.</summary>
    public float Shade { get; set; } = 1;

    public float Alpha { get; set; } = 1;

    /// <summary>0 covers what is behind it, 1 only adds light.</summary>
    public float Add { get; set; }

    /// <summary>The picture of a glow, trail or mark, where it is not the usual one.</summary>
    public Cell? Cell { get; set; }

    /// <summary>The name of the material for the node's picture and its sprays.</summary>
    public string? Material { get; set; }

    /// <summary>How many seconds long a trail is.</summary>
    public float TrailSeconds { get; set; } = 0.15f;
}
