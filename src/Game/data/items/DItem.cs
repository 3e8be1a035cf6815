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

    partial void OnCleaned() => EquipFight = -1;

    partial void OnCopied(DItem source) => EquipFight = -1;
}
