using Qel.Util;

namespace TableTool;

/// <summary>A pet: how it is won, how it grows, what it gives to its master.</summary>
[TableRow]
public sealed partial class Character_Baby
{
    [IdOf("Character_Char")] public int BabyID = -1;
    [TextId] public string? Name;
    public int Sort = -1;
    [AttributeTexts] public DBCKeyValue[]? BabyAttributes; // by level
    [IdOf("Character_BabyWake")] public int WakeID = -1;
    [IdOf("Skill_skill")] public DBCKeyValue[]? PlayerSkill; // talent level=skill(kind)
    public DBCKeyValue[]? TalentPropSet; // stars(chance in per cent)
    [Costs] public DBCKeyValue[]? TalentUpSet, TalentUp2Set;
    public int TalentMaxLevel = -1;
    [IdOf("Equip_equip")] public int UnlockCostItemID = -1, UnStarCostItemID = -1;
    public int UnlockCostItemNum = -1, UnlockCostMoney = -1, UnlockLv = -1;
    public int UpLevelMax = -1;
    public int ModelType = -1;
    public float ModelScale;
    public string? BigBabyIcon, BigBabyIcon2, WakeIcon;
    public int AttackValue = -1, AttackBaseValue = -1, AttackSpeed = -1;
    public int PayType = -1;
    [Costs] public DBCKeyValue[]? PriceSet1;

    private LevelTexts? attributes;

    [ForScripts]
    public string[]? GetAttributesByLevel(int level) => (attributes ??= new(BabyAttributes, lowestLevel: 1)).TextsAt(level);
}

/// <summary>What it takes to wake a pet, and what it gives at each wake level.</summary>
[TableRow]
public sealed partial class Character_BabyWake
{
    public int WakeID = -1;
    public int NeedTalentLevel = -1;
    public int Talent2Level = -1;
    public int WakeMaxLevel = -1;
    public DBCKeyValue[]? WakeBreakBuild; // level of the pets' building for each breakthrough
    [Costs] public DBCKeyValue[]? WakeLevelUpSet, WakeUpSet;
    [AttributeTexts] public DBCKeyValue[]? WakeLevelAttrSet; // for every level
    [AttributeTexts] public DBCKeyValue[]? BaseAttributes; // "pet:" before a text: for this pet only; "allpet:": for all pets
    [IdOf("Skill_skill")] public DBCKeyValue[]? SkillSet;
}

public sealed partial class Character_BabyModel(LocalModelManager tables) : LocalModel<Character_Baby, int>(tables)
{
    /// <summary>What a pet's talent gives to the hero: by talent level, the skill and its kind.</summary>
    public Dictionary<int, List<int>> GetPlayerSkillDict(int babyID) =>
        GetBeanById(babyID)?.PlayerSkill.ByKey<List<int>>(static talent => [talent.IntValue, talent.GetArg(0, -1)]) ?? [];

    /// <summary>The chance of a better talent, by stars.</summary>
    public Dictionary<int, int> GetBabyTalentChance(int babyID) =>
        TalentChances(babyID).DistinctBy(entry => entry.IntValue).ToDictionary(entry => entry.IntValue, entry => entry.IntArray![0]);

    /// <summary>The fewest and the most stars that have a chance of their own.</summary>
    public int[] GetTalentChanceRange(int babyID)
    {
        var stars = TalentChances(babyID).Select(entry => entry.IntValue).Append(0).ToList();
        return [stars.Min(), stars.Max()];
    }

    /// <summary>
    /// The attribute texts that a pet has at a wake level. It returns only those that begin with the prefix, and cuts the prefix off.
    /// </summary>
    public List<string> GetBabyWakeLevelAttributes(int babyID, int level, string prefix) =>
    [
        .. from entry in FindWakeRow(babyID, level)?.BaseAttributes ?? []
           where entry.KeyInt <= level
           from text in Utils.ParseStringToString(entry.StrValue) ?? []
           where text.StartsWith(prefix, StringComparison.Ordinal)
           select text[prefix.Length..],
    ];

    public List<DBCKeyValue> GetBabyWakeLevelSkill(int babyID, int level) =>
        [.. (FindWakeRow(babyID, level)?.SkillSet ?? []).Where(entry => entry.KeyInt <= level)];

    private IEnumerable<DBCKeyValue> TalentChances(int babyID) =>
        (GetBeanById(babyID)?.TalentPropSet ?? []).Where(entry => entry.IntArray is [_, ..]);

    private Character_BabyWake? FindWakeRow(int babyID, int level)
    {
        if (level < 0 || GetBeanById(babyID) is not { WakeID: not -1 } row)
            return null;
        return Tables.Character_BabyWake.GetBeanById(row.WakeID);
    }
}
