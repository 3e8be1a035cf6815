using ClientLogic.Common;
using Engine.Models;
using Game.Services;

namespace Game.Battle;

/// <summary>
/// All fighters of a battle: the hero, monsters, pets, summoned bodies and towers. Each has a number. The battle clock calls them
/// through this class.
/// </summary>
public sealed partial class EntityManager : Component, IUpdate
{
    private readonly List<EntityBase> heroList = [];
    private readonly List<EntityBase> fightersToKill = [];
    private readonly List<EntityBase> runningEntities = [];
    private readonly List<EntityTowerBase> towerList = [];

    /// <summary>All fighters of the battle by their numbers, in the order in which they came.</summary>
    public OrderedDictionary<uint, EntityBase> m_EntityAllList { get; } = [];

    /// <summary>Called for each fighter but the hero.</summary>
    public event Action<EntityBase>? OnCreateNewEntity;

    public EntityHero? Self { get; private set; }

    /// <summary>Monsters, bosses, and what they or the hero have summoned.</summary>
    public List<EntityBase> m_EntityList { get; } = [];

    public List<EntityBabyBase> BabyList { get; } = [];

    public List<EntityPartBodyBase> m_PartBodyList { get; } = [];

    public void SetSelf(EntityHero hero)
    {
        Self = hero;
        Singletons.Get<Stage>().KeptInSight = hero.Transform;
        AddHero(hero);
    }

    public void AddHero(EntityBase hero)
    {
        AssignId(hero);
        heroList.Add(hero);
    }

    public void Add(EntityBase entity)
    {
        if (m_EntityList.Contains(entity))
            return;
        AssignId(entity);
        if (!entity.IsBaby && !entity.IsTombstone && entity.Type != EntityType.PartBody)
            m_EntityList.Add(entity);
        UpdateIgnoreCollisionToOther(entity);
        NoteActivity();
        OnCreateNewEntity?.Invoke(entity);
    }

    /// <summary>Forgets a fighter whose logic has ended. The hero keeps his number, because he may come back to life.</summary>
    public void RemoveLogic(EntityBase entity)
    {
        m_EntityList.Remove(entity);
        if (!heroList.Contains(entity))
            m_EntityAllList.Remove(entity.ObjID);
    }

    public void Remove(EntityBase? entity)
    {
        if (entity is not null && (entity == Self || m_EntityList.Contains(entity)))
            entity.DeInit();
    }

    public void AddTower(EntityTowerBase tower)
    {
        if (towerList.Contains(tower))
            SdkManager.CrashReport(nameof(EntityManager), $"AddTower is already contains {tower._name}");
        else
            towerList.Add(tower);
    }

    public void RemoveTower(EntityTowerBase tower)
    {
        if (towerList.Remove(tower))
            tower.DeInit();
    }

    public void SetBaby(EntityBabyBase baby) => BabyList.Add(baby);

    public void RemoveBaby(EntityBabyBase baby)
    {
        baby.DeInit();
        BabyList.Remove(baby);
    }

    public void SetPartBody(EntityPartBodyBase body) => m_PartBodyList.Add(body);

    /// <param name="goesToNextRoom">Whether the body is removed because the hero leaves the room.</param>
    public void RemovePartBody(EntityPartBodyBase? body, bool goesToNextRoom)
    {
        if (!body.Exists())
            return;
        body.bGotoRoomRemove = goesToNextRoom;
        body.DeInit();
        m_PartBodyList.Remove(body);
    }

    /// <summary>Runs one logic frame; the newest fighter comes first.</summary>
    public void HeartBeat_Widget()
    {
        UpdateRunningEntities();
        var entities = runningEntities;
        for (var i = entities.Count - 1; i >= 0; i--)
            Guard.Call(entities[i], static e => e.RecordLastPos());
        for (var i = entities.Count - 1; i >= 0; i--)
            Guard.Call(entities[i], static e => e.ServerUpdate());
        entities.Clear();
    }

    /// <summary>
    /// Runs one game frame; the newest fighter comes first. One that is added meanwhile takes part from the next frame on.
    /// </summary>
    public void HeartBeat_RenderPosition(float interpolation)
    {
        UpdateRunningEntities();
        for (var i = runningEntities.Count - 1; i >= 0; i--)
        {
            var entity = runningEntities[i];
            try
            {
                entity.RenderUpdate(interpolation);
            }
            catch (Exception e)
            {
                Guard.Report(entity, e);
            }
        }

        runningEntities.Clear();
    }

    /// <summary>Kills all enemies, as if a hit had taken all their health. Monsters that come out of their deaths stay.</summary>
    public void KillAllMonster()
    {
        fightersToKill.Clear();
        foreach (var entity in m_EntityList)
            if (IsEnemy(entity))
                fightersToKill.Add(entity);
        foreach (var entity in fightersToKill)
            entity.OnReduceHP(entity, -entity.m_EntityData.CurrentHP);
        fightersToKill.Clear();
    }

    /// <summary>Removes all fighters but the hero, its pets and its summoned bodies. Called when the hero leaves the room.</summary>
    public void MonstersClear()
    {
        EndAll(m_EntityList, static entity => entity.DeInit());
        EndAll([.. m_EntityAllList.Values.Where(static entity => entity.IsTombstone)], static grave => grave.DeInit());
        EndAll(towerList, RemoveTower);
    }

    /// <summary>Removes all fighters when the battle is over.</summary>
    public void DeInit()
    {
        MonstersClear();
        if (Self is not null)
        {
            Self.DeInit();
            Self.SceneObject.Destroy();
            GameLogic.SelfAttribute.attribute.IsSelf = false;
        }

        Self = null;
        Singletons.Get<Stage>().KeptInSight = null;
        heroList.Clear();
        m_EntityAllList.Clear();
        entitiesByObject.Clear();
        entitiesByPart.Clear();
        ignoreCollisionList.Clear();
        divideGroups.Clear();
        DeInitBabies();
        DeInitPartBodies();
    }

    public void DeInitBabies() => EndAll(BabyList, static baby => baby.DeInit());

    public void DeInitPartBodies() => EndAll(m_PartBodyList, static body => body.DeInit());

    /// <summary>Ends all fighters of a list, the last first. The end of one may take others out of the list.</summary>
    private static void EndAll<T>(List<T> list, Action<T> end)
    {
        for (var i = list.Count - 1; i >= 0; i--)
            if (i < list.Count)
                Guard.Call(list[i], end);
        list.Clear();
    }

    private static bool IsEnemy(EntityBase entity) => IsActive(entity) && entity.GetParent() != GameLogic.Self;

    private void AssignId(EntityBase entity)
    {
        entity.ObjID = ObjMgr.GetInstance().NewObjID();
        m_EntityAllList[entity.ObjID] = entity;
    }

    private void UpdateRunningEntities()
    {
        runningEntities.Clear();
        for (var i = 0; i < m_EntityAllList.Count; i++)
        {
            var entity = m_EntityAllList.GetAt(i).Value;
            if (entity.Exists())
                runningEntities.Add(entity);
        }
    }
}
