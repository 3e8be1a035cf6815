using System.Numerics;

namespace Engine.Models;

/// <summary>What a recipe line says about the form of its shape. One unit is as wide as a cell of a room.</summary>
public sealed class Form
{
    public Vector3 Size { get; set; } = Vector3.One;

    /// <summary>How round the edges are, 0 to 1.</summary>
    public float Bevel { get; set; } = 0.25f;

    /// <summary>The width of the upper end, as a part of the lower one.</summary>
    public float Top { get; set; } = 1;

    /// <summary>How much narrower a ball is at its top.</summary>
    public float TopNarrowing { get; set; }

    /// <summary>How much there is of a ball's lower half, or how much a limb is squeezed: 1 is round, less is flatter.</summary>
    public float Flat { get; set; } = 1;

    /// <summary>The thickness of a plate.</summary>
    public float Thickness { get; set; } = 0.1f;

    /// <summary>How far the skin is pushed about, as with chiselled stone; 0 for not at all.</summary>
    public float Jitter { get; set; }

    public int Seed { get; set; } = 1;

    /// <summary>Number of sides or steps; 0 takes what the size needs.</summary>
    public int Detail { get; set; }

    /// <summary>Whether the line through the points of a lathe or a plate is rounded.</summary>
    public bool IsSmooth { get; set; }

    /// <summary>Whether the path of a limb keeps its corners.</summary>
    public bool IsSharp { get; set; }

    /// <summary>Whether the shape has flat sides with hard edges, like a cut stone.</summary>
    public bool IsFaceted { get; set; }

    /// <summary>The path of a limb, the outline of a plate, or the profile of a lathe.</summary>
    public Vector3[] Points { get; set; } = [];

    /// <summary>How thick a limb is, spread evenly along its path.</summary>
    public float[] Radii { get; set; } = [0.1f];
}
