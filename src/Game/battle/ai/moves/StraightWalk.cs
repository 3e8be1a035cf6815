using System.Numerics;

namespace Game.Battle;

/// <summary>Walks straight for a place that it chose at the start, for some milliseconds; attacks interrupt it.</summary>
/// <param name="max">-1 for exactly the first number.</param>
public abstract class StraightWalk(EntityBase entity, int min, int max) : AIMoveBase(entity)
{
    private Vector3 nextpos;

    protected static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    protected abstract Vector3 FindPlace();

    protected override void OnInitBase() => RandomNextMove();

    /// <summary>Chooses how long it walks, and where to.</summary>
    protected virtual void RandomNextMove()
    {
        EndAfter(min, max == -1 ? min : max);
        nextpos = FindPlace();
    }

    protected override void OnUpdate(float interpolation)
    {
        if (m_Entity.Exists() && m_Entity.m_AttackCtrl?.GetAttacking() == false)
            MoveNormal();
    }

    private void MoveNormal()
    {
        if (m_Entity!.m_MoveCtrl?.GetMoving() == true)
        {
            AIMoving();
            return;
        }

        Aim(nextpos - m_Entity.position);
        AIMoveStart();
    }

    protected override void OnEnd() => AIMoveEnd();

    /// <summary>Some cell of the way to a place: who wanders does not always arrive.</summary>
    protected Vector3 SomewhereTo(Vector3 target)
    {
        var path = GameLogic.Release.Path.FindingPath(m_Entity!.position, target);
        return path.Count > 0 && path[GameRandom.Range(0, path.Count)] is var cell ? Map.GetWorldPosition(cell.x, cell.y) : target;
    }
}

/// <summary>Runs away from the hero, and first around what stands in its way; without a way it stands still.</summary>
public sealed class AIMove2000(EntityBase entity, int min, int max) : StraightWalk(entity, min, max)
{
    protected override Vector3 FindPlace()
    {
        var here = m_Entity!.position;
        var far = GetEndPos(here, here, (int)GameRandom.Range(3f, 6f));
        // Ways lead along rows and columns: their first cell may lie beside the hero as well as away from him.
        return !GameLogic.CheckLine(m_Entity, far) ? far
            : GameLogic.Release.Path.FindingPath(here, far) is [var first, ..] ? Map.GetWorldPosition(first.x, first.y) : here;
    }

    /// <summary>
    /// The free place, so many cells around a centre at most, that lies farthest from the hero's side; where it stands when none does.
    /// </summary>
    public static Vector3 GetEndPos(Vector3 here, Vector3 center, int radius)
    {
        var middle = GameLogic.Self is { } hero ? (here + hero.position) / 2 : here;
        var far = here;
        var most = Vector3.Distance(here, middle);
        foreach (var cell in Map.GetNearEmptyList(center, out _, radius, 1))
            if (Map.GetWorldPosition(cell) is var position && Vector3.Distance(position, middle) is var distance && distance > most)
            {
                far = position;
                most = distance;
            }
        return far;
    }
}
