namespace Game.App;

/// <summary>What outside services know the game by. None is connected; the game configuration names those that are.</summary>
public static class ConstConfig
{
    public const string AD_APP_ID = "0000000000";

    public const string CrashReportAppIDForiOS = "0000000000";

    /// <summary>The game's id at the host's services.</summary>
    public static string APP_ID { get => CurrentIds.App; set => CurrentIds.App = value; }

    public static string CrashReportAppIDForAndroid { get => CurrentIds.CrashReportsId; set => CurrentIds.CrashReportsId = value; }

    private static Ids CurrentIds => Singletons.Get<Ids>();

    private sealed class Ids
    {
        public string App { get; set; } = "0000000000";

        public string CrashReportsId { get; set; } = "0000000000";
    }
}
