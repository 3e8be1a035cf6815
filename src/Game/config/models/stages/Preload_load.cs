namespace TableTool;

/// <summary>What is made ready before a room is entered.</summary>
[TableRow]
public sealed partial class Preload_load
{
    public int ID = -1; // the room
    public string[]? PlayerBulletsPath, BulletsPath, EffectsPath, MapEffectsPath, GoodsPath, PicturePath;
    public int[]? SoundPath;
}
