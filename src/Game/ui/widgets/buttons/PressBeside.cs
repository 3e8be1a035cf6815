using Engine.Ui;

namespace Game.Ui;

/// <summary>Lies on the veil beside a window with a cross: a press there does what the cross does.</summary>
public sealed class PressBeside : Component, IPointerClick
{
    /// <summary>A press that was meant for what lay here before must not close the window.</summary>
    private const float DelaySeconds = 0.5f;

    private double shownAt;

    public ButtonCtrl? Cross { get; set; }

    public void OnPointerClick(PointerEvent e)
    {
        if (GameTime.RealNow - shownAt >= DelaySeconds && Cross is { Enable: true, SceneObject.ActiveInHierarchy: true })
            Cross.onClick?.Invoke();
    }

    protected override void OnEnable() => shownAt = GameTime.RealNow;
}
