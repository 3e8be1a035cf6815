namespace ClientNet.Common;

/// <summary>
/// Two clocks: the tick counts milliseconds since the start, and the server time is what the server last told, running on
/// from there. The date of the device counts for neither.
/// </summary>
public static class TimeAPI
{
    private const uint Day = 86400;

    private static ServerClock Clock => Singletons.Get<ServerClock>();

    /// <summary>Milliseconds since the start; begins again after 49 days.</summary>
    public static uint GetTick() => (uint)(long)(GameTime.Elapsed * 1000);

    /// <summary>The server's time in seconds since 1970, UTC; 0 until the server has told it.</summary>
    public static uint GetTime() => Clock.Told == 0 ? 0 : Clock.Told + (uint)(GameTime.Elapsed - Clock.ToldAt);

    public static int GetUTCOffset() => Clock.UTCOffset;

    public static void Reset(uint new_now_time, int utc_offset)
    {
        Clock.Told = new_now_time;
        Clock.ToldAt = GameTime.Elapsed;
        Clock.UTCOffset = utc_offset;
    }

    public static uint LocalToUTC(uint local_time) => (int)local_time > GetUTCOffset() ? local_time - (uint)GetUTCOffset() : 0;

    public static uint UTCToLocal(uint utc_time) => utc_time + (uint)GetUTCOffset();

    /// <summary>The number of the day, with days that begin so many seconds after midnight.</summary>
    public static uint GetDaily(uint time, uint offset) => (time - offset) / Day;

    public static uint GetDaily(uint offset) => GetDaily(GetTime(), offset);

    /// <summary>The moment so many seconds after midnight of the day of a time.</summary>
    public static uint GetDailyTime(uint time, uint offset) => offset + GetDaily(time, 0) * Day;

    /// <summary>Seconds until the next day of the server.</summary>
    public static int UntilMidnight() => (int)(Day - GetTime() % Day);

    /// <summary>Seconds until Monday, when what is counted by the week begins anew.</summary>
    public static int UntilMonday()
    {
        const long week = 7 * Day, firstMonday = 4 * Day; // day 0 was a Thursday
        return (int)(week - (GetTime() - firstMonday) % week);
    }

    /// <summary>The number of the week; weeks begin on Sunday.</summary>
    public static uint GetWeek(uint cur_time, uint offset) => (GetDaily(cur_time, offset) + 4) / 7;

    public static uint GetWeek(uint offset) => GetWeek(GetTime(), offset);

    public static uint GetSecondsByTime(int year, int month, int day, int hour, int minute, int second) =>
        (uint)(long)(new DateTime(year, month, day, hour, minute, second, DateTimeKind.Utc) - DateTime.UnixEpoch).TotalSeconds;

    public static DateTime GetDateTimeBySeconds(double seconds) => DateTime.UnixEpoch.AddSeconds(seconds);
}

/// <summary>What the server last told about its time.</summary>
public sealed class ServerClock
{
    public uint Told { get; set; }

    public double ToldAt { get; set; }

    public int UTCOffset { get; set; } = 8 * 3600;
}
