using Engine.Ui;

namespace Game.Ui;

/// <summary>The frame around a pop-up. It swings in when the window opens and out when it closes, even while the game is paused.</summary>
public sealed class FrontEventCtrl : Component
{
    private MotionPlayer? motions;

    /// <summary>Finds the component that moves the frame.</summary>
    public void Init() => motions ??= SceneObject.GetOrAddComponent<MotionPlayer>();

    /// <summary>Swings the frame in or out. While it swings out it does not react to taps, so that a double tap acts only once.</summary>
    public void Play(bool isOpening)
    {
        SceneObject.GetOrAddComponent<CanvasGroup>().Interactable = isOpening;
        Init();
        motions!.Play(isOpening ? "FrontEvent_Show" : "FrontEvent_Hide");
    }
}
