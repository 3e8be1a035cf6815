namespace LuaInterfaces;

/// <summary>The server's clock for scripts, in seconds since 1970. Days and weeks can begin an offset later than midnight.</summary>
public static partial class BaseInterface
{
    /// <summary>Days are counted from a Thursday, weeks from a Sunday.</summary>
    private const int FirstDayOfWeek = 4;

    public static int GetTick() => (int)TimeAPI.GetTick();

    public static int GetTime() => (int)TimeAPI.GetTime();

    /// <summary>The number of the day.</summary>
    public static int GetDaily(int offset = 0) => GetDaily(GetTime(), offset);

    public static int GetDaily(int cur_time, int offset) => (cur_time - offset) / TimeAPI.Day;

    /// <summary>The moment so long after the beginning of the day.</summary>
    public static int GetDailyTime(int offset = 0) => offset + GetDaily() * TimeAPI.Day;

    public static int GetDailyTime(int cur_time, int offset) => offset + GetDaily(cur_time, 0) * TimeAPI.Day;

    /// <summary>The number of the week; weeks begin on Sunday.</summary>
    public static int GetWeek(int cur_time, int offset) => (GetDaily(cur_time, offset) + FirstDayOfWeek) / 7;

    /// <summary>The moment so long after the beginning of a day of a week; 0 is Sunday.</summary>
    public static int GetAppointTime(int week, int dayofweek, int offset) => (week * 7 + dayofweek - FirstDayOfWeek) * TimeAPI.Day + offset;

    public static int GetSecondsByTime(int year, int month, int day, int hour, int minute, int second) =>
        (int)TimeAPI.GetSecondsByTime(year, month, day, hour, minute, second);
}
