using Engine.Ui;

namespace Game.Ui;

/// <summary>The frame around a pop-up. It swings in when the window opens and out when it closes, even while the game is paused.</summary>
public sealed class FrontEventCtrl : Component
{
    private const string Showing = "FrontEvent_Show", ShowingAgain = "FrontEvent_Again", Hiding = "FrontEvent_Hide";

    private MotionPlayer? motions;

    /// <summary>Finds the component that moves the frame.</summary>
    public void Init() => motions ??= SceneObject.GetOrAddComponent<MotionPlayer>();

    /// <summary>Swings the frame in or out. While it swings out it does not react to taps, so that a double tap acts only once.</summary>
    public void Play(bool isOpening)
    {
        var group = SceneObject.GetOrAddComponent<CanvasGroup>();
        group.Interactable = isOpening;
        Init();
        if (!isOpening)
        {
            motions!.Play(Hiding);
        }
        else if (motions!.PlayingMotion == Hiding)
        {
            // A question follows another one: what lies beneath both would flash up if the frame came from nothing.
            group.Alpha = 1;
            motions.Play(ShowingAgain);
        }
        else
        {
            motions.Play(Showing);
        }
    }
}
