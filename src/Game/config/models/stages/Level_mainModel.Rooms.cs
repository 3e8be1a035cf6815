using Game.Battle;

namespace TableTool;

/// <summary>What a room of the battle holds, and what lies behind its doors.</summary>
public sealed partial class Level_mainModel
{
    [ForScripts]
    public int GetMapWaveNum(int heroMode, int weekID, int stageID, int mapID) =>
        Math.Max(0, FindRow(heroMode, weekID, stageID, mapID)?.WaveNum ?? 0);

    public int GetMapWayNum(int heroMode, int weekID, int stageID, int mapID) => FindRow(heroMode, weekID, stageID, mapID)?.WayNum ?? 0;

    public bool IsSignRoom(int heroMode, int weekID, int stageID, int mapID) =>
        FindRow(heroMode, weekID, stageID, mapID)?.IsSignRoom ?? false;

    /// <summary>
    /// Draws the row of RoomConfig for a door. The first door leads to the room with the sign, if there is one; all others lead to a gold
    /// room or a skill room. 0 for none.
    /// </summary>
    public int GetRoomConfigID(int heroMode, int weekID, int stageID, int mapID, bool isFirst)
    {
        if (FindRow(heroMode, weekID, stageID, mapID) is not { } row)
            return 0;
        if (isFirst && row.IsSignRoom)
            return row.SignRoomID;
        var draw = GameLogic.Random(0, 10000);
        if (row.GoldRoom is not { Length: > 0 } chances)
            return 0;
        var week = weekID < chances.Length ? weekID : 0;
        var rooms = draw <= chances[week].IntValue * 100 ? row.GoldRoomID : row.SkillRoomID;
        return rooms?.ElementAtOrDefault(week)?.IntValue ?? 0;
    }

    /// <summary>
    /// Draws whether the wizard appears here, and returns his row of RoomConfig; -1 for none. He comes by chance, or because a skill has
    /// promised him. Later calls only return 1 for yes and 0 for no.
    /// </summary>
    public int WizardRoomID(int heroMode, int weekID, int stageID, int mapID)
    {
        if (Run.mWizardRoomID != -1)
            return Run.mWizardRoomID;
        var roomConfigID = -1;
        if (FindRow(heroMode, weekID, stageID, mapID) is { WizardChildID: >= 1 } row && !Tables.Battle.IsSpecialRoom)
            roomConfigID = Tables.Battle.Hero?.TryTakePromisedWizard() == true
                ? row.WizardRoomID
                : DrawRoom(row.WizardID, row.WizardRoomID);
        Run.mWizardRoomID = roomConfigID > 0 ? 1 : 0;
        return roomConfigID;
    }

    /// <summary>
    /// Draws whether a spring appears here, and returns its row of RoomConfig; -1 for none. Later calls only return 1 for yes and 0 for no.
    /// </summary>
    public int IsSpringRoom(int heroMode, int weekID, int stageID, int mapID)
    {
        if (Run.mSpringRoomID != -1)
            return Run.mSpringRoomID;
        var roomConfigID = -1;
        if (FindRow(heroMode, weekID, stageID, mapID) is { SpringRoomID: >= 1 } row && !Tables.Battle.IsSpecialRoom)
            roomConfigID = DrawRoom(row.SpringRoom, row.SpringRoomID);
        Run.mSpringRoomID = roomConfigID > 0 ? 1 : 0;
        return roomConfigID;
    }

    /// <summary>What falls from the sky in a dark room; an empty row when there is nothing.</summary>
    public RowData GetLightRoomData(int id) => Tables.Store.GetRow("LightRoom", id) ?? new();

    /// <summary>What can be collected in a room; an empty row when there is nothing.</summary>
    public RowData GetCollectionData(int id) => Tables.Store.GetRow("Collection", id) ?? new();

    private static int DrawRoom(int percent, int roomConfigID)
    {
        var draw = GameLogic.Random(0, 100);
        return percent >= 1 && draw <= percent ? roomConfigID : -1;
    }

    private Level_main? FindRow(int mode, int week, int stage, int room) => GetMapData(mode, week, stage, room, GetSceneStageTemplateID());
}
