using System.Numerics;
using Engine.Models;

namespace Engine.Drawing;

/// <summary>
/// All small pictures in one texture, side by side. They are worked out at the start from the formulas of <see cref="CellShapes"/>.
/// </summary>
internal static class CellAtlas
{
    private const int CellPixels = 128;
    private const int CellsAcross = 8;

    /// <summary>In a smaller copy the pictures would run into their neighbours.</summary>
    private const int SmallerCopies = 3;

    public static Texture Paint(Graphics graphics)
    {
        const int Width = CellPixels * CellsAcross;
        var data = new byte[Width * Width * 4];
        Parallel.ForEach(Enum.GetValues<Cell>(), cell =>
        {
            // An empty rim keeps neighbours out.
            const float Half = CellPixels / 2 - 1.5f;
            var left = (int)cell % CellsAcross * CellPixels;
            var top = ((int)cell / CellsAcross) * CellPixels;
            for (var y = 0; y < CellPixels; y++)
                for (var x = 0; x < CellPixels; x++)
                {
                    var colour = CellShapes.ColourAt(cell, (x + 0.5f - CellPixels / 2) / Half, (y + 0.5f - CellPixels / 2) / Half);
                    var alpha = Math.Clamp(colour.W, 0, 1);
                    var offset = ((top + y) * Width + left + x) * 4;
                    BitConverter.TryWriteBytes(data.AsSpan(offset), Ink.Pack(colour.AsVector3() * alpha, alpha));
                }
        });
        return new(graphics, Width, Width, TextureKind.Colour, data, smallerCopies: SmallerCopies);
    }

    /// <summary>The lower left and the upper right corner of a cell in the texture.</summary>
    public static (Vector2 From, Vector2 To) AreaOf(Cell cell)
    {
        var corner = new Vector2((int)cell % CellsAcross, (int)cell / CellsAcross) / CellsAcross;
        const float Rim = 1.5f / (CellPixels * CellsAcross);
        // A solid picture may be stretched without end, so only a spot from its inside is used.
        return cell == Cell.Solid
            ? (corner + new Vector2(0.05f), corner + new Vector2(0.06f))
            : (corner + new Vector2(Rim), corner + new Vector2(1f / CellsAcross - Rim));
    }
}
