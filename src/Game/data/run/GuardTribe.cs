namespace ClientLogic.Data;

/// <summary>The defence of the tribe.</summary>
[DataRecord]
public sealed partial class DPlayerGameGuardTribe
{
    /// <summary>How many phases have something to win. They are numbered from 0; a higher number ends the event.</summary>
    public const int PhaseCount = 4;

    [Wire] public byte ProcessType = byte.MaxValue; // phase of the event
    [Wire] public byte CurWeekID; // current week of the event (stage modes 8 and 9)
    [Wire] public byte MaxWeekID; // highest unlocked week of the event
    [Wire] public byte JoinTimes; // event battles joined today
    [Wire] public byte GetJoinRewardTimes; // battle-start rewards taken today
    [Wire] public byte LogisticsTimes; // logistics orders started
    [Wire] public readonly CustomArray<DPlayerGameGuardInfo> StageList = new(1); // the phase joined; one entry at most
    [Wire] public readonly CustomArray<GuardRenownInfo> RenownLevel = new(4); // renown per renown type
    [Wire] public readonly CustomArray<GuardLogisticsInfo> Logistics = new(6);
    [Wire] public int LogisticsRewardTime = -1;
    [Wire] public int TotalBattleCurrentyNum; // battle currency gained in the event
    [Wire] public byte QuickGameJoinTimes; // quick finishes (raids) of event battles today

    /// <summary>Clears what is counted by the day.</summary>
    public void DailyReset()
    {
        JoinTimes = 0;
        GetJoinRewardTimes = 0;
        QuickGameJoinTimes = 0;
    }

    /// <summary>
    /// Takes over the phase that the server has sent. When it is a new one, renown, supplies and weeks begin anew. Returns false when the
    /// phase was known already.
    /// </summary>
    public bool TryBeginPhase(byte phase)
    {
        var isNew = ProcessType != phase;
        ProcessType = phase;
        if (phase >= PhaseCount)
            return isNew;
        var renown = RenownLevel.FirstOrNull(entry => entry.RenownType == phase);
        if (renown is null)
            RenownLevel.Add(new GuardRenownInfo { RenownType = phase });
        if (!isNew)
            return false;
        renown?.Reset();
        Logistics.CleanUp();
        CurWeekID = 0;
        MaxWeekID = 0;
        LogisticsRewardTime = -1;
        return true;
    }

    /// <summary>Begins a new round of the event. The phase stays: the server tells it separately.</summary>
    public void NewRoundStart_Reset()
    {
        var phase = ProcessType;
        CleanUp();
        ProcessType = phase;
    }
}

/// <summary>A phase that the player has joined.</summary>
[DataRecord]
public sealed partial class DPlayerGameGuardInfo
{
    [Wire, Key] public byte ProcessType = byte.MaxValue;

    /// <summary>Does nothing: a phase lasts longer than a day.</summary>
    [ForScripts]
    public void DailyReset()
    {
    }
}

/// <summary>The renown of one kind.</summary>
[DataRecord]
public sealed partial class GuardRenownInfo
{
    [Wire, Key] public byte RenownType = byte.MaxValue;
    [Wire] public int CurrentyNum;
    [Wire] public readonly CustomBitArray RewardFlag = new(4);

    /// <summary>The level that CurrentyNum has reached by the tables. It is not sent with this record.</summary>
    public byte Level { get; set; }

    /// <summary>Begins anew. The rewards taken stay taken.</summary>
    public void Reset()
    {
        CurrentyNum = 0;
        Level = 0;
    }

    partial void OnCleaned() => Level = 0;
}

/// <summary>One supply order.</summary>
[DataRecord]
public sealed partial class GuardLogisticsInfo
{
    [Wire, Key] public int LogisticsID = -1;
    [Wire] public int StartTime = -1;
}
