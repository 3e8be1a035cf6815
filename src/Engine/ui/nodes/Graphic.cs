namespace Engine.Ui;

/// <summary>How a picture or a text is painted.</summary>
public enum PaintMode
{
    Normal,

    /// <summary>For what is not available: frames lose their colours, and pictures keep a trace of theirs, so that they can be told apart.</summary>
    Gray,
}

/// <summary>What a node shows: a picture, a text, sparks. A node has at most one.</summary>
public abstract class Graphic : Component
{
    private protected readonly UiScreen Screen = Singletons.Get<UiScreen>();

    public RectTransform Rect => (RectTransform)Transform;

    /// <summary>Multiplies the colours of what is shown.</summary>
    public Color Color
    {
        get;
        set => Set(ref field, value);
    } = Color.White;

    public PaintMode PaintMode
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Whether touches stop here and do not reach what lies beneath, though nothing here answers them.</summary>
    public bool BlocksTouches { get; set; }

    /// <summary>Draws what the node shows.</summary>
    protected internal abstract void Draw(Brush brush);

    /// <summary>Says that the node looks different now.</summary>
    protected void MarkChanged() => Screen.MarkChanged();

    /// <summary>Sets something that can be seen.</summary>
    private protected void Set<T>(ref T field, T value) where T : struct
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        MarkChanged();
    }

    protected override void OnEnable() => MarkChanged();

    protected override void OnDisable() => MarkChanged();
}
