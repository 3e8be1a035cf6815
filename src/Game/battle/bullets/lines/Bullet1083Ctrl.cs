/*
 * Each enabling replays one tween sequence that stretches the bolt along Y in 0.1 s, shows the
 * flash, holds for 0.2 s and narrows the bolt along X in 0.2 s, 0.5 s in all.
 */
namespace Game.Battle;

/// <summary>A bolt of lightning that strikes down and fades.</summary>
public sealed class Bullet1083Ctrl : Component
{
    private Sequence? strike;

    public Transform? lightning { get; set; }

    /// <summary>The flash where it strikes.</summary>
    public SceneObject? hit { get; set; }

    protected override void OnEnable()
    {
        const float StrikeSeconds = 0.1f;
        const float StaySeconds = 0.2f;
        const float FadeSeconds = 0.2f;
        // A sequence still running from an earlier enabling would write the same scale as the new
        // one.
        strike?.Kill();
        hit?.SetActive(false);
        if (lightning is not { } bolt)
            return;
        bolt.LocalScale = new(1, 0, 1);
        strike = Tweens.New()
            .Change(StrikeSeconds, progress => bolt.LocalScale = bolt.LocalScale with { Y = progress })
            .Call(() => hit?.SetActive(true))
            .Wait(StaySeconds)
            .Change(FadeSeconds, progress => bolt.LocalScale = bolt.LocalScale with { X = 1 - progress });
    }

    protected override void OnDisable() => strike?.Kill();
}
