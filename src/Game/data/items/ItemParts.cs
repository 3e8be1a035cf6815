namespace ClientLogic.Data;

/// <summary>The sockets of an item.</summary>
[DataRecord]
public sealed partial class ItemSlot
{
    private const int UsualPercent = 60, PercentForFailure = 20;

    // Number of opened sockets; each adds the weight of attribute "GemSlot" to the combat value.
    [Wire] public int OpenSlotNum;
    [Wire] public readonly CArray<uint> ItemIDList = new(5, uint.MaxValue); // item id set in each of the 5 sockets
    [Wire] public byte SlotNum; // failures since a socket was last opened

    /// <summary>How likely the next try is to open a socket. The chance grows with each failure.</summary>
    public int OpenPercent => Math.Min(100, UsualPercent + PercentForFailure * SlotNum);

    public override string ToString() => string.Concat(ItemIDList.GetBuf().Select(static id => $"item_id:{id}"));
}

/// <summary>Up to five properties of an item: id and value.</summary>
[DataRecord]
public sealed partial class EquipCommonProp
{
    // Property id of each slot (key of the equipment-attribute fight model); the first invalid id ends the list.
    [Wire] public readonly CArray<byte> IDList = new(5, byte.MaxValue);
    [Wire] public readonly CArray<int> ValList = new(5, defaultVal: 0); // value of each slot
    [Wire] public readonly CArray<byte> PercentList = new(5, defaultVal: 0); // 1 for a value in per cent
    [Wire] public byte EnchantmentIndex = byte.MaxValue; // slot index (0 to 4) of the last enchanted property

    /// <summary>Sets the property of a slot. Nothing happens when the item has no such slot.</summary>
    public void SetPropertyValue(int index, byte propertyID, int value, byte isPercent)
    {
        IDList[index] = propertyID;
        ValList[index] = value;
        PercentList[index] = isPercent;
    }

    /// <summary>The number of slots up to the last one in use.</summary>
    public byte GetPropMaxNum() => IDList.UsedNum();
}

/// <summary>Up to two extended properties of an item.</summary>
[DataRecord]
public sealed partial class EquipExtProp
{
    [Wire] public readonly CArray<byte> IDList = new(2, byte.MaxValue); // property id of each slot
    [Wire] public readonly CArray<int> ValList = new(2, defaultVal: 0); // value of each slot

    public void SetPropertyValue(int index, byte propertyID, int value, byte isPercent)
    {
        IDList[index] = propertyID;
        ValList[index] = value;
    }

    /// <summary>The number of slots up to the last one in use.</summary>
    [ForScripts]
    public byte GetPropMaxNum() => IDList.UsedNum();
}

/// <summary>Three parameters of the skill that an item gives.</summary>
[DataRecord]
public sealed partial class EquipSkill
{
    [Wire] public readonly CArray<int> SkillParam = new(3, defaultVal: -1);
}

/// <summary>How far the fashion of an item has evolved.</summary>
[DataRecord]
public sealed partial class ItemOtherProp
{
    [Wire] public byte FashionEvolve;

    public override string ToString() => "时装进化:" + FashionEvolve;
}

/// <summary>What the two kinds of properties share.</summary>
internal static class PropertySlots
{
    public static byte UsedNum(this CArray<byte> ids) => (byte)(ids.GetBuf().AsSpan().LastIndexOfAnyExcept(byte.MaxValue) + 1);
}
