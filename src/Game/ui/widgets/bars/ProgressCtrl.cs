using System.Numerics;
using Engine.Ui;

namespace Game.Ui;

public enum ProgressDirection
{
    LeftToRight = 0,
    TopToBottom = 1,
}

/// <summary>A bar that fills with a value from 0 to 1. Its view shows it full.</summary>
public class ProgressCtrl : Component
{
    private RectTransform? fill;
    private Vector2 full;
    private float value;

    public ProgressDirection direction { get; set; }

    public float Value
    {
        get => value;
        set
        {
            this.value = Math.Clamp(value, 0, 1);
            UpdateFill();
        }
    }

    public void UpdateFill()
    {
        InitFill();
        RefreshSize();
        if (!fill.Exists())
            return;
        fill.Size = direction == ProgressDirection.LeftToRight ? full with { X = full.X * value } : full with { Y = full.Y * value };
        // A round end cannot be drawn on a point.
        fill.SceneObject.SetActive(value > 0);
    }

    /// <summary>A bar that had no size when it was made takes that of its frame.</summary>
    public void RefreshSize()
    {
        if (full.X == 0 && fill.Exists() && fill.Parent is RectTransform frame)
            full = frame.Size;
    }

    protected virtual void OnAwake()
    {
    }

    protected override void Awake()
    {
        InitFill();
        OnAwake();
    }

    /// <summary>The room for the fill is that of its bar, with the margin that the fill keeps on one side on both.</summary>
    private void InitFill()
    {
        if (fill.Exists() || SceneObject.Find("Slider/Fill")?.Transform is not RectTransform found)
            return;
        fill = found;
        var room = found.Parent is RectTransform bar ? bar.Size : found.Size;
        full = direction == ProgressDirection.LeftToRight
            ? new(room.X - 2 * MathF.Abs(found.AnchoredPosition.X), found.Size.Y)
            : new(found.Size.X, room.Y - 2 * MathF.Abs(found.AnchoredPosition.Y));
    }
}
