using Engine.Ui;

namespace Game.Ui;

/// <summary>A heading between two lines. Its view is loaded when it gets its first text.</summary>
public sealed partial class UILineCtrl : Component
{
    private readonly List<Action<UILineCtrlOne>> pendingActions = [];
    private UILineCtrlOne? heading;
    private bool isLoading;

    public void SetText(string value) => DoWhenLoaded(line => line.SetText(value));

    public void SetY(float y) => ((RectTransform)Transform).AnchoredPosition = new(0, y);

    private void DoWhenLoaded(Action<UILineCtrlOne> action)
    {
        heading ??= SceneObject.GetComponentInChildren<UILineCtrlOne>(alsoInactive: true);
        if (heading is not null)
        {
            action(heading);
            return;
        }

        pendingActions.Add(action);
        if (isLoading)
            return;
        isLoading = true;
        UIResourceCreator.Instance.GetUILineOne(Transform, newHeading =>
        {
            heading = newHeading;
            foreach (var step in pendingActions)
                if (newHeading is not null)
                    step(newHeading);
            pendingActions.Clear();
        });
    }
}

/// <summary>The view of the heading. The two lines fill the width that the text leaves free.</summary>
public sealed partial class UILineCtrlOne : Component
{
    [View] public Label text = null!;
    [View] public RectTransform Image_Left = null!;
    [View] public RectTransform Image_Right = null!;

    private float interval = 15;
    private float outerInterval;

    public void SetText(string value)
    {
        text.Text = value;
        RefreshUI();
    }

    public void RefreshUI()
    {
        var fullWidth = ((RectTransform)Transform).Size.X;
        var textWidth = text.PreferredWidth;
        var lineWidth = MathF.Max(0, (fullWidth - textWidth) / 2 - interval - outerInterval);
        foreach (var (line, sign) in new[] { (Image_Left, -1), (Image_Right, 1) })
        {
            line.SizeDelta = line.SizeDelta with { X = lineWidth };
            line.AnchoredPosition = new(sign * (textWidth / 2 + interval + lineWidth / 2), 0);
        }
    }

    protected override void Start() => RefreshUI();
}
