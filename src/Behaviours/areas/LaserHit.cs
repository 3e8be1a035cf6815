/*
 * Moves a beam towards a target in slides, one for each attack. Update replaces a missing or dead
 * target with the one the hero has in m_HatredTarget, and OnAttack, after the base attack, starts
 * a slide to where the target stands then.
 */
namespace Game.Battle;

/// <summary>A beam on the ground that slides after the hero's target.</summary>
public sealed class LaserHit : BeatingArea, IUpdate
{
    private EntityBase? target;
    private float duration;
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
        duration = GetArgs<float>(2);
        SceneObject.GetOrAddComponent<AutoDespawn>().SetDespawnTime(GetArgs<float>(1));
        HitEvery(GetArgs<float>(3));
    }

    protected override void OnAttack()
    {
        base.OnAttack();
        if (!target.IsAlive())
            return;
        var from = Transform.Position;
        // The goal is fixed for the whole slide and lies at height 0.
        var to = target.position with { Y = 0 };
        // Two slides at once would both write the position.
        slide?.Kill();
        slide = Tweens.New()
            .Change(duration, progress => Transform.Position = System.Numerics.Vector3.Lerp(from, to, progress), Ease.Linear);
    }

    protected override void OnDeInit()
    {
        slide?.Kill();
        slide = null;
        target = null;
        base.OnDeInit();
    }
}
