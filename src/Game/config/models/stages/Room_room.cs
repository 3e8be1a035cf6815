namespace TableTool;

/// <summary>Where things stand in a kind of room, as offsets from the middle.</summary>
[TableRow]
public sealed partial class Room_room
{
    public int ID = -1;
    public float[]? GoodsOffset;
}

/// <summary>What is made ready before a room is entered.</summary>
[TableRow]
public sealed partial class Preload_load
{
    public int ID = -1; // the room
    public string[]? PlayerBulletsPath, BulletsPath, EffectsPath, MapEffectsPath, GoodsPath, PicturePath;
    public int[]? SoundPath;
}
