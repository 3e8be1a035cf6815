namespace ClientLogic.Data;

/// <summary>One quest of a festival or another timed activity.</summary>
[DataRecord]
public partial class FestivalHotSpot(int flags)
{
    /// <summary>Values of State. A quest in progress has 0.</summary>
    public const byte CompleteState = 1, Rewarded = 2;

    [Wire, Key] public ushort HotSpotID = ushort.MaxValue;
    [Wire] public byte State = byte.MaxValue;
    [Wire] public readonly CArray<int> FlagList = new(flags, 0); // its progress; a quest to collect pieces keeps a bit for each

    public FestivalHotSpot() : this(DEFINE.MAX_FLAG_NUM)
    {
    }

    public bool IsComplete() => State is CompleteState or Rewarded;

    public static class DEFINE
    {
        public const int MAX_FLAG_NUM = 2;
    }
}

/// <summary>One achievement with the pets.</summary>
public sealed class FestivalHotSpotEx() : FestivalHotSpot(DEFINE.MAX_FLAG_NUM)
{
    public new static class DEFINE
    {
        public const int MAX_FLAG_NUM = 5;
    }
}
