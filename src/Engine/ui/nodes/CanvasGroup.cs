namespace Engine.Ui;

/// <summary>Fades everything below a node, and can let touches through it.</summary>
public sealed class CanvasGroup : Component
{
    private readonly UiScreen screen = Singletons.Get<UiScreen>();

    public float Alpha
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            screen.MarkChanged();
        }
    } = 1;

    /// <summary>When it is off, buttons and fields below the node do not answer, but they still take the touches.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>When it is off, touches go through the node to what lies beneath.</summary>
    public bool BlocksTouches { get; set; } = true;

    protected override void OnEnable() => screen.MarkChanged();

    protected override void OnDisable() => screen.MarkChanged();
}
