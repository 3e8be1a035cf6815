using Qel.Util;

namespace ClientLogic.Data;

/// <summary>One item of the player: a piece of equipment or a stack of goods.</summary>
[DataRecord]
public sealed partial class DItem
{
    [Wire] public ulong ItemGUID = ulong.MaxValue;
    [Wire] public uint ItemID = uint.MaxValue; // of table "Equip_equip"
    [Wire] public int StackCount;
    [Wire] public uint LifeTime = uint.MaxValue;
    [Wire] public int WearIndex = -1; // the equipment slot it is worn in
    [Wire] public int Exp;
    [Wire] public int Star;
    [Wire] public bool IsNew;
    [Wire] public readonly ItemSlot ItemSlots = new();
    [Wire] public readonly EquipCommonProp CommonProp = new();
    [Wire] public readonly EquipSkill Skills = new();
    [Wire] public readonly ItemLocker Locker = new();
    [Wire] public byte RecoinNum; // times its properties were drawn anew
    [Wire] public readonly EquipExtProp ExtProp = new();

    /// <summary>The combat power as last computed; -1 when it has to be computed. It is not sent with the item.</summary>
    public int EquipFight { get; private set; } = -1;

    /// <summary>False for the item that an empty slot holds.</summary>
    public bool IsValid() => ItemGUID != ulong.MaxValue;

    public int GetEquipFight(LocalModelManager tables)
    {
        if (EquipFight < 0)
            UpDateEquipFight(tables);
        return EquipFight;
    }

    /// <summary>Computes EquipFight anew. Call it after sockets or properties have changed.</summary>
    public void UpDateEquipFight(LocalModelManager tables)
    {
        EquipFight = 0;
        if (tables.Store.GetRow("Equip_equip", (int)ItemID) is not { } row || row.GetInt("PropType", -1) != 0)
            return;
        EquipFight = WorthOfAttributes(tables, row.GetTexts("Attributes"))
            + tables.EquipAttr_Fight.WorthOf(CommonProp.IDList, CommonProp.ValList)
            + tables.EquipAttr_Fight.WorthOf(ExtProp.IDList, ExtProp.ValList)
            + WorthOfAdditions(tables, Utils.ParseStringToString(row.GetSubFirstDBC("AdditionSkills")?.StrValue))
            + Math.Max(ItemSlots.OpenSlotNum, 0) * tables.EquipAttr_Fight.GetAttrFight("GemSlot")
            + WorthOfAttributes(tables, Utils.ParseStringToString(StarBonus(tables, row)));
    }

    partial void OnCleaned() => EquipFight = -1;

    partial void OnCopied(DItem source) => EquipFight = -1;

    /// <summary>The combat power of texts such as "Attack + 10".</summary>
    private static int WorthOfAttributes(LocalModelManager tables, string[]? texts)
    {
        var sum = 0;
        foreach (var text in texts ?? [])
            if (text.Split(' ') is [var name, _, var number] && ValueHelper.ConvertFloat(number, out var amount))
                sum += (int)(amount * tables.EquipAttr_Fight.GetAttrFight(name));
        return sum;
    }

    /// <summary>The combat power of texts that are a skill's number or change an attribute.</summary>
    private static int WorthOfAdditions(LocalModelManager tables, string[]? texts)
    {
        var sum = 0;
        foreach (var text in texts ?? [])
            if (int.TryParse(text, out var skill))
                sum += Math.Max(tables.Store.GetRow("Skill_skill", skill)?.GetInt("SkillFight", -1) ?? 0, 0);
            else if (text.Split(' ') is [var name, _, var number] && int.TryParse(number, out var amount))
                sum += amount * tables.EquipAttr_Fight.GetAttrFight(name);
        return sum;
    }

    private string? StarBonus(LocalModelManager tables, RowData equip) =>
        tables.Store.GetRow("EquipStarUp", equip.GetInt("StarUpID", -1))?.GetSubDBC("BaseAttributes", Star)?.StrValue;
}
