namespace Game.Battle;

/// <summary>A cell of a room: its column from the left, and its row from the top of the screen.</summary>
public readonly record struct RoomCell(int x, int y)
{
    /// <summary>How many steps it takes to another cell, without diagonal ones.</summary>
    public int StepsTo(RoomCell other) => Math.Abs(x - other.x) + Math.Abs(y - other.y);
}
