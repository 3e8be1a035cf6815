namespace ClientLogic.Data;

/// <summary>The limited-time chest. It has nothing to keep.</summary>
[DataRecord]
public sealed partial class LimitTimeChestBox;

/// <summary>The pearls of the week.</summary>
[DataRecord]
public sealed partial class CollectPearlBox
{
    [Wire] public byte PearlIndex;
    [Wire] public byte BuyPeralIndex = byte.MaxValue;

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
