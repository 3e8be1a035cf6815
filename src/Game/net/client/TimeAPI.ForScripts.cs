namespace ClientNet.Common;

public static partial class TimeAPI
{
    /// <summary>Milliseconds since the server told its time; 0 until then.</summary>
    public static uint GetSysTickReset() => (uint)(long)(Clock.SecondsSinceSync * 1000);

    public static uint GetTickReset() => GetSysTickReset();

    /// <summary>The time that the server told.</summary>
    public static uint GetSysTime() => Clock.StartTime;

    public static uint LocalToUTC(uint local_time) => (int)local_time > GetUTCOffset() ? local_time - (uint)GetUTCOffset() : 0;

    public static uint UTCToLocal(uint utc_time) => utc_time + (uint)GetUTCOffset();

    /// <summary>The number of the week; weeks begin on Sunday.</summary>
    public static uint GetWeek(uint cur_time, uint offset) => (GetDaily(cur_time, offset) + 4) / 7;

    public static uint GetWeek(uint offset) => GetWeek(GetTime(), offset);
}
