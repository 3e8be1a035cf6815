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

/// <summary>Bodies by the ground cells that they cover, so that a search looks only at those nearby.</summary>
/// <param name="bodies">All bodies in the grid.</param>
internal sealed class CollisionGrid(List<Collider> bodies)
{
    private const float CellSize = 2;

    /// <summary>The number of the farthest cell from the middle. Rooms end long before it; bodies beyond it are kept in it too.</summary>
    private const int FarthestCell = 32;

    private const int CellsPerSide = 2 * FarthestCell + 1;

    private readonly List<Entry>?[] cells = new List<Entry>?[CellsPerSide * CellsPerSide];
    private int searchNumber;

    public void UpdateCells(Collider body)
    {
        var area = AreaOf(body.Min, body.Max);
        if (area == body.Area)
            return;
        Remove(body);
        for (var x = area.Left; x <= area.Right; x++)
            for (var z = area.Near; z <= area.Far; z++)
                (cells[Index(x, z)] ??= []).Add(new(body.LayerBit, body));
        body.Area = area;
    }

    public void Remove(Collider body)
    {
        var area = body.Area;
        for (var x = area.Left; x <= area.Right; x++)
            for (var z = area.Near; z <= area.Far; z++)
                RemoveFrom(cells[Index(x, z)]!, body);
        body.Area = GridArea.None;
    }

    /// <summary>Fills the list with the bodies of some layers whose bounds meet a box.</summary>
    public void Find(Vector3 min, Vector3 max, uint layers, List<Collider> found)
    {
        found.Clear();
        searchNumber++;
        var area = AreaOf(min, max);
        // A large area, such as the one that draws coins from the whole room, covers more cells than there are bodies.
        if (area.Size > bodies.Count)
        {
            foreach (var body in bodies)
                if ((layers & body.LayerBit) != 0 && IsInBox(body, min, max))
                    found.Add(body);
            return;
        }

        for (var x = area.Left; x <= area.Right; x++)
            for (var z = area.Near; z <= area.Far; z++)
                foreach (var (layer, body) in CollectionsMarshal.AsSpan(cells[Index(x, z)]))
                    if ((layers & layer) != 0 && body.LastSearch != searchNumber)
                    {
                        body.LastSearch = searchNumber;
                        if (IsInBox(body, min, max))
                            found.Add(body);
                    }
    }

    private static void RemoveFrom(List<Entry> cell, Collider body)
    {
        var index = cell.Count - 1;
        while (cell[index].Body != body)
            index--;
        cell[index] = cell[^1];
        cell.RemoveAt(cell.Count - 1);
    }

    private static bool IsInBox(Collider body, Vector3 min, Vector3 max) =>
        body.Min.X <= max.X && body.Max.X >= min.X
        && body.Min.Y <= max.Y && body.Max.Y >= min.Y
        && body.Min.Z <= max.Z && body.Max.Z >= min.Z;

    private static GridArea AreaOf(Vector3 min, Vector3 max) => new(CellIndex(min.X), CellIndex(max.X), CellIndex(min.Z), CellIndex(max.Z));

    private static int CellIndex(float position) => (int)Math.Clamp(MathF.Floor(position / CellSize), -FarthestCell, FarthestCell);

    private static int Index(int x, int z) => (x + FarthestCell) * CellsPerSide + z + FarthestCell;

    /// <summary>A body in a cell, with a copy of its layer. So a search can skip a body on another layer without a look at it.</summary>
    private readonly record struct Entry(uint Layer, Collider Body);
}
