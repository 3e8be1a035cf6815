using Game.Core;
using Game.Services;

namespace Game.Battle;

// Draws the maps of the rooms. No map comes twice in a stage, as long as there are others.
public abstract partial class RoomGenerateBase
{
    private readonly List<int> usedMaps = [];
    private readonly Dictionary<int, Room> rooms = [];

    public bool CanRandomTmx(int tmxid) => !usedMaps.Contains(tmxid);

    public void AddUsedTmx(int tmxid) => usedMaps.Add(tmxid);

    /// <summary>Draws one of the maps; -1 when there is none.</summary>
    public int RandomTmx(int[]? tmxids) => RandomTmx(tmxids, random: null);

    public int RandomTmx(int[]? tmxids, XRandom? random)
    {
        if (tmxids is not { Length: > 0 })
        {
            Debug.LogWarning("RandomTmx tmxids is null");
            return -1;
        }

        var fresh = Array.FindAll(tmxids, CanRandomTmx);
        if (fresh.Length == 0)
            fresh = [tmxids[0]];
        var map = fresh[random?.nextInt(0, fresh.Length) ?? GameLogic.Random(0, fresh.Length)];
        AddUsedTmx(map);
        if (Map.HaveTmx(map))
            return map;
        SdkManager.CrashReport(nameof(RoomGenerateBase), $"stage:{Battle.Level_CurrentStage} RandomTmx[{map}] is dont have!!!");
        return RandomTmx(Array.FindAll(tmxids, Map.HaveTmx));
    }

    /// <summary>Whether a room ends a chapter of this stage.</summary>
    public bool IsBossRoom(int roomID) => Tables.Stage_Level_stagechapter.IsMaxLevel(Battle.Level_CurrentStage, roomID);

    /// <summary>Makes the data of a room, if there is none yet.</summary>
    public void RandomWizardRoom(int wizardchildID)
    {
        if (!rooms.ContainsKey(wizardchildID))
            AddRoom(wizardchildID, wizardchildID == 0 ? FirstRoomTmx : OnGetTmxID(wizardchildID));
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
