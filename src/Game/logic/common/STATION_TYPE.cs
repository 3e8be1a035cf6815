namespace ClientLogic.GameCommon;

/// <summary>The modes in which a battle runs. Weeks, stages and rewards are kept for each.</summary>
public enum STATION_TYPE
{
    NORMAL,
    ELITE,
    SECRET,
    FESTIVAL,
    SEASON,
    SEASON2,
    IMMORTAL,
    TRAINING,
    GUARD_TRIBE,
    GUARD_TRIBE2,
}
