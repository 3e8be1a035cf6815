/*
 * Builds an electric fence from posts, which hold a position and a lifetime, and wires, which are
 * drawn between two posts and carry the trigger that hurts. UpdatePos ties a wire to its posts,
 * and Update then redraws it and fits its collider in each frame. Lifetimes run through
 * AutoDestroy: a hit or a wrong length shortens that of the wire, and when the wire goes it takes
 * both posts along.
 */
using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>A post of an electric fence.</summary>
public sealed class GridNodeCtrl : Component
{
    private AutoDestroy Lifetime => SceneObject.GetOrAddComponent<AutoDestroy>();

    public Vector3 pos { get; private set; }

    /// <param name="onDestroyed">Called when the post disappears.</param>
    public void UpdatePos(Vector3 position, float seconds, Action<GridNodeCtrl>? onDestroyed)
    {
        pos = position;
        Lifetime.SetDestroyAction(() => onDestroyed?.Invoke(this));
        UpdateAutoDestroy(seconds);
    }

    public void UpdateAutoDestroy(float seconds) => Lifetime.SetDestroyTime(seconds);

    public float GetLeftTime() => Lifetime.GetLeftTime();
}

/// <summary>The wire between two posts. It hits the first fighter who touches it, and then disappears together with its posts.</summary>
public sealed class GridRendererCtrl : SkillAloneAttrGoodBase, IUpdate
{
    private const float SecondsAfterHit = 0.2f;

    private BeamLine line = null!;
    private BoxCollider boxCollider = null!;
    private GridNodeCtrl? fromPost;
    private GridNodeCtrl? toPost;
    private float maxDistance = 20;
    private float hitRatio;
    private bool hasHit;

    /// <param name="distance">The length at which the wire breaks.</param>
    public void UpdatePos(GridNodeCtrl from, GridNodeCtrl to, float seconds, float distance)
    {
        fromPost = from;
        toPost = to;
        maxDistance = distance;
        hasHit = false;
        // The first post must not vanish before the second: with 2 seconds left against 5, it gets
        // 5. A first post that lasts longer keeps its time.
        if (to.GetLeftTime() > from.GetLeftTime())
            from.UpdateAutoDestroy(to.GetLeftTime());
        // This has to come before Update, which may set the time to 0 for a wire of wrong length.
        DestroyIn(seconds);
        Update();
    }

    public void Update()
    {
        if (!fromPost.Exists() || !toPost.Exists())
            return;
        var length = Vector3.Distance(fromPost.pos, toPost.pos);
        // Posts in the same place give the wire no direction, so it is removed like one that is
        // too long.
        if (length == 0 || length >= maxDistance)
        {
            DestroyIn(0);
            return;
        }

        line.Draw(fromPost.pos, toPost.pos);
        // In each frame the wire hurts only by chance, so now and then somebody gets through.
        boxCollider.Enabled = MathQel.RandomBool();
        // Draw has put the object at the first post, facing the second, so the wire lies along
        // local z. A length of 6 gives a box centred at 3 that reaches from post to post.
        boxCollider.Center = new(0, 0, length / 2);
        boxCollider.Size = new(0.3f, 2, length);
    }

    protected override void Awake()
    {
        base.Awake();
        line = new(SceneObject);
        boxCollider = SceneObject.GetOrAddComponent<BoxCollider>();
        boxCollider.IsTrigger = true;
    }

    protected override void ResetForReuse()
    {
        base.ResetForReuse();
        hasHit = false;
        // Without posts, Update does nothing and OnAutoDestroy can't end those of the former use.
        fromPost = null;
        toPost = null;
    }

    protected override void OnInit()
    {
        base.OnInit();
        hitRatio = GetArgs<float>(0);
    }

    protected override void TriggerEnter(EntityBase entity)
    {
        if (hasHit)
            return;
        // Blocks further hits during the short time that the wire stays visible.
        hasHit = true;
        GameLogic.SendHit_Skill(entity, m_Entity, -GameLogic.GetHeroAttackBase(hitRatio), mSkillType);
        DestroyIn(SecondsAfterHit);
    }

    protected override void OnAutoDestroy()
    {
        fromPost?.UpdateAutoDestroy(0);
        toPost?.UpdateAutoDestroy(0);
    }

    private void DestroyIn(float seconds) => SceneObject.GetOrAddComponent<AutoDestroy>().SetDestroyTime(seconds);
}
