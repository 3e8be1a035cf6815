using System.Numerics;
using Engine.Models;

namespace Engine.Drawing;

/// <summary>Where the ways of a room are.</summary>
internal static class Ways
{
    /// <summary>Distances change evenly, so a few of them will do.</summary>
    private const int PixelsPerCell = 4;

    /// <summary>How many cells beyond the walls one sees of a way through an open gate.</summary>
    private const int CellsOutside = 2;

    /// <summary>Paints how far each point of the floor is from the edge of a way: 128 there, 255 a unit inside, 1 a unit outside.</summary>
    public static Texture Paint(Graphics graphics, int columns, int rows, FloorPlan plan)
    {
        var width = columns * PixelsPerCell;
        var height = rows * PixelsPerCell;
        var distances = new byte[width * height];
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                var distance = plan.DistanceToWay(PointAt((x + 0.5f) / PixelsPerCell, (y + 0.5f) / PixelsPerCell, columns, rows));
                distances[y * width + x] = (byte)(128 - Math.Clamp(distance, -1, 1) * 127);
            }

        return new(graphics, width, height, TextureKind.Mask, distances);
    }

    /// <summary>The cells on which a part of a way may lie, as strips along the rows: two of their corners, in units from the middle.</summary>
    public static IEnumerable<(Vector2 Low, Vector2 High)> FindStrips(int columns, int rows, FloorPlan plan)
    {
        // Half of a cell's diagonal, and how far the edge of a way strays.
        const float Near = 0.8f + 0.35f;
        for (var row = -CellsOutside; row < rows + CellsOutside; row++)
        {
            var count = 0;
            for (var column = -CellsOutside; column <= columns + CellsOutside; column++)
            {
                var isNear = column < columns + CellsOutside
                    && plan.DistanceToWay(PointAt(column + 0.5f, row + 0.5f, columns, rows)) < Near;
                if (!isNear && count > 0)
                    yield return (PointAt(column - count, row, columns, rows), PointAt(column, row + 1, columns, rows));
                count = isNear ? count + 1 : 0;
            }
        }
    }

    /// <summary>The place of a point that is counted in cells from the lower left, in units from the middle.</summary>
    private static Vector2 PointAt(float column, float row, int columns, int rows) =>
        new(column - columns / 2f, (row - rows / 2f) * Room.CellDepth);
}
