namespace ClientLogic.Data;

/// <summary>The gambles with a reward for playing often.</summary>
[DataRecord]
public sealed partial class GambData
{
    public const int F_MAX_GAMB_REWARD = 24;

    [Wire] public readonly CArrayEx<GambUnit> GambUnitList = new(8);
    [Wire] public uint GambCount;
    [Wire] public uint LuckNum;
    [Wire] public readonly CustomBitArray RewardList = new(F_MAX_GAMB_REWARD);

    public void OnDailyReset()
    {
        foreach (var unit in GambUnitList.GetBuf())
            unit.OnDailyReset();
    }

    public void OnWeekReset()
    {
        GambCount = 0;
        RewardList.CleanUp();
    }
}

/// <summary>One gamble.</summary>
[DataRecord]
public sealed partial class GambUnit
{
    [Wire] public uint BuyCount;

    public void OnDailyReset() => BuyCount = 0;

    [ForScripts]
    public void OnFestivalReset() => BuyCount = 0;
}

/// <summary>The ordinary gambles.</summary>
[DataRecord]
public sealed partial class GambDataEx
{
    [Wire] public readonly CArrayEx<GambUnitNormal> GambNormalList = new(4);

    /// <summary>Does nothing: the ordinary gambles count by the week only.</summary>
    public void OnDailyReset()
    {
    }

    public void OnWeekReset()
    {
        foreach (var unit in GambNormalList.GetBuf())
            unit.OnWeekReset();
    }
}

/// <summary>One ordinary gamble.</summary>
[DataRecord]
public sealed partial class GambUnitNormal
{
    public const int F_MAX_GAMB_REWARD = 24;

    [Wire] public uint GambCount;
    [Wire] public uint LuckNum;
    [Wire] public readonly CustomBitArray RewardList = new(F_MAX_GAMB_REWARD);

    /// <inheritdoc cref="GambDataEx.OnDailyReset"/>
    [ForScripts]
    public void OnDailyReset()
    {
    }

    public void OnWeekReset()
    {
        GambCount = 0;
        RewardList.CleanUp();
    }
}

/// <summary>Three lotteries.</summary>
[DataRecord]
public sealed partial class DPlayerLotteryBox
{
    [Wire] public readonly CArrayEx<DBLotteryInfo> InfoList = new(3);

    /// <summary>Begins the first and the third lottery anew. The second one goes on over the days.</summary>
    [ForScripts]
    public void DailyReset()
    {
        InfoList[0].CleanUp();
        InfoList[2].CleanUp();
    }
}

/// <summary>One lottery.</summary>
[DataRecord]
public sealed partial class DBLotteryInfo
{
    [Wire] public byte Count;
    [Wire] public byte TotalCount;
    [Wire] public byte VipCount;
    [Wire] public uint Timeout;
}
