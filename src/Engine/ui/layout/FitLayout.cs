namespace Engine.Ui;

/// <summary>Makes a node as large as what it holds.</summary>
public abstract class FitLayout : LayoutNode
{
    /// <summary>The room that is added to the size of what the node holds.</summary>
    public float Padding { get; set; }

    public float MinLength { get; set; }

    public float MaxLength { get; set; } = float.MaxValue;

    protected float Fit(float length) => Math.Clamp(length + Padding, MinLength, MaxLength);
}

/// <summary>Makes a node as wide as the first text on or below it: the ribbon of a title, a price.</summary>
public sealed class HugLayout : FitLayout
{
    internal override void Arrange()
    {
        if (SceneObject.GetComponentInChildren<Label>(alsoInactive: true) is { } text)
            Rect.SizeDelta = Rect.SizeDelta with { X = text.Enabled ? Fit(text.PreferredWidth) : MinLength };
    }
}

/// <summary>Makes a node as high as the column inside it, or else as its text: a sheet of rules, the content of a box.</summary>
public sealed class TallLayout : FitLayout
{
    internal override void Arrange()
    {
        var length = SceneObject.GetComponentInChildren<ColumnLayout>()?.PreferredLength
            ?? SceneObject.GetComponentInChildren<Label>()?.PreferredHeight;
        if (length is not null)
            Rect.SizeDelta = Rect.SizeDelta with { Y = Fit(length.Value) };
    }
}
