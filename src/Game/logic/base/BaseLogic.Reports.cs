using System.Globalization;
using System.Text.Json;
using Com.Res;
using Engine;
using Game.App;
using Game.Core;
using Game.Services;
using Game.Ui;
using LuaInterfaces;

namespace ClientLogic.Logic;

/// <summary>What the web service learns of a player: that they have come, and their level.</summary>
public sealed partial class BaseLogic
{
    private const int MaxTries = 5;
    private const int ReportTime = 20;
    private const string Welcome = "100";

    private bool m_AccountLogin;

    /// <summary>The account window has reported this login itself.</summary>
    public void SetAccountLogin(bool is_login) => m_AccountLogin = is_login;

    /// <summary>Reports the login; the answer can forbid it. A report that does not get through is sent again at once, a few times.</summary>
    public void LoginReport(int tries = 1)
    {
        var now = Singletons.Get<Device>().Time.GetLocalNow();
        var datetime = now.Ticks.ToString(CultureInfo.InvariantCulture);
        (string, string)[] query =
        [
            .. WhoAndWhere, ("app", BaseInterface.GetAppVersion()), ("res", BaseInterface.GetResVersion()), ("lang", LanguageManager.Instance.GetLanguageString()),
            ("date", now.ToString("yyyy-MM-dd hh:mm", CultureInfo.InvariantCulture)), ("datetime", datetime), ("pack", BaseInterface.GetIdentifier()), ("state", "0"),
        ];
        var sign = EncryptAPI.MD5Encrypt(Join(query, static value => value) + BuildKeys.Get("LOGIN_QUERY_SALT"));
        var url = $"{BaseInterface.GetMainUrl()}?p=I&c=Login&a=getLogin&type=0&src=2&{Join(query, Uri.EscapeDataString)}&sign={sign}&token={GameConfig.PushToken}";
        Loader.Instance.StartLoad(url, (_, answer) =>
        {
            if (IsAnswered(answer) && IsGenuine(answer.Text, datetime, out var result, out var reason))
                OnLoginReport(result, reason);
            else if (tries < MaxTries)
                LoginReport(tries + 1);
        }, timeout: ReportTime);
    }

    /// <summary>Reports a level, of this player unless another character is named.</summary>
    public void OnLevelUp(int new_level, long char_guid = -1, string char_name = "")
    {
        var guid = char_guid == -1 ? GetMainPlayer().GetCharGUID() : char_guid;
        var name = char_name.Length == 0 ? GetMainPlayer().GetName() : char_name;
        (string, string)[] query =
        [
            .. WhoAndWhere, ("char_guid", guid.ToString(CultureInfo.InvariantCulture)), ("char_name", ByteHelper.ToHex(name, "utf-8", false)),
            ("app", BaseInterface.GetAppVersion()), ("res", BaseInterface.GetResVersion()), ("level", new_level.ToString(CultureInfo.InvariantCulture)),
            ("lang", LanguageManager.Instance.GetLanguageString()), ("date", TimeAPI.GetTime().ToString(CultureInfo.InvariantCulture)),
        ];
        Loader.Instance.StartLoad($"{BaseInterface.GetMainUrl()}?p=I&c=Server&a=getPlaylevel&{Join(query, Uri.EscapeDataString)}", (_, answer) => IsAnswered(answer));
    }

    private static (string, string)[] WhoAndWhere =>
    [
        ("gi", BaseInterface.GetPlatformID()), ("pi", BaseInterface.GetRunPlatform().ToString(CultureInfo.InvariantCulture)), ("code", BaseInterface.GetDeviceUniqueID()),
        ("acc", AccountInterface.GetUserName()), ("si", AccountInterface.GetServerID()),
    ];

    private static string Join((string Name, string Value)[] query, Func<string, string> write) => string.Join('&', query.Select(part => $"{part.Name}={write(part.Value)}"));

    private static bool IsAnswered(WebRequest answer)
    {
        if (answer.Error.Length == 0 && answer.Text.Trim().Length > 0)
            return true;
        // The query tells who plays, so it stays out of the log.
        Debug.LogWarning($"The web service does not take a report: {(answer.Error.Length > 0 ? answer.Error : "no answer")} {answer.Url.Split('?')[0]}");
        return false;
    }

    /// <summary>Anyone on the way could answer; only the web service can sign.</summary>
    private static bool IsGenuine(string text, string datetime, out string result, out string reason)
    {
        result = reason = "";
        try
        {
            using var answer = JsonDocument.Parse(text);
            result = Member("result");
            reason = Member("reason");
            if (EncryptAPI.MD5Encrypt(result + datetime + BuildKeys.Get("LOGIN_REPLY_SALT")) == Member("sign"))
                return true;
            Debug.LogWarning("The answer to the login report is not signed by the web service.");

            string Member(string name) => answer.RootElement.TryGetProperty(name, out var value) ? value.ToString() : "";
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException)
        {
            Debug.LogWarning($"The answer to the login report cannot be read: {e.Message}");
        }

        return false;
    }

    /// <summary>The player may not play: some reasons are to be read at leisure, others pass by.</summary>
    private static void OnLoginReport(string result, string reason)
    {
        if (result == Welcome)
            return;
        AccountInterface.NetStop();
        AccountInterface.GameLogout();
        var text = reason.Length > 0 ? LanguageManager.Instance.GetLanguageByTID(reason) : "";
        if (result is "1" or "3" or "4")
            WindowUI.ShowWindow(WindowID.WindowID_PopWindow, new PopWindowProxy(new()
            {
                title = LanguageManager.Instance.GetLanguageByTID("UICommon_Tip"), content = text, isShowCanel = false, LayerNum = 300,
            }));
        else
            TipsUIManager.Instance.Show(text);
    }
}
