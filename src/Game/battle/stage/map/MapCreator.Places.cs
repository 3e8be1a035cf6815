using System.Numerics;
using Engine.Models;

namespace Game.Battle;

// Converts between cells and positions in the world. The middle of the room is the origin; a cell is 1 wide and 1.23 deep.
public sealed partial class MapCreator
{
    /// <summary>The column and row of the upper left cell, counted from the middle of the room.</summary>
    public Vector2 CombineOffset { get; private set; }

    public bool IsValid(int x, int y) => x >= 0 && y >= 0 && x < width && y < height;

    public bool IsValid(RoomCell cell) => IsValid(cell.x, cell.y);

    public bool IsWithinWalls(Vector3 position) =>
        MathF.Abs(position.X) <= width / 2f && MathF.Abs(position.Z) <= height / 2f * Room.CellDepth;

    /// <summary>The cell at a position; outside the room it is the nearest one at its edge.</summary>
    public RoomCell GetRoomXY(Vector3 position) => GetRoomXY(position.X, position.Z);

    public RoomCell GetRoomXY(float x, float z) =>
        new(Math.Clamp(RoundToCell(x - CombineOffset.X), 0, width - 1),
            Math.Clamp(RoundToCell(CombineOffset.Y - z / Room.CellDepth), 0, height - 1));

    /// <summary>The position of a cell inside the node of the room, which is scaled as a whole. Things of the room use it.</summary>
    public Vector3 GetWorldPositionUnscale(int x, int y)
    {
        var halfWidth = width / 2;
        var halfHeight = height / 2;
        return new(Math.Clamp(CombineOffset.X + x, -halfWidth, halfWidth), 0, Math.Clamp(CombineOffset.Y - y, -halfHeight, halfHeight));
    }

    public Vector3 GetWorldPositionUnscale(RoomCell cell) => GetWorldPositionUnscale(cell.x, cell.y);

    public Vector3 GetWorldPosition(int x, int y) => GetWorldPositionUnscale(x, y) * new Vector3(1, 1, Room.CellDepth);

    public Vector3 GetWorldPosition(RoomCell cell) => GetWorldPosition(cell.x, cell.y);

    /// <summary>The middle of the nearest free cell. A fighter there touches no obstacle.</summary>
    public Vector3 GetFreePosition(Vector3 position) => GetWorldPosition(GetNearestEmpty(GetRoomXY(position)));

    /// <summary>
    /// Moves a position that lies outside the walls into the room. At the front and the back it ends well inside, because the depth of a
    /// row is not counted there.
    /// </summary>
    public Vector3 GetMapPos(Vector3 position, float offset)
    {
        if (MathF.Abs(position.X) > width / 2 + offset)
            position = new(MathF.CopySign(width / 2 - offset, position.X), 0, position.Z);
        if (MathF.Abs(position.Z) > height * Room.CellDepth / 2 + offset)
            position = new(position.X, 0, MathF.CopySign(height / 2 - offset, position.Z));
        return position;
    }

    /// <summary>Rounds to the nearest cell. Values below 0 are not rounded up.</summary>
    private static int RoundToCell(float value)
    {
        var firstDecimal = (int)(value * 10) % 10;
        return firstDecimal > 4 ? (int)value + 1 : (int)value;
    }
}
