using Game.Services;
using Qel.Net;

namespace Qel.Util;

/// <summary>Moments in seconds since 1970, and texts for them. A moment is shown as the clock in Greenwich has it.</summary>
public static partial class Utils
{
    /// <summary>The server's time; before the login that of the device.</summary>
    public static long GetTimeStamp() => NetManager.NetTime == 0 ? NetManager.LocalTime : TimeAPI.GetTime();

    public static DateTime GetCurrentDataTime() => ConvertIntDateTime(TimeAPI.GetTime());

    public static DateTime ConvertIntDateTime(double seconds) => DateTime.UnixEpoch.AddSeconds(seconds);

    /// <summary>Hours, minutes and seconds: 01:02:05.</summary>
    public static string GetSecond3String(long seconds) => $"{seconds / 3600:D2}:{seconds % 3600 / 60:D2}:{seconds % 60:D2}";

    /// <summary>Minutes and seconds: 61:05.</summary>
    public static string GetSecond2String(int seconds) => $"{seconds / 60:D2}:{seconds % 60:D2}";

    /// <summary>How long ago a moment was, in the player's language.</summary>
    public static string GetTimeGo(double seconds)
    {
        var span = GetCurrentDataTime() - ConvertIntDateTime(seconds);
        var (key, number) = span switch
        {
            { Days: > 364 } => ("几年前", span.Days / 365),
            { Days: > 29 } => ("几月前", span.Days / 30),
            { Days: >= 1 } => ("几天前", span.Days),
            { Hours: < 1, Minutes: < 1 } => ("几秒前", Math.Max(0, span.Seconds)), // the server's clock may be ahead
            { Hours: < 1 } => ("几分钟前", span.Minutes),
            _ => ("几小时前", span.Hours),
        };
        return LanguageManager.Instance.GetLanguageByTID(key, number);
    }
}
