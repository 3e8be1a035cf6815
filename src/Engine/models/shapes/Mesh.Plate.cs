using System.Numerics;

namespace Engine.Models;

internal sealed partial class Mesh
{
    /// <summary>A flat outline (x, y) with thickness in z and a soft rim: wings, leaves, ears, feathers, stars.</summary>
    private void AddPlate(Form form)
    {
        var outline = MakeOutline(form);
        // A middle ring rounds the rim, where it can be seen.
        var lastLayer = fineness > 1 ? 2 : 1;
        var rings = new int[lastLayer + 1][];
        for (var layer = 0; layer <= lastLayer; layer++)
            rings[layer] = AddPlateRing(outline, 2f * layer / lastLayer - 1, form);
        for (var layer = 0; layer < lastLayer; layer++)
            for (var i = 0; i < outline.Count; i++)
            {
                var next = (i + 1) % outline.Count;
                AddQuad(rings[layer][i], rings[layer][next], rings[layer + 1][next], rings[layer + 1][i]);
            }

        CutEars(outline, (a, b, c) =>
        {
            AddTriangle(rings[0][a], rings[0][b], rings[0][c]);
            AddTriangle(rings[lastLayer][a], rings[lastLayer][b], rings[lastLayer][c]);
        });
    }

    /// <summary>The points of a plate in their size, rounded if that is wanted, and always anti-clockwise.</summary>
    private List<Vector2> MakeOutline(Form form)
    {
        var outline = form.Points.Select(p => new Vector2(p.X * form.Size.X, p.Y * form.Size.Y)).ToList();
        if (form.IsSmooth)
            outline = CutCorners(outline);
        if (form.IsSmooth && fineness > 1)
            outline = CutCorners(outline);
        var area = outline.Select((p, i) => Cross(p, outline[(i + 1) % outline.Count])).Sum();
        if (area < 0)
            outline.Reverse();
        return outline;
    }

    /// <summary>Puts two points in place of each corner, a quarter of the way to its neighbours.</summary>
    private static List<Vector2> CutCorners(List<Vector2> outline)
    {
        var rounded = new List<Vector2>();
        for (var i = 0; i < outline.Count; i++)
        {
            var point = outline[i];
            var next = outline[(i + 1) % outline.Count];
            rounded.Add(point * 0.75f + next * 0.25f);
            rounded.Add(point * 0.25f + next * 0.75f);
        }

        return rounded;
    }

    /// <param name="side">From -1 at the back to 1 at the front.</param>
    private int[] AddPlateRing(List<Vector2> outline, float side, Form form)
    {
        var ring = new int[outline.Count];
        for (var i = 0; i < ring.Length; i++)
        {
            var previousDirection = Vector2.Normalize(outline[i] - outline[(i + ring.Length - 1) % ring.Length]);
            var nextDirection = Vector2.Normalize(outline[(i + 1) % ring.Length] - outline[i]);
            var along = Vector2.Normalize(previousDirection + nextDirection + new Vector2(1e-5f));
            var outward = new Vector2(along.Y, -along.X);
            var inset = side == 0 ? 0 : form.Bevel * form.Thickness;
            // The middle ring faces outwards, the others mostly to the front or to the back.
            var normal = new Vector3(outward * (side == 0 ? 1 : 0.3f), side);
            ring[i] = Add(new(outline[i] - outward * inset, side * form.Thickness / 2), Vector3.Normalize(normal));
        }

        return ring;
    }

    /// <summary>Covers an outline with triangles: it cuts off one corner after the other until nothing is left.</summary>
    private static void CutEars(List<Vector2> outline, Action<int, int, int> triangle)
    {
        var remaining = Enumerable.Range(0, outline.Count).ToList();
        // An outline that crosses itself must not hang the game.
        for (var attempt = 0; remaining.Count > 2 && attempt < 999; attempt++)
        {
            var i = attempt % remaining.Count;
            var a = remaining[(i + remaining.Count - 1) % remaining.Count];
            var b = remaining[i];
            var c = remaining[(i + 1) % remaining.Count];
            if (remaining.Count > 3 && !IsEar(outline, remaining, a, b, c))
                continue;
            triangle(a, b, c);
            remaining.RemoveAt(i);
        }
    }

    /// <summary>Whether the corner b can be cut off: it points outwards, and its triangle holds no other point.</summary>
    private static bool IsEar(List<Vector2> outline, List<int> remaining, int a, int b, int c)
    {
        float Side(int from, int to, int point) => Cross(outline[to] - outline[from], outline[point] - outline[from]);
        bool IsInTriangle(int point) => Side(a, b, point) >= 0 && Side(b, c, point) >= 0 && Side(c, a, point) >= 0;

        return Side(a, b, c) > 0 && !remaining.Exists(p => p != a && p != b && p != c && IsInTriangle(p));
    }

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - b.X * a.Y;
}
