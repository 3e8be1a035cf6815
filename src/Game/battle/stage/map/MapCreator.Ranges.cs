using ClientLogic.GameCommon;
using Game.Core;
using Game.Save;
using Game.Services;

namespace Game.Battle;

// Which monsters come at random: one row out of a range. Rooms that share a range take its rows in turn.
public sealed partial class MapCreator
{
    /// <summary>How many rows are drawn for a room at most until one fits.</summary>
    private const int MostRows = 256;

    private int[]? rowOrder;
    private int rowTurn;

    /// <summary>A battle that is taken up again begins with the row that it had.</summary>
    private bool takesOldRow = true;
    private bool isNewRange = true;
    private int drawnRows;
    private int survivalTime;

    /// <summary>The room's row; null when no monsters come at random.</summary>
    public Level_monsterMain? ranMonsterData { get; private set; }

    public bool isRanMonster { get; private set; }

    /// <summary>Draws the room's row. A run has one room with waves and one against time at most.</summary>
    public void readRanMonsterData()
    {
        while (ranMonsterData is null)
        {
            drawnRows++;
            ranMonsterData = GetRanMonsterData();
            if (ranMonsterData is null || drawnRows >= MostRows)
            {
                SdkManager.CrashReport("MapCreator_Init",
                    $"readRanMonsterData [{MapID}] mode:{Battle.GetMode()} stage:{Battle.Level_CurrentStage} is not found!!!");
                return;
            }

            if (IsOldRoom)
                return;
            if (!TryUse(ranMonsterData))
                ranMonsterData = null;
        }
    }

    public Level_monsterMain? GetRanMonsterData()
    {
        var save = LocalSave.Instance;
        if (IsOldRoom && takesOldRow)
        {
            takesOldRow = false;
            if (save.RoomChance.Monsters != 0)
                return Take(save.RoomChance.Monsters);
        }

        if (Battle.GetMonsterIds(save.IsHeroMode(), week_id, stageid, roomid) is not { Length: > 0 } ids)
            return null;
        if (isNewRange)
        {
            rowTurn = 0;
            rowOrder = XRandom.GetRandomArray(ids.Length);
        }
        else
            rowTurn++;
        var hasTurn = rowTurn < ids.Length && rowTurn < rowOrder?.Length;
        var index = hasTurn ? rowOrder![rowTurn] : GameRandom.Range(0, ids.Length);
        var id = ids[index < ids.Length ? index : 0];
        save.RoomChance.Monsters = id;
        return Take(id);
    }

    /// <summary>The seconds that a skill of the hero makes him survive in each room; 0 without it.</summary>
    public int GetSkillSurvialTime() => GameLogic.GetEntityDataArgs<int>("SkillAlone9002014", "SurvialTime");

    public int GetSurvialTime(int survivalTime) => IsSkillSurvialTime() ? GetSkillSurvialTime() : survivalTime;

    public bool IsSkillSurvialTime() => GetSkillSurvialTime() >= 1 && !IsSpecialRoom();

    private Level_monsterMain? Take(int id)
    {
        var row = Tables.Level_monsterMain.GetMonsterData(id, update: true);
        if (row is null)
            Debug.LogWarning($"Map {MapID} lets monsters {id} come, which the table LevelMonsterMain lacks.");
        else
            survivalTime = Math.Max(0, GetSurvialTime(row.SurvialTime));
        return row;
    }

    /// <summary>Takes a row for this room, unless the run has had its like or a skill of the hero forbids it.</summary>
    private bool TryUse(Level_monsterMain row)
    {
        var save = LocalSave.Instance;
        var hasSkill = GetSkillSurvialTime() >= 1;
        var isTimed = row.Wave < 1 && !hasSkill && survivalTime >= 1;
        if (hasSkill && (row.SurvialTime >= 1 || row.Wave >= 1))
            return false;
        if ((row.Wave >= 1 && save.RoomChance.HadWaves) || (isTimed && save.RoomChance.HadTime))
            return false;
        // In seasons every room may have waves or a time.
        if (Battle.Station is STATION_TYPE.SEASON or STATION_TYPE.SEASON2)
            return true;
        if (row.Wave > 0)
            save.RoomChance.HadWaves = true;
        if (isTimed)
            save.RoomChance.HadTime = true;
        return true;
    }
}
