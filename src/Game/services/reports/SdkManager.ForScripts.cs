/*
 * Adds further events, shorter ways to report a crash, and two records kept in PlayerPrefsEncrypt:
 * the time of the last purchase query and a count of logins. The events go through LogEvent and
 * obey its switch, while crash reports all end in the CrashReport with a name and a message, which
 * logs equal texts once. The methods that start services or try a login have empty bodies, so they
 * can be called in any order and change nothing.
 */
using Game.Core;
using Game.Save;
using Game.Ui;

namespace Game.Services;

public static partial class SdkManager
{
    private const string BeforePurchaseKey = "before_purchase_time";
    private const string LoginCountKey = "gamecenter_login_count";

    /// <summary>When this device first started the game, in ticks of universal time; 0 when it never did.</summary>
    public static long first_setup_time => PlayerPrefsEncrypt.GetLong(FirstSetupKey);

    /// <summary>
    /// The type of the exception serves as the name. Its message is part of the text, so the same
    /// fault with another message is logged again.
    /// </summary>
    public static void CrashReport(Exception exception, string message) =>
        CrashReport(exception.GetType().Name, $"{message} {exception.Message}");

    /// <summary>The log names the message only: whoever has a stack trace has logged it already.</summary>
    public static void CrashReport(string name, string message, string stackTrace) => CrashReport(name, message);

    /// <summary>Reports unless the flag says that all went well.</summary>
    public static void CrashReport(bool execute, string name, string message)
    {
        // The flag means success, so the report is made when it is false.
        if (!execute)
            CrashReport(name, message);
    }

    /// <summary>Whole hours since the last time somebody asked, at first since the first start.</summary>
    public static int GetBeforePurchaseHour()
    {
        // The cast drops the fraction, so 90 minutes give 1. Before any query the count runs from
        // first_setup_time; if that is 0 as well, the result is the hours since year 1, which is
        // many millions.
        var hours = (int)TimeSpan.FromTicks(Now - PlayerPrefsEncrypt.GetLong(BeforePurchaseKey, first_setup_time)).TotalHours;
        // Must follow the reading above, or the answer would always be about 0. The dropped
        // fraction is lost: two queries 90 minutes apart give 1 and 1, although three hours have
        // passed.
        PlayerPrefsEncrypt.SetLong(BeforePurchaseKey, Now);
        return hours;
    }

    public static void send_event_game_start(object source, int chapter) =>
        LogEvent("game_start", (nameof(source), source), (nameof(chapter), chapter));

    public static void send_event_talent(object step, int talentid, int target_level, int coins) =>
        LogEvent("talent", (nameof(step), step), (nameof(talentid), talentid),
            (nameof(target_level), target_level), (nameof(coins), coins));

    /// <summary>
    /// The hour is worked out before LogEvent checks its switch, so sending this event restarts the
    /// purchase clock even when nothing is logged.
    /// </summary>
    public static void send_event_shop(object purchase, int coins, int gems, int equipment) =>
        LogEvent("shop", (nameof(purchase), purchase), ("hour", GetBeforePurchaseHour()),
            (nameof(coins), coins), (nameof(gems), gems), (nameof(equipment), equipment));

    public static void send_event_exchange(object source, int coins, int gems) =>
        LogEvent("exchange", (nameof(source), source), (nameof(coins), coins), (nameof(gems), gems));

    public static void send_event_strength(object step, object source, object result, object reason, int gems) =>
        LogEvent("strength", (nameof(step), step), (nameof(source), source),
            (nameof(result), result), (nameof(reason), reason), (nameof(gems), gems));

    public static void send_event_game_end(int survivetime, object source, object endtype, int coins,
        int equipment, int endstage, int endlayer, int newbest, int exp, int levelups, int level) =>
        LogEvent("game_end", (nameof(survivetime), survivetime), (nameof(source), source),
            (nameof(endtype), endtype), (nameof(coins), coins), (nameof(equipment), equipment),
            (nameof(endstage), endstage), (nameof(endlayer), endlayer), (nameof(newbest), newbest),
            (nameof(exp), exp), (nameof(levelups), levelups), (nameof(level), level));

    public static void send_event_http(object step) => LogEvent("http", (nameof(step), step));

    /// <summary>
    /// Shares its event name with scripts through GAEventType, so the constant decides what appears
    /// in the log.
    /// </summary>
    public static void send_deadlayer(int layer) => LogEvent(GAEventType.DEAD_LAYER, (nameof(layer), layer));

    /// <summary>
    /// The callback is passed on to a method that does nothing with it, so the caller gets no
    /// answer and must not wait for one.
    /// </summary>
    public static void TryLogin(Action<LoginType, LoginData> callback) => Google_TryLogin(callback);

    /// <summary>Back to the login window.</summary>
    public static void OnLogin()
    {
        // Closing comes first, because afterwards it would take the login window away, too.
        WindowUI.CloseAllWindows();
        WindowUI.ShowWindow(WindowID.WindowID_Login);
    }

    public static void login_check() => Debug.Log("SdkManager_GameCenter.login_check do nothing...");

    public static void login_check_start() => Debug.Log("SdkManager_GameCenter.login_check_start do nothing...");

    public static int GameCenter_get_login_count() => PlayerPrefsEncrypt.GetInt(LoginCountKey);

    /// <summary>
    /// Reads the stored count and writes it back one higher, so the count lives in the settings
    /// alone and no field has to be kept in step.
    /// </summary>
    public static void GameCenter_add_login_count() => PlayerPrefsEncrypt.SetInt(LoginCountKey, GameCenter_get_login_count() + 1);

    public static void GameCenter_clear_login_count() => PlayerPrefsEncrypt.SetInt(LoginCountKey, 0);

    public static void CrashReportInit()
    {
    }

    public static void StatisticsInit()
    {
    }

    public static void EventAnalyticsInit()
    {
    }

    public static void EventAnalyticsLogin(string user)
    {
    }

    public static void Facebook_Init()
    {
    }

    /// <summary>
    /// Neither calls nor keeps the callback. TryLogin ends here, so what a caller does after a
    /// login has to be started in another way.
    /// </summary>
    public static void Google_TryLogin(Action<LoginType, LoginData> callback)
    {
    }

    public static void GameCenter_Login(Action<LoginData> callback)
    {
    }

    public static void GameCenter_TryLogin(Action<LoginType, LoginData> callback)
    {
    }
}
