namespace ClientLogic.Data;

/// <summary>Something the player missed and can still fetch.</summary>
[DataRecord]
public sealed partial class RetrieveInfo
{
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

    public const int FT_LAST_ACTIVE = 0; // it was open in the last period
    public const int FT_ACTIVE = 1; // it is open now
    public const int FT_NUM = 2;
    public const int MAX_DAY_NUM = 7;

    public RetrieveInfo() => OnCleaned();

    /// <inheritdoc cref="CarnivalInfo.Equals"/>
    public override bool Equals(object? obj) => obj is RetrieveInfo other && ValueHelper.IS_VALID(RetrieveID) && other.RetrieveID == RetrieveID;

    public override int GetHashCode() => RetrieveID;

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

    /// <summary>The place of the event in the list; -1 when the player has joined it already or the list is full.</summary>
    public int JoinCarnival(ulong carnival_id) =>
        GetCarnival(carnival_id) is null ? CarnivalList.Add(new CarnivalInfo { CarnivalID = carnival_id }) : -1;

    public void QuitCarnival(ulong carnival_id) => GetCarnival(carnival_id)?.CleanUp();

    public CarnivalInfo? GetCarnival(ulong carnival_id)
    {
        foreach (var carnival in CarnivalList.AsSpan())
            if (carnival.IsValid() && carnival.CarnivalID == carnival_id)
                return carnival;
        return null;
    }

    /// <summary>By its place in the list.</summary>
    public CarnivalInfo? FindCarnival(ushort carnival_id) => carnival_id < CarnivalList.GetMaxNum() ? CarnivalList[carnival_id] : null;

    /// <summary>A record that is not valid when there is none.</summary>
    public RetrieveInfo FindRetrieve(ushort retrieve_id) =>
        Array.Find(RetrieveList.ToArray(), r => r.IsValid() && r.RetrieveID == retrieve_id) ?? new RetrieveInfo();
}
