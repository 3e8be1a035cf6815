namespace ClientLogic.Data;

/// <summary>One quest of a festival or another timed activity.</summary>
[DataRecord]
public partial class FestivalHotSpot(int flags)
{
    public const int MAX_FLAG_NUM = 2;

    /// <summary>Values of State. A quest in progress has 0.</summary>
    public const byte CompleteState = 1, Rewarded = 2;

    [Wire, Key] public ushort HotSpotID = ushort.MaxValue;
    [Wire] public byte State = byte.MaxValue;
    [Wire] public readonly CArray<int> FlagList = new(flags, 0); // its progress; a quest to collect pieces keeps a bit for each

    public FestivalHotSpot() : this(MAX_FLAG_NUM)
    {
    }

    public bool IsComplete() => State is CompleteState or Rewarded;
}

/// <summary>One achievement with the pets.</summary>
public sealed class FestivalHotSpotEx() : FestivalHotSpot(MAX_FLAG_NUM)
{
    public new const int MAX_FLAG_NUM = 5;
}
