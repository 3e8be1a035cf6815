using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>The enemy that a fighter touches with its body, and when that hurts again.</summary>
internal sealed class Touch(EntityBase owner, Action<EntityBase> onHit)
{
    private const float SecondsBetweenHits = 1.2f;

    private EntityBase? touchedEnemy;
    private float lastHitTime = -SecondsBetweenHits;

    /// <summary>Begins a touch if the object belongs to an enemy; returns whether it does.</summary>
    public bool Begin(SceneObject part)
    {
        if (EnemyOf(owner, part) is not { } enemy)
            return false;
        touchedEnemy = enemy;
        return true;
    }

    public void End(SceneObject part)
    {
        if (touchedEnemy?.SceneObject == part)
            End();
    }

    public void End() => touchedEnemy = null;

    public void Update(bool force)
    {
        if (touchedEnemy is null)
            return;
        var canHurt = !owner.GetIsDead() && touchedEnemy.IsAlive() && owner.GetMeshShow();
        if (!canHurt || (!force && IsFar(touchedEnemy)))
        {
            End();
            return;
        }

        if (Updater.AliveTime - lastHitTime <= SecondsBetweenHits)
            return;
        lastHitTime = Updater.AliveTime;
        onHit(touchedEnemy);
    }

    /// <summary>The enemy to which an object belongs; null for none. For a confused fighter all others are enemies.</summary>
    public static EntityBase? EnemyOf(EntityBase owner, SceneObject part)
    {
        if (part.Layer != LayerManager.Player && part.Layer != LayerManager.Fly)
            return null;
        var entity = GameLogic.Release.Entity.GetEntityByChild(part);
        if (!entity.Exists() || !entity.IsInit || entity == owner)
            return null;
        var isEnemy = owner.m_EntityData.GetIsDisorder() || !GameLogic.IsSameTeam(owner, entity);
        return isEnemy ? entity : null;
    }

    /// <summary>Whether the touched fighter is out of reach. The end of a touch is not reported when a fighter jumps away.</summary>
    private bool IsFar(EntityBase touched)
    {
        if (!owner.GetColliderTrigger())
            return false;
        var distance = Vector3.Distance(owner.position, touched.position);
        return distance > owner.GetCollidersSize() + touched.GetCollidersSize();
    }
}
