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

    /// <summary>Something is missing or wrong, and the caller goes on with a default.</summary>
    public static void CrashReport(string name, string message)
    {
        var text = $"{name}: {message}";
        if (Singletons.Get<LogBook>().Remember(text))
            Debug.LogWarning(text);
    }

    public static void set_first_setup_time()
    {
        if (!PlayerPrefsEncrypt.HasKey(FirstSetupKey))
            PlayerPrefsEncrypt.SetLong(FirstSetupKey, Now);
    }

    private static long Now => Singletons.Get<Device>().Time.GetUtcNow().Ticks;
}
