namespace ClientLogic.Data;

/// <summary>One line of a ranking.</summary>
[DataRecord]
public sealed partial class InputRankValue
{
    [Wire] public long UniqueID = -1;
    [Wire] public byte RankType = byte.MaxValue;
    [Wire] public ushort Ranking = ushort.MaxValue;
    [Wire] public long SortData = -1;
    [Wire] public long SubSortData = -1;
    [Wire] public long ExtendData = -1;
    [Wire] public uint UpdateTime;
    [Wire] public int RankMask;

    public InputRankValue()
    {
    }

    public InputRankValue(long uniqueID, byte rankType, ushort ranking, long sortData, long subSortData, long extendData, uint updateTime)
    {
        UniqueID = uniqueID;
        RankType = rankType;
        Ranking = ranking;
        SortData = sortData;
        SubSortData = subSortData;
        ExtendData = extendData;
        UpdateTime = updateTime;
    }

    public bool IsValid() => UniqueID != -1;
}

/// <summary>The reward of a season that is over.</summary>
[DataRecord]
public sealed partial class PDRankRewardInfo
{
    [Wire, Key] public uint RewardTime = uint.MaxValue;
    [Wire] public ushort Ranking = ushort.MaxValue; // the player's final rank, which selects the reward rows shown
    [Wire] public byte Rewarded; // 1 once the reward is claimed
}

/// <summary>A title that the player owns.</summary>
[DataRecord]
public sealed partial class TitleInfo
{
    [Wire, Key] public int TitleID = -1;
    [Wire] public uint EndTime = uint.MaxValue;
}

/// <summary>The titles of the player, and the one worn.</summary>
[DataRecord]
public sealed partial class DPlayerTitleBox
{
    [Wire] public int NowTitleID = -1;
    [Wire] public readonly CustomArray<TitleInfo> TitleList = new(128);

    private readonly TitleInfo probe = new();
}
