using Game.Battle;

namespace TableTool;

/// <summary>The monsters that the running room still has to send: wave by wave, door by door, or as a treasure hunt.</summary>
public sealed class Level_monsterMainModel(LocalModelManager tables) : LocalModel<Level_monsterMain, int>(tables)
{
    /// <summary>What a treasure monster drops when its table does not say.</summary>
    private const int UsualTreasureGoods = 9024;

    /// <summary>The rival in a race when its table names none.</summary>
    private const int UsualRivalId = 1828;

    /// <summary>The waves, the running one first; with doors, the monsters of each door.</summary>
    private readonly List<List<int>> waves = [];
    private readonly List<Level_monsterMain?> doors = [];
    private readonly List<int> treasureMonsters = [];
    private int treasureGoods = UsualTreasureGoods;

    /// <summary>The entry with an id. With update, its waves become the ones to come.</summary>
    public Level_monsterMain? GetMonsterData(int monsterID, bool update)
    {
        var data = GetAllBeans().Find(entry => entry.ID == monsterID);
        if (update)
            UpdateMonsterList(data, percent: 0);
        return data;
    }

    /// <summary>
    /// Makes the waves of an entry the ones to come. Each wave is larger than in the table, by the given share and by the one that the
    /// hero's attributes add.
    /// </summary>
    public void UpdateMonsterList(Level_monsterMain? data, float percent)
    {
        waves.Clear();
        for (var wave = 0; wave < Math.Max(1, data?.Wave ?? 0); wave++)
            AddMonster(data, percent);
    }

    public void AddMonster(Level_monsterMain? data, float percent)
    {
        if (data is null || Tables.Battle.Hero is not { } hero)
            return;
        var wave = data.mList.ToList();
        var extraCount = data.SurvialTime < 1 ? (int)((hero.EnemyNumPercent + percent) * data.mList.Count) : 0;
        for (var i = 0; i < extraCount; i++)
            wave.Add(data.mList[GameLogic.Random(0, data.mList.Count)]);
        waves.Add(wave);
    }

    public void ClearCurrentList()
    {
        waves.Clear();
        treasureMonsters.Clear();
    }

    /// <summary>How many monsters are still to come.</summary>
    public int GetRanCount() => waves.Sum(wave => wave.Count);

    /// <summary>Ends the running wave.</summary>
    public void RemovePrevWave()
    {
        if (waves.Count > 0)
            waves.RemoveAt(0);
    }

    /// <summary>Takes any monster out of the running wave; 0 when none is left.</summary>
    public int GetRanID() => waves is [{ Count: > 0 } wave, ..] ? TakeMonster(wave, GameRandom.Range(0, wave.Count)) : 0;

    /// <summary>Gives each door of a tower its monsters, and returns how many there are.</summary>
    public int UpdateMonster(IEnumerable<int> doorGoods)
    {
        doors.Clear();
        waves.Clear();
        foreach (var door in doorGoods)
        {
            var entry = GetMonsterData(GetDoorData(door).GetInt("MID", -1), update: false);
            doors.Add(entry);
            waves.Add(entry?.GetOrderMonsterData() ?? []);
        }

        return GetRanCount();
    }

    public RowData GetDoorData(int doorID) => FindRow("TowerDefenceDoor", "DoorID", doorID);

    /// <summary>The seconds until a door opens; -1 when it is unknown.</summary>
    public int GetStartTime(int doorID) => GetDoorData(doorID).GetInt("STime", -1);

    public int GetOrderNum(int doorIndex) => waves.ElementAtOrDefault(doorIndex)?.Count ?? 0;

    public Level_monsterMain? GetDoorMonster(int doorIndex) => doors.ElementAtOrDefault(doorIndex);

    /// <summary>Takes the next monster of a door; 0 when none is left.</summary>
    public int GetOrderID(int doorIndex)
    {
        if (waves.ElementAtOrDefault(doorIndex) is not { Count: > 0 } monsters)
            return 0;
        var isOrdered = GetDoorMonster(doorIndex) is null or { Order: 1 };
        return TakeMonster(monsters, isOrdered ? 0 : GameRandom.Range(0, monsters.Count));
    }

    /// <summary>Makes the monsters of a treasure hunt the ones to come.</summary>
    public void UpdateTreasureMonster(int id)
    {
        var row = GetTreasureData(id);
        treasureGoods = row.GetInt("GoodsID", UsualTreasureGoods);
        if (GetMonsterData(row.GetInt("MID", -1), update: false) is { } entry)
            AddTreasureMonster(entry);
    }

    public void AddTreasureMonster(Level_monsterMain data)
    {
        treasureMonsters.Clear();
        treasureMonsters.AddRange(data.mList);
    }

    public RowData GetTreasureData(int id) => FindRow("ChaseAndRun", "ID", id);

    public int GetTreasureMID() => treasureMonsters.Count > 0 ? TakeMonster(treasureMonsters, 0) : 0;

    public int GetTreasureGoodsID() => treasureGoods;

    public List<int> GetTreasureMList() => treasureMonsters;

    public RowData GetHuntingData(int id) => FindRow("KillCompetition", "ID", id);

    /// <summary>By how much a race raises the number of monsters; 0.2 is a fifth.</summary>
    public float GetSkywalkerNum(int id) => GetHuntingData(id < 0 ? 1 : id).GetFloat("NUM", 0);

    public int GetSkywalkerID(int id)
    {
        var monsters = GetHuntingData(id < 0 ? 1 : id).GetInt("MID", -1);
        return GetMonsterData(monsters, update: false)?.mList is [var first, ..] ? first : UsualRivalId;
    }

    public void UpdateSkywalkerMonsterNum(Level_monsterMain? data, int id)
    {
        if (data is not null)
            UpdateMonsterList(data, GetSkywalkerNum(id));
    }

    private static int TakeMonster(List<int> monsters, int index)
    {
        var monster = monsters[index];
        monsters.RemoveAt(index);
        return monster;
    }

    /// <summary>A row of a small table beside this one; an empty row when there is none.</summary>
    private RowData FindRow(string table, string column, int value) =>
        Tables.Store.GetTable(table)?.AllData.Find(row => row.GetInt(column, -1) == value) ?? new();
}
