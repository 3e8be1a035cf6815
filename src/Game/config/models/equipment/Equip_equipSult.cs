namespace TableTool;

/// <summary>A suit: pieces that give more when several of them are worn.</summary>
[TableRow]
public sealed partial class Equip_equipSult
{
    /// <summary>The smallest and the largest number of pieces that can give something.</summary>
    private const int MinPieces = 2, MaxPieces = 7;

    public int ID = -1;
    [IdOf("Equip_equip")] public DBCKeyValue[]? ItemIDSet;
    [Numbered(MinPieces, MaxPieces), AttributeTexts] public DBCKeyValue[]?[] Attributes = [];
    [Numbered(MinPieces, MaxPieces), IdOf("Skill_skill")] public DBCKeyValue[]?[] Skill = [];

    /// <summary>The numbers of pieces that give something.</summary>
    public List<int> Tiers { get; } = [];

    /// <summary>The attribute texts for a number of pieces.</summary>
    public IEnumerable<string> AttributesOf(int tier) =>
        (Attributes.ElementAtOrDefault(tier - MinPieces) ?? [])
            .SelectMany(static entry => Qel.Util.Utils.ParseStringToString(entry.StrValue) ?? []);

    /// <summary>The skills for a number of pieces.</summary>
    public IEnumerable<int> SkillsOf(int tier) =>
        (Skill.ElementAtOrDefault(tier - MinPieces) ?? []).Select(static entry => entry.IntValue);

    partial void OnRead(RowData row)
    {
        for (var tier = MinPieces; tier <= MaxPieces; tier++)
            if (AttributesOf(tier).Any() || SkillsOf(tier).Any())
                Tiers.Add(tier);
    }
}
