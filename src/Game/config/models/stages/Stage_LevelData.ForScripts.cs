namespace TableTool;

public sealed partial class Stage_LevelData
{
    private const string Entrance = "101001";

    public int Stage { get; }

    /// <summary>The room's id; before the first room stands the entrance.</summary>
    public string GetRoomID(int room) => room == 0 ? Entrance : Find(room)?.RoomID ?? "";

    /// <summary>The maps that a room may have, on the first visit and later.</summary>
    public string[]? GetRoomIds(int room, int count) => Find(room)?.GetRoomIds(count);
}
