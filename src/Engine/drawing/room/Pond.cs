using System.Numerics;

namespace Engine.Drawing;

/// <summary>How far each point of the floor is from the edge of the water, rounded at the corners.</summary>
internal static class Pond
{
    private const int PixelsPerCell = 8;

    public static Texture Paint(Graphics graphics, int columns, int rows, HashSet<(int, int)> water)
    {
        var width = columns * PixelsPerCell;
        var height = rows * PixelsPerCell;
        var distances = new byte[width * height];
        if (water.Count > 0)
        {
            for (var y = 0; y < height; y++)
                for (var x = 0; x < width; x++)
                {
                    var distance = DistanceToEdge(water, (x + 0.5f) / PixelsPerCell, (y + 0.5f) / PixelsPerCell);
                    // The edge itself is 128. The rows of a texture begin at the bottom, those of a room at the top.
                    distances[(height - 1 - y) * width + x] = (byte)(128 + distance * 127);
                }
            distances = Blur(Blur(distances, width, height), width, height);
        }

        return new(graphics, width, height, TextureKind.Mask, distances);
    }

    /// <summary>How far a point is from the edge of the water, in cells and at most 1; below 0 on dry ground.</summary>
    private static float DistanceToEdge(HashSet<(int, int)> water, float x, float y)
    {
        var column = (int)x;
        var row = (int)y;
        var isWater = water.Contains((column, row));
        var nearest = 1f;
        for (var j = row - 1; j <= row + 1; j++)
            for (var i = column - 1; i <= column + 1; i++)
            {
                if (water.Contains((i, j)) == isWater)
                    continue;
                var across = Math.Max(MathF.Abs(x - i - 0.5f) - 0.5f, 0);
                var down = Math.Max(MathF.Abs(y - j - 0.5f) - 0.5f, 0);
                nearest = Math.Min(nearest, new Vector2(across, down).Length());
            }

        return isWater ? nearest : -nearest;
    }

    /// <summary>Each pixel becomes the average of the 25 around it.</summary>
    private static byte[] Blur(byte[] sharp, int width, int height)
    {
        var smooth = new byte[sharp.Length];
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                var sum = 0;
                for (var j = y - 2; j <= y + 2; j++)
                    for (var i = x - 2; i <= x + 2; i++)
                        sum += sharp[Math.Clamp(j, 0, height - 1) * width + Math.Clamp(i, 0, width - 1)];
                smooth[y * width + x] = (byte)(sum / 25);
            }

        return smooth;
    }
}
