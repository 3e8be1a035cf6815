using System.Numerics;
using System.Reflection;
using Qel.Net;

namespace Qel.Util;

public static partial class Utils
{
    public static short[]? ParseStringToShort(string? input) => ParseNumbers(input, short.Parse);

    public static long[]? ParseStringToLong(string? input) => ParseNumbers(input, long.Parse);

    public static double[]? ParseStringToDouble(string? input) => ParseNumbers(input, static s => (double)ValueHelper.ConvertFloatParse(s));

    public static bool[]? ParseStringToBool(string? input) =>
        ParseNumbers(input, static s => s.Equals("true", StringComparison.OrdinalIgnoreCase));

    /// <summary>Cuts off all but one decimal.</summary>
    public static float GetFloat1(float f) => (int)(f * 10) / 10f;

    public static float GetFloat3(float f) => (int)(f * 1000) / 1000f;

    public static int Ceil(float value) => MathQel.CeilToInt(value);

    public static int Floor(float value) => MathQel.FloorToInt(value);

    /// <summary>True so often as the number has its place between the two limits. The battle's chance takes no part in it.</summary>
    public static bool GetRatioIntResult(int compare_val, int min, int max) => GameRandom.Range(min, max) < compare_val;

    public static float getAngle(Vector2 dir) => getAngle(dir.X, dir.Y);

    /// <summary>0 when the wall is not right ahead.</summary>
    public static float ExcuteReboundWall(float angle, Vector3 pos, SceneObject o) => Rebound(angle, pos, o, offset: -1, length: 2) ?? 0;

    /// <summary>As <see cref="FormatString"/>, which any thread may call as well.</summary>
    public static string FormatStringThread(string format, params object?[] args) =>
        FormatOrReport("Utils.FormatStringThread", "mFormatStringBudierThread", format, args);

    /// <summary>All arguments as one text.</summary>
    public static string GetString(params object?[] args) => string.Concat(args);

    public static string ToHexString(byte[]? bytes) => bytes is null ? "" : Convert.ToHexString(bytes);

    /// <summary>Reads pairs of hexadecimal digits; blanks do not count, a single last digit stands for itself.</summary>
    public static byte[] strToHexByte(string hexString)
    {
        Debug.Log("strToHexByte start " + hexString);
        var digits = hexString.Replace(" ", "");
        if (digits.Length % 2 != 0)
            digits = digits.Insert(digits.Length - 1, "0");
        var bytes = Convert.FromHexString(digits);
        Debug.Log($"strToHexByte {digits} -> {ToHexString(bytes)}");
        return bytes;
    }

    /// <summary>The eight bytes of a number, the highest first.</summary>
    public static byte[] UlongToByte(ulong ul)
    {
        var bytes = new byte[8];
        System.Buffers.Binary.BinaryPrimitives.WriteUInt64BigEndian(bytes, ul);
        return bytes;
    }

    /// <summary>Lets go of everyone who listens to an object's events.</summary>
    public static void ClearEvents(object? ctrl)
    {
        const BindingFlags All = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;
        foreach (var e in ctrl?.GetType().GetEvents(All) ?? [])
        {
            var fields = e.DeclaringType!.GetFields(All | BindingFlags.DeclaredOnly);
            var field = fields.FirstOrDefault(f => f.Name == e.Name || f.Name.Equals("Event" + e.Name, StringComparison.OrdinalIgnoreCase));
            field?.SetValue(ctrl, null);
        }
    }

    /// <summary>The server's time at the login.</summary>
    public static long StartUpTime => NetManager.NetTime > 0 ? NetManager.NetTime : NetManager.LocalTime;

    public static long CurrentTime => StartUpTime + (long)GameTime.Elapsed;

    /// <summary>The time of the device, which the player can set.</summary>
    public static long GetLocalTime() =>
        (long)Math.Round((Singletons.Get<Device>().Time.GetUtcNow() - DateTimeOffset.UnixEpoch).TotalSeconds);

    public static double ConvertDateTimeInt(DateTime time) => (time.Ticks - DateTime.UnixEpoch.Ticks) / (double)TimeSpan.TicksPerSecond;

    public static long DateTimeToUnixTimestamp(DateTime dateTime, bool milliseconds) =>
        milliseconds
            ? (dateTime.Ticks - DateTime.UnixEpoch.Ticks) / TimeSpan.TicksPerMillisecond
            : (long)Math.Round(ConvertDateTimeInt(dateTime));

    /// <summary>The moment of a number of seconds, of the same kind (local or universal) as another one.</summary>
    public static DateTime UnixTimestampToDateTime(DateTime target, long timestamp) =>
        new DateTime(1970, 1, 1, 0, 0, 0, target.Kind).AddSeconds(timestamp);

    /// <summary>A day such as 2024-01-31.</summary>
    public static string NormalizeTimpstamp0(long timpStamp) => ConvertIntDateTime(timpStamp).ToString("yyyy-MM-dd");

    public static TimeSpan GetTime(long second) => TimeSpan.FromSeconds(second);
}
