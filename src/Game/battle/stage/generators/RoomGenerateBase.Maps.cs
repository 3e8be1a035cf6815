using Game.Core;
using Game.Services;

namespace Game.Battle;

// Draws the maps of the rooms. No map comes twice in a stage, as long as there are others.
public abstract partial class RoomGenerateBase
{
    private readonly List<int> usedMapIDs = [];
    private readonly Dictionary<int, Room> rooms = [];

    public bool CanRandomTmx(int mapID) => !usedMapIDs.Contains(mapID);

    public void AddUsedTmx(int mapID) => usedMapIDs.Add(mapID);

    /// <summary>Draws one of the maps; -1 when there is none.</summary>
    public int RandomTmx(int[]? mapIDs) => RandomTmx(mapIDs, random: null);

    public int RandomTmx(int[]? mapIDs, XRandom? random)
    {
        if (mapIDs is not { Length: > 0 })
        {
            Debug.LogWarning("RandomTmx tmxids is null");
            return -1;
        }

        var unusedMapIDs = Array.FindAll(mapIDs, CanRandomTmx);
        if (unusedMapIDs.Length == 0)
            unusedMapIDs = [mapIDs[0]];
        var index = random?.nextInt(0, unusedMapIDs.Length) ?? GameLogic.Random(0, unusedMapIDs.Length);
        Debug.Log($"ran map index:{index},total ran map count:{unusedMapIDs.Length}");
        var mapID = unusedMapIDs[index];
        AddUsedTmx(mapID);
        if (Map.HaveTmx(mapID))
            return mapID;
        SdkManager.CrashReport(nameof(RoomGenerateBase), $"stage:{Battle.Level_CurrentStage} RandomTmx[{mapID}] is dont have!!!");
        return RandomTmx(Array.FindAll(mapIDs, Map.HaveTmx));
    }

    /// <summary>Whether a room ends a chapter of this stage.</summary>
    public bool IsBossRoom(int roomID) => Tables.Stage_Level_stagechapter.IsMaxLevel(Battle.Level_CurrentStage, roomID);

    /// <summary>Makes the data of a room, if there is none yet.</summary>
    public void RandomWizardRoom(int roomID)
    {
        if (!rooms.ContainsKey(roomID))
            AddRoom(roomID, roomID == 0 ? FirstRoomTmx : OnGetTmxID(roomID));
    }

    /// <summary>Makes the data of the current room and of the next one.</summary>
    public void RandomNextRoom()
    {
        if (maxRoomID == 0)
            SdkManager.CrashReport(GetType().Name, "maxRoomID is 0");
        for (var roomID = currentRoomID; roomID <= Math.Min(currentRoomID + 1, maxRoomID); roomID++)
            RandomWizardRoom(roomID);
    }

    private void AddRoom(int roomID, int mapID, int? stageID = null)
    {
        var room = new Room();
        room.SetStageID(stageID ?? currentStageID);
        room.SetRoomID(roomID);
        room.SetTmx(mapID, setRoomType: true);
        rooms[roomID] = room;
    }
}
