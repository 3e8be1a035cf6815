using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Ui;

/// <summary>A row above the others, for so many of the first children, with cells of its own size.</summary>
public readonly record struct HeadRow(int Count, Vector2 CellSize, Vector2 Spacing);

/// <summary>Places its children in rows of equal cells.</summary>
public sealed class GridLayout : LayoutGroup
{
    /// <summary>The size of each cell. With a height of 0 cells are as high as the group.</summary>
    public Vector2 CellSize
    {
        get;
        set
        {
            field = value;
            MarkChanged();
        }
    } = new(100);

    public int Columns
    {
        get;
        set
        {
            field = Math.Max(1, value);
            MarkChanged();
        }
    } = 1;

    public HeadRow Head
    {
        get;
        set
        {
            field = value;
            MarkChanged();
        }
    }

    internal override void Arrange()
    {
        var items = CollectionsMarshal.AsSpan(ChildrenToPlace());
        var cell = CellSize.Y > 0 ? CellSize : CellSize with { Y = Rect.Size.Y - Padding.Y - Padding.W };
        var headCount = Math.Min(Head.Count, items.Length);
        var top = Padding.Y + (headCount > 0 ? Head.CellSize.Y + Head.Spacing.Y : 0);
        var rows = (items.Length - headCount + Columns - 1) / Columns;
        if (CellSize.Y > 0)
            Grow(isHorizontal: false, top + Padding.W + rows * (cell.Y + Spacing.Y) - Spacing.Y);
        PlaceRows(items[..headCount], headCount, Padding.Y, Head.CellSize, Head.Spacing);
        PlaceRows(items[headCount..], Columns, top, cell, Spacing);
    }

    private void PlaceRows(ReadOnlySpan<RectTransform> items, int columns, float top, Vector2 cell, Vector2 spacing)
    {
        var step = cell + spacing;
        var freeWidth = Rect.Size.X - Padding.X - Padding.Z - columns * step.X + spacing.X;
        var left = Padding.X + Align switch { LayoutAlign.Start => 0, LayoutAlign.End => freeWidth, _ => freeWidth / 2 };
        for (var i = 0; i < items.Length; i++)
            PlaceCell(items[i], left + i % columns * step.X, top + (i / columns) * step.Y, cell);
    }
}
