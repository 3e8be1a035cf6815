namespace Engine.Ui;

/// <summary>What a player can use, unless it or a group around it is switched off.</summary>
public abstract class Control : Component
{
    public RectTransform Rect => (RectTransform)Transform;

    public bool Interactable { get; set; } = true;

    /// <summary>Set when it answers the player now.</summary>
    public virtual bool IsUsable
    {
        get
        {
            if (!Interactable || !IsRunning)
                return false;
            for (var at = Transform; at is not null; at = at.Parent!)
                if (at.SceneObject.GetComponent<CanvasGroup>() is { IsRunning: true, Interactable: false })
                    return false;
            return true;
        }
    }
}
