using System.Numerics;
using Engine.Models;

namespace Engine.Drawing;

/// <summary>Trails and lines as ribbons that face the camera.</summary>
internal static class LinePainter
{
    /// <summary>By how much the edges of a line make it wider.</summary>
    private const float RimWidth = 0.1f;

    /// <param name="share">How much is left of its opacity.</param>
    public static void Add(QuadBatch quads, Trail trail, float blend, float share)
    {
        var bends = trail.Bends;
        if (bends.Length < 2)
            return;
        var head = Vector3.Lerp(trail.LastPosition, bends[^1], blend);
        var length = 0f;
        for (var i = 1; i < bends.Length; i++)
            length += Vector3.Distance(bends[i - 1], bends[i]);
        var distance = 0f;
        var colour = Ink.ToVector(trail.Color);
        colour.W *= share;
        for (var i = 1; i < bends.Length; i++)
        {
            var previousDistance = distance;
            distance += Vector3.Distance(bends[i - 1], bends[i]);
            var startPart = previousDistance / length;
            var endPart = distance / length;
            quads.AddRibbon(
                trail.Cell,
                bends[i - 1],
                i == bends.Length - 1 ? head : bends[i],
                float.Lerp(trail.EndWidth, trail.StartWidth, startPart),
                float.Lerp(trail.EndWidth, trail.StartWidth, endPart),
                Ink.PackPremultiplied(colour.AsVector3(), colour.W * startPart, trail.Add),
                Ink.PackPremultiplied(colour.AsVector3(), colour.W * endPart, trail.Add));
        }
    }

    /// <summary>Adds a line once for each of its materials, or plain where it has none.</summary>
    /// <param name="share">How much is left of its opacity.</param>
    public static void Add(QuadBatch quads, Polyline line, float share = 1)
    {
        if (line.Materials.Length == 0)
            AddOnce(quads, line, share);
        foreach (var material in line.Materials)
        {
            quads.UseMaterial(material);
            AddOnce(quads, line, share);
        }

        quads.UseMaterial(null);
    }

    private static void AddOnce(QuadBatch quads, Polyline line, float share)
    {
        if (line.Rim.A > 0)
            AddRibbons(quads, line, line.Rim, RimWidth, share);
        AddRibbons(quads, line, line.Color, 0, share);
    }

    /// <param name="extraWidth">How much wider than the line they are.</param>
    private static void AddRibbons(QuadBatch quads, Polyline line, Color color, float extraWidth, float share)
    {
        var points = line.Points;
        var colour = Ink.ToVector(color);
        var ink = Ink.PackPremultiplied(colour.AsVector3(), colour.W * share, line.Add);
        for (var i = 1; i < points.Length; i++)
            quads.AddRibbon(
                line.Cell,
                points[i - 1] + JitterOf(line, i - 1),
                points[i] + JitterOf(line, i),
                extraWidth + float.Lerp(line.StartWidth, line.EndWidth, (i - 1f) / (points.Length - 1)),
                extraWidth + float.Lerp(line.StartWidth, line.EndWidth, (float)i / (points.Length - 1)),
                ink,
                ink);
    }

    /// <summary>How far a point is from its place. Inner points jump about; the ends stay.</summary>
    private static Vector3 JitterOf(Polyline line, int point)
    {
        const float JumpsPerSecond = 20;

        if (line.Jitter == 0 || point == 0 || point == line.Count - 1)
            return Vector3.Zero;
        // Each point has three random numbers, and others after each jump.
        var seed = (int)(GameTime.Now * JumpsPerSecond) * 71 + point * 3;
        return new Vector3(SprayPainter.Noise(seed) - 0.5f, SprayPainter.Noise(seed + 1) - 0.5f, SprayPainter.Noise(seed + 2) - 0.5f)
            * (2 * line.Jitter);
    }
}
