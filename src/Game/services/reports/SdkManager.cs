using Game.Core;

namespace Game.Services;

/// <summary>
/// What the client would tell outside services. No such service is connected: events are lines in the log, for those who work on
/// the game and switch them on, and an unexpected state is a warning there, once.
/// </summary>
public static partial class SdkManager
{
    public const string app_start = "app_start", app_end = "app_end";

    private const string FirstSetupKey = "set_first_setup_time";
    private const string BeforePurchaseKey = "before_purchase_time";

    /// <summary>When this device first started the game, in ticks of universal time; 0 when it never did.</summary>
    public static long first_setup_time => PlayerPrefsEncrypt.GetLong(FirstSetupKey);

    /// <summary>Something is missing or wrong, and the caller goes on with a default.</summary>
    public static void CrashReport(string name, string message)
    {
        var text = $"{name}: {message}";
        if (Singletons.Get<LogBook>().IsNew(text))
            Debug.LogWarning(text);
    }

    public static void CrashReport(Exception exception, string message) => CrashReport(exception.GetType().Name, $"{message} {exception.Message}");

    /// <summary>Reports unless the flag says that all went well.</summary>
    public static void CrashReport(bool execute, string name, string message)
    {
        if (!execute)
            CrashReport(name, message);
    }

    public static void set_first_setup_time()
    {
        if (!PlayerPrefsEncrypt.HasKey(FirstSetupKey))
            PlayerPrefsEncrypt.SetLong(FirstSetupKey, Now);
    }

    /// <summary>Whole hours since the last time somebody asked, at first since the first start.</summary>
    public static int GetBeforePurchaseHour()
    {
        var hours = (int)TimeSpan.FromTicks(Now - PlayerPrefsEncrypt.GetLong(BeforePurchaseKey, first_setup_time)).TotalHours;
        PlayerPrefsEncrypt.SetLong(BeforePurchaseKey, Now);
        return hours;
    }

    private static long Now => Singletons.Get<Device>().Time.GetUtcNow().Ticks;
}
