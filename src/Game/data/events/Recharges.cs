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

    [ForScripts]
    public void OnReset() => CleanUp();
}

/// <summary>What the player paid in a week.</summary>
[DataRecord]
public sealed partial class FestivalFirstAccMoneyWeekData
{
    [Wire] public readonly CArrayEx<FestivalFirstAccMoneyDayData> DayDataList = new(7);
    [Wire] public uint WeekAccMoneyCount;
    [Wire] public readonly CustomBitArray WeekRewardList = new(FLAG.F_MAX_WEEK_ACC_MONEY_NUM);

    [ForScripts]
    public void OnResetWeek() => CleanUp();

    public static class FLAG
    {
        public const int F_MAX_WEEK_ACC_MONEY_NUM = 20;
    }
}

/// <summary>What the player paid on one day.</summary>
[DataRecord]
public sealed partial class FestivalFirstAccMoneyDayData
{
    [Wire] public uint AccMoneyCount;
    [Wire] public readonly CustomBitArray RewardList = new(FLAG.F_MAX_DAY_ACC_MONEY_NUM);

    public static class FLAG
    {
        public const int F_MAX_DAY_ACC_MONEY_NUM = 20;
    }
}

/// <summary>A raffle.</summary>
[DataRecord]
public sealed partial class FestivalRaffle
{
    [Wire] public uint RaffleCount;
    [Wire] public readonly CustomBitArray RaffleFlag = new(F_TYPE.F_MAX_RAFFLE_NUM);
    [Wire] public readonly CustomArrayValue<byte> RaffleList = new(F_TYPE.F_MAX_RAFFLE_NUM);
    [Wire] public readonly CustomBitArray RaffleAccRewardFlag = new(F_TYPE.F_MAX_RAFFLE_ACC_REWARD);
    [Wire] public uint AccMoneyCount;

    [ForScripts]
    public void OnReset() => CleanUp();

    public static class F_TYPE
    {
        public const int F_MAX_RAFFLE_NUM = 24;
        public const int F_MAX_RAFFLE_ACC_REWARD = 24;
    }
}

/// <summary>Whether the reward of the guild subject is taken.</summary>
[DataRecord]
public sealed partial class FestivalGuildSubject
{
    [Wire] public readonly CustomBitArray FlagList = new(FLAG.F_NUM);

    [ForScripts]
    public void OnReset() => CleanUp();

    public static class FLAG
    {
        public const int F_REWARDED = 0;
        public const int F_NUM = 1;
    }
}
