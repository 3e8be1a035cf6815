using ClientLogic.GameCommon;
using Game.Core;
using Game.Save;
using Game.Services;

namespace Game.Battle;

// Chooses the random monsters of a room: one row out of a range. Rooms with the same range take its rows in turn.
public sealed partial class MapCreator
{
    /// <summary>How many rows are drawn for a room at most.</summary>
    private const int MaxRows = 256;

    private const string WaitingRoomSkill = "SkillAlone9002014";

    private int[]? rowOrder;
    private int nextRowIndex;

    /// <summary>Whether the next room of an interrupted battle gets the row that it had.</summary>
    private bool shouldKeepOldRow = true;

    private bool isNewRange = true;
    private int drawnRows;
    private int survivalSeconds;

    /// <summary>The row with the random monsters of the room; null for none.</summary>
    public Level_monsterMain? ranMonsterData { get; private set; }

    public bool isRanMonster { get; private set; }

    /// <summary>Draws the row with the monsters of the room. A run has at most one room with waves and one with a time.</summary>
    public void readRanMonsterData()
    {
        while (ranMonsterData is null)
        {
            drawnRows++;
            ranMonsterData = GetRanMonsterData();
            if (ranMonsterData is null || drawnRows >= MaxRows)
            {
                SdkManager.CrashReport("MapCreator_Init",
                    $"readRanMonsterData [{MapID}] mode:{Battle.GetMode()} stage:{Battle.Level_CurrentStage} is not found!!!");
                return;
            }

            if (IsOldRoom)
                return;
            if (FindReasonAgainst(ranMonsterData) is { } reason)
            {
                Debug.Log(reason);
                ranMonsterData = null;
                continue;
            }

            NoteKind(ranMonsterData);
            LogMonsters(ranMonsterData);
        }
    }

    public Level_monsterMain? GetRanMonsterData()
    {
        var save = LocalSave.Instance;
        if (IsOldRoom && shouldKeepOldRow)
        {
            shouldKeepOldRow = false;
            if (save.RoomChance.MonsterGroup != 0)
                return TakeMonsterRow(save.RoomChance.MonsterGroup);
        }

        if (Battle.GetMonsterIds(save.IsHeroMode(), week_id, stageid, roomid) is not { Length: > 0 } ids)
            return null;
        if (isNewRange)
        {
            nextRowIndex = 0;
            rowOrder = XRandom.GetRandomArray(ids.Length);
        }
        else
            nextRowIndex++;
        var hasRowLeft = nextRowIndex < ids.Length && nextRowIndex < rowOrder?.Length;
        var index = hasRowLeft ? rowOrder![nextRowIndex] : GameRandom.Range(0, ids.Length);
        var id = ids[index < ids.Length ? index : 0];
        Debug.Log($"ranReset:{isNewRange},mapid:{levelMain?.ID},monsterIdx:{nextRowIndex},monsterMain id:{id}");
        save.RoomChance.MonsterGroup = id;
        return TakeMonsterRow(id);
    }

    /// <summary>How many seconds the hero has to survive in each room because of a skill; 0 without it.</summary>
    public int GetSkillSurvialTime() => GameLogic.GetEntityDataArgs<int>(WaitingRoomSkill, "SurvialTime");

    public int GetSurvialTime(int survivalTime) => IsSkillSurvialTime() ? GetSkillSurvialTime() : survivalTime;

    public bool IsSkillSurvialTime() => GetSkillSurvialTime() >= 1 && !IsSpecialRoom();

    private Level_monsterMain? TakeMonsterRow(int id)
    {
        var row = Tables.Level_monsterMain.GetMonsterData(id, update: true);
        if (row is null)
            Debug.LogWarning($"ranReset:{isNewRange},mapid:{levelMain?.ID},monsterIdx:{nextRowIndex},monsterMain id error:{id}");
        else
            survivalSeconds = Math.Max(0, GetSurvialTime(row.SurvialTime));
        return row;
    }

    /// <summary>
    /// Why another row has to be drawn: the run has had a room of that kind, or a skill of the hero does not allow it. Null when the row fits.
    /// </summary>
    private string? FindReasonAgainst(Level_monsterMain row)
    {
        var chance = LocalSave.Instance.RoomChance;
        var skillSeconds = GetSkillSurvialTime();
        if (skillSeconds >= 1 && row.SurvialTime >= 1)
            return $"SurvialTime:{row.SurvialTime} |  skillSurvialTime:{skillSeconds}";
        if (row.Wave >= 1 && (skillSeconds >= 1 || chance.HadWaveRoom))
            return $"isCreatedWave:{chance.HadWaveRoom}";
        return IsTimed(row) && chance.HadTimedRoom ? $"isCreatedTime:{chance.HadTimedRoom}" : null;
    }

    /// <summary>Whether the fight ends with a time that the row itself sets.</summary>
    private bool IsTimed(Level_monsterMain row) => row.Wave < 1 && GetSkillSurvialTime() < 1 && survivalSeconds >= 1;

    /// <summary>Notes that the run has had a room of this kind. In seasons every room may have waves or a time.</summary>
    private void NoteKind(Level_monsterMain row)
    {
        if (Battle.Station is STATION_TYPE.SEASON or STATION_TYPE.SEASON2)
            return;
        var chance = LocalSave.Instance.RoomChance;
        if (row.Wave >= 1)
            chance.HadWaveRoom = true;
        if (IsTimed(row))
            chance.HadTimedRoom = true;
    }

    private void LogMonsters(Level_monsterMain row) => Debug.Log($"RanMonsterData ID:{row.ID}Count:{row.Count}MaxCount:{row.MaxCount}"
        + $"DelayTime:{row.DelayTime}Wave:{row.Wave}SurvialTime:{survivalSeconds}");
}
