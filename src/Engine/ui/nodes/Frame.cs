using System.Numerics;

namespace Engine.Ui;

/// <summary>
/// A frame of the theme. It fits a node of any size: its corners keep their shape, its face is coloured from top to bottom.
/// </summary>
public sealed class Frame(string name) : Sprite("theme", name, Vector2.Zero)
{
    /// <summary>The colours of the face; null when the pieces hold it.</summary>
    internal (Color High, Color Low)? Face { get; init; }

    internal Color? Halo { get; init; }

    internal Color? Glint { get; init; }

    /// <summary>A picture that is repeated over the face, its width and its opacity in percent.</summary>
    internal (Sprite Tile, float Width, float Percent)? Pattern { get; init; }

    /// <summary>The left end of a ribbon, how far it reaches out, and how much lower it hangs.</summary>
    internal (Sprite End, float Length, float Drop)? Tails { get; init; }

    /// <summary>The width of the outline around the face.</summary>
    internal float Edge { get; init; }

    /// <summary>How much wider the outline is at the bottom.</summary>
    internal float Lip { get; init; }

    /// <summary>The radius of the corners.</summary>
    internal float Radius { get; init; }

    /// <summary>The frame at several heights.</summary>
    internal List<FrameCut> Cuts { get; } = [];

    /// <summary>The pieces that fit a height best.</summary>
    internal FrameCut CutFor(float height)
    {
        var best = Cuts[0];
        var smallest = float.MaxValue;
        foreach (var cut in Cuts)
        {
            if (cut.Stretches && height >= cut.Slices.Y + cut.Slices.W)
                return cut;
            var difference = MathF.Abs(MathF.Log(MathF.Max(1, height) / cut.Height));
            if (difference < smallest)
            {
                best = cut;
                smallest = difference;
            }
        }

        return best;
    }
}

/// <summary>A frame as it was painted for one height.</summary>
/// <param name="Stretches">Whether it fits all greater heights too.</param>
/// <param name="Slices">What keeps its shape: left, top, right, bottom.</param>
/// <param name="Margin">How far light and shadow reach over the frame: sides, top, bottom.</param>
/// <param name="Period">The length of the sides when they are repeated and not stretched, else 0.</param>
/// <param name="Over">The picture of the outline and of all that lies over the face.</param>
/// <param name="Face">The picture of the face alone, which takes on the colours of the frame.</param>
internal readonly record struct FrameCut(float Height, bool Stretches, Vector4 Slices, Vector3 Margin, float Period, Spot Over, Spot Face);
