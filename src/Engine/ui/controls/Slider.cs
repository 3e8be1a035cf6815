using System.Numerics;

namespace Engine.Ui;

/// <summary>A bar that the player fills by finger.</summary>
public sealed class Slider : Control, IPointerDown, IBeginDrag, IDrag
{
    private float value;

    public Action<float>? ValueChanged { get; set; }

    /// <summary>The bar that grows with the value, inside its own parent; the node "Fill" unless set.</summary>
    public RectTransform? FillBar { get; set; }

    /// <summary>The handle that moves with the value, inside its own parent; the node "Handle" unless set.</summary>
    public RectTransform? Handle { get; set; }

    public float Min { get; set; }

    public float Max { get; set; } = 1;

    public bool UsesWholeNumbers { get; set; }

    public float Value
    {
        get => value;
        set
        {
            var next = Math.Clamp(UsesWholeNumbers ? MathF.Round(value) : value, Min, Max);
            var hasChanged = next != this.value;
            this.value = next;
            Show();
            if (hasChanged)
                ValueChanged?.Invoke(next);
        }
    }

    /// <summary>The value as a part of the way from <see cref="Min"/> to <see cref="Max"/>.</summary>
    public float NormalizedValue
    {
        get => Max > Min ? (value - Min) / (Max - Min) : 0;
        set => Value = Min + (Max - Min) * value;
    }

    public void OnPointerDown(PointerEvent e) => FollowPointer(e.Position);

    public void OnBeginDrag(PointerEvent e)
    {
    }

    public void OnDrag(PointerEvent e) => FollowPointer(e.Position);

    protected override void Awake()
    {
        FillBar ??= SceneObject.FindDeep("Fill")?.Transform as RectTransform;
        Handle ??= SceneObject.FindDeep("Handle")?.Transform as RectTransform;
    }

    protected override void OnEnable() => Show();

    private void FollowPointer(Vector2 position)
    {
        var track = (Handle?.Parent ?? FillBar?.Parent) as RectTransform ?? Rect;
        if (!IsUsable || track.Rect.Width <= 0)
            return;
        NormalizedValue = (track.InverseTransformPoint(new(position, 0)).X - track.Rect.Min.X) / track.Rect.Width;
    }

    private void Show()
    {
        var filledPart = NormalizedValue;
        if (FillBar.Exists())
            FillBar.AnchorMax = FillBar.AnchorMax with { X = filledPart };
        if (Handle.Exists())
        {
            Handle.AnchorMin = Handle.AnchorMin with { X = filledPart };
            Handle.AnchorMax = Handle.AnchorMax with { X = filledPart };
        }
    }
}
