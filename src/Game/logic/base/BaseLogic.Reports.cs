using System.Globalization;
using Com.Res;
using Game.App;
using Game.Services;
using LuaInterfaces;

namespace ClientLogic.Logic;

/// <summary>Reports to the web service that a player has logged in, and which level he has reached.</summary>
public sealed partial class BaseLogic
{
    private const int MaxTries = 5;
    private const int ReportSeconds = 20;

    private bool isAccountLogin;

    /// <summary>Notes whether the account window has already reported this login.</summary>
    public void SetAccountLogin(bool isLogin) => isAccountLogin = isLogin;

    /// <summary>
    /// Reports the login; the answer can forbid it. A report that does not get through is sent again at once, a few times.
    /// </summary>
    public void LoginReport(int tryNumber = 1)
    {
        var login = new WebLogin(source: 2, state: 0);
        Loader.Instance.StartLoad(login.Url, (_, report) =>
        {
            if (WebTexts.Read(report) is { Length: > 0 } text && login.Read(text) is { } answer)
            {
                if (!answer.IsWelcome)
                    answer.Refuse();
            }
            else if (tryNumber < MaxTries)
            {
                LoginReport(tryNumber + 1);
            }
        }, timeout: ReportSeconds);
    }

    /// <summary>Reports a level, of this player unless another character is named.</summary>
    public void OnLevelUp(int newLevel, long charGuid = -1, string charName = "")
    {
        var guid = charGuid == -1 ? GetMainPlayer().GetCharGUID() : charGuid;
        var name = charName.Length == 0 ? GetMainPlayer().GetName() : charName;
        (string Name, string Value)[] query =
        [
            ("gi", BaseInterface.GetPlatformID()),
            ("pi", BaseInterface.GetRunPlatform().ToString(CultureInfo.InvariantCulture)),
            ("code", BaseInterface.GetDeviceUniqueID()),
            ("acc", AccountInterface.GetUserName()), ("si", AccountInterface.GetServerID()),
            ("char_guid", guid.ToString(CultureInfo.InvariantCulture)), ("char_name", ByteHelper.ToHex(name, "utf-8", hasCommas: false)),
            ("app", BaseInterface.GetAppVersion()), ("res", BaseInterface.GetResVersion()),
            ("level", newLevel.ToString(CultureInfo.InvariantCulture)),
            ("lang", LanguageManager.Instance.GetLanguageString()), ("date", TimeAPI.GetTime().ToString(CultureInfo.InvariantCulture)),
        ];
        var arguments = string.Join('&', query.Select(part => $"{part.Name}={Uri.EscapeDataString(part.Value)}"));
        WebTexts.Fetch($"{BaseInterface.GetMainUrl()}?p=I&c=Server&a=getPlaylevel&{arguments}", static _ => { });
    }
}
