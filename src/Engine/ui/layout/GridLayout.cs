using System.Numerics;

namespace Engine.Ui;

/// <summary>Places its children in rows of equal cells.</summary>
public sealed class GridLayout : LayoutGroup
{
    public Vector2 CellSize
    {
        get;
        set
        {
            field = value;
            Change();
        }
    } = new(100);

    public int Columns
    {
        get;
        set
        {
            field = Math.Max(1, value);
            Change();
        }
    } = 1;

    internal override void Arrange()
    {
        var items = Items();
        var (step, rows) = (CellSize + Spacing, (items.Count + Columns - 1) / Columns);
        Grow(across: false, Padding.Y + Padding.W + rows * step.Y - Spacing.Y);
        var free = Rect.Size.X - Padding.X - Padding.Z - Columns * step.X + Spacing.X;
        var left = Padding.X + Align switch { LayoutAlign.Start => 0, LayoutAlign.End => free, _ => free / 2 };
        for (var i = 0; i < items.Count; i++)
        {
            var corner = new Vector2(left + i % Columns * step.X, Padding.Y + i / Columns * step.Y);
            // A child that is scaled to fit keeps its own size around the middle of the cell.
            var size = items[i].LocalScale == Vector3.One ? CellSize : items[i].SizeDelta;
            corner += (CellSize - size) / 2;
            Place(items[i], corner.X, corner.Y, size);
        }
    }
}
