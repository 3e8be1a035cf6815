using System.Numerics;
using Engine.Ui;

namespace Game.Services;

/// <summary>
/// Base of short messages above all windows. A message fades in, stays and fades out. Then it can be used for the next text.
/// </summary>
public abstract class FadingTip : Component
{
    private const float FullAlpha = 0.9f;
    private const float FirstScale = 0.7f;
    private const float FadeInSeconds = 0.2f, FadeOutSeconds = 0.3f, MoveUpSeconds = 0.1f;

    private Sequence? fading, rising;

    /// <summary>Where the message stands once its present move up has ended.</summary>
    private Vector3 restPosition;

    /// <summary>Whether the message can be seen.</summary>
    public bool IsPlay { get; private set; }

    /// <summary>When the message began to say what it says now, in real seconds.</summary>
    public double ShownAt { get; private set; }

    /// <summary>Whether the message fades out, because the player has gone on.</summary>
    internal bool IsLeaving { get; private set; }

    /// <summary>How far it stands above its usual place, because there is something to read.</summary>
    internal float Lift { get; set; }

    /// <summary>Where on the screen it is drawn once its present move up has ended.</summary>
    internal Rect RestArea
    {
        get
        {
            var middle = new Vector2(restPosition.X, restPosition.Y);
            return new(middle - Plate.Size / 2, middle + Plate.Size / 2);
        }
    }

    /// <summary>What the message is written on.</summary>
    protected virtual RectTransform Plate => (RectTransform)Transform;

    protected abstract CanvasGroup FadingGroup { get; }

    /// <summary>Moves the message up, to make room for the next one. One that begins just now stands there at once.</summary>
    public void MoveUp(float distance)
    {
        var to = restPosition with { Y = restPosition.Y + distance };
        restPosition = to;
        rising?.Kill();
        if (ShownAt == GameTime.RealNow)
        {
            Transform.LocalPosition = to;
            return;
        }

        var from = Transform.LocalPosition;
        rising = Tweens.New().InRealTime().Change(MoveUpSeconds, progress => Transform.LocalPosition = Vector3.Lerp(from, to, progress));
    }

    /// <summary>Stops the fading, so that the message stays as it is now.</summary>
    public void StopAniFade() => fading?.Kill();

    /// <summary>Hides the message at once.</summary>
    public void Hide()
    {
        StopAniFade();
        End();
    }

    /// <summary>Lets the message fade out sooner.</summary>
    internal void Leave()
    {
        IsLeaving = true;
        fading?.Kill();
        fading = FadeOut(Tweens.New().InRealTime());
    }

    protected void Play(Vector3 position, float seconds)
    {
        Begin(position, alpha: 0);
        FadeInAndOut(seconds);
    }

    /// <summary>Lets a message that is shown stay as long as a new one.</summary>
    protected void Prolong(float seconds)
    {
        ShownAt = GameTime.RealNow;
        fading?.Kill();
        FadeInAndOut(seconds);
    }

    private void FadeInAndOut(float seconds)
    {
        var from = FadingGroup.Alpha;
        IsLeaving = false;
        fading = FadeOut(Tweens.New().InRealTime()
            .Change(FadeInSeconds, progress => FadingGroup.Alpha = float.Lerp(from, FullAlpha, progress))
            .AlsoChange(FadeInSeconds, progress => FadingGroup.Transform.LocalScale = new(float.Lerp(FirstScale, 1, progress)), Ease.OutBack)
            .Wait(seconds));
    }

    /// <summary>Lets the message fade out at the end of a sequence.</summary>
    private Sequence FadeOut(Sequence sequence) =>
        sequence.Change(FadeOutSeconds, progress => FadingGroup.Alpha = FullAlpha * (1 - progress)).Call(End);

    /// <summary>Shows the message for one second, without fading.</summary>
    protected void ShowStill(Vector3 position)
    {
        Begin(position, alpha: 1);
        fading = Tweens.New().InRealTime().Wait(1).Call(End);
    }

    private void Begin(Vector3 position, float alpha)
    {
        IsPlay = true;
        ShownAt = GameTime.RealNow;
        SceneObject.SetActive(true);
        FadingGroup.Alpha = alpha;
        FadingGroup.Transform.LocalScale = Vector3.One;
        Transform.LocalPosition = position;
        restPosition = position;
        fading?.Kill();
        rising?.Kill();
    }

    private void End()
    {
        IsPlay = false;
        Lift = 0;
        SceneObject.SetActive(false);
    }
}
