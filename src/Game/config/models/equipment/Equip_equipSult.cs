namespace TableTool;

/// <summary>A suit: pieces that give more when several of them are worn.</summary>
[TableRow]
public sealed partial class Equip_equipSult
{
    /// <summary>How many pieces can give something.</summary>
    private const int Fewest = 2, Most = 7;

    public int ID = -1;
    [IdOf("Equip_equip")] public DBCKeyValue[]? ItemIDSet;
    [Numbered(Fewest, Most), AttributeTexts] public DBCKeyValue[]?[] Attributes = [];
    [Numbered(Fewest, Most), IdOf("Skill_skill")] public DBCKeyValue[]?[] Skill = [];

    /// <summary>The numbers of pieces that give something.</summary>
    public List<int> Tiers { get; } = [];

    /// <summary>The attribute texts of so many pieces.</summary>
    public IEnumerable<string> AttributesOf(int tier) =>
        (Attributes.ElementAtOrDefault(tier - Fewest) ?? [])
            .SelectMany(static entry => Qel.Util.Utils.ParseStringToString(entry.StrValue) ?? []);

    /// <summary>The skills that so many pieces teach.</summary>
    public IEnumerable<int> SkillsOf(int tier) => (Skill.ElementAtOrDefault(tier - Fewest) ?? []).Select(static entry => entry.IntValue);

    partial void OnRead(RowData row)
    {
        for (var tier = Fewest; tier <= Most; tier++)
            if (AttributesOf(tier).Any() || SkillsOf(tier).Any())
                Tiers.Add(tier);
    }
}
