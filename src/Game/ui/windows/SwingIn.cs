using Engine.Ui;

namespace Game.Ui;

/// <summary>Makes a panel swing in when it is shown, as pop-ups do. It is for panels that do not lie in the frame of a pop-up.</summary>
public sealed class SwingIn : Component
{
    protected override void OnEnable() => SceneObject.GetOrAddComponent<MotionPlayer>().Play("FrontEvent_Show");
}
