using System.Numerics;

namespace Engine.Ui;

/// <summary>A node that places others, or sizes itself, by rules.</summary>
public abstract class LayoutNode : Component
{
    private readonly UiScreen screen = Singletons.Get<UiScreen>();

    public RectTransform Rect => (RectTransform)Transform;

    internal abstract void Arrange();

    protected void MarkChanged() => screen.MarkChanged();

    protected override void OnEnable() => screen.Add(this);

    protected override void OnDisable() => screen.Remove(this);
}

/// <summary>A group that places its visible children.</summary>
public abstract class LayoutGroup : LayoutNode
{
    private readonly List<RectTransform> items = [];

    /// <summary>Free room inside: left, top, right, bottom.</summary>
    public Vector4 Padding
    {
        get;
        set
        {
            field = value;
            MarkChanged();
        }
    }

    /// <summary>Room between the children, across and down.</summary>
    public Vector2 Spacing
    {
        get;
        set
        {
            field = value;
            MarkChanged();
        }
    }

    public LayoutAlign Align
    {
        get;
        set
        {
            field = value;
            MarkChanged();
        }
    }

    /// <summary>
    /// Set for the content of a scroll view: the group becomes as long as its children need, but not shorter than its parent.
    /// </summary>
    public bool Grows { get; set; }

    /// <summary>Puts a child into a cell; one that is scaled to fit keeps its own size around the middle.</summary>
    internal static void PlaceCell(RectTransform child, float left, float top, Vector2 cell)
    {
        var size = child.LocalScale == Vector3.One ? cell : child.SizeDelta;
        Place(child, left + (cell.X - size.X) / 2, top + (cell.Y - size.Y) / 2, size);
    }

    /// <summary>The children to place, in order.</summary>
    protected List<RectTransform> ChildrenToPlace()
    {
        items.Clear();
        for (var i = 0; i < Transform.ChildCount; i++)
            if (Transform.GetChild(i) is RectTransform { SceneObject.ActiveSelf: true } child && LayoutItemOf(child) is not { Free: true })
                items.Add(child);
        return items;
    }

    protected static LayoutItem? LayoutItemOf(RectTransform child) => child.SceneObject.GetComponent<LayoutItem>();

    /// <summary>Puts a child's rectangle at a distance from the group's upper left corner.</summary>
    protected static void Place(RectTransform child, float left, float top, Vector2 size)
    {
        child.AnchorMax = new(0, 1);
        child.AnchorMin = new(0, 1);
        child.SizeDelta = size;
        child.AnchoredPosition = new(left + child.Pivot.X * size.X, -top - (1 - child.Pivot.Y) * size.Y);
    }

    /// <summary>Makes the group as long as its children need, if it grows.</summary>
    protected void Grow(bool isHorizontal, float needed)
    {
        if (!Grows || Rect.Parent is not RectTransform parent)
            return;
        var size = Rect.Size;
        Rect.Size = isHorizontal ? size with { X = MathF.Max(needed, parent.Size.X) } : size with { Y = MathF.Max(needed, parent.Size.Y) };
    }
}

/// <summary>Where children stand in a group that has room to spare.</summary>
public enum LayoutAlign
{
    Center,
    Start,
    End,
}

/// <summary>What a child tells the group that places it. A child without this component keeps its own size.</summary>
public sealed class LayoutItem : Component
{
    /// <summary>The size of the child. With 0 across the group it fills that; a text with a width of 0 is as wide as its words.</summary>
    public Vector2 Size { get; set; }

    /// <summary>The child's share of the room that is left over.</summary>
    public float Flex { get; set; }

    /// <summary>How far it lies from where the group would put it; only the part across the group counts.</summary>
    public Vector2 Shift { get; set; }

    /// <summary>Whether the group leaves the child where it is.</summary>
    public bool Free { get; set; }
}
