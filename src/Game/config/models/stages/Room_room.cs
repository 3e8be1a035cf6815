namespace TableTool;

/// <summary>Where things stand in a kind of room, as offsets from the middle.</summary>
[TableRow]
public sealed partial class Room_room
{
    public int ID = -1;
    public float[]? GoodsOffset;
}
