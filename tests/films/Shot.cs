using System.Numerics;

namespace Films;

/// <summary>The picture of one frame.</summary>
public sealed class Shot
{
    /// <summary>The side of a cell, in pixels.</summary>
    private const int CellSize = 4;

    /// <param name="pixels">Four bytes each, from the lowest row up.</param>
    public Shot(byte[] pixels, int width, int height)
    {
        Pixels = pixels;
        Width = width;
        Height = height;
        Columns = width / CellSize;
        Cells = new Vector3[Columns * (height / CellSize)];
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                var pixel = (y * width + x) * 4;
                var colour = new Vector3(pixels[pixel], pixels[pixel + 1], pixels[pixel + 2]);
                Cells[(y / CellSize) * Columns + x / CellSize] += colour / (CellSize * CellSize);
            }
    }

    public byte[] Pixels { get; }

    public int Width { get; }

    public int Height { get; }

    /// <summary>How many cells lie side by side.</summary>
    public int Columns { get; }

    /// <summary>The mean colours of small squares, 0 to 255, from the lowest row up: the eye sees no smaller thing come and go.</summary>
    public Vector3[] Cells { get; }

    /// <summary>The middle of a cell, as a part of the picture.</summary>
    public Vector2 PlaceOf(int cell) => new Vector2(cell % Columns + 0.5f, cell / Columns + 0.5f) * CellSize / new Vector2(Width, Height);
}
