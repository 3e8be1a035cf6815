using ClientLogic.GameCommon;
using Game.App;
using Game.Core;
using Game.Save;
using Game.Services;

namespace Game.Battle;

/// <summary>
/// What the tables say about the stage, and what is drawn for the run: skills of elite monsters, and which monsters others summon.
/// </summary>
public sealed partial class BattleModuleData
{
    private const string ReportName = "BattleModuleData_Active";
    private const int EliteSkillType = 20; // type of skill
    private const int UsualEliteSkillCount = 4;
    private const int CallKindsPerRoom = 3;
    private const string EliteCompanySkill = "SkillAlone9002006";

    /// <summary>The monsters that others can summon.</summary>
    private static readonly int[] callableMonsters = [.. Enumerable.Range(3215, 10), .. Enumerable.Range(3229, 24), 3201, 3202, 3203, 3208];

    private readonly List<int> eliteSkills = [];
    private readonly List<int> runEliteSkills = [];
    private int maxEliteSkill = UsualEliteSkillCount; // how many elite skills are drawn for a run

    /// <summary>The activity that is played; 0 for none.</summary>
    public int ActiveID { get; set; }

    public Stage_Level_activity? ActiveData =>
        ReportIfMissing(Tables.Stage_Level_activity.GetBeanById(ActiveID), nameof(ActiveData), $"{ActiveID}");

    public Stage_Level_activitylevel? ActiveLevelData => FindActiveLevelRow(GetActiveLayer());

    private static LocalModelManager Tables => LocalModelManager.Instance;

    private static LocalSave.BattleInBase Run => LocalSave.Instance.BattleIn!;

    public Stage_Level_activitylevel? GetActiveLevelData(int layer) => FindActiveLevelRow(GetActiveLayer(layer));

    /// <summary>The key of a layer's row.</summary>
    public string GetActiveLayer(string? stageLevel, int layerID) => $"{stageLevel}{layerID:D3}";

    public string GetActiveLayer(int layerID) => GetActiveLayer(ActiveData?.StageLevel, layerID);

    public string GetActiveLayer() => GetActiveLayer(GameLogic.Release.Mode.GetCurrentRoomID());

    /// <summary>The maps that a room can have; null for none.</summary>
    public int[]? GetTmxIds(int heroMode, int weekID, int stageID, int roomID)
    {
        Debug.LogFormat("GetTmxIds:{0}", roomID);
        return FindRoomRow(heroMode, weekID, stageID, roomID) is { } room && HasMap(room)
            ? ListIds(room, room.StartMapID, room.EndMapID)
            : null;
    }

    /// <summary>Whether the monsters of a room are drawn, and not placed by its map.</summary>
    public bool IsRanMonster(int heroMode, int weekID, int stageID, int roomID) =>
        FindRoomRow(heroMode, weekID, stageID, roomID) is { } room && IsRandom(room);

    public int[]? GetMonsterIds(int heroMode, int weekID, int stageID, int roomID)
    {
        if (FindRoomRow(heroMode, weekID, stageID, roomID) is not { } room || !HasMap(room))
            return null;
        return IsRandom(room)
            ? ListIds(room, room.RanStartID, room.RanEndID)
            : ListIds(room, room.StartMonsterID, room.EndMonsterID);
    }

    /// <summary>In how many of 100 rooms elite monsters have a skill.</summary>
    public int GetEliteRatio() => Chapters.GetBeanByChapter(Level_CurrentStage)?.EliteProb ?? GameConfig.GetEliteSkillRatio();

    /// <summary>The elite skills of this run.</summary>
    public List<int> GetEliteSkills()
    {
        if (runEliteSkills.Count == 0)
            DrawInto(GetAllEliteSkills(), maxEliteSkill, runEliteSkills, "idx:{0},skillId:{1}");
        return runEliteSkills;
    }

    public void ClearEliteSkills()
    {
        runEliteSkills.Clear();
        GetEliteSkills();
    }

    /// <summary>The elite skills that monsters have in this room. An interrupted battle keeps them.</summary>
    public List<int> GetMapEliteSkills()
    {
        if (Run.mapEliteSkills.Count == 0)
            DrawInto(GetEliteSkills(), GetRoomEliteSkillCount(), Run.mapEliteSkills, "idx:{0} add skill:{1}");
        return Run.mapEliteSkills;
    }

    public List<int> CearMapEliteSkills()
    {
        Run.mapEliteSkills.Clear();
        return GetMapEliteSkills();
    }

    /// <summary>The three kinds of monsters that others can summon in this room.</summary>
    public List<int> GetMapCallIds()
    {
        if (Run.mapCallIds.Count == 0)
            DrawInto(callableMonsters, CallKindsPerRoom, Run.mapCallIds);
        return Run.mapCallIds;
    }

    public List<int> ClearMapCallIds()
    {
        Run.mapCallIds.Clear();
        return GetMapCallIds();
    }

    /// <param name="message">What the log says of each draw; null for nothing.</param>
    private static void DrawInto(IReadOnlyList<int> candidates, int count, List<int> drawn, string? message = null)
    {
        foreach (var index in XRandom.GetRandomArray(candidates.Count).AsSpan(0, Math.Min(count, candidates.Count)))
        {
            drawn.Add(candidates[index]);
            if (message is not null)
                Debug.LogFormat(message, index, candidates[index]);
        }
    }

    private static int[] ListIds(Level_main room, int first, int last)
    {
        var count = Math.Max(0, last - first) + 1;
        Debug.LogFormat("StartMapID:{0},EndMapID:{1},num:{2}", room.StartMapID, room.EndMapID, count);
        return [.. Enumerable.Range(first, count)];
    }

    private static bool HasMap(Level_main room) => room.StartMapID != 0 || room.EndMapID != 0;

    private static bool IsRandom(Level_main room) => room.RanStartID > 0 && room.RanEndID > 0;

    private static Level_main? FindRoomRow(int heroMode, int weekID, int stageID, int roomID)
    {
        var rooms = Tables.Level_main;
        var room = rooms.GetMapData(heroMode, weekID, stageID, roomID, rooms.GetSceneStageTemplateID());
        if (room is null)
            Debug.LogWarningFormat("level_main is null ,week_id{0},stageid:{1},roomid:{2}", weekID, stageID, roomID);
        return room;
    }

    private static Stage_Level_activitylevel? FindActiveLevelRow(string key) =>
        ReportIfMissing(Tables.Stage_Level_activitylevel.GetBeanById(key), nameof(ActiveLevelData), key);

    private static T? ReportIfMissing<T>(T? row, string name, string key) where T : class
    {
        if (row is null)
            SdkManager.CrashReport(ReportName, $"{name} [{key}] is null");
        return row;
    }

    private List<int> GetAllEliteSkills()
    {
        if (eliteSkills.Count == 0)
            eliteSkills.AddRange(Tables.Skill_skill.GetSkillListByType(EliteSkillType));
        return eliteSkills;
    }

    /// <summary>How many elite skills a room has. In the secret realm the gods may punish with more.</summary>
    private int GetRoomEliteSkillCount()
    {
        var count = maxEliteSkill == UsualEliteSkillCount ? 1 : 2;
        var punishment = Station == STATION_TYPE.SECRET ? GameLogic.GetEntityDataArgs<int>(EliteCompanySkill, "count") : 0;
        return punishment >= 1 && punishment < maxEliteSkill ? punishment : count;
    }
}
