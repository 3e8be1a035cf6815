using System.Numerics;

namespace Game.Battle;

/// <summary>Walks straight to a destination, which is chosen at the start, for some milliseconds. Attacks interrupt the walk.</summary>
/// <param name="minMs">The least number of milliseconds.</param>
/// <param name="maxMs">The greatest number of milliseconds; -1 for the same as the least.</param>
public abstract class StraightWalk(EntityBase entity, int minMs, int maxMs) : AIMoveBase(entity)
{
    /// <summary>How long it stands at most when it has nowhere to go.</summary>
    private const int MaxStandMs = 1000;

    private Vector3 destination;
    private bool isCornered;

    protected static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    protected abstract Vector3 FindDestination();

    protected override void OnInitBase() => RandomNextMove();

    /// <summary>Chooses how long it walks, and where to.</summary>
    protected virtual void RandomNextMove()
    {
        EndAfter(minMs, maxMs == -1 ? minMs : maxMs);
        destination = FindDestination();
        // Fear drives a fighter about even when it has nowhere to go.
        isCornered = destination == m_Entity!.position && !m_Entity.m_EntityData.GetIsFear();
        if (!isCornered)
            return;
        var standMs = Math.Min(minMs, MaxStandMs);
        EndAfter(standMs, standMs);
    }

    protected override void OnUpdate(float interpolation)
    {
        if (!isCornered && m_Entity.Exists() && m_Entity.m_AttackCtrl?.GetAttacking() == false)
            MoveNormal();
    }

    protected override void OnEnd() => AIMoveEnd();

    /// <summary>A random cell on the path to a place, since a wandering fighter need not go all the way.</summary>
    protected Vector3 CellOnWayTo(Vector3 target)
    {
        var walker = m_Entity!;
        // If only the ways to the left began sideways, those who wander would all end up at the left wall.
        var path = GameLogic.Release.Path.FindingPath(walker, target, prefersRight: target.X > walker.position.X);
        if (path.Count == 0)
            return target;
        var cell = path[GameRandom.Range(0, path.Count)];
        return Map.GetWorldPosition(cell.x, cell.y);
    }

    private void MoveNormal()
    {
        if (m_Entity!.m_MoveCtrl?.GetMoving() == true)
        {
            AIMoving();
            return;
        }

        Aim(destination - m_Entity.position);
        AIMoveStart();
    }
}

/// <summary>Runs away from the hero. An obstacle on the way is walked around first; without a path the fighter stands still.</summary>
public sealed class AIMove2000(EntityBase entity, int minMs, int maxMs) : StraightWalk(entity, minMs, maxMs)
{
    protected override Vector3 FindDestination()
    {
        var start = m_Entity!.position;
        var refuge = GetEndPos(start, (int)GameRandom.Range(3f, 6f));
        var isBlocked = GameLogic.CheckLine(m_Entity, refuge);
        if (!isBlocked)
            return refuge;
        // Paths lead along rows and columns: their first cell may lie beside the hero as well as away from him.
        var path = GameLogic.Release.Path.FindingPath(m_Entity, refuge);
        return path.Count > 0 ? Map.GetWorldPosition(path[0].x, path[0].y) : start;
    }

    /// <summary>
    /// The free place around the fighter that lies farthest from the middle between it and the hero. If none lies farther than its own, it
    /// stays there.
    /// </summary>
    /// <param name="radius">How many cells away it may lie.</param>
    private static Vector3 GetEndPos(Vector3 fighterPosition, int radius)
    {
        var middle = GameLogic.Self is { } hero ? (fighterPosition + hero.position) / 2 : fighterPosition;
        var farthest = fighterPosition;
        var farthestDistance = Vector3.Distance(fighterPosition, middle);
        foreach (var cell in Map.GetNearEmptyList(fighterPosition, out _, radius, spaceRadius: 1))
        {
            var position = Map.GetWorldPosition(cell);
            var distance = Vector3.Distance(position, middle);
            if (distance <= farthestDistance)
                continue;
            farthest = position;
            farthestDistance = distance;
        }

        return farthest;
    }
}
