using System.Numerics;

namespace Engine.Ui;

/// <summary>Shows what lies below a node only inside its rectangle, and lets touches reach it only there.</summary>
public class Mask : Component
{
    private readonly UiScreen screen = Singletons.Get<UiScreen>();

    /// <summary>How far inside the node each edge lies: left, top, right, bottom. Below 0, things may stand out there.</summary>
    public Vector4 Padding { get; set; }

    private RectTransform Node => (RectTransform)Transform;

    private Rect Window => Inset(Node.Rect, Padding);

    /// <summary>The part of the screen that it leaves.</summary>
    public Rect ScreenRect => Node.ToScreen(Window);

    public bool Contains(Vector2 point) => Node.Contains(Window, point);

    /// <summary>The part of <see cref="ScreenRect"/> that lies so far inside its edges: left, top, right, bottom.</summary>
    internal Rect ScreenRectInside(Vector4 sides) => Node.ToScreen(Inset(Window, sides));

    protected override void OnEnable() => screen.MarkChanged();

    protected override void OnDisable() => screen.MarkChanged();

    private static Rect Inset(Rect rect, Vector4 sides) =>
        new(rect.Min + new Vector2(sides.X, sides.W), rect.Max - new Vector2(sides.Z, sides.Y));
}
