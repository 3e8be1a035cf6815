namespace ClientLogic.Data;

/// <summary>The workshop of the artisan.</summary>
[DataRecord]
public sealed partial class ArtizanData
{
    [Wire] public readonly CustomArray<ArtizanEquipData> Artizan = new(128);
    [Wire] public readonly CustomArray<ArtizanSlotData> UseArtizan = new(3);
    [Wire] public readonly CustomBitArray HandBookFlag = new(255);
}

/// <summary>One artifact.</summary>
[DataRecord]
public sealed partial class ArtizanEquipData
{
    [Wire, Key] public int ID = -1;
    [Wire] public uint ItemID = uint.MaxValue;
    [Wire] public readonly EquipSkill EquipSkData = new();
}

/// <summary>One place for an artifact.</summary>
[DataRecord]
public sealed partial class ArtizanSlotData
{
    [Wire, Key] public byte Slot = byte.MaxValue;
    [Wire] public ushort Level;
    [Wire] public ushort TopLevel; // breakthroughs
    [Wire] public ushort SlotUseID = ushort.MaxValue; // the artifact in it
}
