using ClientLogic.Data;
using Game.Save;
using static Game.Save.EquipType;

namespace TableTool;

/// <summary>An item of the player's bag: equipment, a material, a gem, a box or a thing for pets.</summary>
[TableRow]
public sealed partial class Equip_equip
{
    private const int EpicQuality = 4;

    public int Id = -1;
    public bool Install;
    public string? primaryKey;
    public string? Name;
    [Column("Level")] public int StepLevel = -1;
    public int PropType = -1;
    public int Overlying = -1; // not 0: a stack, and experience for equipment
    public int Position = -1; // where it is worn; 8 on a pet
    public int Type = -1;
    public int EquipIcon = -1; // mostly also the number of its name
    public int EquipTips = -1; // the number of its description
    public int EquiModelID = -1;
    public int Quality = -1, SubQuality = -1;
    [AttributeTexts] public string[]? Attributes;
    public int[]? AttributesUp; // by how much each grows with a level
    [AttributeTexts] public string[]? Attributes2; // further ones that count only in battle
    [IdOf("Skill_skill")] public int[]? Skills;
    public string[]? SkillsUp;
    [AttributeTexts(OrSkills = true)] public DBCKeyValue[]? AdditionSkills;
    public int[]? UnlockCondition;
    public string? InitialPower, AddPower, Powerratio;
    public int[]? SuperID;
    public int BreakNeed = -1;
    public int ExpNum = -1;
    public int BreakNeedExp = -1;
    public int MaxLevel = -1;
    [IdOf("Equip_equip")] public int UpgradeNeed = -1; // the material of an upgrade
    public int Score = -1;
    public int SellPrice = -1;
    public string[]? CritSellProb;
    public float[]? SellDiamond;
    public int[]? CardCost;
    public DBCKeyValue[]? RandSlotPool;
    [IdOf("Drop_Drop")] public DBCKeyValue[]? BoxDropID;
    [IdOf("Fx_fx")] public int DropEffectID = -1, EquipEffectID = -1; // on the floor, in windows
    [Column("RandomAttribute")] public DBCKeyValue[]? RandomAttributes; // EquipAttr_Fight id=(range)
    [Column("DecomposeMoney")] public DBCKeyValue[]? DecomposeMoneys;
    [IdOf("EquipStarUp")] public int StarUpID = -1;
    [Column("NewItemID"), IdOf("Equip_equip")] public int StageUpID = -1; // the item after a stage-up
    public int GroupID = -1;
    public int SuitID = -1;
    public int ElderAttrID = -1;
    public int MaxSlotNum = -1; // sockets for gems
    public DBCKeyValue[]? ReRandSlotPool, RePropertyPoolID;
    [Costs] public DBCKeyValue[]? RePropertyConsumeSet, ExtRePropertyConsumeSet; // of a recast
    public DBCKeyValue[]? ExtParamSet;
    public DBCKeyValue[]? FormulaEquipType;
    [IdOf("PreciseGift")] public int AwakeGift = -1; // the offer that this item opens

    public bool IsEquipment => PropType == (int)eEquip;

    /// <summary>Whether the player is shown this large when he gets it: equipment of epic quality or better, and each new look.</summary>
    public bool IsTreasure => (EquipType)PropType switch
    {
        eEquip => Quality >= EpicQuality,
        eFashion or eWing or eWardrobe => true,
        _ => false,
    };

    /// <summary>Whether any number of the item shares one place in the bag. Each piece of equipment has its own.</summary>
    public bool IsStack => PropType > 0;

    /// <summary>As which kind of piece the furnace takes the item; -1 if the furnace does not take it.</summary>
    public int FurnaceKind => FormulaEquipType is [var kind, ..] ? kind.IntValue : -1;

    /// <summary>The outfit in a parcel; -1 for other things.</summary>
    public int OutfitId => ReadParameter("[时装ID]");

    /// <summary>The building for whose work the item pays some hours at once; -1 for other things.</summary>
    public int WorkplaceId => ReadParameter("[建筑收益]");

    /// <summary>For how many hours of the building's work the item pays.</summary>
    public int WorkHours => Math.Max(1, ReadParameter("[小时]"));

    /// <summary>The strength of the item's power: up to three numbers. In the table some have "=" before them.</summary>
    public int[] Strengths => [.. (SkillsUp ?? []).Select(static text => int.Parse(text.TrimStart('=')))];

    /// <summary>The power of a new piece. Luck makes it a little stronger or weaker, so what is still on sale shows these numbers.</summary>
    public EquipSkill UsualPower
    {
        get
        {
            var power = new EquipSkill();
            foreach (var (index, strength) in Strengths.Index())
                power.SkillParam.Set(index, strength);
            return power;
        }
    }

    /// <summary>The items of a box from which the player can choose, each with its number; empty for other boxes.</summary>
    public List<(int Item, int Count)> Choices =>
    [
        .. (ExtParamSet ?? []).Where(static entry => entry.KeyStr?.StartsWith("[选择宝箱") == true && entry.IntValue > 0)
            .SelectMany(static entry => (entry.IntArray ?? []).Select(item => (Item: item, Count: entry.IntValue)))
            .DistinctBy(static choice => choice.Item),
    ];

    /// <summary>What the player gets for taking the item apart, by currency.</summary>
    public Dictionary<int, int> DecomposeMoney { get; } = [];

    /// <summary>The skills that the item gives.</summary>
    public IEnumerable<int> AdditionSkillIds =>
        AdditionTexts.Select(text => int.TryParse(text, out var id) ? id : (int?)null).OfType<int>();

    /// <summary>The additional skills and attributes, without their brackets.</summary>
    internal IEnumerable<string> AdditionTexts =>
        (AdditionSkills ?? []).Select(entry => entry.StrValue).OfType<string>().Select(Qel.Util.Utils.RemoveStringBracket);

    private int ReadParameter(string name) => ExtParamSet?.FirstOrDefault(entry => entry.KeyStr == name)?.IntValue ?? -1;

    partial void OnRead(RowData row)
    {
        foreach (var entry in DecomposeMoneys ?? [])
            DecomposeMoney[entry.KeyInt] = entry.IntValue;
    }
}
