using Engine.Ui;

namespace Game.Ui;

/// <summary>The frame around a pop-up: it swings in when the window opens and out when it closes, also while the game is paused.</summary>
public sealed class FrontEventCtrl : Component
{
    private MotionPlayer? ani;

    /// <summary>Takes hold of what moves it, once.</summary>
    public void Init() => ani ??= SceneObject.GetOrAddComponent<MotionPlayer>();

    /// <summary>While it swings out it answers no more: a second tap would do again what the first one has done.</summary>
    public void Play(bool value)
    {
        SceneObject.GetOrAddComponent<CanvasGroup>().Interactable = value;
        Init();
        ani!.Play(value ? "FrontEvent_Show" : "FrontEvent_Hide");
    }
}
