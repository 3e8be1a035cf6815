using Game.App;
using LuaInterfaces;

namespace Com.Manager;

/// <summary>What the makers of the game learn about its start: crashes and updates that fail.</summary>
public sealed partial class GameManager
{
    /// <summary>Why the last update failed, kept for the next start.</summary>
    private const string FailureKey = "failed_des";

    /// <summary>Notes in the log how an update goes.</summary>
    public static void PostUpdateInfo(string updateFlag, string reason) => Debug.LogWarning($"{updateFlag}: {reason}");

    private static void InitCrashReportSDK()
    {
        ConstConfig.APP_ID = BaseInterface.GetGameConfig("APP_ID", ConstConfig.APP_ID);
        ConstConfig.CrashReportAppIDForAndroid = BaseInterface.GetGameConfig("CRASH_REPORT_ID", ConstConfig.CrashReportAppIDForAndroid);
        Singletons.Get<CrashReports>().Init(ConstConfig.CrashReportAppIDForAndroid);
    }

    /// <summary>Tells, once, why the last update failed.</summary>
    private static void TryPostUpdateInfo()
    {
        var settings = Singletons.Get<SettingsStore>();
        if (!settings.Has(FailureKey))
            return;
        PostUpdateInfo("updateFailed", settings.GetString(FailureKey));
        settings.Delete(FailureKey);
    }
}
