using System.Numerics;
using Game.Save;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// Finds fighters to attack, heal or fly to. Of two at the same distance, the one that came first counts. The next call of a method
/// fills the same list again, unless its summary speaks of a new list.
/// </summary>
public sealed partial class EntityManager
{
    private const float EjectRange = 7.5f;
    private const int ChasingBow = 101; // type of weapon
    private const string BoomerangBreezeSkill = "SkillAlone1000914";

    private readonly List<EntityBase> attackableList = [];
    private readonly List<EntityBase> canHitList = [];
    private readonly List<EntityBase> rangeList = [];
    private readonly Queue<EntityBase> pursuitList = [];
    private readonly List<EntityBase> sectorList = [];

    /// <summary>The enemies of a fighter, or the fighters of its own side.</summary>
    public List<EntityBase> GetTargetList(EntityBase? self, bool sameTeam) =>
        GameLogic.IsSameTeam(self, Self) != sameTeam ? m_EntityList : heroList;

    /// <summary>How far the hero's weapon reaches.</summary>
    public float GetHeroFindMinDis()
    {
        const float MinReach = 10;
        const float UnitsPerCell = 10000; // skills give a reach in ten-thousandths
        if (Self is null)
            return MinReach;
        var skillReach = Self.m_EntityData.attribute.FixAttackDistance.Value;
        var reach = skillReach > 0 ? skillReach / UnitsPerCell : GetWeaponReach(LocalSave.Instance.Equipment().WeaponKind);
        return Math.Max(MinReach, reach);
    }

    /// <summary>The hero's target: the nearest enemy that he can hit from where he stands, else the nearest enemy.</summary>
    public EntityBase? FindTargetInCamera()
    {
        if (!Self.Exists())
            return null;
        var range = GetHeroFindMinDis() * (1 + Self.m_EntityData.attribute.FindTargetPercent.Value);
        return FindHittable(range, static (entity, _) => IsAimTarget(entity), exclude: null);
    }

    public EntityBase? FindTargetExclude(EntityBase? exclude)
    {
        if (!Self.Exists())
            return null;
        return FindHittable(float.MaxValue, static (entity, other) => entity != other, exclude, onlyHittable: true);
    }

    public EntityBase? FindCanAttackRandom(EntityBase self)
    {
        attackableList.Clear();
        foreach (var entity in GetTargetList(self, sameTeam: false))
            if (IsVisible(entity) && entity.GetColliderEnable() && entity.GetMeshShow())
                attackableList.Add(entity);
        return PickRandom(attackableList);
    }

    /// <summary>The fighter to which an arrow flies on after a hit: one of the same kind near by.</summary>
    public EntityBase? FindArrowEject(EntityBase self, float distance, List<EntityBase>? exclude = null)
    {
        if (distance <= 0)
            distance = EjectRange;
        canHitList.Clear();
        rangeList.Clear();
        foreach (var entity in m_EntityList)
        {
            if (exclude?.Contains(entity) == true || !IsEjectTarget(self, entity) || !IsNear(self, entity, distance))
                continue;
            rangeList.Add(entity);
            if (GameLogic.GetCanHit(self, entity))
                canHitList.Add(entity);
        }

        return PickRandom(canHitList.Count > 0 ? canHitList : rangeList);
    }

    /// <summary>The fighters that an arrow can chase one after the other.</summary>
    public Queue<EntityBase> FindmPursuitList(EntityBase self)
    {
        pursuitList.Clear();
        var distance = GetPursuitDistance();
        foreach (var entity in m_EntityList)
            if (IsEjectTarget(self, entity) && IsNear(self, entity, distance) && GameLogic.GetCanHit(self, entity))
                pursuitList.Enqueue(entity);
        return pursuitList;
    }

    /// <summary>A new list of all around a fighter.</summary>
    public List<EntityBase> GetRoundEntities(EntityBase self, float range, bool includesSelf)
    {
        var fighters = new List<EntityBase>(m_EntityList.Count);
        FindRoundEntities(fighters, self.position, range, includesSelf ? null : self);
        return fighters;
    }

    /// <summary>Adds all around a point to a list of the caller's.</summary>
    public void FindRoundEntities(List<EntityBase> results, Vector3 center, float range, EntityBase? except = null)
    {
        foreach (var entity in m_EntityList)
            if (entity != except && IsActive(entity) && entity.Type != EntityType.PartBody
                && Vector3.Distance(entity.position, center) < range)
                results.Add(entity);
    }

    /// <summary>A new list of those around a fighter that are on its side, or of those that are not.</summary>
    public List<EntityBase> GetRoundSelfEntities(EntityBase self, float range, bool sameTeam)
    {
        var fighters = new List<EntityBase>(m_EntityList.Count);
        foreach (var entity in m_EntityList)
            if (entity != self && IsActive(entity) && entity.Type != EntityType.PartBody
                && GameLogic.IsSameTeam(entity, self) == sameTeam && IsNear(self, entity, range))
                fighters.Add(entity);
        return fighters;
    }

    public EntityBase? GetNearEntity(EntityBase self, float range, bool sameTeam) =>
        FindNearest<object>(self, sameTeam, range, static (entity, _) => !entity.VirtualEntity, exclude: null);

    public EntityBase? GetNearTarget(EntityBase self, bool sameTeam, EntityBase? exclude = null) =>
        FindNearest(self, sameTeam, float.MaxValue,
            static (entity, other) => entity != other && !entity.VirtualEntity && IsUsualTarget(entity), exclude);

    public EntityBase? GetNearTarget(EntityBase self, float range, bool sameTeam, List<EntityBase>? exclude) =>
        FindNearest(self, sameTeam, range,
            static (entity, excluded) => excluded?.Contains(entity) != true && IsUsualTarget(entity), exclude);

    public EntityBase? GetNearEntity(BulletBase bullet, bool sameTeam)
    {
        EntityBase? nearest = null;
        var nearestDistance = float.MaxValue;
        foreach (var entity in GetTargetList(bullet.m_Entity, sameTeam))
        {
            if (!IsActive(entity))
                continue;
            var distance = Vector3.Distance(entity.position, bullet.Transform.Position);
            if (distance < nearestDistance)
            {
                nearest = entity;
                nearestDistance = distance;
            }
        }

        return nearest;
    }

    /// <summary>A random fighter in range.</summary>
    public EntityBase? GetRandomEntity(EntityBase self, float range, bool sameTeam)
    {
        var candidates = GetTargetList(self, sameTeam);
        var startIndex = GameLogic.Random(0, candidates.Count);
        for (var i = 0; i < candidates.Count; i++)
        {
            var entity = candidates[(startIndex + i) % candidates.Count];
            if (entity != self && IsActive(entity) && IsNear(self, entity, range))
                return entity;
        }

        return null;
    }

    /// <param name="angle">The direction of the middle of the sector, in degrees.</param>
    /// <param name="halfAngle">How many degrees the sector reaches to each side.</param>
    public List<EntityBase> GetSectorEntities(EntityBase self, float range, float angle, float halfAngle, bool sameTeam)
    {
        sectorList.Clear();
        foreach (var entity in GetTargetList(self, sameTeam))
            if (entity != self && IsActive(entity) && IsNear(self, entity, range)
                && MathF.Abs(Angles.Between(angle, Utils.getAngle(entity.position - self.position))) <= halfAngle)
                sectorList.Add(entity);
        return sectorList;
    }

    /// <summary>Finds a grave that no monster has claimed yet, and claims it.</summary>
    public EntityBase? GetTombstoneByID(int classID)
    {
        for (var i = 0; i < m_EntityAllList.Count; i++)
        {
            var entity = m_EntityAllList.GetAt(i).Value;
            if (!entity.Exists() || !entity.IsTombstone || entity.ClassID != classID || entity.IsTombstoneTarget)
                continue;
            entity.IsTombstoneTarget = true;
            return entity;
        }

        return null;
    }

    /// <summary>Finds a fighter of a character that is not joined to another one yet, and joins it to this one.</summary>
    public EntityBase? GetSyncytiumByID(EntityBase self, int classID)
    {
        for (var i = 0; i < m_EntityAllList.Count; i++)
        {
            var entity = m_EntityAllList.GetAt(i).Value;
            if (!entity.Exists() || entity == self || entity.ClassID != classID || entity.IsSyncytium != EntityBase.None)
                continue;
            entity.IsSyncytium = self.ObjID;
            return entity;
        }

        return null;
    }

    private static bool IsActive(EntityBase entity) => entity.IsAlive() && entity.SceneObject.ActiveInHierarchy;

    private static bool IsVisible(EntityBase entity) => IsActive(entity) && entity.GetIsInCamera();

    private static bool IsNear(EntityBase self, EntityBase entity, float range) => Vector3.Distance(entity.position, self.position) < range;

    /// <summary>Whether a fighter is a usual target: no pet and no grave, and neither burrowed nor hidden.</summary>
    private static bool IsUsualTarget(EntityBase entity) =>
        !entity.IsBaby && !entity.IsTombstone && entity.position.Y >= 0 && entity.GetMeshShow();

    private static bool IsAimTarget(EntityBase entity) => !entity.VirtualEntity && entity.GetMeshShow() && !entity.IsUnderGround;

    /// <summary>Whether an arrow flies on from one to the other: both are of one kind, and a boss is of every kind.</summary>
    private static bool IsEjectTarget(EntityBase self, EntityBase entity)
    {
        var isOneKind = entity.Type == self.Type || entity.Type == EntityType.Boss || self.Type == EntityType.Boss;
        return isOneKind && entity != self && IsVisible(entity);
    }

    private static EntityBase? PickRandom(List<EntityBase> list) => list.Count == 0 ? null : list[GameLogic.Random(0, list.Count)];

    /// <summary>How far a type of weapon reaches. Config_config has it in the row with the number of the type.</summary>
    private static float GetWeaponReach([IdOf("Config_config")] int weaponKind) =>
        LocalModelManager.Instance.Config_config.GetValue<float>(weaponKind);

    /// <summary>How far an arrow chases its targets.</summary>
    private static float GetPursuitDistance()
    {
        if (LocalSave.Instance.Equipment().WeaponKind != ChasingBow)
            return EjectRange;
        var learnedRange = GameLogic.GetEntityDataArgs<float>(BoomerangBreezeSkill, "dis");
        return learnedRange != 0 ? learnedRange : GetWeaponReach(ChasingBow);
    }

    /// <param name="isCandidate">
    /// Whether a fighter counts. It also gets <paramref name="exclude"/>, so that callers need no closure, which would be garbage.
    /// </param>
    private EntityBase? FindNearest<T>(EntityBase self, bool sameTeam, float range,
        Func<EntityBase, T?, bool> isCandidate, T? exclude) where T : class
    {
        EntityBase? nearest = null;
        foreach (var entity in GetTargetList(self, sameTeam))
        {
            if (!IsActive(entity) || entity.Type == EntityType.PartBody || entity.GetParent() == self.GetParent())
                continue;
            var distance = Vector3.Distance(entity.position, self.position);
            // Whether a fighter counts may depend on what stands in between, so only the nearer ones are asked.
            if (distance < range && isCandidate(entity, exclude))
            {
                nearest = entity;
                range = distance;
            }
        }

        return nearest;
    }

    /// <summary>
    /// The nearest enemy in range that the hero can hit from where he stands. If there is none, it is the nearest enemy, or null with
    /// <paramref name="onlyHittable"/>.
    /// </summary>
    private EntityBase? FindHittable(float range, Func<EntityBase, EntityBase?, bool> isCandidate,
        EntityBase? exclude, bool onlyHittable = false)
    {
        EntityBase? nearest = null, hittable = null;
        var nearestDistance = range;
        var hittableDistance = range;
        foreach (var entity in m_EntityList)
        {
            if (!IsVisible(entity) || !entity.GetColliderEnable() || GameLogic.IsSameTeam(entity, Self) || !isCandidate(entity, exclude))
                continue;
            var distance = Vector3.Distance(entity.position, Self!.position);
            if (distance >= range)
                continue;
            if (distance < nearestDistance)
            {
                nearest = entity;
                nearestDistance = distance;
            }

            // GetCanHit also tells each fighter whether the hero can hit it, so all in range are asked.
            if (GameLogic.GetCanHit(Self, entity) && distance < hittableDistance)
            {
                hittable = entity;
                hittableDistance = distance;
            }
        }

        return hittable ?? (onlyHittable ? null : nearest);
    }
}
