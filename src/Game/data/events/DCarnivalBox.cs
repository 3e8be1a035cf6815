namespace ClientLogic.Data;

/// <summary>Something the player missed and can still fetch.</summary>
[DataRecord]
public sealed partial class RetrieveInfo
{
    public const int FT_LAST_ACTIVE = 0; // it was open in the last period
    public const int FT_ACTIVE = 1; // it is open now
    public const int FT_NUM = 2;
    public const int MAX_DAY_NUM = 7;

    [Wire] public ushort RetrieveID = ushort.MaxValue;
    [Wire] public ushort LastFreeCount = ushort.MaxValue;
    [Wire] public ushort LastAccCount = ushort.MaxValue;
    [Wire] public byte FreeCount;
    [Wire] public byte AccCount;
    [Wire] public uint LastResetTime = uint.MaxValue;
    [Wire] public readonly CustomBitArray FlagList = new(FT_NUM);
    [Wire] public readonly CustomArrayValue<byte> DayFreeCountList = new(MAX_DAY_NUM, 0);
    [Wire] public readonly CustomArrayValue<byte> DayAccCountList = new(MAX_DAY_NUM, 0);
    [Wire] public ushort TotalLastFreeCount;
    [Wire] public ushort TotalLastAccCount;

    public RetrieveInfo() => OnCleaned();

    /// <inheritdoc cref="CarnivalInfo.Equals"/>
    public override bool Equals(object? obj) =>
        obj is RetrieveInfo other && ValueHelper.IS_VALID(RetrieveID) && other.RetrieveID == RetrieveID;

    public override int GetHashCode() => RetrieveID;

    [ForScripts]
    public bool IsValid() => RetrieveID != ushort.MaxValue;

    /// <summary>The days of a week are always counted, also those with nothing.</summary>
    partial void OnCleaned()
    {
        for (byte day = 0; day < MAX_DAY_NUM; day++)
        {
            DayFreeCountList.Set(day, 0);
            DayAccCountList.Set(day, 0);
        }
    }
}

/// <summary>What the player has done in timed events, and what he missed.</summary>
[DataRecord]
public sealed partial class DCarnivalBox
{
    [Wire] public int CarnivalLiveness = -1;
    [Wire] public readonly CustomBitArray LivenessReward = new(10);
    [Wire] public readonly CustomArray<CarnivalInfo> CarnivalList = new(128, typeof(ushort));
    [Wire] public readonly CustomArray<CarnivalThing> CarnivalThingList = new(128, typeof(ushort));
    [Wire] public readonly CustomArray<RetrieveInfo> RetrieveList = new(256, typeof(ushort));
    [Wire] public uint LastRetrieveTime = uint.MaxValue;
    [Wire] public uint LastRetrieveWeekTime = uint.MaxValue;
    [Wire] public byte RetrieveDays;
    [Wire] public byte RetrieveWeeks;
}
