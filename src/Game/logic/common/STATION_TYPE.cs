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

/// <summary>The modes by the numbers that packets and records hold, and their kinds.</summary>
public static class Station
{
    public const int Story = (int)STATION_TYPE.NORMAL, HeroRoad = (int)STATION_TYPE.ELITE,
        Realm = (int)STATION_TYPE.SECRET, Endless = (int)STATION_TYPE.FESTIVAL;
    public const int Season = (int)STATION_TYPE.SEASON, Season2 = (int)STATION_TYPE.SEASON2, Immortal = (int)STATION_TYPE.IMMORTAL;

    public const int Training = (int)STATION_TYPE.TRAINING, Guard = (int)STATION_TYPE.GUARD_TRIBE, Guard2 = (int)STATION_TYPE.GUARD_TRIBE2;

    /// <summary>The chapters, plain or elite.</summary>
    public static bool IsChapter(int mode) => (STATION_TYPE)mode is STATION_TYPE.NORMAL or STATION_TYPE.ELITE;

    /// <summary>Either edition of the season.</summary>
    public static bool IsSeason(int mode) => (STATION_TYPE)mode is STATION_TYPE.SEASON or STATION_TYPE.SEASON2;

    /// <summary>The defence of the tribe.</summary>
    public static bool IsGuard(int mode) => (STATION_TYPE)mode is STATION_TYPE.GUARD_TRIBE or STATION_TYPE.GUARD_TRIBE2;
}
