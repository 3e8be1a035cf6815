using System.Numerics;
using Game.Save;

namespace Game.Battle;

/// <summary>Keeps fighters inside the room, except at an open door.</summary>
internal static class RoomEdges
{
    /// <summary>How far a fighter may stand from the middle of a door to walk through it.</summary>
    private const float HalfDoorWidth = 1.5f;

    /// <summary>Takes away the part of a step that would lead out of the room.</summary>
    public static Vector3 KeepInside(Vector3 from, Vector3 step)
    {
        if (GameLogic.Release.MapCreatorCtrl is not { } map)
            return step;
        // One open door is ahead, the second to the left, the third to the right.
        var doors = LocalSave.Instance.BattleIn is { Battle_Room_ID: >= 0 } ? 0 : map.opendoorNum;
        var halfWidth = map.width / 2;
        var halfLength = map.height * GameLogic.RoomScaleZ / 2;
        var isAtSideDoor = MathF.Abs(from.Z) < HalfDoorWidth;
        var isAtEndDoor = MathF.Abs(from.X) < HalfDoorWidth;
        var leavesRight = step.X > 0 && from.X > halfWidth && !(isAtSideDoor && doors > 2);
        var leavesLeft = step.X < 0 && from.X < -halfWidth && !(isAtSideDoor && doors > 1);
        var leavesAhead = step.Z > 0 && from.Z > halfLength && !(isAtEndDoor && doors > 0);
        var leavesBack = step.Z < 0 && from.Z < -halfLength;
        if (leavesRight || leavesLeft)
            step.X = 0;
        if (leavesAhead || leavesBack)
            step.Z = 0;
        return step;
    }
}
