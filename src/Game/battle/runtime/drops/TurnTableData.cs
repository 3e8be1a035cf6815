namespace Game.Battle;

/// <summary>What a field of a turntable gives.</summary>
public enum TurnTableType
{
    eInvalid = 0,
    ExpBig = 1,
    ExpSmall = 2,
    PlayerSkill = 3,
    EventSkill = 4,
    HPAdd = 5,
    Empty = 6,
    BigEquip = 7,
    SmallEquip = 8,
    Boss = 9,
    Hitted = 10,
    Gold = 11,
    Diamond = 12,
    Get = 13,
    Reward_Gold2 = 14,
    Reward_Gold3 = 15,
    Reward_Item2 = 16,
    Reward_Item3 = 17,
    Reward_All2 = 18,
    Reward_All3 = 19,
}

/// <summary>The wheels of which the server knows.</summary>
public enum LuckWheel
{
    /// <summary>The wheel in the first rooms of a run.</summary>
    First,
    /// <summary>The wheel that turns for a video.</summary>
    Video,
    /// <summary>The wheel that makes the rest of the run richer.</summary>
    Run,
    /// <summary>The wheel of a room, which pays during the run. The server only counts the offerings.</summary>
    Room,
}

/// <summary>One field of a turntable.</summary>
public sealed class TurnTableData
{
    /// <summary>Diamonds for a turn of the wheel that makes the rest of the run richer.</summary>
    public const int RunWheelPrice = 50;

    public int id;
    public TurnTableType type;
    public int quality = 1;
    public object? value;
}
