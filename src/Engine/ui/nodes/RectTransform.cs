using System.Numerics;

namespace Engine.Ui;

/// <summary>
/// The place of a node in a window: a rectangle that hangs on its parent's by anchors. Units are 1/720 of the screen's
/// width, y goes up. Where both anchors are equal the node keeps its size, else it stretches with the parent.
/// </summary>
public sealed class RectTransform : Transform
{
    private readonly UiScreen screen = Singletons.Get<UiScreen>();
    private Vector2 anchorMin = new(0.5f);
    private Vector2 anchorMax = new(0.5f);
    private Vector2 pivot = new(0.5f);
    private Vector2 anchoredPosition;
    private Vector2 sizeDelta = new(100);
    private float depth;

    /// <summary>Where the lower left corner hangs, in parts of the parent.</summary>
    public Vector2 AnchorMin
    {
        get => anchorMin;
        set => Set(ref anchorMin, value);
    }

    /// <summary>Where the upper right corner hangs, in parts of the parent.</summary>
    public Vector2 AnchorMax
    {
        get => anchorMax;
        set => Set(ref anchorMax, value);
    }

    /// <summary>The point of the node that its position means, in parts of its size. The node turns and grows about this point.</summary>
    public Vector2 Pivot
    {
        get => pivot;
        set => Set(ref pivot, value);
    }

    /// <summary>The way from the anchors to the pivot.</summary>
    public Vector2 AnchoredPosition
    {
        get => anchoredPosition;
        set => Set(ref anchoredPosition, value);
    }

    /// <summary>The size, or what is added to the distance of the anchors where they differ.</summary>
    public Vector2 SizeDelta
    {
        get => sizeDelta;
        set => Set(ref sizeDelta, value);
    }

    /// <summary>The way from the lower anchor to the lower left corner. A change leaves the other corner where it is.</summary>
    public Vector2 OffsetMin
    {
        get => anchoredPosition - sizeDelta * pivot;
        set => SetOffsets(value, OffsetMax);
    }

    /// <summary>The way from the upper anchor to the upper right corner. A change leaves the other corner where it is.</summary>
    public Vector2 OffsetMax
    {
        get => anchoredPosition + sizeDelta * (Vector2.One - pivot);
        set => SetOffsets(OffsetMin, value);
    }

    /// <summary>The present size. Setting it leaves the anchors as they are.</summary>
    public Vector2 Size
    {
        get => anchorMin == anchorMax ? sizeDelta : sizeDelta + (anchorMax - anchorMin) * ParentSize;
        set => SizeDelta = value - (anchorMax - anchorMin) * ParentSize;
    }

    /// <summary>The rectangle in its own space, where the pivot is (0, 0).</summary>
    public Rect Rect
    {
        get
        {
            var size = Size;
            return new(-pivot * size, size - pivot * size);
        }
    }

    /// <summary>The way from the pivot of the parent to its own.</summary>
    public override Vector3 LocalPosition
    {
        get => new(Anchor + anchoredPosition, depth);
        set
        {
            depth = value.Z;
            AnchoredPosition = new Vector2(value.X, value.Y) - Anchor;
        }
    }

    /// <summary>The upright rectangle around the node on the screen.</summary>
    public Rect ScreenRect => ToScreen(Rect);

    private RectTransform? ParentRect => Parent as RectTransform;

    private Vector2 ParentSize => ParentRect?.Size ?? Vector2.Zero;

    private Vector2 Anchor =>
        ParentRect is { } above ? above.Size * (anchorMin + (anchorMax - anchorMin) * pivot - above.pivot) : Vector2.Zero;

    /// <summary>Fills the parent, with some room at each side.</summary>
    public void Stretch(float left = 0, float top = 0, float right = 0, float bottom = 0)
    {
        AnchorMin = Vector2.Zero;
        AnchorMax = Vector2.One;
        SetOffsets(new(left, bottom), new(-right, -top));
    }

    /// <summary>Hangs anchors and pivot on one point of the parent: (0, 1) is its upper left corner.</summary>
    public void Pin(Vector2 point)
    {
        Pivot = point;
        AnchorMax = point;
        AnchorMin = point;
    }

    /// <summary>Whether a point of the screen, in units, lies on the node.</summary>
    public bool Contains(Vector2 point) => Contains(Rect, point);

    /// <summary>Whether a point of the screen lies in a rectangle of the node's own space.</summary>
    internal bool Contains(in Rect part, Vector2 point) =>
        Matrix4x4.Invert(WorldMatrix, out var inverse) && part.Contains(Vector2.Transform(point, inverse));

    /// <summary>The upright rectangle on the screen around a rectangle of the node's own space.</summary>
    internal Rect ToScreen(in Rect part)
    {
        ref readonly var world = ref WorldMatrix;
        var a = Vector2.Transform(part.Min, world);
        var b = Vector2.Transform(part.Max, world);
        // Two corners are enough for a node that is not turned.
        if (world.M12 == 0)
            return new(Vector2.Min(a, b), Vector2.Max(a, b));
        var c = Vector2.Transform(new Vector2(part.Min.X, part.Max.Y), world);
        var d = Vector2.Transform(new Vector2(part.Max.X, part.Min.Y), world);
        return new(Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
    }

    protected override void OnMoved() => screen.MarkChanged();

    protected override void OnParentChanged() => screen.MarkChanged();

    protected internal override void OnChildrenChanged() => screen.MarkChanged();

    private void SetOffsets(Vector2 min, Vector2 max)
    {
        SizeDelta = max - min;
        AnchoredPosition = min + sizeDelta * pivot;
    }

    private void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;
        field = value;
        OnPlaceChanged();
    }
}
