namespace Game.Battle;

/// <summary>A place on the grid of a room: columns from the left, rows from the top of the screen.</summary>
public readonly record struct RoomCell(int x, int y)
{
    /// <summary>How many steps lie between two cells when none goes askew.</summary>
    public int StepsTo(RoomCell other) => Math.Abs(x - other.x) + Math.Abs(y - other.y);
}
