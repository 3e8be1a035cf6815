namespace ClientLogic.Data;

/// <summary>The skill slots of the player and the energy of their runes.</summary>
[DataRecord]
public sealed partial class PlayerDBSkillSlot
{
    [Wire] public readonly CArrayEx<SkillSlotInfo> SkillSlotList = new(17);
    [Wire] public readonly CArray<ushort> RuneEnergy = new(3, defaultVal: 0);
}

/// <summary>One skill slot with two places for runes.</summary>
[DataRecord]
public sealed partial class SkillSlotInfo
{
    [Wire] public uint SkillID = uint.MaxValue;
    [Wire] public uint RealSkillID = uint.MaxValue;
    [Wire] public byte IsActive;
    [Wire] public readonly CArray<uint> RuneIDList = new(2, uint.MaxValue);
    [Wire] public byte IsSpread;
    [Wire] public ushort RuneLevel = 1;

    /// <summary>All numbers of a new slot are 0 until it is cleared or read.</summary>
    public SkillSlotInfo()
    {
        SkillID = 0;
        RealSkillID = 0;
        RuneLevel = 0;
    }

    [ForScripts]
    public bool CanUse() => IsActive != 0 && SkillID != uint.MaxValue;

    /// <summary>The place of a rune in the slot; 255 when the slot does not hold it.</summary>
    [ForScripts]
    public byte GetSpreadPos(uint runeID) => (byte)Array.IndexOf(RuneIDList.GetBuf(), runeID);
}
