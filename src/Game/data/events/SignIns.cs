namespace ClientLogic.Data;

/// <summary>The two sign-in calendars: since the server opened, and of the anniversary.</summary>
[DataRecord]
public sealed partial class PlayerDBSignData
{
    [Wire] public readonly CustomBitArray SevenSignList = new(15);
    [Wire] public uint SevenResetTime; // day number of the last sign-in
    [Wire] public readonly CustomBitArray LaceWeddingSignList = new(15);
    [Wire] public uint LaceWeddingResetTime; // day number of the last sign-in

    /// <summary>The next day to sign in the calendar of the server's opening, from 0; -1 when it is full.</summary>
    public int GetNextSevenThiry() => NextDayToSign(SevenSignList);

    /// <summary>The next day to sign in the calendar of the anniversary, from 0; -1 when it is full.</summary>
    public int GetLaceWeddingThiry() => NextDayToSign(LaceWeddingSignList);

    public void ResetLaceWeddingSign()
    {
        LaceWeddingSignList.CleanUp();
        LaceWeddingResetTime = 0;
    }

    private static int NextDayToSign(CustomBitArray signed)
    {
        var day = signed.GetMaxNum();
        while (day > 0 && !signed[day - 1])
            day--;
        return day == signed.GetMaxNum() ? -1 : day;
    }
}

/// <summary>The sign-in calendar of a festival.</summary>
[DataRecord]
public sealed partial class FestivalSign
{
    [Wire] public readonly CustomBitArray FlagList = new(32);
}

/// <summary>Rewards taken for something that grows.</summary>
[DataRecord]
public abstract partial class SignSteps
{
    [Wire] public readonly CustomBitArray SignList = new(32);
}

/// <summary>Rewards taken for the level.</summary>
public sealed class LevelSign : SignSteps;

/// <summary>Rewards taken for the combat power.</summary>
public sealed class FightSign : SignSteps;

/// <summary>Rewards taken for the time online.</summary>
public sealed class OnlineSign : SignSteps;

/// <summary>The reward for the time away.</summary>
[DataRecord]
public sealed partial class HangUpReward
{
    [Wire] public uint OfflineTime;
    [Wire] public byte Rewarded;
    [Wire] public uint MaxOfflineTime;
    [Wire] public uint SceneTime;
}

/// <summary>When a bag slot opens.</summary>
[DataRecord]
public sealed partial class PlayerBagStartInfo
{
    [Wire] public uint BaseTime = uint.MaxValue;
    [Wire] public ushort BagSlotIndex = ushort.MaxValue;
    [Wire] public uint BagSlotTime;

    /// <summary>All numbers of a new record are 0 until it is cleared or read.</summary>
    public PlayerBagStartInfo()
    {
        BaseTime = 0;
        BagSlotIndex = 0;
    }

    [ForScripts]
    public void SetBagSlotTime(ushort slotIndex, uint newTime)
    {
        BagSlotIndex = slotIndex;
        BagSlotTime = newTime;
    }
}
