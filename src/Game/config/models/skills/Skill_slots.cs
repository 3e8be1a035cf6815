namespace TableTool;

/// <summary>A skill that a chapter unlocks, and how often it is offered.</summary>
[TableRow]
public sealed partial class Skill_slotin
{
    [IdOf("Skill_skill")] public int SkillID = -1;
    public int Weight = -1;
    public int UnlockStage = -1;
}

public sealed class Skill_slotinModel(LocalModelManager tables) : LocalModel<Skill_slotin, int>(tables)
{
    /// <summary>What a chapter unlocks; of skills that look the same only the first.</summary>
    public List<int> GetSkillsByStage(int stage)
    {
        var skills = new List<int>();
        foreach (var row in GetAllBeans())
            if (row.UnlockStage == stage && !is_have_same_skill(skills, row.SkillID))
                skills.Add(row.SkillID);
        return skills;
    }

    public bool is_have_same_skill(List<int> list, int skillID) =>
        Tables.Skill_skill.GetBeanById(skillID) is { } skill
            && list.Exists(id => Tables.Skill_skill.GetBeanById(id)?.SkillIcon == skill.SkillIcon);

    /// <summary>Whether a skill is one that a type of weapon has by itself.</summary>
    [ForScripts]
    public bool IsWeaponSkillID(int id) => id is 1000031 or 1000032 or 1000033 or 1000036;
}

/// <summary>A talent card: what it gives at each level, and what it costs to open its place.</summary>
[TableRow]
public sealed partial class Skill_slotout
{
    public int GroupID = -1;
    public int Cid = -1;
    public int SortID = -1;
    [IdOf("Skill_skill")] public int SkillID = -1;
    public int Type = -1;
    public int Quality = -1;
    [AttributeTexts] public DBCKeyValue[]? BaseAttributes; // by level
    public DBCKeyValue[]? ContDesc; // numbers of the description by level
    public int LevelLimit = -1, LevelNeed = -1;
    public string? InitialPower, AddPower;
    public int InitialValue = -1;
    public int NoncombatanDuty = -1;
    public int LockBuildLv = -1;
    public int IsOpen = -1;
    [Column("LockConsumeSet"), Costs] public DBCKeyValue[]? LockCosts;

    private LevelTexts? attributes;
    private LevelTexts? descriptions;

    /// <summary>What opening its place costs, by currency.</summary>
    public Dictionary<int, int> LockConsumeSet { get; private set; } = [];

    public string[]? GetAttributesByLevel(int talentLevel) => (attributes ??= new(BaseAttributes, lowestLevel: 1)).TextsAt(talentLevel);

    public string[]? GetContDestByLevel(int level) => (descriptions ??= new(ContDesc, lowestLevel: 0)).TextsAt(level);

    partial void OnRead(RowData row) => LockConsumeSet = LockCosts.CurrencyCosts();
}

public sealed class Skill_slotoutModel(LocalModelManager tables) : LocalModel<Skill_slotout, int>(tables)
{
    /// <summary>The attribute texts of a card at its level.</summary>
    public List<string> GetAttributes(int card, int level) => [.. GetBeanById(card)?.GetAttributesByLevel(level) ?? []];
}

/// <summary>The price of a drawn talent card.</summary>
[TableRow]
public sealed partial class Skill_slotoutcost
{
    public int ID = -1;
    public int CoinCost = -1; // gold
    public int[]? LevelUpCost; // gold by level
    public int NeedLevel = -1; // level of the hero
    public int LowerLimit = -1; // after so many draws the next row counts
}
