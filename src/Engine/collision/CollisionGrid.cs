using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The cells that a body covers on the ground.</summary>
internal readonly record struct GridArea(int Left, int Right, int Near, int Far)
{
    /// <summary>Covers no cell.</summary>
    public static readonly GridArea None = new(0, -1, 0, -1);

    public int Size => (Right - Left + 1) * (Far - Near + 1);
}

/// <summary>Bodies by the ground cells they cover, so that a question meets only those nearby.</summary>
/// <param name="bodies">All that are placed here.</param>
internal sealed class CollisionGrid(List<Collider> bodies)
{
    private const float CellSize = 2;

    /// <summary>What lies beyond shares the last cells, so that nobody who is lost far out makes the others wait.</summary>
    private const int Farthest = 1000;

    private readonly Dictionary<long, List<Collider>> cells = [];
    private int visit;

    public void Place(Collider body)
    {
        var area = Area(body.Min, body.Max);
        if (area == body.Area)
            return;
        Remove(body);
        for (var x = area.Left; x <= area.Right; x++)
            for (var z = area.Near; z <= area.Far; z++)
                (CollectionsMarshal.GetValueRefOrAddDefault(cells, Key(x, z), out _) ??= []).Add(body);
        body.Area = area;
    }

    public void Remove(Collider body)
    {
        var area = body.Area;
        for (var x = area.Left; x <= area.Right; x++)
            for (var z = area.Near; z <= area.Far; z++)
                cells[Key(x, z)].Remove(body);
        body.Area = GridArea.None;
    }

    /// <summary>Fills the list with the bodies of some layers whose bounds meet a box.</summary>
    public void Find(Vector3 min, Vector3 max, uint layers, List<Collider> found)
    {
        found.Clear();
        visit++;
        var area = Area(min, max);
        // What draws coins from the whole room covers more cells than there are bodies.
        if (area.Size > bodies.Count)
            Choose(bodies, min, max, layers, found);
        else
            for (var x = area.Left; x <= area.Right; x++)
                for (var z = area.Near; z <= area.Far; z++)
                    if (cells.TryGetValue(Key(x, z), out var cell))
                        Choose(cell, min, max, layers, found);
    }

    private void Choose(List<Collider> some, Vector3 min, Vector3 max, uint layers, List<Collider> found)
    {
        foreach (var body in some)
        {
            if (body.Visited == visit)
                continue;
            body.Visited = visit;
            if ((layers >> body.SceneObject.Layer & 1) != 0 && Meet(body, min, max))
                found.Add(body);
        }
    }

    private static bool Meet(Collider body, Vector3 min, Vector3 max) =>
        body.Min.X <= max.X && body.Max.X >= min.X && body.Min.Y <= max.Y && body.Max.Y >= min.Y && body.Min.Z <= max.Z && body.Max.Z >= min.Z;

    private static GridArea Area(Vector3 min, Vector3 max) => new(Cell(min.X), Cell(max.X), Cell(min.Z), Cell(max.Z));

    private static int Cell(float at) => (int)Math.Clamp(MathF.Floor(at / CellSize), -Farthest, Farthest);

    private static long Key(int x, int z) => (long)x << 32 | (uint)z;
}
