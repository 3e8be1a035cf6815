using Game.Core;
using Game.Services;

namespace Game.Battle;

// Draws the maps of the rooms. No map comes twice in a stage, as long as there are others.
public abstract partial class RoomGenerateBase
{
    private readonly List<int> usedMaps = [];
    private readonly Dictionary<int, Room> rooms = [];

    public bool CanRandomTmx(int mapID) => !usedMaps.Contains(mapID);

    public void AddUsedTmx(int mapID) => usedMaps.Add(mapID);

    /// <summary>Draws one of the maps; -1 when there is none.</summary>
    public int RandomTmx(int[]? mapIDs) => RandomTmx(mapIDs, random: null);

    public int RandomTmx(int[]? mapIDs, XRandom? random)
    {
        if (mapIDs is not { Length: > 0 })
        {
            Debug.LogWarning("RandomTmx tmxids is null");
            return -1;
        }

        var fresh = Array.FindAll(mapIDs, CanRandomTmx);
        if (fresh.Length == 0)
            fresh = [mapIDs[0]];
        var map = fresh[random?.nextInt(0, fresh.Length) ?? GameLogic.Random(0, fresh.Length)];
        AddUsedTmx(map);
        if (Map.HaveTmx(map))
            return map;
        SdkManager.CrashReport(nameof(RoomGenerateBase), $"stage:{Battle.Level_CurrentStage} RandomTmx[{map}] is dont have!!!");
        return RandomTmx(Array.FindAll(mapIDs, Map.HaveTmx));
    }

    /// <summary>Whether a room ends a chapter of this stage.</summary>
    public bool IsBossRoom(int roomID) => Tables.Stage_Level_stagechapter.IsMaxLevel(Battle.Level_CurrentStage, roomID);

    /// <summary>Makes the data of a room, if there is none yet.</summary>
    public void RandomWizardRoom(int wizardChildID)
    {
        if (!rooms.ContainsKey(wizardChildID))
            AddRoom(wizardChildID, wizardChildID == 0 ? FirstRoomTmx : OnGetTmxID(wizardChildID));
    }

    /// <summary>Makes the data of the current room and of the next one.</summary>
    public void RandomNextRoom()
    {
        if (maxRoomID == 0)
            SdkManager.CrashReport(GetType().Name, "maxRoomID is 0");
        for (var room = currentRoomID; room <= Math.Min(currentRoomID + 1, maxRoomID); room++)
            RandomWizardRoom(room);
    }

    private void AddRoom(int id, int map, int? stage = null)
    {
        var room = new Room();
        room.SetStageID(stage ?? currentStageID);
        room.SetRoomID(id);
        room.SetTmx(map, setRoomType: true);
        rooms[id] = room;
    }
}
