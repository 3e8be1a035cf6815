using Qel;

namespace Game.Battle;

/// <summary>Handles fighters and bullets that come into the area or leave it.</summary>
public partial class SkillAloneAttrGoodBase
{
    void IContacts.OnContactEnter(Collider ownBody, Collider other)
    {
        if (!isStarted)
        {
            ReportUnused();
            return;
        }

        if (other.SceneObject.Layer == LayerManager.Player)
        {
            if (GameLogic.Release.Entity.GetEntityByChild(other.SceneObject) is not { } entity)
                return;
            var isAffected = IsAffected(entity, entity.GetParent(), GameLogic.Self?.GetParent(), m_Entity?.GetParent());
            if (isAffected)
            {
                TriggerEnter(entity);
                OnEnterAction(entity);
            }

            // An area that spares its own side is still told of the hero.
            if (entity == GameLogic.Self && (isAffected || IsCheckTeam))
                OnEnterHeroAction(entity);
        }
        else if (TryFindBullet(other, out var bullet))
        {
            TriggerBulletEnter(bullet);
        }
    }

    void IContacts.OnContactExit(Collider ownBody, Collider other)
    {
        if (other.SceneObject.Layer == LayerManager.Player)
        {
            if (GameLogic.Release.Entity.GetEntityByChild(other.SceneObject) is not { } entity
                || !IsAffected(entity, entity, GameLogic.Self, m_Entity))
                return;
            TriggerExit(entity);
            OnExitAction(entity);
        }
        else if (TryFindBullet(other, out var bullet))
        {
            TriggerBulletExit(bullet);
        }
    }

    public void OnEnterAction(EntityBase entity) => OnEnter?.Invoke(entity);

    public void OnExitAction(EntityBase entity) => OnExit?.Invoke(entity);

    public void OnEnterHeroAction(EntityBase entity) => OnEnterHero?.Invoke(entity);

    public bool IsSameTeam(EntityBase entity) => GameLogic.IsSameTeam(entity, m_Entity);

    protected virtual void TriggerEnter(EntityBase entity) => AttackByArg(entity);

    protected virtual void TriggerExit(EntityBase entity)
    {
    }

    protected virtual void TriggerBulletEnter(BulletBase? bullet)
    {
    }

    protected virtual void TriggerBulletExit(BulletBase? bullet)
    {
    }

    /// <summary>
    /// Whether the area affects a fighter. When it comes in, the owners of all three are compared; when it leaves, they themselves.
    /// </summary>
    /// <param name="side">The fighter or its owner.</param>
    /// <param name="hero">The hero or his owner, whom some areas spare.</param>
    /// <param name="maker">The maker of the area or its owner, whom most areas spare.</param>
    private bool IsAffected(EntityBase entity, EntityBase side, EntityBase? hero, EntityBase? maker)
    {
        if (IsCheckTeam)
            return !IsSameTeam(entity);
        var isSpared = (IsFilterPlayer && hero == side) || (IsFilterSelf && maker == side);
        return !isSpared;
    }

    /// <summary>Some recipes hold several areas, of which skills start one. What is only seen needs a recipe without any.</summary>
    private void ReportUnused()
    {
        var areas = ListPool<SkillAloneAttrGoodBase>.Get();
        SceneObject.GetComponentsInChildren(areas);
        if (!areas.Exists(static area => area.isStarted))
            Debug.LogErrorOnce($"Nobody has started the area of {SceneObject.Name}: what is only seen needs a recipe without one.");
        ListPool<SkillAloneAttrGoodBase>.Release(areas);
    }

    private bool TryFindBullet(Collider other, out BulletBase? bullet)
    {
        bullet = null;
        if (!IsCheckBullet || other.SceneObject.Layer != LayerManager.Bullet)
            return false;
        bullet = other.SceneObject.GetComponent<BulletBase>() ?? other.Transform.Parent?.SceneObject.GetComponent<BulletBase>();
        if (!IsCheckTeam)
            return true;
        return bullet?.m_Entity is { } shooter && shooter.Exists() && !IsSameTeam(shooter);
    }
}
