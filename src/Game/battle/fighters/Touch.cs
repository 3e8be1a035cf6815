using Qel.Util;

namespace Game.Battle;

/// <summary>Whom a fighter touches with its body, and when that hurts again.</summary>
internal sealed class Touch(EntityBase owner, Action<EntityBase> hit)
{
    private const float Pause = 1.2f;

    private EntityBase? other;
    private float lastHit = -Pause;

    /// <summary>Begins when the object belongs to an enemy, and returns whether it does.</summary>
    public bool Begin(SceneObject o)
    {
        if (EnemyOf(owner, o) is not { } enemy)
            return false;
        other = enemy;
        return true;
    }

    public void End(SceneObject o)
    {
        if (other?.SceneObject == o)
            End();
    }

    public void End() => other = null;

    public void Update(bool force)
    {
        if (other is null)
            return;
        if (owner.GetIsDead() || !other.Exists() || other.GetIsDead() || !owner.GetMeshShow() || (!force && IsFar(other)))
        {
            End();
            return;
        }

        if (Updater.AliveTime - lastHit <= Pause)
            return;
        lastHit = Updater.AliveTime;
        hit(other);
    }

    /// <summary>The enemy to whom an object belongs, if any. Who is confused takes everybody for an enemy.</summary>
    public static EntityBase? EnemyOf(EntityBase owner, SceneObject o)
    {
        if (o.Layer != LayerManager.Player && o.Layer != LayerManager.Fly)
            return null;
        var entity = GameLogic.Release.Entity.GetEntityByChild(o);
        if (!entity.Exists() || !entity.IsInit || entity == owner)
            return null;
        var isEnemy = owner.m_EntityData.GetIsDisorder() || !GameLogic.IsSameTeam(owner, entity);
        return isEnemy ? entity : null;
    }

    /// <summary>Areas do not tell when the other one jumped away.</summary>
    private bool IsFar(EntityBase other)
    {
        if (!owner.GetColliderTrigger())
            return false;
        var distance = System.Numerics.Vector3.Distance(owner.position, other.position);
        return distance > owner.GetCollidersSize() + other.GetCollidersSize();
    }
}
