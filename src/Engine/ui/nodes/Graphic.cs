namespace Engine.Ui;

/// <summary>How a picture or a text is painted.</summary>
public enum Paint
{
    Normal,

    /// <summary>Without colours: what is not available.</summary>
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
        set
        {
            if (field == value)
                return;
            field = value;
            Change();
        }
    } = Color.White;

    public Paint Paint
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Change();
        }
    }

    /// <summary>Keeps touches from what lies beneath, though it does not answer them itself.</summary>
    public bool Blocks { get; set; }

    /// <summary>Puts what it shows into the picture.</summary>
    protected internal abstract void Draw(Brush brush);

    /// <summary>Says that it looks different now.</summary>
    protected void Change() => Screen.Change();

    protected override void OnEnable() => Change();

    protected override void OnDisable() => Change();
}
