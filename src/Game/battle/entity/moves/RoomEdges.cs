using System.Numerics;
using Game.Save;

namespace Game.Battle;

/// <summary>The edges of the room, which nobody walks over but at a door that is open.</summary>
internal static class RoomEdges
{
    /// <summary>Half the width of a door.</summary>
    private const float Door = 1.5f;

    /// <summary>Takes out of a step what would lead over an edge.</summary>
    public static Vector3 Hold(Vector3 from, Vector3 step)
    {
        if (GameLogic.Release.MapCreatorCtrl is not { } map)
            return step;
        // One open door is ahead, the second to the left, the third to the right.
        var doors = LocalSave.Instance.BattleIn is { Battle_Room_ID: >= 0 } ? 0 : map.opendoorNum;
        var side = map.width / 2;
        var end = map.height * GameLogic.RoomScaleZ / 2;
        var isAtSideDoor = MathF.Abs(from.Z) < Door;
        var isAtEndDoor = MathF.Abs(from.X) < Door;
        var leavesRight = step.X > 0 && from.X > side && !(isAtSideDoor && doors > 2);
        var leavesLeft = step.X < 0 && from.X < -side && !(isAtSideDoor && doors > 1);
        var leavesAhead = step.Z > 0 && from.Z > end && !(isAtEndDoor && doors > 0);
        var leavesBack = step.Z < 0 && from.Z < -end;
        if (leavesRight || leavesLeft)
            step.X = 0;
        if (leavesAhead || leavesBack)
            step.Z = 0;
        return step;
    }
}
