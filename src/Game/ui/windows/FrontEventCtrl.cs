using Engine.Ui;

namespace Game.Ui;

/// <summary>The frame around a pop-up: it swings in when the window opens and out when it closes, also while the game is paused.</summary>
public sealed class FrontEventCtrl : Component
{
    private MotionPlayer? ani;

    public void Play(bool value) => (ani ??= SceneObject.GetOrAddComponent<MotionPlayer>()).Play(value ? "FrontEvent_Show" : "FrontEvent_Hide");
}
