using System.Numerics;

namespace Engine.Ui;

/// <summary>Shows how much of a content is seen and where, and moves it by its handle.</summary>
public sealed class Scrollbar : Control, IPointerDown, IBeginDrag, IDrag
{
    /// <summary>The handle never becomes shorter than this part of the bar, so that a finger can hold it.</summary>
    private const float MinSize = 0.05f;

    private float value;
    private float size = 0.2f;

    /// <summary>Where on the handle the finger holds it.</summary>
    private float gripOffset;

    /// <summary>The handle, which moves inside its own parent; the node "Handle" unless set.</summary>
    public RectTransform? Handle
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    /// <summary>Whether the bar goes from the lower end to the upper one, instead of from left to right.</summary>
    public bool IsVertical { get; set; }

    public Action<float>? ValueChanged { get; set; }

    /// <summary>0 at the left or lower end, 1 at the other.</summary>
    public float Value
    {
        get => value;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (this.value == value)
                return;
            this.value = value;
            Show();
            ValueChanged?.Invoke(value);
        }
    }

    /// <summary>The length of the handle as a part of the bar.</summary>
    [ForScripts]
    public float Size
    {
        get => size;
        set
        {
            size = Math.Clamp(value, MinSize, 1);
            Show();
        }
    }

    /// <summary>Where the handle begins, as a part of the bar.</summary>
    private float HandleStart => value * (1 - size);

    public void OnPointerDown(PointerEvent e)
    {
        // A press beside the handle brings its middle there.
        var gripPosition = PartAt(e.Position) - HandleStart;
        gripOffset = gripPosition >= 0 && gripPosition <= size ? gripPosition : size / 2;
        FollowPointer(e);
    }

    public void OnBeginDrag(PointerEvent e)
    {
    }

    public void OnDrag(PointerEvent e) => FollowPointer(e);

    /// <summary>Shows where the content is, without calling <see cref="ValueChanged"/>.</summary>
    internal void Set(float position, float visiblePart)
    {
        if (position == value && visiblePart == size)
            return;
        value = Math.Clamp(position, 0, 1);
        size = Math.Clamp(visiblePart, MinSize, 1);
        Show();
    }

    protected override void Awake()
    {
        Handle ??= SceneObject.FindDeep("Handle")?.Transform as RectTransform;
        Show();
    }

    private void FollowPointer(PointerEvent e)
    {
        if (IsUsable && size < 1)
            Value = (PartAt(e.Position) - gripOffset) / (1 - size);
    }

    /// <summary>How far along the bar a place on the screen lies, from 0 to 1.</summary>
    private float PartAt(Vector2 position)
    {
        var track = Handle?.Parent as RectTransform ?? Rect;
        var local = track.InverseTransformPoint(new(position, 0));
        return IsVertical ? (local.Y - track.Rect.Min.Y) / track.Rect.Height : (local.X - track.Rect.Min.X) / track.Rect.Width;
    }

    private void Show()
    {
        if (!Handle.Exists())
            return;
        var from = HandleStart;
        Handle.AnchorMin = IsVertical ? new(0, from) : new(from, 0);
        Handle.AnchorMax = IsVertical ? new(1, from + size) : new(from + size, 1);
    }
}
