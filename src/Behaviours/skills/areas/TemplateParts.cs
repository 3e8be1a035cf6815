using System.Numerics;

namespace Game.Battle;

// Components that recipes of effects and bullets name

/// <summary>Switches the colliders of its object on or off, some seconds after it was shown.</summary>
public sealed class ColliderEnable() : Countdown(0)
{
    [ForScripts]
    public float DelayTime { get => Seconds; set => Seconds = value; }

    /// <summary>Whether the colliders are switched on after the delay. Otherwise they are switched off then.</summary>
    public bool bDelayEnable { get; set; }

    public void SetColliderEnable(bool enable)
    {
        foreach (var component in SceneObject.Components)
            if (component is Collider collider)
                collider.Enabled = enable;
    }

    protected override void Restart()
    {
        base.Restart();
        SetColliderEnable(!bDelayEnable);
    }

    protected override void OnOver() => SetColliderEnable(bDelayEnable);
}

/// <summary>A spear from the sky: first a mark, and shortly before it hurts the spear.</summary>
public sealed class GodSpearHit : Component
{
    private const float SpearLeadSeconds = 0.25f;

    private Sequence? fallTimer;

    public SceneObject? tagTrans { get; set; }

    public SceneObject? hitTrans { get; set; }

    /// <param name="secondsUntilHit">Seconds until it hurts.</param>
    public void PlayHitEffect(float secondsUntilHit)
    {
        Show(false);
        var secondsUntilFall = secondsUntilHit - SpearLeadSeconds;
        Debug.LogFormat("delayTime:{0}", secondsUntilFall);
        fallTimer = Tweens.After(secondsUntilFall, () => Show(true));
    }

    protected override void OnEnable() => Show(false);

    protected override void OnDisable() => fallTimer?.Kill();

    private void Show(bool showsSpear)
    {
        fallTimer?.Kill();
        tagTrans?.SetActive(!showsSpear);
        hitTrans?.SetActive(showsSpear);
    }
}

/// <summary>Hurts the hero a moment after he has touched it.</summary>
public sealed class BulletHitPlayer : Component, IContacts
{
    /// <summary>Seconds that it lies there if nobody touches it.</summary>
    public float alltime { get; set; } = 10;

    /// <summary>Seconds from the touch to the hit.</summary>
    public float hitDelay { get; set; } = 1;

    /// <summary>Seconds from the touch to its end.</summary>
    public float hitDelayDestroy { get; set; } = 1;

    /// <summary>What it does to the hero's health: below 0 for damage.</summary>
    public int hitValue { get; set; } = -100;

    public void OnContactEnter(Collider ownBody, Collider other)
    {
        if (!GameLogic.Release.Entity.IsSelfObject(other.SceneObject))
            return;
        SceneObject.GetOrAddComponent<AutoDestroy>().SetDestroyTime(hitDelayDestroy);
        // When both times are the same, it hits with its end.
        if (hitDelay <= hitDelayDestroy)
            GameLogic.Release.MapCreatorCtrl.After(hitDelay, () => GameLogic.SendHit_Trap(GameLogic.Self, hitValue));
    }

    public void OnContactExit(Collider ownBody, Collider other)
    {
    }

    protected override void Start() => SceneObject.GetOrAddComponent<AutoDestroy>().SetDestroyTime(alltime);
}

/// <summary>Two places that belong together.</summary>
public sealed class Line : Component
{
    [ForScripts]
    public Vector3 p0 { get; set; }

    [ForScripts]
    public Vector3 p1 { get; set; }
}
