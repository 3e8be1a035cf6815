namespace Game.Battle;

/// <summary>Counts and finds fighters, and tells to which fighter an object belongs.</summary>
public sealed partial class EntityManager
{
    private readonly Dictionary<SceneObject, EntityBase?> entitiesByObject = [];
    private readonly Dictionary<SceneObject, EntityBase> entitiesByPart = [];
    private readonly List<EntityBase> ignoreCollisionList = [];

    public List<EntityBase> GetEntities() => m_EntityList;

    /// <summary>How many enemies are alive. Those that the hero has summoned do not count.</summary>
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

    /// <summary>Whether a piece of a boss that has fallen apart still lives.</summary>
    public bool HavePieceOfBossInRoom()
    {
        foreach (var entity in m_EntityList)
            if (entity.IsPartOfBoss && IsEnemy(entity))
                return true;
        return false;
    }

    public int GetElectricExploderCount()
    {
        var count = 0;
        foreach (var entity in m_EntityList)
            if (entity.IsAlive() && (entity.m_EntityData.IsInExplodeWaring || entity.m_EntityData.IsExplode))
                count++;
        return count;
    }

    public EntityBase? GetTargetEntityBase(uint id) => m_EntityAllList.GetValueOrDefault(id);

    public EntityBase? GetEntityBase(SceneObject part)
    {
        foreach (var entity in m_EntityList)
            if (entity.SceneObject == part)
                return entity;
        return null;
    }

    /// <summary>The first fighter of a character.</summary>
    public EntityBase? GetEntityBase(int characterID)
    {
        foreach (var entity in m_EntityList)
            if (entity.Exists() && entity.GetCurCharID() == characterID)
                return entity;
        return null;
    }

    /// <summary>The fighter that an object is. It is remembered, because each touch asks for it.</summary>
    public EntityBase? GetEntityByChild(SceneObject part)
    {
        if (entitiesByObject.TryGetValue(part, out var cachedEntity) && cachedEntity.Exists())
            return cachedEntity;
        // That an object is no fighter is not remembered, because it may become one later.
        if (part.GetComponent<EntityBase>() is not { } entity)
            return null;
        entitiesByObject[part] = entity;
        return entity;
    }

    public bool IsSelfObject(SceneObject? part) => Self.Exists() && part == Self.SceneObject;

    public List<EntityBabyBase> GetBabys() => BabyList;

    public List<EntityPartBodyBase> GetPartBodys() => m_PartBodyList;

    /// <summary>Adds a further object at which a fighter can be hit.</summary>
    public void AddChildToEntityBase(SceneObject part, EntityBase entity) => entitiesByPart.TryAdd(part, entity);

    public void RemoveChildToEntityBase(SceneObject part) => entitiesByPart.Remove(part);

    /// <summary>The fighter that is hit at such a further object; null for any other object.</summary>
    public EntityBase? GetEntityBaseByChild(SceneObject part) => entitiesByPart.GetValueOrDefault(part);

    /// <summary>Lets a fighter pass through all others from now on, also through those that come later.</summary>
    public void AddIgnoreCollisionToOther(EntityBase? entity)
    {
        if (!entity.Exists())
            return;
        if (!ignoreCollisionList.Contains(entity))
            ignoreCollisionList.Add(entity);
        IgnoreAll(entity, ignore: true);
    }

    public void RemoveIgnoreCollisionToOther(EntityBase? entity)
    {
        if (entity is null)
            return;
        ignoreCollisionList.Remove(entity);
        IgnoreAll(entity, ignore: false);
    }

    /// <summary>Lets a new fighter pass through those that pass through all others.</summary>
    private void UpdateIgnoreCollisionToOther(EntityBase entity)
    {
        for (var i = ignoreCollisionList.Count - 1; i >= 0; i--)
            if (ignoreCollisionList[i].Exists())
                GameLogic.IgnoreCollision(entity, ignoreCollisionList[i], ignore: true);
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
