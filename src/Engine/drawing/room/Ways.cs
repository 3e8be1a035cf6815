using System.Numerics;
using Engine.Models;

namespace Engine.Drawing;

/// <summary>How far each point of the floor is from the edge of a way.</summary>
internal static class Ways
{
    /// <summary>Distances change evenly, so a few of them will do.</summary>
    private const int PixelsPerCell = 4;

    /// <summary>The edge itself is 128; a unit or more inside it is 255, outside of it 1.</summary>
    public static Texture Paint(Graphics graphics, int columns, int rows, FloorPlan plan)
    {
        var width = columns * PixelsPerCell;
        var height = rows * PixelsPerCell;
        var distances = new byte[width * height];
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                var cells = (new Vector2(x, y) + new Vector2(0.5f) - new Vector2(width, height) / 2) / PixelsPerCell;
                var distance = plan.DistanceToWay(cells * new Vector2(1, Room.CellDepth));
                distances[y * width + x] = (byte)(128 - Math.Clamp(distance, -1, 1) * 127);
            }

        return new(graphics, width, height, TextureKind.Mask, distances);
    }
}
