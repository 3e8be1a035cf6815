namespace TableTool;

/// <summary>Where the monsters of a room stand: one row of its grid.</summary>
[TableRow("LevelMonster")]
public sealed partial class Level_monster
{
    /// <summary>Added to the number of a monster that comes with a shield.</summary>
    public const int LastUnshielded = 90000;

    public int ID = -1;
    public int MonsterID = -1;
    public int Row = -1;
    [Numbered(1, 43), IdOf("Character_Char", Marked = LastUnshielded)] public int[] Column = [];

    /// <summary>The monster at a column, counted from 1; -1 for an empty cell, 0 beyond the grid.</summary>
    [ForScripts]
    public int GetColumn(int column) => column >= 1 && column <= Column.Length ? Column[column - 1] : 0;
}

public sealed class Level_monsterModel(LocalModelManager tables) : LocalModel<Level_monster, int>(tables)
{
    private Dictionary<int, List<Level_monster>>? rooms;

    /// <summary>The rows of one arrangement of monsters; null when there is none.</summary>
    public List<Level_monster>? GetMapList(int monsterID)
    {
        rooms ??= GetAllBeans().GroupBy(row => row.MonsterID).ToDictionary(room => room.Key, room => room.ToList());
        return rooms.GetValueOrDefault(monsterID);
    }

    protected override void OnReload() => rooms = null;
}
