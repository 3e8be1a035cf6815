namespace ClientLogic.Data;

/// <summary>What the player wears, and how far each equipment position is upgraded.</summary>
[DataRecord]
public sealed partial class PlayerEquipBoxAll
{
    [Wire] public readonly DItemBox EquipBoxInfo = new(DItemBox.EQUIP_BOX_SIZE);
}

/// <summary>The bank.</summary>
[DataRecord]
public sealed partial class PlayerBankBoxAll
{
    [Wire] public readonly DItemBox BankBox = new(DItemBox.BANK_SIZE);
    [Wire] public readonly CustomBitArray UnLockList = new(10); // one bit per 50 slots
}

/// <summary>One miner of the rune mine.</summary>
[DataRecord]
public sealed partial class RuneMinerInfo
{
    [Wire] public uint LastDigTime = uint.MaxValue;
    [Wire] public uint LimitDigTime = uint.MaxValue;

    [ForScripts]
    public bool IsValid() => LastDigTime != uint.MaxValue || LimitDigTime != uint.MaxValue;
}

/// <summary>The rune mine and what it has brought up.</summary>
[DataRecord]
public sealed partial class DPlayerRuneMineBox
{
    [Wire] public byte ProfitType = byte.MaxValue;
    [Wire] public readonly CustomArray<RuneMinerInfo> MinerList = new(5);
    [Wire] public readonly DItemBox MineBox = new(DItemBox.RUNE_MINE_BOX_SIZE);

    [ForScripts]
    public bool IsValid() => ProfitType != byte.MaxValue;
}
