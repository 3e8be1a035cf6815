namespace ClientLogic.Data;

/// <summary>The settings and small counters that the server keeps for the player.</summary>
[DataRecord]
public sealed partial class DPlayerSetting
{
    public const int CLIENT_DATA_FLAG_MAX = 1024, PLAYER_CUSTION_MAX = 500;

    [Wire] public readonly CustomBitArray CommonFlag = new(CLIENT_DATA_FLAG_MAX);
    [Wire] public readonly CustomArray<DKeyValue> UserGuideList = new(5); // tutorial step and how far it got
    [Wire] public readonly CArray<int> CustomData = new(PLAYER_CUSTION_MAX, 0); // slots in which single screens keep a number
    [Wire] public readonly CustomBitArray CustomDataFlag = new(PLAYER_CUSTION_MAX); // the slots that start anew with the day
}

/// <summary>A number kept under a key.</summary>
[DataRecord]
public sealed partial class DKeyValue
{
    [Wire, Key] public int Key = -1;
    [Wire] public int Value;
}

/// <summary>The stars won on a map.</summary>
[DataRecord]
public sealed partial class DMapStarLevel
{
    [Wire, Key] public ushort MapID = ushort.MaxValue;
    [Wire] public byte Level;
}

/// <summary>The rewards taken in one section.</summary>
[DataRecord]
public sealed partial class SectionRewradFlag
{
    [Wire] public readonly CustomBitArray SectionRewardFlag = new(6);
}

/// <summary>The rewards taken in all sections.</summary>
[DataRecord]
public sealed partial class SectionTypeList
{
    [Wire] public readonly CArrayEx<SectionRewradFlag> SectionList = new(6);
}
