namespace Engine.Ui;

/// <summary>What a player can use, unless it or a group around it is switched off.</summary>
public abstract class Control : Component
{
    public RectTransform Rect => (RectTransform)Transform;

    public bool Interactable { get; set; } = true;

    /// <summary>
    /// Set while the work of the last press isn't done, such as a question to the server. Until then a press does nothing.
    /// </summary>
    public bool IsWaiting { get; set; }

    /// <summary>
    /// Whether each press turns it round, and its words with it. So a second press soon after the first is meant, whatever it says by then.
    /// </summary>
    public bool IsSwitch { get; set; }

    /// <summary>What is seen as the control. Many show nothing themselves, but fill a cell.</summary>
    public SceneObject Look
    {
        get
        {
            var isBare = Transform.ChildCount == 0 && SceneObject.GetComponent<Graphic>() is null;
            return isBare && Transform.Parent is RectTransform cell && cell.Size == Rect.Size ? cell.SceneObject : SceneObject;
        }
    }

    /// <summary>Whether it is seen as something to press. What is as wide as the screen only closes what lies before it.</summary>
    internal bool IsButton => Interactable && HasWork && Rect.Size.X < UiScreen.Width;

    /// <summary>Whether the control answers the player now.</summary>
    public bool IsUsable => IsSwitchedOn && !CanvasGroup.IgnoresPresses(SceneObject);

    /// <summary>Whether a press does something, if the control can be used.</summary>
    protected virtual bool HasWork => false;

    /// <summary>Whether the control would answer, had it been there for long enough.</summary>
    protected bool IsSwitchedOn
    {
        get
        {
            if (!Interactable || IsWaiting || !IsRunning)
                return false;
            for (var node = Transform; node is not null; node = node.Parent!)
                if (node.SceneObject.GetComponent<CanvasGroup>() is { IsRunning: true, Interactable: false })
                    return false;
            return true;
        }
    }

    /// <summary>Does the work of a press.</summary>
    protected void Press(Action action)
    {
        if (!IsWaiting)
            Singletons.Get<PressRule>().Apply(this, action);
    }
}
