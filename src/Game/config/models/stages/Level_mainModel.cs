using ClientLogic.GameCommon;
using Game.Battle;
using Game.Core;
using Game.Save;

namespace TableTool;

/// <summary>
/// Gives each room of a battle its row: one template for the whole stage, one of its rows for each room, none twice as long as
/// others are left. The choices are kept with the battle, so that it can be taken up again with the same rooms.
/// </summary>
public sealed partial class Level_mainModel(LocalModelManager tables) : LocalModel<Level_main, int>(tables)
{
    private const string TemplateKey = "stage_template_idx";
    private const string StageKey = "scene_stage_id";

    /// <summary>In this mode any room of a template can stand for any other.</summary>
    private const int TrainingMode = (int)STATION_TYPE.TRAINING;

    /// <summary>How often a room with a sign is drawn again while a pet still has no skill.</summary>
    private const int MaxDraws = 10;

    private readonly Dictionary<string, Level_main?> rowsByRoom = [];
    private readonly Dictionary<int, List<Level_main>> pools = [];

    /// <summary>The rows by mode and stage, then by template, both in table order.</summary>
    private Dictionary<(int Mode, int Stage), List<(int Template, List<Level_main> Rooms)>>? stages;

    /// <summary>Where rooms are remembered while no battle is kept.</summary>
    private LocalSave.BattleInBase emptyRun = new();

    private LocalSave.BattleInBase Run => Tables.Player.Run ?? emptyRun;

    public int GetSceneStageTemplateID() => PlayerPrefsEncrypt.GetInt(TemplateKey, -1);

    public int GetSceneStageID() => PlayerPrefsEncrypt.GetInt(StageKey, -1);

    public void SaveSceneStageTemplateID(int stageTemplateIndex) => PlayerPrefsEncrypt.SetInt(TemplateKey, stageTemplateIndex);

    public void SaveSceneStageID(int stage) => PlayerPrefsEncrypt.SetInt(StageKey, stage);

    /// <summary>Draws the template of a stage, unless the battle has one. Returns false when the stage has no templates.</summary>
    public bool RandMapStageTemplate(int weekID, int stageID)
    {
        var templates = TemplatesOf(Tables.Player.HeroMode, stageID);
        var chosenTemplate = GetSceneStageTemplateID();
        if (GetSceneStageID() >= 0 && templates.Exists(template => template.Template == chosenTemplate))
            return true;
        if (templates.Count == 0)
            return false;
        SaveSceneStageTemplateID(templates[GameLogic.Random(0, templates.Count)].Template);
        SaveSceneStageID(stageID);
        return true;
    }

    /// <summary>The rooms of a template; for -1 those of a random one.</summary>
    public List<Level_main> GetMapList(int heroMode, int weekID, int stageID, int stageTemplateIndex)
    {
        var templates = TemplatesOf(heroMode, stageID);
        if (templates.Count == 0)
            return [];
        if (stageTemplateIndex == -1)
            return templates[GameLogic.Random(0, templates.Count)].Rooms;
        return templates.Find(template => template.Template == stageTemplateIndex).Rooms ?? [];
    }

    /// <summary>The row of a room in this battle. It is drawn when the room is first asked for.</summary>
    public Level_main? GetMapData(int heroMode, int weekID, int stageID, int mapID, int stageTemplateID)
    {
        if (rowsByRoom.Count == 0)
            LoadRanMainList();
        var key = $"{stageID}_{mapID}";
        if (rowsByRoom.TryGetValue(key, out var chosenRoom))
            return chosenRoom;
        var drawnRow = GetMapRanData(heroMode, weekID, stageID, mapID, stageTemplateID);
        if (drawnRow is not null)
            Run.mEnterSceneIds[key] = drawnRow.ID;
        rowsByRoom.Add(key, drawnRow);
        return drawnRow;
    }

    /// <summary>A row of the room in any template.</summary>
    public Level_main? GetMapChildData(int heroMode, int weekID, int stageID, int mapID) =>
        GetMapList(heroMode, weekID, stageID, stageTemplateIndex: -1).Find(row => row.ChildID == mapID);

    /// <summary>Draws one of the rows that can be a room, none a second time as long as others are left.</summary>
    public Level_main? GetMapRanData(int heroMode, int weekID, int stageID, int mapID, int stageTemplateID)
    {
        var pool = FindPool();
        if (pool.Count == 0)
        {
            Debug.LogWarning($"ran map list is null,try ran angne,StageID:{stageID},mapID:{mapID}");
            DelUsedID();
            pool = FindPool(); // it can be another one when any template will do
        }

        if (pool.Count == 0)
            return null;
        var row = DrawRow(pool);
        if (pool.Count > 1)
        {
            pool.Remove(row);
            SaveUsedID(row);
        }

        return row;

        List<Level_main> FindPool()
        {
            var id = GetRanID(heroMode, weekID, stageID, mapID, stageTemplateID);
            if (!pools.TryGetValue(id, out var knownPool))
                knownPool = pools[id] = GetRanList(heroMode, weekID, stageID, mapID, stageTemplateID);
            return knownPool;
        }
    }

    /// <summary>The number that all rows share which can be a room; 0 when there is no such room.</summary>
    public int GetRanID(int heroMode, int weekID, int stageID, int mapID, int stageTemplateID) =>
        GetMapList(heroMode, weekID, stageID, stageTemplateID).Find(row => row.ChildID == mapID)?.RanID ?? 0;

    /// <summary>All rows that can be a room.</summary>
    public List<Level_main> GetAllRanList(int heroMode, int weekID, int stageID, int mapID, int stageTemplateID)
    {
        var id = GetRanID(heroMode, weekID, stageID, mapID, stageTemplateID);
        var template = GetMapList(heroMode, weekID, stageID, stageTemplateID);
        return heroMode == TrainingMode ? template : template.FindAll(row => row.RanID == id);
    }

    /// <summary>The rows that this battle has not used yet. When it has used them all, one of them.</summary>
    public List<Level_main> GetRanList(int heroMode, int weekID, int stageID, int mapID, int stageTemplateID)
    {
        var allRows = GetAllRanList(heroMode, weekID, stageID, mapID, stageTemplateID);
        if (allRows.Count <= 1)
            return [.. allRows];
        var unusedRows = allRows.FindAll(row => !IsUsedID(row));
        if (unusedRows.Count == 0)
            unusedRows.Add(heroMode == TrainingMode ? allRows[0] : allRows[^1]);
        return unusedRows;
    }

    public bool IsUsedID(Level_main levelMain) => Run.mapUsedList.Contains(levelMain.ID);

    public void SaveUsedID(Level_main levelMain)
    {
        if (!IsUsedID(levelMain))
            Run.mapUsedList.Add(levelMain.ID);
    }

    public void DelUsedID() => Run.mapUsedList.Clear();

    /// <summary>
    /// Takes the rooms of a battle that is taken up again. Those that an update of the game has removed since are drawn anew.
    /// </summary>
    public void LoadRanMainList()
    {
        foreach (var (room, row) in Run.mEnterSceneIds)
            if (GetBeanById(row) is { } found)
                rowsByRoom.TryAdd(room, found);
    }

    /// <summary>Forgets the rooms of a battle that is over. Its record keeps them, so that it can be taken up again.</summary>
    public void ForgetRooms()
    {
        rowsByRoom.Clear();
        pools.Clear();
        emptyRun = new();
    }

    /// <summary>Forgets the rooms of a battle before the next one begins.</summary>
    public void ClearRanList()
    {
        ForgetRooms();
        DelUsedID();
        SaveSceneStageTemplateID(-1);
        SaveSceneStageID(-1);
    }

    protected override void OnReload() => stages = null;

    /// <summary>Draws a row. A pet gives its first skill in an ordinary room, so until then rooms with a sign are drawn again.</summary>
    private Level_main DrawRow(List<Level_main> pool)
    {
        var row = pool[GameRandom.Range(0, pool.Count)];
        if (pool.Count == 1)
            return row;
        for (var tries = 0; tries < MaxDraws && row.IsSignRoom && Tables.Battle.IsNeedBabyFirstSkill; tries++)
            row = pool[GameRandom.Range(0, pool.Count)];
        return row;
    }

    private List<(int Template, List<Level_main> Rooms)> TemplatesOf(int mode, int stage)
    {
        stages ??= GetAllBeans().Where(row => row.StageID != -1).GroupBy(row => (row.StationType, row.StageID))
            .ToDictionary(rows => rows.Key, ByTemplate);
        return stages.GetValueOrDefault((mode, stage), []);
    }

    private static List<(int Template, List<Level_main> Rooms)> ByTemplate(IEnumerable<Level_main> rows) =>
        [.. rows.GroupBy(row => row.StageTemplate).Select(rooms => (rooms.Key, rooms.ToList()))];
}
