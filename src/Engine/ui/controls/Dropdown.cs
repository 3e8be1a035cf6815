using System.Numerics;

namespace Engine.Ui;

/// <summary>Shows the chosen one of several texts; a click opens the list of all.</summary>
public sealed class Dropdown : Control, IPointerClick, ILateUpdate
{
    private readonly Input input = Singletons.Get<Input>();
    private readonly Pointers pointers = Singletons.Get<Pointers>();
    private readonly List<SceneObject> rows = [];
    private int value;

    /// <summary>The label that shows the chosen text.</summary>
    public Label? CaptionLabel { get; set; }

    /// <summary>The node that holds the list; hidden while that is closed.</summary>
    public SceneObject? Template { get; set; }

    /// <summary>A sample of a row: each text of the list looks like it. Its parent is as high as a row, and marks the chosen one.</summary>
    public Label? ItemText { get; set; }

    public List<string> Options { get; } = [];

    public Action<int>? ValueChanged { get; set; }

    public int Value
    {
        get => value;
        set
        {
            value = Math.Clamp(value, 0, Math.Max(0, Options.Count - 1));
            var hasChanged = value != this.value;
            this.value = value;
            Show();
            if (hasChanged)
                ValueChanged?.Invoke(value);
        }
    }

    public bool IsOpen => Template is { ActiveSelf: true };

    public void OnPointerClick(PointerEvent e)
    {
        if (!IsUsable || Template is null || ItemText?.Transform.Parent is not RectTransform item)
            return;
        if (IsOpen)
        {
            Close();
            return;
        }

        Template.SetActive(true);
        ItemText.Enabled = false;
        var content = (RectTransform)item.Parent!;
        var height = item.Size.Y;
        content.Size = content.Size with { Y = height * Options.Count };
        PlaceRow(item, value, height);
        for (var i = 0; i < Options.Count; i++)
            AddRow(content, i, height);
    }

    /// <summary>A touch beside the list closes it.</summary>
    public void LateUpdate()
    {
        if (!IsOpen)
            return;
        foreach (var e in input.Events)
        {
            if (e.Kind != InputKind.PointerDown)
                continue;
            var touchedNode = pointers.NodeAt(Singletons.Get<UiScreen>().ToUnits(e.Position));
            if (!IsInside(touchedNode))
                Close();
        }
    }

    protected override void Awake()
    {
        Template?.SetActive(false);
        Show();
    }

    private void AddRow(RectTransform content, int index, float height)
    {
        var rect = new RectTransform();
        var row = new SceneObject(Options[index], rect, content.SceneObject);
        PlaceRow(rect, index, height);
        row.AddComponent<Button>().Click = () =>
        {
            Value = index;
            Close();
        };
        var samplePlace = ItemText!.Rect;
        var place = new RectTransform
        {
            AnchorMin = samplePlace.AnchorMin,
            AnchorMax = samplePlace.AnchorMax,
            Pivot = samplePlace.Pivot,
            SizeDelta = samplePlace.SizeDelta,
            AnchoredPosition = samplePlace.AnchoredPosition,
        };
        var label = new SceneObject("Text", place, row).AddComponent<Label>();
        label.Text = Options[index];
        label.FontSize = ItemText.FontSize;
        label.Color = ItemText.Color;
        label.Align = ItemText.Align;
        label.Look = ItemText.Look;
        rows.Add(row);
    }

    private static void PlaceRow(RectTransform row, int index, float height)
    {
        row.AnchorMin = new(0, 1);
        row.AnchorMax = Vector2.One;
        row.Pivot = new(0.5f, 1);
        row.SizeDelta = new(0, height);
        row.AnchoredPosition = new(0, -index * height);
    }

    private void Close()
    {
        foreach (var row in rows)
            row.Destroy();
        rows.Clear();
        Template?.SetActive(false);
    }

    /// <summary>Whether a node belongs to this control, its open list included.</summary>
    private bool IsInside(SceneObject? hit)
    {
        for (var node = hit; node is not null; node = node.Transform.Parent?.SceneObject)
            if (node == SceneObject)
                return true;
        return false;
    }

    private void Show()
    {
        if (CaptionLabel.Exists())
            CaptionLabel.Text = value < Options.Count ? Options[value] : "";
    }
}
