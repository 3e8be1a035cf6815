namespace ClientLogic.Data;

/// <summary>The treasure monsters of a battle and what they leave.</summary>
[DataRecord]
public sealed partial class GamePlayerGameMonsterData
{
    // Rewards for monsters that die, then those for the keeper of the treasure.
    [Wire] public readonly CustomArray<DPlayerGameRewardData> PreMonRewardTotalList = new(2);
    [Wire] public int PreMonsterID = -1;
    [Wire] public int RandStage = -1;
}

/// <summary>A row of rewards.</summary>
[DataRecord]
public sealed partial class DPlayerGameRewardData
{
    [Wire] public readonly CustomArray<DPlayerGameRewardDataChild> RewardList = new(20);
}

/// <summary>The rewards that come together, for one monster or one step.</summary>
[DataRecord]
public sealed partial class DPlayerGameRewardDataChild
{
    [Wire] public readonly CustomArray<DGameRunKeyValue> PreRewardData = new(32);
}

/// <summary>The room of a battle in which something can be collected.</summary>
[DataRecord]
public sealed partial class GamePlayerGameCollectionData
{
    [Wire] public int PreCollectionID = -1;
    [Wire] public byte IsCollection;
}

/// <summary>The treasure box of a battle and its key.</summary>
[DataRecord]
public sealed partial class HellTreasureBox
{
    [Wire] public int HellTreasureID = -1;
    [Wire] public byte HellTreasureKeyID = byte.MaxValue;
}
