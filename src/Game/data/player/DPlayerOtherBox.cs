/*
 * Gathers counters of the player in one record and passes the change of day or week on to the
 * parts concerned. OnDailyReset and OnWeekReset call the method of the same name on those parts,
 * and each part decides what it clears and what it keeps. The weekly reset does not include the
 * daily one, so when a day and a week end together both have to be called.
 */
namespace ClientLogic.Data;

/// <summary>Smaller counters of the player.</summary>
[DataRecord]
public sealed partial class DPlayerOtherBox
{
    [Wire] public readonly CArray<int> FightList = new(7, defaultVal: 0);
    [Wire] public readonly CustomBitArray DailyFightRewarded = new(7);
    [Wire] public readonly GambData Gamb = new();
    [Wire] public readonly GambDataEx GambEx = new();
    [Wire] public readonly AccMoneyData AccMoney = new();
    [Wire] public readonly AccCostData AccCost = new();
    [Wire] public readonly ResetFuncData ResetFunc = new();
    [Wire] public readonly HonorKillData HonorKill = new();
    [Wire] public readonly FortuneData Fortune = new();
    [Wire] public readonly TimeGiftData TimeGiftInfo = new();
    [Wire] public byte RefundFlag;

    public void OnDailyReset()
    {
        Gamb.OnDailyReset();
        GambEx.OnDailyReset();
        AccMoney.OnDailyReset();
        AccCost.OnDailyReset();
        HonorKill.OnDailyReset();
        Fortune.OnDailyReset();
    }

    public void OnWeekReset()
    {
        Fortune.OnWeekReset();
        Gamb.OnWeekReset();
        GambEx.OnWeekReset();
    }
}

/// <summary>What the player has paid, in all, today and day after day.</summary>
[DataRecord]
public sealed partial class AccMoneyData
{
    [Wire] public int AccCount;
    [Wire] public readonly CustomBitArray AccFlag = new(32);
    [Wire] public uint AccTimeout = uint.MaxValue;
    [Wire] public int DailyAccCount;
    [Wire] public readonly CustomBitArray DailyAccFlag = new(3);
    [Wire] public uint LastContDailyAccTime;
    [Wire] public byte ContDailyAccCount;
    [Wire] public readonly CustomBitArray ContDailyAccFlag = new(4);
    [Wire] public int ContDailyAccMoney;

    /// <summary>
    /// Clears what belongs to the day just ended. The overall total with its flags and timeout
    /// stays, and so does the run of days in ContDailyAccCount; only the money counted towards that
    /// run goes back to 0.
    /// </summary>
    public void OnDailyReset()
    {
        DailyAccCount = 0;
        DailyAccFlag.CleanUp();
        ContDailyAccMoney = 0;
    }
}

/// <summary>What the player has spent, today and day after day.</summary>
[DataRecord]
public sealed partial class AccCostData
{
    [Wire] public uint UpdateTime;
    [Wire] public int DailyAccCount;
    [Wire] public readonly CustomBitArray DailyAccFlag = new(3);
    [Wire] public uint LastContDailyAccTime;
    [Wire] public byte ContDailyAccCount;
    [Wire] public readonly CustomBitArray ContDailyAccFlag = new(4);
    [Wire] public int ContDailyAccMoney;

    /// <summary>Does nothing: the server sends the new day's record.</summary>
    public void OnDailyReset()
    {
    }
}

/// <summary>When each thing that starts anew did so last.</summary>
[DataRecord]
public sealed partial class ResetFuncData
{
    /// <summary>
    /// Places start at uint.MaxValue, not 0, for a time not yet recorded. Test for it before
    /// comparing, because as a number it is later than every real time.
    /// </summary>
    [Wire] public readonly CArray<uint> LastResetFuncTime = new(15, uint.MaxValue);
}

/// <summary>Honourable kills of today and yesterday.</summary>
[DataRecord]
public sealed partial class HonorKillData
{
    [Wire] public readonly CustomBitArray FlagList = new(1);
    [Wire] public int LastKillCount;
    [Wire] public int KillCount;

    /// <summary>Clears the flags only. The kills stay until a new day moves them on.</summary>
    public void CleanUp() => FlagList.CleanUp();

    public void OnDailyReset()
    {
        FlagList.CleanUp();
        // The copy must come before the clearing: 12 kills today become LastKillCount 12 and
        // KillCount 0, while the other order would leave 0 in both. A second call on the same day
        // would lose yesterday's count in the same way.
        LastKillCount = KillCount;
        KillCount = 0;
    }
}

/// <summary>The fortune event.</summary>
[DataRecord]
public sealed partial class FortuneData
{
    /// <summary>
    /// Sizes both week arrays, so a week type is an index of 0 or 1 in either of them.
    /// </summary>
    public const int WEEK_TYPE_NUM = 2;

    [Wire] public uint Score;
    [Wire] public uint DayAccCount;
    [Wire] public uint DayAccMoney;
    [Wire] public readonly CArray<uint> WeekAccCount = new(WEEK_TYPE_NUM, 0);
    [Wire] public readonly CArray<uint> WeekAccMoney = new(WEEK_TYPE_NUM, 0);
    [Wire] public uint WeekTotalCostMoney;
    [Wire] public uint WeekTotalScore;
    [Wire] public uint LotteryCount;
    [Wire] public readonly CustomBitArray LotteryList = new(128);

    /// <summary>
    /// Touches the two day counters only; Score, the week's sums and the lottery carry on into the
    /// next day.
    /// </summary>
    public void OnDailyReset()
    {
        DayAccCount = 0;
        DayAccMoney = 0;
    }

    /// <summary>
    /// Clears the week's sums together with the lottery count and its flags, so that these two
    /// start anew at the same moment. Score is kept, and the day counters are left to OnDailyReset.
    /// </summary>
    public void OnWeekReset()
    {
        WeekAccCount.CleanUp();
        WeekAccMoney.CleanUp();
        WeekTotalCostMoney = 0;
        WeekTotalScore = 0;
        LotteryCount = 0;
        LotteryList.CleanUp();
    }

    [ForScripts]
    public void OnReset() => CleanUp();
}
