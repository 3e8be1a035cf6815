namespace Game.Battle;

/// <summary>A bolt of lightning that strikes down and fades.</summary>
public sealed class Bullet1083Ctrl : Component
{
    private Sequence? seq;

    public Transform? lightning { get; set; }

    /// <summary>The flash where it strikes.</summary>
    public SceneObject? hit { get; set; }

    protected override void OnEnable()
    {
        const float Strike = 0.1f, Stay = 0.2f, Fade = 0.2f;
        seq?.Kill();
        hit?.SetActive(false);
        if (lightning is not { } bolt)
            return;
        bolt.LocalScale = new(1, 0, 1);
        seq = Tweens.New()
            .Change(Strike, part => bolt.LocalScale = bolt.LocalScale with { Y = part })
            .Call(() => hit?.SetActive(true))
            .Wait(Stay)
            .Change(Fade, part => bolt.LocalScale = bolt.LocalScale with { X = 1 - part });
    }

    protected override void OnDisable() => seq?.Kill();
}
