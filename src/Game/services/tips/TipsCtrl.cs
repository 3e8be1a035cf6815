using System.Numerics;
using Engine.Ui;
using Game.Battle;

namespace Game.Services;

/// <summary>A card with a title and a text. It slides in, stays for about three seconds of the battle, and slides out.</summary>
public sealed partial class TipsCtrl : Component, IUpdate
{
    private const float SlideDistance = 60;
    private const float StaySeconds = 2.8f;
    private const float SlideSeconds = 0.2f;

    [View] public Label Title = null!;
    [View] public Label Text = null!;
    [View] public CanvasGroup Group = null!;

    private Sequence? motion;
    private Action showNext = static () => { };

    public bool IsShown => SceneObject.ActiveSelf;

    /// <summary>Shows the card with a new text.</summary>
    /// <param name="onReadyForNext">Called when the next card may come.</param>
    public void Init(string title, string text, Action onReadyForNext)
    {
        Title.Text = title;
        Text.Text = text;
        showNext = onReadyForNext;
        SceneObject.SetActive(true);
        SoundManager.Instance?.PlayUI(Sounds.Tip);
        motion?.Kill();
        motion = Tweens.New().EndWith(this).Change(SlideSeconds, SetProgress).Wait(StaySeconds).Call(Leave);
    }

    /// <summary>Hides the card while the battle is paused. It would lie over the window that has paused it.</summary>
    public void Update() => Transform.LocalScale = new(GameLogic.Paused ? 0 : 1);

    /// <summary>Sends the card away before its time. The next one comes at once.</summary>
    public void PlayMiss()
    {
        motion?.Kill();
        motion = SlideOut().Call(() => SceneObject.SetActive(false));
        showNext();
    }

    private void Leave() => motion = SlideOut().Call(() =>
    {
        SceneObject.SetActive(false);
        showNext();
    });

    private Sequence SlideOut() => Tweens.New().EndWith(this).Change(SlideSeconds, progress => SetProgress(1 - progress));

    private void SetProgress(float progress)
    {
        Group.Alpha = progress;
        Group.Transform.LocalPosition = new Vector3(0, SlideDistance * (1 - progress), 0);
    }
}
