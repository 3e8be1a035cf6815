using System.Numerics;
using Engine.Ui;

namespace Game.Ui;

/// <summary>The direction in which a bar is filled.</summary>
public enum ProgressDirection
{
    LeftToRight = 0,
    TopToBottom = 1,
}

/// <summary>A bar that is filled by a value from 0 to 1.</summary>
public partial class ProgressCtrl : Component
{
    private RectTransform? fill;
    private Vector2 margin;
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
        // An empty bar is hidden, since its round ends would still be drawn.
        if (fill.Exists())
            fill.SceneObject.SetActive(value > 0);
    }

    /// <summary>Fits the filled part to the value. It hangs on the bar by its anchors, since a bar may get its width only later.</summary>
    public void RefreshSize()
    {
        if (!fill.Exists())
            return;
        var margins = -2 * value * margin;
        if (direction == ProgressDirection.LeftToRight)
        {
            fill.AnchorMax = fill.AnchorMax with { X = value };
            fill.SizeDelta = fill.SizeDelta with { X = margins.X };
        }
        else
        {
            fill.AnchorMin = fill.AnchorMin with { Y = 1 - value };
            fill.SizeDelta = fill.SizeDelta with { Y = margins.Y };
        }
    }

    protected virtual void OnAwake()
    {
    }

    protected override void Awake()
    {
        InitFill();
        OnAwake();
    }

    /// <summary>Finds the part that fills the bar. It leaves the same margin at both ends.</summary>
    private void InitFill()
    {
        if (fill.Exists() || SceneObject.Find("Slider/Fill")?.Transform is not RectTransform fillRect)
            return;
        fill = fillRect;
        margin = Vector2.Abs(fillRect.AnchoredPosition);
    }
}
