using System.Numerics;

namespace Screens.Events;

/// <summary>The fisherman on his pier. He casts, a fish bites, and he pulls it out.</summary>
public sealed partial class Pier : Component
{
    private const int SplashEffect = 10008564;

    /// <summary>Where a fish begins to rise, and where it ends.</summary>
    private const float WaterY = -145, LandingY = 160;

    /// <summary>How long the fisherman waits for a bite, holds the line after that, and pulls the fish out.</summary>
    private const float WaitSeconds = 2, HoldSeconds = 1, PullSeconds = 4.2f;

    /// <summary>How long a hooked fish swims on. Before that has ended it already rises, and lifts its head.</summary>
    private const float SwimSeconds = 1.5f, DeepSeconds = 0.5f, RiseSeconds = 3.5f, TurnSeconds = 2;

    /// <summary>
    /// The kinds of fish, with the smallest first: the picture, the effect of the bite, from where to where the fish swims, and its scale.
    /// </summary>
    private static readonly (string Picture, int BiteEffect, float StartX, float EndX, float Scale)[] fishKinds =
    [
        ("FishModel04", 10008563, -30, -58, 0.7f),
        ("FishModel02", 10008561, -120, -70, 0.9f),
        ("FishModel03", 10008562, -120, -70, 1.1f),
        ("FishModel01", 10008560, -30, -58, 1.4f),
    ];

    [View] private MotionPlayer Fisher = null!;
    [View] private RectTransform FishHolder = null!;
    [View] private Image FishImg = null!;
    [View] private SceneObject FishEffectParent = null!;

    private readonly EffectLoader biteEffect = new(), splash = new();
    private Sequence? casting;

    public bool IsBusy { get; private set; }

    /// <summary>Where the last fish is on the screen.</summary>
    public Vector3 FishPosition => FishHolder.Position;

    /// <summary>Shows how a fish is caught.</summary>
    /// <param name="fishSize">The size of the fish, from 1 for the smallest.</param>
    /// <param name="isSkipping">Whether the fish stays where it bites, and is not shown.</param>
    /// <param name="onLanded">Called when the fish has landed.</param>
    /// <returns>False when there is nothing to show.</returns>
    public bool Play(int fishSize, bool isSkipping, Action onLanded)
    {
        EndCast();
        if (fishSize < 1 || fishSize > fishKinds.Length)
            return false;
        var kind = fishKinds[fishSize - 1];
        FishHolder.AnchoredPosition = new(kind.StartX, WaterY);
        if (isSkipping)
            return false;
        IsBusy = true;
        SoundManager.Instance?.PlayUI(Sounds.Cast);
        Fisher.Play("FisherCast");
        casting = Tweens.New().InRealTime().EndWith(this).HurriedBy(new())
            .Wait(WaitSeconds).Call(() => biteEffect.PlayUIEffect(kind.BiteEffect, FishEffectParent.Transform))
            .Wait(HoldSeconds).Call(() =>
            {
                SpriteManager.GetMain(kind.Picture, FishImg);
                FishHolder.SceneObject.SetActive(true);
                Fisher.Play("FisherPull");
            })
            .Change(PullSeconds, progress =>
            {
                var seconds = progress * PullSeconds;
                var swum = Math.Min(1, seconds / SwimSeconds);
                var risen = Math.Clamp((seconds - DeepSeconds) / RiseSeconds, 0, 1);
                var turned = Math.Clamp((seconds - DeepSeconds) / TurnSeconds, 0, 1);
                var direction = Math.Sign(kind.EndX - kind.StartX);
                FishHolder.AnchoredPosition = new(float.Lerp(kind.StartX, kind.EndX, swum), float.Lerp(WaterY, LandingY, risen));
                FishHolder.LocalEulerAngles = new(0, 0, 90 * turned * direction);
                FishHolder.LocalScale = new(-direction * kind.Scale, kind.Scale, 1); // in the pictures all look to the left
            }, Ease.Linear)
            .Call(() =>
            {
                EndCast();
                splash.PlayUIEffect(SplashEffect, FishEffectParent.Transform);
                SoundManager.Instance?.PlayUI(Sounds.Catch);
                onLanded();
            });
        return true;
    }

    /// <summary>Ends the cast, and lets the fisherman wait.</summary>
    public void EndCast()
    {
        casting?.Kill();
        IsBusy = false;
        FishHolder.SceneObject.SetActive(false);
        biteEffect.StopLoad();
        splash.StopLoad();
        Fisher.Play("Sway");
    }
}
