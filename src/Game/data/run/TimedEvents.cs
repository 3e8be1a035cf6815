namespace ClientLogic.Data;

/// <summary>The limited-time chest. It has nothing to keep.</summary>
[DataRecord]
public sealed partial class LimitTimeChestBox;

/// <summary>The pearls of the week.</summary>
[DataRecord]
public sealed partial class CollectPearlBox
{
    /// <summary>The box that the player fills now.</summary>
    [Wire] public byte PearlIndex;

    /// <summary>The last box that he has opened; <see cref="byte.MaxValue"/> before the first one.</summary>
    [Wire] public byte BuyPeralIndex = byte.MaxValue;

    /// <summary>Whether he has opened the box that he fills now. Servers may leave him at it.</summary>
    public bool IsBoxOpened => PearlIndex == 0 ? BuyPeralIndex != byte.MaxValue : BuyPeralIndex >= PearlIndex;

    public void WeekReset() => CleanUp();
}

/// <summary>The fishing event.</summary>
[DataRecord]
public sealed partial class FishBox
{
    [Wire] public ushort FishTimes;
    [Wire] public byte AdvanceTimes;
    [Wire] public readonly CustomBitArray FishFlag = new(20);
}

/// <summary>The stars of the season.</summary>
[DataRecord]
public sealed partial class SeasonGameStarData
{
    [Wire] public byte SeasonStar;
}
