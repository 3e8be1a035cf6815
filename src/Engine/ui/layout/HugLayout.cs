namespace Engine.Ui;

/// <summary>Makes a node as wide as the first text on or below it: a title's ribbon, a price.</summary>
public sealed class HugLayout : LayoutNode
{
    public float Padding { get; set; }

    public float Least { get; set; }

    public float Most { get; set; } = float.MaxValue;

    internal override void Arrange()
    {
        if (SceneObject.GetComponentInChildren<Label>(alsoInactive: true) is { } text)
            Rect.SizeDelta = Rect.SizeDelta with { X = Math.Clamp(text.Enabled ? text.PreferredWidth + Padding : 0, Least, Most) };
    }
}
