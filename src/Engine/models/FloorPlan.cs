using System.Numerics;

namespace Engine.Models;

/// <summary>
/// What one room has on its floor and the others of its kind have not, from the facts of a recipe: ways, pieces that lie here and
/// there, and how the light falls. All places are in units from the middle of the room.
/// </summary>
public sealed class FloorPlan
{
    /// <summary>Each fact that begins with this word is a stroke of the ways.</summary>
    private const string Way = "way";

    /// <summary>The pieces of the room that a plan can lay on the floor.</summary>
    private static readonly string[] pieceNames = ["emblem", "patch"];

    /// <summary>For a room of this size plans are written, in cells. In larger ones all places lie farther apart.</summary>
    private static readonly Vector2 usualSize = new(11, 15);

    private readonly Vector2 stretch;
    private readonly Stroke[] ways;

    public FloorPlan(Recipe recipe, int columns, int rows)
    {
        stretch = new Vector2(columns, rows) / usualSize;
        var facts = recipe.Info;
        ways = [.. facts.Where(static fact => fact.Key.StartsWith(Way, StringComparison.Ordinal)).Select(fact => ReadStroke(fact.Value))];
        Pieces = [.. pieceNames.Where(facts.ContainsKey).Select(name => (name, ReadStroke(facts[name])))];
        Posts = facts.TryGetValue("posts", out var posts) ? [.. posts.Split(',').Select(z => NodeFields.ReadNumber(z) * stretch.Y)] : [];
        Gloom = NumberOf("gloom");
        Beams = NumberOf("beams");

        float NumberOf(string fact) => facts.TryGetValue(fact, out var text) ? NodeFields.ReadNumber(text) : 0;
    }

    /// <summary>What lies flat on the floor, with its size and places.</summary>
    public (string Name, Stroke Places)[] Pieces { get; }

    /// <summary>Where posts with lamps stand on both side walls.</summary>
    public float[] Posts { get; }

    /// <summary>How far the dusk around the room reaches into it, 0 to 1.</summary>
    public float Gloom { get; }

    /// <summary>The slant of light that falls in from one side; 0 for none.</summary>
    public float Beams { get; }

    /// <summary>How far a point is from the edge of the nearest way; below 0 on it.</summary>
    public float DistanceToWay(Vector2 point)
    {
        var nearest = float.MaxValue;
        foreach (var way in ways)
            for (var i = 0; i < way.Points.Length; i++)
                nearest = Math.Min(nearest, DistanceToLine(point, way.Points[Math.Max(i - 1, 0)], way.Points[i]) - way.Size);
        return nearest;
    }

    private static float DistanceToLine(Vector2 point, Vector2 begin, Vector2 end)
    {
        var line = end - begin;
        var share = line == Vector2.Zero ? 0 : Math.Clamp(Vector2.Dot(point - begin, line) / line.LengthSquared(), 0, 1);
        return Vector2.Distance(point, begin + line * share);
    }

    /// <summary>Reads "SIZE:X,Z;X,Z".</summary>
    private Stroke ReadStroke(string text)
    {
        if (text.Split(':') is not [var size, var points])
            throw new FormatException($"'{text}' is not SIZE:X,Z;X,Z");
        return new(NodeFields.ReadNumber(size), [.. points.Split(';').Select(point => NodeFields.ReadVector(point).AsVector2() * stretch)]);
    }

    /// <summary>A line through some points, half as wide as its size; one point alone makes a disc.</summary>
    public readonly record struct Stroke(float Size, Vector2[] Points);
}
