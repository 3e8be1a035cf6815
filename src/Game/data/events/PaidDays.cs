namespace ClientLogic.Data;

/// <summary>An event that rewards each day on which the player pays enough. Its flags go by day, from 0.</summary>
[DataRecord]
public partial class NewAccMoneyData
{
    [Wire] public readonly CustomBitArray AccFlag = new(30); // paid enough
    [Wire] public readonly CustomBitArray AccReward = new(30); // reward taken
    [Wire] public readonly CustomBitArray AccBigRewardFlag = new(30); // big reward open
    [Wire] public readonly CustomBitArray AccBigReward = new(30); // big reward taken
    [Wire] public readonly CarnivalKey AccMoneyKey = new();
    [Wire] public float DayMoneyNum; // paid on the day of DayMoneyTime
    [Wire] public int DayMoneyTime = -1; // start of a day

    /// <summary>Begins the event anew: nothing is paid or taken yet.</summary>
    public void Begin(CarnivalKey key)
    {
        AccMoneyKey.CopyFrom(key);
        AccFlag.CleanUp();
        AccReward.CleanUp();
        AccBigRewardFlag.CleanUp();
        AccBigReward.CleanUp();
        DayMoneyNum = 0;
    }
}

/// <inheritdoc />
public sealed class NewAccMoneyData4 : NewAccMoneyData;

/// <summary>An event that rewards each day on which the player pays enough, with days that count from when it began for him.</summary>
[DataRecord]
public sealed partial class NewAccMoneyData2
{
    [Wire] public readonly CustomBitArray AccFlag = new(30);
    [Wire] public readonly CustomBitArray AccReward = new(30);
    [Wire] public readonly CustomBitArray AccBigRewardFlag = new(30);
    [Wire] public readonly CustomBitArray AccBigReward = new(30);
    [Wire] public byte AccDayNo = byte.MaxValue;
    [Wire] public uint AccDayBeginTime = uint.MaxValue;
    [Wire] public float DayMoneyNum;
    [Wire] public int DayMoneyTime = -1;

    /// <inheritdoc cref="NewAccMoneyData.Begin"/>
    public void Begin(byte edition, uint time)
    {
        AccDayNo = edition;
        AccDayBeginTime = time;
        AccFlag.CleanUp();
        AccReward.CleanUp();
        AccBigRewardFlag.CleanUp();
        AccBigReward.CleanUp();
        DayMoneyNum = 0;
    }
}
