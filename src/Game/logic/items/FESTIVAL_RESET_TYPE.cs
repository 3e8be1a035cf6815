namespace ClientLogic.Logic;

/// <summary>Which goods a reset of the festival's shops concerns.</summary>
public enum FESTIVAL_RESET_TYPE
{
    /// <summary>Those of one event.</summary>
    FESTIVAL_RESET_TYPE_0,

    /// <summary>Those of the week.</summary>
    FESTIVAL_RESET_TYPE_1,

    /// <summary>Those of the day.</summary>
    FESTIVAL_RESET_TYPE_2,

    /// <summary>Those of the defence of the tribe.</summary>
    FESTIVAL_RESET_TYPE_3,
}
