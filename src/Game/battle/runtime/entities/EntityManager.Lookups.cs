namespace Game.Battle;

/// <summary>Counts and finds fighters, and tells to which fighter an object belongs.</summary>
public sealed partial class EntityManager
{
    private readonly Dictionary<SceneObject, EntityBase?> entitiesByObject = [];
    private readonly Dictionary<SceneObject, EntityBase> entitiesByPart = [];
    private readonly List<EntityBase> ignoreCollisionList = [];

    public List<EntityBase> GetEntities() => m_EntityList;

    /// <summary>Enemies that live. Whom the hero has called does not count.</summary>
    public int GetActiveEntityCount()
    {
        var count = 0;
        foreach (var entity in m_EntityList)
            if (IsEnemy(entity))
                count++;
        return count;
    }

    public bool HaveBossInRoom()
    {
        foreach (var entity in m_EntityList)
            if (entity.Exists() && entity.IsBoos)
                return true;
        return false;
    }

    public int GetElectricExploderCount()
    {
        var count = 0;
        foreach (var entity in m_EntityList)
            if (entity.Exists() && !entity.GetIsDead() && (entity.m_EntityData.IsInExplodeWaring || entity.m_EntityData.IsExplode))
                count++;
        return count;
    }

    public EntityBase? GetTargetEntityBase(uint id) => m_EntityAllList.GetValueOrDefault(id);

    public EntityBase? GetEntityBase(SceneObject o)
    {
        foreach (var entity in m_EntityList)
            if (entity.SceneObject == o)
                return entity;
        return null;
    }

    /// <summary>The first fighter that is a certain character.</summary>
    public EntityBase? GetEntityBase(int charid)
    {
        foreach (var entity in m_EntityList)
            if (entity.Exists() && entity.GetCurCharID() == charid)
                return entity;
        return null;
    }

    /// <summary>The fighter that an object is; remembered, because each touch asks.</summary>
    public EntityBase? GetEntityByChild(SceneObject o)
    {
        if (entitiesByObject.TryGetValue(o, out var found) && found.Exists())
            return found;
        // An object that is nobody now may become a fighter later.
        if (o.GetComponent<EntityBase>() is not { } entity)
            return null;
        entitiesByObject[o] = entity;
        return entity;
    }

    public bool IsSelfObject(SceneObject? o) => Self.Exists() && o == Self.SceneObject;

    public List<EntityBabyBase> GetBabys() => BabyList;

    public List<EntityPartBodyBase> GetPartBodys() => m_PartBodyList;

    /// <summary>An object stands for a fighter without being it: a further place to hit it.</summary>
    public void AddChildToEntityBase(SceneObject o, EntityBase entity) => entitiesByPart.TryAdd(o, entity);

    public void RemoveChildToEntityBase(SceneObject o) => entitiesByPart.Remove(o);

    public EntityBase? GetEntityBaseByChild(SceneObject o) => entitiesByPart.GetValueOrDefault(o);

    /// <summary>From now on it touches no other fighter, not even those that come later.</summary>
    public void AddIgnoreCollisionToOther(EntityBase? entity)
    {
        if (!entity.Exists())
            return;
        if (!ignoreCollisionList.Contains(entity))
            ignoreCollisionList.Add(entity);
        IgnoreAll(entity, true);
    }

    public void RemoveIgnoreCollisionToOther(EntityBase? entity)
    {
        if (entity is null)
            return;
        ignoreCollisionList.Remove(entity);
        IgnoreAll(entity, false);
    }

    private void UpdateIgnoreCollisionToOther(EntityBase entity)
    {
        for (var i = ignoreCollisionList.Count - 1; i >= 0; i--)
            if (ignoreCollisionList[i].Exists())
                GameLogic.IgnoreCollision(entity, ignoreCollisionList[i], true);
            else
                ignoreCollisionList.RemoveAt(i);
    }

    private void IgnoreAll(EntityBase entity, bool ignore)
    {
        GameLogic.IgnoreCollision(entity, Self, ignore);
        foreach (var other in m_EntityList)
            if (other != entity && other.Exists())
                GameLogic.IgnoreCollision(entity, other, ignore);
    }
}
