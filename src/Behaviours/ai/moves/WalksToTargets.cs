using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Walks to what the player defends, damages it and is gone.</summary>
/// <param name="hitRange">How near it must come to damage it.</param>
/// <param name="maxSeconds">Seconds after which it gives up.</param>
public sealed class AIMoveToTarget(EntityBase entity, float hitRange, float maxSeconds) : PathWalk(entity)
{
    private const int ArriveEffect = 9000201;
    private const int ShieldedOffset = 90000; // from a monster's id to that of the same monster with a shield
    private const float HiddenHeight = -100;

    private readonly List<CastHit> hits = [];
    private Vector3 targetPosition;
    private float secondsLeft;

    protected override Vector3 Goal => targetPosition;

    protected override Vector3? StraightGoal => targetPosition;

    protected override float ReachedDistance => 0.5f;

    protected override void OnInitBase()
    {
        target = m_Entity;
        targetPosition = GameLogic.Release.MapCreatorCtrl.GetTargetPos();
        secondsLeft = maxSeconds;
        findDelay = GameLogic.Random(0.5f, 0.7f);
        Find();
        AIMoveStart();
    }

    protected override void OnUpdate(float interpolation)
    {
        secondsLeft -= Updater.delta;
        if (secondsLeft <= 0)
        {
            End();
            return;
        }

        if (IsNear())
        {
            End();
            KillSelf();
            return;
        }

        UpdateFindPath();
        UpdateMoveData();
        AIMoving();
    }

    protected override void UpdateDirection(Vector3 direction) => AimExactly(direction);

    /// <summary>A fighter that flies needs no way around anything.</summary>
    protected override List<Grid.NodeItem> FindPathCells(Vector3 to) =>
        m_Entity!.TowerFlying ? [] : base.FindPathCells(to);

    private bool IsNear()
    {
        var toTarget = (targetPosition - m_Entity!.position) with { Y = 0 };
        var length = toTarget.Length();
        if (length >= hitRange)
            return false;
        if (length < 1e-4f)
            return true;
        var obstacleCount = Singletons.Get<CollisionWorld>()
            .RayCast(m_Entity.position, toTarget / length, length, LayerManager.Move_Ground, hits);
        return obstacleCount == 0;
    }

    private void KillSelf()
    {
        var monster = m_Entity!;
        GameLogic.PlayEffect(ArriveEffect, monster.position);
        var id = monster.ClassID;
        if (monster.IsShield && id < ShieldedOffset)
            id += ShieldedOffset;
        var wave = LocalModelManager.Instance.Level_monsterMain.GetDoorMonster(monster.TowerDoorIdx);
        GameLogic.Hold.BattleData.TowerChangeHP(-(wave?.GetMonsterData(id)?.HitPercent ?? 0));
        monster.SetPosition(monster.position with { Y = HiddenHeight });
        monster.OnReduceHP(monster, -monster.m_EntityData.CurrentHP);
    }
}

/// <summary>Follows a fighter, and stops while it is near, or out of reach.</summary>
/// <param name="maxSeconds">Seconds; 0 for as long as both live.</param>
public sealed class AIMoveFollowTarget(EntityBase entity, EntityBase targetEntity, float followDistance, float maxSeconds)
    : PathWalk(entity)
{
    protected override float ReachedDistance => 0.5f;

    protected override void OnInitBase()
    {
        target = targetEntity;
        findDelay = 0.2f;
        var maxMs = (int)(maxSeconds * 1000);
        if (maxMs > 0)
            EndAfter(maxMs, maxMs);
        Find();
        AIMoveStart();
    }

    protected override void UpdateDirection(Vector3 direction) => AimExactly(direction);

    protected override void OnUpdate(float interpolation)
    {
        if (!target.IsAlive() || m_Entity!.GetIsDead())
        {
            End();
            return;
        }

        UpdateFindPath();
        if (IsPathDone || Vector3.Distance(target.position, m_Entity.position) <= followDistance)
        {
            AIMoveEnd();
            return;
        }

        UpdateMoveData();
        AIMoving();
    }
}

/// <summary>Wanders from one part of the room to another, and turns away from what stands in its way.</summary>
/// <param name="areaCount">Into how many parts the room is divided.</param>
/// <param name="minMoveDistance">How far it goes at least, if it can.</param>
/// <param name="maxSeconds">Seconds; 0 without end.</param>
public sealed class AIMovePatrol(EntityBase entity, int areaCount, float minMoveDistance, float maxSeconds) : PathWalk(entity)
{
    private const int MaxDraws = 10;

    /// <summary>How far ahead it looks for fighters and walls.</summary>
    private const float LookAheadDistance = 1.2f;

    private const uint ObstacleLayers = 1u << LayerManager.Player | 1u << LayerManager.Stone
        | 1u << LayerManager.Entity2MapOutWall | 1u << LayerManager.MapOutWall;

    private readonly List<AreaInfo> areaList = [];
    private readonly List<CastHit> obstacles = [];
    private Vector3 destination;
    private int lastAreaIndex = -1;

    private readonly record struct AreaInfo(Vector3 AreaCenterPos, float AreaWidth, float AreaHeight, int AreaIndex)
    {
        public bool Contains(Vector3 position) =>
            MathF.Abs(position.X - AreaCenterPos.X) <= AreaWidth / 2 && MathF.Abs(position.Z - AreaCenterPos.Z) <= AreaHeight / 2;
    }

    protected override float ReachedDistance => 0.5f;

    protected override Vector3 Goal => destination;

    protected override Vector3? StraightGoal => destination;

    private static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    protected override void OnInitBase()
    {
        target = m_Entity;
        var maxMs = (int)(maxSeconds * 1000);
        if (maxSeconds > 0)
            EndAfter(maxMs, maxMs);
        Divide();
        ChooseDestination();
        AIMoveStart();
    }

    protected override void OnUpdate(float interpolation)
    {
        var isAttacking = m_Entity!.m_AttackCtrl?.GetAttacking() ?? true;
        if (isAttacking)
            return;
        var isThere = IsPathDone && Vector3.Distance(m_Entity.position, destination) < ReachedDistance;
        if (isThere || IsWayBlocked())
            ChooseDestination();
        UpdateMoveData();
        AIMoveStart();
        AIMoving();
    }

    private bool IsWayBlocked()
    {
        Singletons.Get<CollisionWorld>()
            .RayCast(m_Entity!.position, m_MoveData.direction, LookAheadDistance, ObstacleLayers, obstacles);
        // Its own body is no obstacle, nor is any other that it stands in.
        return obstacles.Exists(static obstacle => obstacle.Distance > 0);
    }

    /// <summary>Divides the room into about as many rows as columns. The last row may have fewer and wider parts.</summary>
    private void Divide()
    {
        areaList.Clear();
        var corner = Map.GetWorldPosition(0, 0);
        var width = Vector3.Distance(corner, Map.GetWorldPosition(Map.width - 1, 0));
        var height = Vector3.Distance(corner, Map.GetWorldPosition(0, Map.height - 1));
        var count = Math.Max(1, areaCount);
        var columns = (int)MathF.Ceiling(MathF.Sqrt(count));
        var areaHeight = height / MathF.Ceiling((float)count / columns);
        for (var i = 0; i < count; i++)
        {
            var row = i / columns;
            var areaWidth = width / Math.Min(columns, count - row * columns);
            var center = corner + new Vector3((i % columns + 0.5f) * areaWidth, 0, -(row + 0.5f) * areaHeight);
            areaList.Add(new(center, areaWidth, areaHeight, i));
        }
    }

    private void ChooseDestination()
    {
        var area = GetRandomArea();
        destination = GetRandomMovePosByArea(area, MaxDraws);
        Find();
    }

    /// <summary>
    /// Another part of the room that it can reach, but not the one that it has just come from; the first part when there is none.
    /// </summary>
    private AreaInfo GetRandomArea()
    {
        var currentAreaIndex = areaList.FindIndex(area => area.Contains(m_Entity!.position));
        var otherAreas = areaList.FindAll(area => area.AreaIndex != currentAreaIndex && area.AreaIndex != lastAreaIndex);
        lastAreaIndex = currentAreaIndex;
        while (otherAreas.Count > 0)
        {
            var index = GameRandom.Range(0, otherAreas.Count);
            var center = otherAreas[index].AreaCenterPos;
            if (Vector3.Distance(center, m_Entity!.position) >= minMoveDistance
                && GameLogic.Release.Path.FindingPath(m_Entity, center).Count > 0)
                return otherAreas[index];
            otherAreas.RemoveAt(index);
        }

        return areaList[0];
    }

    /// <summary>Draws free places in a part of the room until one is far enough; else it takes the farthest of them.</summary>
    private Vector3 GetRandomMovePosByArea(AreaInfo area, int maxDraws)
    {
        var best = area.AreaCenterPos;
        var bestDistance = -1f;
        for (var draw = 0; draw < maxDraws && bestDistance < minMoveDistance; draw++)
        {
            Map.RandomItem(area.AreaCenterPos, range: 1, out float x, out float z);
            var position = new Vector3(x, 0, z);
            var distance = Vector3.Distance(position, m_Entity!.position);
            if (distance > bestDistance)
            {
                best = position;
                bestDistance = distance;
            }
        }

        return best;
    }
}
