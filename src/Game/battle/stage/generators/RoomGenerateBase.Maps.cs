using Game.Core;
using Game.Services;

namespace Game.Battle;

// The rooms of the stage. None has a map twice, as long as there are others.
public abstract partial class RoomGenerateBase
{
    private readonly List<int> usedMaps = [];
    private readonly Dictionary<int, Room> rooms = [];

    public bool CanRandomTmx(int tmxid) => !usedMaps.Contains(tmxid);

    public void AddUsedTmx(int tmxid) => usedMaps.Add(tmxid);

    /// <summary>Draws one of some maps; -1 when there is none.</summary>
    public int RandomTmx(int[]? tmxids) => RandomTmx(tmxids, null);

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

    /// <summary>Whether a chapter of this stage ends with that room.</summary>
    public bool IsBossRoom(int roomid) => Tables.Stage_Level_stagechapter.IsMaxLevel(Battle.Level_CurrentStage, roomid);

    /// <summary>Makes the record of a side room.</summary>
    public void RandomWizardRoom(int wizardchildID)
    {
        if (!rooms.ContainsKey(wizardchildID))
            AddRoom(wizardchildID, wizardchildID == 0 ? FirstRoomTmx : OnGetTmxID(wizardchildID));
    }

    /// <summary>Makes the records of the room and of the one behind its doors.</summary>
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
