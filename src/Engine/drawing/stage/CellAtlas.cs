using System.Numerics;
using Engine.Models;

namespace Engine.Drawing;

/// <summary>
/// All small pictures in one texture, side by side. They are worked out at the start from the formulas of <see cref="CellShapes"/>.
/// </summary>
internal static class CellAtlas
{
    private const int Pixels = 128;
    private const int Across = 8;

    public static Texture Paint(Graphics graphics)
    {
        const int Width = Pixels * Across;
        var data = new byte[Width * Width * 4];
        Parallel.ForEach(Enum.GetValues<Cell>(), cell =>
        {
            // An empty rim keeps neighbours out.
            const float Half = Pixels / 2 - 1.5f;
            for (var j = 0; j < Pixels; j++)
                for (var i = 0; i < Pixels; i++)
                {
                    var colour = CellShapes.At(cell, (i + 0.5f - Pixels / 2) / Half, (j + 0.5f - Pixels / 2) / Half);
                    var alpha = Math.Clamp(colour.W, 0, 1);
                    var at = (((int)cell / Across * Pixels + j) * Width + (int)cell % Across * Pixels + i) * 4;
                    BitConverter.TryWriteBytes(data.AsSpan(at), Ink.Pack(colour.AsVector3() * alpha, alpha));
                }
        });
        return new(graphics, Width, Width, TextureKind.Colour, data);
    }

    /// <summary>The lower left and the upper right corner of a cell in the texture.</summary>
    public static (Vector2 From, Vector2 To) Area(Cell cell)
    {
        var corner = new Vector2((int)cell % Across, (int)cell / Across) / Across;
        const float Rim = 1.5f / (Pixels * Across);
        return cell == Cell.Solid
            ? (corner + new Vector2(0.05f), corner + new Vector2(0.06f))
            : (corner + new Vector2(Rim), corner + new Vector2(1f / Across - Rim));
    }
}
