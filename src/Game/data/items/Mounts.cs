/*
 * Keeps the player's mounts, their training and the suits as records. A mount and its training are
 * separate entries in two lists of DHorseBox, each with a HorseID of its own. The only reckoning
 * with time is in HorseInfo, where IsTimeout compares the clock with the end that GetRealTimeout
 * works out.
 */
namespace ClientLogic.Data;

/// <summary>The mounts of the player.</summary>
[DataRecord]
public sealed partial class DHorseBox
{
    [Wire] public readonly CustomArray<HorseInfo> HorseList = new(200);
    [Wire] public readonly CustomArray<HorseIntensify> IntensifyList = new(5);
    [Wire] public long HorseEffectInsID = -1;
    [Wire] public uint SkillID = uint.MaxValue;

    private readonly HorseInfo probe = new();

    public override string ToString() => string.Concat(IntensifyList.ToArray().Select(static (entry, i) => $"{i}:{entry}"));
}

/// <summary>One mount.</summary>
[DataRecord]
public sealed partial class HorseInfo
{
    [Wire, Key] public int HorseID = -1;
    [Wire] public uint Timeout = uint.MaxValue; // uint.MaxValue: it never ends
    [Wire] public byte Star;
    [Wire] public int Exp;
    [Wire] public uint TotalTime; // added to Timeout

    /// <summary>
    /// The test for uint.MaxValue has to come before the sum: adding even 1 to it would wrap round
    /// to 0 and make an endless mount look long expired.
    /// </summary>
    [ForScripts]
    public uint GetRealTimeout() => Timeout == uint.MaxValue ? uint.MaxValue : Timeout + TotalTime;

    /// <summary>
    /// The end itself counts as expired: with Timeout 1000 and TotalTime 500, the answer is false
    /// at 1499 and true at 1500.
    /// </summary>
    [ForScripts]
    public bool IsTimeout(uint currentTime) => Timeout != uint.MaxValue && GetRealTimeout() <= currentTime;
}

/// <summary>How far a mount is trained.</summary>
[DataRecord]
public sealed partial class HorseIntensify
{
    /// <summary>
    /// Narrower than HorseInfo.HorseID, and empty at 65535 instead of -1, so the two empty values
    /// never compare equal.
    /// </summary>
    [Wire] public ushort HorseID = ushort.MaxValue;
    [Wire] public byte Star;
    [Wire] public int Bless;
    [Wire] public int UseHorseID = -1;
    [Wire] public int TransferHorse = -1;
    [Wire] public int Exp;
    [Wire] public readonly CustomArray<HorseSlotInfo> SlotList = new(3);

    [ForScripts]
    public bool IsValid() => HorseID != ushort.MaxValue;
}

/// <summary>How often a way of training was used.</summary>
[DataRecord]
public sealed partial class HorseSlotInfo
{
    [Wire] public uint TotalTimes;
    [Wire] public uint DailyTimes;
}

/// <summary>The suits of the player.</summary>
[DataRecord]
public sealed partial class DSuitBox
{
    [Wire] public readonly CArrayEx<DSuitSlot> SuitSlotList = new(10);
    [Wire] public byte ActiveLevel = 1;
}

/// <summary>One suit.</summary>
[DataRecord]
public sealed partial class DSuitSlot
{
    [Wire] public byte Level;
    [Wire] public uint Exp;
}
