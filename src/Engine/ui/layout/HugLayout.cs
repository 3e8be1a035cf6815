namespace Engine.Ui;

/// <summary>Makes a node as wide or as high as the first text on or below it: a title's ribbon, a price, a sheet of rules.</summary>
public sealed class HugLayout : LayoutNode
{
    public float Padding { get; set; }

    public float Least { get; set; }

    public float Most { get; set; } = float.MaxValue;

    /// <summary>Set: it is the height that follows the text.</summary>
    public bool IsTall { get; set; }

    internal override void Arrange()
    {
        if (SceneObject.GetComponentInChildren<Label>(alsoInactive: true) is not { } text)
            return;
        var length = !text.Enabled ? 0 : Padding + (IsTall ? text.PreferredHeight : text.PreferredWidth);
        length = Math.Clamp(length, Least, Most);
        Rect.SizeDelta = IsTall ? Rect.SizeDelta with { Y = length } : Rect.SizeDelta with { X = length };
    }
}
