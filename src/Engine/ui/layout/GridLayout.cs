using System.Numerics;

namespace Engine.Ui;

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

    internal override void Arrange()
    {
        var items = ChildrenToPlace();
        var cell = CellSize.Y > 0 ? CellSize : CellSize with { Y = Rect.Size.Y - Padding.Y - Padding.W };
        var step = cell + Spacing;
        var rows = (items.Count + Columns - 1) / Columns;
        if (CellSize.Y > 0)
            Grow(isHorizontal: false, Padding.Y + Padding.W + rows * step.Y - Spacing.Y);
        var freeWidth = Rect.Size.X - Padding.X - Padding.Z - Columns * step.X + Spacing.X;
        var left = Padding.X + Align switch { LayoutAlign.Start => 0, LayoutAlign.End => freeWidth, _ => freeWidth / 2 };
        for (var i = 0; i < items.Count; i++)
            PlaceCell(items[i], left + i % Columns * step.X, Padding.Y + (i / Columns) * step.Y, cell);
    }
}
