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

/// <summary>The modes as the numbers that packets and records hold, under the names that the game shows.</summary>
public static class Station
{
    public const int Story = (int)STATION_TYPE.NORMAL;
    public const int HeroRoad = (int)STATION_TYPE.ELITE;
    public const int Realm = (int)STATION_TYPE.SECRET;
    public const int Endless = (int)STATION_TYPE.FESTIVAL;
    public const int Season = (int)STATION_TYPE.SEASON;
    public const int Season2 = (int)STATION_TYPE.SEASON2;
    public const int Immortal = (int)STATION_TYPE.IMMORTAL;
    public const int Training = (int)STATION_TYPE.TRAINING;
    public const int Defence = (int)STATION_TYPE.GUARD_TRIBE;
    public const int Defence2 = (int)STATION_TYPE.GUARD_TRIBE2;

    /// <summary>Whether a mode is the story or the hero road.</summary>
    public static bool IsChapter(int mode) => (STATION_TYPE)mode is STATION_TYPE.NORMAL or STATION_TYPE.ELITE;

    /// <summary>Whether a mode is one of the two editions of the season.</summary>
    public static bool IsSeason(int mode) => (STATION_TYPE)mode is STATION_TYPE.SEASON or STATION_TYPE.SEASON2;

    /// <summary>Whether a mode is one of the two editions of the tribe's defence.</summary>
    public static bool IsDefence(int mode) => (STATION_TYPE)mode is STATION_TYPE.GUARD_TRIBE or STATION_TYPE.GUARD_TRIBE2;
}
