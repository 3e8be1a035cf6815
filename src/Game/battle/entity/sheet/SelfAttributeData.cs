using ClientLogic.NetPacket;
using Game.Save;
using static Game.Battle.EntityAttributeBase;

namespace Game.Battle;

/// <summary>
/// The attributes that come from all that the player has outside battle. The hero takes them into a battle, and windows show them.
/// A few numbers belong to the run as a whole and to no fighter.
/// </summary>
public sealed partial class SelfAttributeData
{
    // Values of the run as a whole
    public readonly ValueFloatBase InGameGold = new(), InGameExp = new();
    public readonly ValueFloatBase Up_TalentEquip = new(); // raises the attributes of all equipment
    public readonly ValueBase Up_HP = new(), Up_MaxHP = new(), Up_ObationGold = new(), Up_ObationGoldAppend = new(), Up_DestinyKey = new();
    public readonly ValueFloatBase ExceptionDmgPercent = new(), GodNumDmgPercent = new(), UpDmgPercent = new();
    public readonly ValueBase HpRecoverNum = new(), HpBallMaxNum = new();
    public readonly ValueFloatBase StrongMusclePecent = new(), CrossbowDmgPecent = new(), BowDmgPecent = new(), SpearDmgPecent = new();
    public readonly ValueFloatBase BloodthirstySpear = new(), GemEnhancement = new();
    public readonly ValueBase EquipEnhancement = new(), BloodExplode = new();
    public readonly ValueFloatBase BloodShield = new(), BloodSlow = new(), BloodSprite = new();

    private readonly Dictionary<string, Number> runValues;

    public SelfAttributeData() => runValues = new()
    {
        ["Global_InGameGold%"] = InGameGold,
        ["Global_InGameExp%"] = InGameExp,
        ["Global_UP_EquipAll%"] = Up_TalentEquip,
        ["Global_HP"] = Up_HP,
        ["Global_ObationGoldAppend"] = Up_ObationGoldAppend,
        ["Global_UpMaxHP"] = Up_MaxHP,
        ["Global_Oblation"] = Up_ObationGold,
        ["ExceptionDmgPercent%"] = ExceptionDmgPercent,
        ["Global_DestinyKey"] = Up_DestinyKey,
        ["GodNumDmgPercent%"] = GodNumDmgPercent,
        ["UpDmgPercent%"] = UpDmgPercent,
        ["HpRecoverNum"] = HpRecoverNum,
        ["HpBallMaxNum"] = HpBallMaxNum,
        ["StrongMusclePecent%"] = StrongMusclePecent,
        ["CrossbowDmgPecent%"] = CrossbowDmgPecent,
        ["BowDmgPecent%"] = BowDmgPecent,
        ["SpearDmgPecent%"] = SpearDmgPecent,
        ["BloodthirstySpear%"] = BloodthirstySpear,
        ["GemEnhancement%"] = GemEnhancement,
        ["EquipEnhancement"] = EquipEnhancement,
        ["BloodExplode"] = BloodExplode,
        ["BloodShield%"] = BloodShield,
        ["BloodSlow%"] = BloodSlow,
        ["BloodSprite%"] = BloodSprite,
    };

    /// <summary>Empty until a character is known.</summary>
    public EntityAttributeBase attribute { get; private set; } = new();

    /// <summary>Attribute texts that the hero applies at each level-up.</summary>
    public List<string> levelups { get; } = [];

    /// <summary>The player's level whose attributes are included; 0 while the sheet is built anew.</summary>
    public int CurLevel { get; private set; }

    /// <summary>Whether the sheet is for a window, without what counts only in battle.</summary>
    public bool IsUIProp { get; private set; }

    public bool IsOtherPlayer { get; private set; }

    public PDOtherPlayerInfoResult OtherPlayerInfo { get => field ??= new(); private set; }

    public void Init(bool isUI)
    {
        IsUIProp = isUI;
        CurLevel = 0;
        InitAttribute();
    }

    /// <summary>Makes this the sheet of the other player that a window shows, or of the player himself again.</summary>
    public void SetIsOtherPlayer(bool isOther)
    {
        IsOtherPlayer = isOther;
        if (isOther)
            OtherPlayerInfo = LocalSave.Instance.item_lg.OtherPlayer;
    }

    public void ClearBattle()
    {
        foreach (var value in runValues.Values)
            value.InitValueCount(0);
    }

    public void ClearCards() => levelups.Clear();

    /// <summary>Applies an attribute text, or takes it back.</summary>
    public void Excute(string attribute, bool isAdd)
    {
        if (Goods_goods.GetGoodData(attribute) is { } data)
            Excute(Goods_goods.CopyGoodData(data, isInverse: !isAdd), attribute);
    }

    public void Excute(Goods_goods.GoodData goodData, string attributeText)
    {
        var isKnown = Excute(goodData.goodType, (long)goodData.value) || attribute.Excute(goodData);
        if (!isKnown && attributeText.Contains(ConstString.LevelUpAttribute))
            levelups.Add(attributeText);
    }

    /// <summary>Changes a value of the whole run; false when none has that name.</summary>
    public bool Excute(string type, long value)
    {
        if (!runValues.TryGetValue(type, out var number))
            return type == "Global_HarvestLevel"; // known, but it changes no value here
        if (number is Rate)
            number.UpdateValuePercent(value);
        else
            number.UpdateValueCount(value);
        return true;
    }

    /// <summary>By how much talents raise the equipment; that is the same for all places.</summary>
    public float GetUpPercent(int position = 0) => Up_TalentEquip.Value;

    public void AttributeTo(EntityAttributeBase target, long maxHP) => attribute.AttributeTo(target, maxHP);

    public void Attribute2LevelUp(EntityData data)
    {
        foreach (var text in levelups)
            data.ExcuteAttributes(text);
    }

    /// <summary>Applies the attributes of a pet's skill, without teaching the skill.</summary>
    public void AddUIBabyAttribute(int skillId, int skillLevel)
    {
        // These skills apply their attributes themselves, while a condition holds.
        if (skillId is 9000350 or 9000360 or 9001350)
            return;
        foreach (var attributeChange in LocalModelManager.Instance.Skill_skill.GetBeanById(skillId)?.GetAllGoods(skillLevel) ?? [])
            attribute.Excute(attributeChange);
    }
}
