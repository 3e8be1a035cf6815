using Engine.Ui;

namespace Game.Ui;

/// <summary>For panels outside the frame of the pop-ups: they swing in like those, whenever they are shown.</summary>
public sealed class SwingIn : Component
{
    protected override void OnEnable() => SceneObject.GetOrAddComponent<MotionPlayer>().Play("FrontEvent_Show");
}
