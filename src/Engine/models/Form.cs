using System.Numerics;

namespace Engine.Models;

/// <summary>What a recipe line says about the form of its shape. One unit is as wide as a cell of a room.</summary>
public sealed class Form
{
    public Vector3 Size { get; set; } = Vector3.One;

    /// <summary>How round the edges are, 0 to 1.</summary>
    public float Bevel { get; set; } = 0.25f;

    /// <summary>Width of the upper end against the lower one.</summary>
    public float Top { get; set; } = 1;

    /// <summary>How much narrower a ball is at its top.</summary>
    public float TopNarrowing { get; set; }

    /// <summary>Cuts the underside of a ball (1 none, 0 half of it), squeezes a limb.</summary>
    public float Flat { get; set; } = 1;

    /// <summary>The thickness of a plate.</summary>
    public float Thickness { get; set; } = 0.1f;

    /// <summary>Pushes the skin about, as with chiselled stone.</summary>
    public float Jitter { get; set; }

    public int Seed { get; set; } = 1;

    /// <summary>Number of sides or steps; 0 takes what the size needs.</summary>
    public int Detail { get; set; }

    /// <summary>Rounds the line through the points of a lathe or a plate.</summary>
    public bool IsSmooth { get; set; }

    /// <summary>Keeps the corners in the path of a limb.</summary>
    public bool IsSharp { get; set; }

    /// <summary>Gives the shape flat sides with hard edges, like a cut stone.</summary>
    public bool IsFaceted { get; set; }

    /// <summary>The path of a limb, the outline of a plate, or the profile of a lathe.</summary>
    public Vector3[] Points { get; set; } = [];

    /// <summary>How thick a limb is, spread evenly along its path.</summary>
    public float[] Radii { get; set; } = [0.1f];
}
