namespace Engine.Ui;

/// <summary>
/// Shows the nodes below it. The topmost canvas of a tree fills the screen; one below another is drawn in its place in the
/// tree, unless it overrides the order.
/// </summary>
public sealed class Canvas : Component
{
    private readonly UiScreen screen = Singletons.Get<UiScreen>();

    /// <summary>Whether the canvas is drawn by its <see cref="SortingOrder"/> and not in its place in the tree.</summary>
    public bool OverridesSorting
    {
        get;
        set
        {
            field = value;
            screen.OnOrderChanged();
        }
    }

    public int SortingOrder
    {
        get;
        set
        {
            field = value;
            screen.OnOrderChanged();
        }
    }

    /// <summary>The order in which the canvas is drawn: its own, or that of the canvas around it.</summary>
    public int Order => StandsAlone ? SortingOrder : ParentCanvas!.Order;

    /// <summary>Whether there is no canvas above this one.</summary>
    public bool IsRoot => ParentCanvas is null;

    /// <summary>Whether the canvas is drawn by itself and not as a part of the canvas above it.</summary>
    internal bool StandsAlone => IsRoot || OverridesSorting;

    private Canvas? ParentCanvas => SceneObject.Transform.Parent?.SceneObject.GetComponentInParent<Canvas>();

    /// <summary>The order in which the topmost part of a node is drawn.</summary>
    public static int TopOrderOf(SceneObject node)
    {
        var canvases = new List<Canvas>();
        node.GetComponentsInChildren(canvases);
        return canvases.Append(node.GetComponentInParent<Canvas>()).Max(static canvas => canvas?.Order ?? 0);
    }

    internal int CompareTo(Canvas other) => Order.CompareTo(other.Order);

    /// <summary>Makes a topmost canvas as large as the screen.</summary>
    internal void FillScreen()
    {
        if (IsRoot && Transform is RectTransform rect)
            rect.SizeDelta = screen.Size;
    }

    protected override void OnEnable()
    {
        FillScreen();
        screen.Add(this);
    }

    protected override void OnDisable() => screen.Remove(this);
}
