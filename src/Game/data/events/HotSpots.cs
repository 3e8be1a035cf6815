namespace ClientLogic.Data;

/// <summary>One quest of a festival or another timed activity.</summary>
[DataRecord]
public partial class FestivalHotSpot(int flags)
{
    public const int MAX_FLAG_NUM = 2;

    [Wire, Key] public ushort HotSpotID = ushort.MaxValue;
    [Wire] public byte State = byte.MaxValue; // 0 in progress, 1 complete, 2 reward taken
    [Wire] public readonly CArray<int> FlagList = new(flags, 0); // its progress; a quest to collect pieces keeps a bit for each

    public FestivalHotSpot() : this(MAX_FLAG_NUM)
    {
    }

    public bool IsComplete() => State is 1 or 2;
}

/// <summary>One achievement with the pets.</summary>
public sealed class FestivalHotSpotEx() : FestivalHotSpot(MAX_FLAG_NUM)
{
    public new const int MAX_FLAG_NUM = 5;
}
