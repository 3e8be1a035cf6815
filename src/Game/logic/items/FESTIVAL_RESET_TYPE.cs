namespace ClientLogic.Logic;

/// <summary>Which goods a reset of the festival's shops concerns.</summary>
public enum FESTIVAL_RESET_TYPE
{
    /// <summary>The goods of one event.</summary>
    FESTIVAL_RESET_TYPE_0,

    /// <summary>The goods of the week.</summary>
    FESTIVAL_RESET_TYPE_1,

    /// <summary>The goods of the day.</summary>
    FESTIVAL_RESET_TYPE_2,

    /// <summary>The goods of the defence of the tribe.</summary>
    FESTIVAL_RESET_TYPE_3,
}
