namespace ClientNet.Common;

/// <summary>
/// Two clocks: the tick counts milliseconds since the start, and the server time is what the server last told, running on
/// from there. The date of the device counts for neither.
/// </summary>
public static partial class TimeAPI
{
    /// <summary>The seconds of an hour and of a day.</summary>
    public const int Hour = 3600, Day = 24 * Hour;

    private static BaseDef Clock => Singletons.Get<BaseDef>();

    /// <summary>Starts the ticks, unless they run already. The first call of another method starts them too.</summary>
    public static void Init() => _ = Clock;

    /// <summary>Milliseconds since the game began. All ticks begin again at 0 after 49 days.</summary>
    public static uint GetSysTick() => (uint)(long)(GameTime.Elapsed * 1000);

    /// <summary>Milliseconds since the start of the ticks.</summary>
    public static uint GetTick() => GetSysTick() - Clock.StartTick;

    /// <summary>The server's time in seconds since 1970, UTC; 0 until the server has told it.</summary>
    public static uint GetTime() => Clock.StartTime + (uint)Clock.SecondsSinceSync;

    public static int GetUTCOffset() => Clock.LocalUTCOffset;

    /// <summary>Sets the time that the server has told.</summary>
    public static bool Reset(uint newNowTime, int utcOffset)
    {
        Clock.StartTime = newNowTime;
        Clock.LocalUTCOffset = utcOffset;
        Clock.SyncedAt = GameTime.Elapsed;
        return true;
    }

    /// <summary>The number of a time's day since 1970. Days begin <paramref name="offset"/> seconds after midnight.</summary>
    public static uint GetDaily(uint time, uint offset) => (time - offset) / Day;

    public static uint GetDaily(uint offset) => GetDaily(GetTime(), offset);

    /// <summary>The moment on the same day that is <paramref name="offset"/> seconds after midnight.</summary>
    public static uint GetDailyTime(uint time, uint offset) => offset + GetDaily(time, 0) * Day;

    /// <summary>Seconds until the next day of the server.</summary>
    public static int SecondsUntilMidnight() => (int)(Day - GetTime() % Day);

    /// <summary>Seconds until Monday, when what is counted by the week begins anew.</summary>
    public static int SecondsUntilMonday()
    {
        const long week = 7 * Day, firstMonday = 4 * Day; // day 0 was a Thursday
        return (int)(week - (GetTime() - firstMonday) % week);
    }

    public static uint GetSecondsByTime(int year, int month, int day, int hour, int minute, int second) =>
        (uint)(long)(new DateTime(year, month, day, hour, minute, second, DateTimeKind.Utc) - DateTime.UnixEpoch).TotalSeconds;

    public static DateTime GetDateTimeBySeconds(double seconds) => DateTime.UnixEpoch.AddSeconds(seconds);
}

/// <summary>When the ticks began, and what the server last told about its time.</summary>
public sealed class BaseDef
{
    /// <summary>Eight hours, until the server says otherwise.</summary>
    public const int LOCAL_UTC_OFFSET = 8 * 3600;

    public uint StartTick { get; } = TimeAPI.GetSysTick();

    public uint StartTime { get; set; }

    public int LocalUTCOffset { get; set; } = LOCAL_UTC_OFFSET;

    /// <summary>What the game's clock showed when the server last told its time; null until it has done so.</summary>
    public double? SyncedAt { get; set; }

    /// <summary>Seconds since the server told its time; 0 until it has done so.</summary>
    public double SecondsSinceSync => SyncedAt is { } told ? GameTime.Elapsed - told : 0;
}
