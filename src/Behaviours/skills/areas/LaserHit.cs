/*
 * Each attack starts a slide from the beam's present position to where its target stands then,
 * while Update replaces a target that is dead or missing with the hero's own.
 */
namespace Game.Battle;

/// <summary>A beam on the ground that slides after the hero's target.</summary>
public sealed class LaserHit : BeatingArea, IUpdate
{
    private EntityBase? target;
    private float slideSeconds;
    private Sequence? slide;

    [ForScripts]
    public void SetTarget(EntityBase? entity) => target = entity;

    public void Update()
    {
        if (!target.IsAlive())
            target = GameLogic.Self?.m_HatredTarget;
    }

    /// <summary>Arguments: hit ratio, seconds, seconds of each slide, seconds between two hits.</summary>
    protected override void OnArgs()
    {
        slideSeconds = GetArgs<float>(2);
        SceneObject.GetOrAddComponent<AutoDespawn>().SetDespawnTime(GetArgs<float>(1));
        HitEvery(GetArgs<float>(3));
    }

    protected override void OnAttack()
    {
        base.OnAttack();
        // Without a living target, a slide already under way still runs to its end.
        if (!target.IsAlive())
            return;
        var from = Transform.Position;
        var to = target.position with { Y = 0 };
        // With slides of 1 second and hits every 0.5, the old slide is still running here, and
        // both would set the position.
        slide?.Kill();
        slide = Tweens.New()
            .Change(slideSeconds, progress => Transform.Position = System.Numerics.Vector3.Lerp(from, to, progress), Ease.Linear);
    }

    protected override void OnDeInit()
    {
        // A slide left running would go on moving this object after its end.
        slide?.Kill();
        slide = null;
        target = null;
        base.OnDeInit();
    }
}
