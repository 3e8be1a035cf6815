namespace Engine.Ui;

/// <summary>Makes a node as large as what it holds.</summary>
public abstract class FitLayout : LayoutNode
{
    /// <summary>Room around what it holds.</summary>
    public float Padding { get; set; }

    public float Least { get; set; }

    public float Most { get; set; } = float.MaxValue;

    protected float Fit(float length) => Math.Clamp(length + Padding, Least, Most);
}

/// <summary>As wide as the first text on or below it: a title's ribbon, a price.</summary>
public sealed class HugLayout : FitLayout
{
    internal override void Arrange()
    {
        if (SceneObject.GetComponentInChildren<Label>(alsoInactive: true) is { } text)
            Rect.SizeDelta = Rect.SizeDelta with { X = text.Enabled ? Fit(text.PreferredWidth) : Least };
    }
}

/// <summary>As high as the column inside it, or else as its text: a sheet of rules, what is in a box.</summary>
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
