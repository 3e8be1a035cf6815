/*
 * Keeps a room's id and two lists from its table row, and picks one by count.
 */
namespace TableTool;

public sealed partial class Stage_LevelDataOne
{
    public string? RoomID { get; } = row.RoomID;

    /// <summary>Authors break these lists over lines.</summary>
    public string[]? RoomIds { get; } = row.RoomIDs is { } ids ? Array.ConvertAll(ids, id => id.Replace("\n", "").Replace(" ", "")) : null;

    public string[]? RoomIds1 { get; } = row.RoomIDs1;

    /// <summary>
    /// Only count 0 takes RoomIds1; if that is null or empty, RoomIds serves, which may be null.
    /// </summary>
    public string[]? GetRoomIds(int count) => count == 0 && RoomIds1 is { Length: > 0 } ? RoomIds1 : RoomIds;
}
