namespace TableTool;

/// <summary>A suit: pieces that give more when several of them are worn.</summary>
[TableRow]
public sealed partial class Equip_equipSult
{
    public int ID = -1;
    [IdOf("Equip_equip")] public DBCKeyValue[]? ItemIDSet;
    [Numbered(2, 7), AttributeTexts] public DBCKeyValue[]?[] Attributes = [];
    [Numbered(2, 7), IdOf("Skill_skill")] public DBCKeyValue[]?[] Skill = [];

    /// <summary>The numbers of pieces that give something.</summary>
    public List<int> Tiers { get; } = [];

    /// <summary>The attribute texts of so many pieces.</summary>
    public IEnumerable<string> AttributesOf(int tier) =>
        (Attributes.ElementAtOrDefault(tier - 2)
            ?? []).SelectMany(static entry => Qel.Util.Utils.ParseStringToString(entry.StrValue) ?? []);

    /// <summary>The skills that so many pieces teach.</summary>
    public IEnumerable<int> SkillsOf(int tier) => (Skill.ElementAtOrDefault(tier - 2) ?? []).Select(static entry => entry.IntValue);

    partial void OnRead(RowData row)
    {
        for (var tier = 2; tier <= 7; tier++)
            if (AttributesOf(tier).Any() || SkillsOf(tier).Any())
                Tiers.Add(tier);
    }
}
