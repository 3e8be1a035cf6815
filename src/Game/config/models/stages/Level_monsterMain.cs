namespace TableTool;

/// <summary>Monsters that come in waves: up to four kinds, each with a number.</summary>
[TableRow("LevelMonsterMain")]
public sealed partial class Level_monsterMain
{
    public int ID = -1;
    public int Count = -1; // how many come at once
    public int MaxCount = -1;
    [Column("Time")] public int DelayTime = -1;
    public int Wave = -1;
    public int SurvialTime = -1; // above 0: the room is won by staying alive
    public int Order = -1; // 1: they come in the order of the table
    public int Tips = -1;
    public int N1 = -1, N2 = -1, N3 = -1, N4 = -1; // how many of each kind
    [IdOf("Character_Char")] public int M1 = -1, M2 = -1, M3 = -1, M4 = -1; // the kinds of monsters
    public int H1, H2, H3, H4; // damage to a defended hut; 0: a share that Config_config knows

    public sealed record MonsterData(int ID, int Num, int HitPercent);

    /// <summary>The kinds of monsters by their ID.</summary>
    public Dictionary<int, MonsterData> mDic { get; } = [];

    /// <summary>Every monster as often as it comes.</summary>
    public List<int> mList { get; private set; } = [];

    /// <summary>Fills mList from the kinds in mDic.</summary>
    public List<int> SetMonsterData() => mList = [.. mDic.Values.SelectMany(kind => Enumerable.Repeat(kind.ID, Math.Max(0, kind.Num)))];

    public MonsterData? GetMonsterData(int id) => mDic.GetValueOrDefault(id);

    /// <summary>All kinds in turn, each by its number, until there are as many as the wave holds.</summary>
    public List<int> GetOrderMonsterData()
    {
        var ordered = new List<int>();
        while (ordered.Count < MaxCount && mList.Count > 0)
            ordered.AddRange(mList.Take(MaxCount - ordered.Count));
        return ordered;
    }

    /// <summary>All kinds once, each by its number.</summary>
    [ForScripts]
    public List<int> GetOrderMonsterDataNum() => [.. mList];

    partial void OnRead(RowData row)
    {
        AddKind(N1, M1, H1);
        AddKind(N2, M2, H2);
        AddKind(N3, M3, H3);
        AddKind(N4, M4, H4);
        SetMonsterData();
    }

    private void AddKind(int number, int monster, int hit)
    {
        if (number != -1 && monster != -1)
            mDic.TryAdd(monster, new(monster, number, hit));
    }
}
