using Game.Core;

namespace Game.Services;

/// <summary>
/// Reports to outside services. None is connected, so reports are only written to the log: events when they are switched on there, and
/// each unexpected state once, as a warning.
/// </summary>
public static partial class SdkManager
{
    public const string app_start = "app_start", app_end = "app_end";

    private const string FirstSetupKey = "set_first_setup_time";

    private static long Now => Singletons.Get<Device>().Time.GetUtcNow().Ticks;

    /// <summary>Reports that something is missing or wrong. The caller goes on with a default.</summary>
    public static void CrashReport(string name, string message)
    {
        var text = $"{name}: {message}";
        if (Singletons.Get<LogBook>().TryRemember(text))
            Debug.LogWarning(text);
    }

    public static void set_first_setup_time()
    {
        if (!PlayerPrefsEncrypt.HasKey(FirstSetupKey))
            PlayerPrefsEncrypt.SetLong(FirstSetupKey, Now);
    }
}
