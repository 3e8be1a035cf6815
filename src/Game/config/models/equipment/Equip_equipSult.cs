namespace TableTool;

/// <summary>A suit: pieces that give more when several of them are worn.</summary>
[TableRow]
public sealed partial class Equip_equipSult
{
    public int ID = -1;
    [IdOf("Equip_equip")] public DBCKeyValue[]? ItemIDSet;
    [AttributeTexts] public DBCKeyValue[]? Attributes2, Attributes3, Attributes4, Attributes5, Attributes6, Attributes7;
    [IdOf("Skill_skill")] public DBCKeyValue[]? Skill2, Skill3, Skill4, Skill5, Skill6, Skill7;

    /// <summary>The numbers of pieces that give something.</summary>
    public List<int> Tiers { get; } = [];

    partial void OnRead(RowData row)
    {
        for (var tier = 2; tier <= 7; tier++)
            if (row.GetDBCList("Attributes" + tier) is { Length: > 0 } || row.GetDBCList("Skill" + tier) is { Length: > 0 })
                Tiers.Add(tier);
    }
}
