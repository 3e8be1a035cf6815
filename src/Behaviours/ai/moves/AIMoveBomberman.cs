using System.Numerics;

namespace Game.Battle;

/// <summary>Runs to where no bomb reaches, and looks for another way when a bomb threatens the next cell.</summary>
/// <param name="range">How many cells away it runs when no way leads to safety.</param>
public sealed class AIMoveBomberman(EntityBase entity, int range) : PathWalk(entity)
{
    private static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    protected override float ReachedDistance => 0.1f;

    protected override Vector3 Goal => Map.GetWorldPosition(Map.Bomberman_get_safe_near(m_Entity!.position));

    protected override Vector3? StraightGoal => null;

    protected override void OnInitBase()
    {
        target = GameLogic.Self;
        Find();
        AIMoveStart();
    }

    protected override List<Grid.NodeItem> FindPathCells(Vector3 to)
    {
        if (base.FindPathCells(to) is { Count: > 0 } path)
            return path;
        Map.RandomItemSide(m_Entity, range, out var x, out var z);
        return Map.Bomberman_find_path(m_Entity!.position, new(x, 0, z));
    }

    protected override void OnUpdate(float interpolation)
    {
        if (NextPosition is { } next && Map.Bomberman_is_danger(Map.GetRoomXY(next)))
            Find();
        if (IsPathDone)
        {
            End();
            return;
        }

        UpdateMoveData();
        AIMoving();
    }
}
