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
        var inRow = MathF.Abs(from.Z) < Door;
        var inColumn = MathF.Abs(from.X) < Door;
        if ((step.X > 0 && from.X > side && !(inRow && doors > 2)) || (step.X < 0 && from.X < -side && !(inRow && doors > 1)))
            step.X = 0;
        if ((step.Z > 0 && from.Z > end && !(inColumn && doors > 0)) || (step.Z < 0 && from.Z < -end))
            step.Z = 0;
        return step;
    }
}
