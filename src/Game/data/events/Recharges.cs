namespace ClientLogic.Data;

/// <summary>An event that rewards what the player pays in all.</summary>
[DataRecord]
public sealed partial class FestivalAccMoney
{
    [Wire] public readonly CustomBitArray FlagList = new(30); // bit n set: reward n of the event claimed
    [Wire] public float AccMoneyNum; // amount recharged during the event

    public void OnReset() => CleanUp();
}

/// <summary>What the player paid in his first week and in this one.</summary>
[DataRecord]
public sealed partial class FestivalFirstAccMoney
{
    [Wire] public readonly FestivalFirstAccMoneyWeekData FirstWeekData = new();
    [Wire] public readonly FestivalFirstAccMoneyWeekData WeekData = new();

    public void OnReset() => CleanUp();
}

/// <summary>What the player paid in a week.</summary>
[DataRecord]
public sealed partial class FestivalFirstAccMoneyWeekData
{
    [Wire] public readonly CArrayEx<FestivalFirstAccMoneyDayData> DayDataList = new(7);
    [Wire] public uint WeekAccMoneyCount;
    [Wire] public readonly CustomBitArray WeekRewardList = new(20);

    public void OnResetWeek() => CleanUp();
}

/// <summary>What the player paid on one day.</summary>
[DataRecord]
public sealed partial class FestivalFirstAccMoneyDayData
{
    [Wire] public uint AccMoneyCount;
    [Wire] public readonly CustomBitArray RewardList = new(20);
}

/// <summary>A raffle.</summary>
[DataRecord]
public sealed partial class FestivalRaffle
{
    [Wire] public uint RaffleCount;
    [Wire] public readonly CustomBitArray RaffleFlag = new(24);
    [Wire] public readonly CustomArrayValue<byte> RaffleList = new(24);
    [Wire] public readonly CustomBitArray RaffleAccRewardFlag = new(24);
    [Wire] public uint AccMoneyCount;

    public void OnReset() => CleanUp();
}

/// <summary>Whether the reward of the guild subject is taken.</summary>
[DataRecord]
public sealed partial class FestivalGuildSubject
{
    [Wire] public readonly CustomBitArray FlagList = new(1);

    public void OnReset() => CleanUp();
}
