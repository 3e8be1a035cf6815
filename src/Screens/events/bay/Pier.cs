using System.Numerics;

namespace Screens.Events;

/// <summary>The fisherman on his pier. He casts, something bites, and he pulls it out.</summary>
public sealed partial class Pier : Component
{
    private const int Splash = 10008564;
    private const float Water = -145, Height = 160;

    /// <summary>How the fish bite, from the smallest on, and where each leaves the water and lands.</summary>
    private static readonly (int Bite, float From, float To, float Size)[] kinds =
        [(10008563, -30, -58, 0.7f), (10008561, -120, -70, 0.9f), (10008562, -120, -70, 1.1f), (10008560, -30, -58, 1.4f)];

    [View] private MotionPlayer Fisher = null!;
    [View] private RectTransform FishHolder = null!;
    [View] private SceneObject FishEffectParent = null!;

    private readonly EffectLoader bite = new(), splash = new();
    private Sequence? casting;

    public bool IsBusy { get; private set; }

    /// <summary>Where the last fish is.</summary>
    public Vector3 Catch => FishHolder.Position;

    /// <param name="fish">How large it is, from 1 for the smallest.</param>
    /// <param name="landed">Called when it is out of the water.</param>
    /// <returns>False when nothing can be seen of such a fish.</returns>
    public bool Play(int fish, Action landed)
    {
        Rest();
        if (fish < 1 || fish > kinds.Length)
            return false;
        var kind = kinds[fish - 1];
        IsBusy = true;
        SoundManager.Instance?.PlayUI(Sounds.Cast);
        Fisher.Play("FisherCast");
        casting = Tweens.New().RealTime().With(this)
            .Wait(2).Call(() => bite.PlayUIEffect(kind.Bite, FishEffectParent.Transform))
            .Wait(1).Call(() =>
            {
                FishHolder.LocalScale = new(kind.Size, kind.Size, 1);
                FishHolder.SceneObject.SetActive(true);
                Fisher.Play("FisherPull");
            })
            .Change(4.2f, part =>
            {
                FishHolder.AnchoredPosition = new(float.Lerp(kind.From, kind.To, part), float.Lerp(Water, Height, part));
                FishHolder.LocalEulerAngles = new(0, 0, 90 * part);
            })
            .Call(() =>
            {
                Rest();
                splash.PlayUIEffect(Splash, FishEffectParent.Transform);
                SoundManager.Instance?.PlayUI(Sounds.Catch);
                landed();
            });
        return true;
    }

    public void Rest()
    {
        casting?.Kill();
        IsBusy = false;
        FishHolder.SceneObject.SetActive(false);
        bite.StopLoad();
        splash.StopLoad();
        Fisher.Play("Sway");
    }
}
