using System.Numerics;
using Engine.Ui;

namespace Game.Ui;

/// <summary>The direction in which a bar is filled.</summary>
public enum ProgressDirection
{
    LeftToRight = 0,
    TopToBottom = 1,
}

/// <summary>A bar that is filled by a value from 0 to 1. The size of the full bar comes from its view.</summary>
public partial class ProgressCtrl : Component
{
    private RectTransform? fill;
    private Vector2 fullSize;
    private float value;

    public ProgressDirection direction { get; set; }

    [View]
    private bool isUpright
    {
        get => direction == ProgressDirection.TopToBottom;
        set => direction = value ? ProgressDirection.TopToBottom : ProgressDirection.LeftToRight;
    }

    public float Value
    {
        get => value;
        set
        {
            this.value = Math.Clamp(value, 0, 1);
            UpdateFill();
        }
    }

    /// <summary>Tints the filled part; white leaves it as it is.</summary>
    public void SetFillColor(Color color)
    {
        InitFill();
        if (fill.Exists())
            fill.SceneObject.GetComponent<Graphic>()?.Color = color;
    }

    public void UpdateFill()
    {
        InitFill();
        RefreshSize();
        if (!fill.Exists())
            return;
        fill.Size = direction == ProgressDirection.LeftToRight
            ? fullSize with { X = fullSize.X * value }
            : fullSize with { Y = fullSize.Y * value };
        // An empty bar is hidden, since its round ends would still be drawn.
        fill.SceneObject.SetActive(value > 0);
    }

    /// <summary>Takes the size of the frame, if the bar had no size when it was created.</summary>
    public void RefreshSize()
    {
        if (fullSize.X == 0 && fill.Exists() && fill.Parent is RectTransform frame)
            fullSize = frame.Size;
    }

    protected virtual void OnAwake()
    {
    }

    protected override void Awake()
    {
        InitFill();
        OnAwake();
    }

    /// <summary>Finds the part that fills the bar, and its full size: that of the bar, less the margin of the part at both ends.</summary>
    private void InitFill()
    {
        if (fill.Exists() || SceneObject.Find("Slider/Fill")?.Transform is not RectTransform fillRect)
            return;
        fill = fillRect;
        var barSize = fillRect.Parent is RectTransform bar ? bar.Size : fillRect.Size;
        fullSize = direction == ProgressDirection.LeftToRight
            ? new(barSize.X - 2 * MathF.Abs(fillRect.AnchoredPosition.X), fillRect.Size.Y)
            : new(fillRect.Size.X, barSize.Y - 2 * MathF.Abs(fillRect.AnchoredPosition.Y));
    }
}
