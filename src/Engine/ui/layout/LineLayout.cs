using System.Numerics;

namespace Engine.Ui;

/// <summary>Places its children one after the other.</summary>
public abstract class LineLayout(bool isHorizontal) : LayoutGroup
{
    private readonly List<Vector2> sizes = [];

    /// <summary>How long the group has to be for its children, with the room around them.</summary>
    public float PreferredLength
    {
        get
        {
            var items = ChildrenToPlace();
            return items.Sum(child => LengthAlong(SizeOf(child, out _)))
                + LengthAlong(Spacing) * Math.Max(0, items.Count - 1) + LengthAlong(Margins);
        }
    }

    /// <summary>The room around the children on both sides together.</summary>
    private Vector2 Margins => new(Padding.X + Padding.Z, Padding.Y + Padding.W);

    internal override void Arrange()
    {
        var items = ChildrenToPlace();
        var gap = LengthAlong(Spacing);
        var totalLength = gap * Math.Max(0, items.Count - 1);
        var flex = 0f;
        var textLength = 0f;
        sizes.Clear();
        foreach (var child in items)
        {
            var size = SizeOf(child, out var isFreeText);
            sizes.Add(size);
            totalLength += LengthAlong(size);
            flex += LayoutItemOf(child)?.Flex ?? 0;
            textLength += isFreeText ? LengthAlong(size) : 0;
        }

        if (Grows)
            Grow(isHorizontal, totalLength + LengthAlong(Margins));
        var innerSize = Rect.Size - Margins;
        var freeLength = LengthAlong(innerSize) - totalLength;
        // Texts of free width give way when the row is too narrow; they then shrink their letters.
        var textPart = textLength > 0 && freeLength < 0 ? MathF.Max(0, 1 + freeLength / textLength) : 1;
        var isFilled = flex > 0 || textPart < 1;
        var start = isFilled ? 0 : StartOf(freeLength);
        for (var i = 0; i < items.Count; i++)
        {
            var item = LayoutItemOf(items[i]);
            var length = LengthAlong(sizes[i]);
            if (flex > 0 && freeLength > 0)
                length += freeLength * (item?.Flex ?? 0) / flex;
            else if (textPart < 1 && IsFreeText(items[i], item))
                length *= textPart;
            Place(items[i], start, length, LengthAcross(sizes[i]), LengthAcross(innerSize));
            start += length + gap;
        }
    }

    /// <summary>Where the first child stands in a line with free room.</summary>
    private float StartOf(float freeLength) => Align switch
    {
        LayoutAlign.Start => 0,
        LayoutAlign.End => freeLength,
        _ => freeLength / 2,
    };

    /// <summary>Puts a child at a distance from the beginning of the line, and in the middle between its sides.</summary>
    private void Place(RectTransform child, float start, float length, float width, float availableWidth)
    {
        if (width <= 0)
            width = availableWidth;
        var side = (availableWidth - width) / 2;
        var shift = LayoutItemOf(child)?.Shift ?? Vector2.Zero;
        if (isHorizontal)
            Place(child, Padding.X + start, Padding.Y + side - shift.Y, new(length, width));
        else
            Place(child, Padding.X + side + shift.X, Padding.Y + start, new(width, length));
    }

    private float LengthAlong(Vector2 size) => isHorizontal ? size.X : size.Y;

    private float LengthAcross(Vector2 size) => isHorizontal ? size.Y : size.X;

    private Vector2 SizeOf(RectTransform child, out bool isFreeText)
    {
        var item = LayoutItemOf(child);
        isFreeText = IsFreeText(child, item);
        if (isFreeText)
            return new(child.SceneObject.GetComponent<Label>()!.PreferredWidth, item!.Size.Y);
        return item?.Size ?? child.SizeDelta;
    }

    /// <summary>Whether a child is a text that is as wide as its words.</summary>
    private bool IsFreeText(RectTransform child, LayoutItem? item) =>
        isHorizontal && item is { Size.X: 0, Flex: 0 } && child.SceneObject.GetComponent<Label>() is not null;
}

/// <summary>Places its children from left to right.</summary>
public sealed class RowLayout() : LineLayout(isHorizontal: true);

/// <summary>Places its children from top to bottom.</summary>
public sealed class ColumnLayout() : LineLayout(isHorizontal: false);
