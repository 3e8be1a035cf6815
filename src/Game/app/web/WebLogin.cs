using System.Globalization;
using System.Text.Json;
using Game.Core;
using Game.Services;
using Game.Ui;
using LuaInterfaces;

namespace Game.App;

/// <summary>
/// Asks the web service whether this account may play. Question and answer are signed, so that nobody in between can forge them.
/// </summary>
public sealed class WebLogin
{
    private const string WelcomeCode = "100";

    private readonly string datetime;

    /// <param name="source">Who asks: 0 for the login window, 2 for the game once the player is in it.</param>
    /// <param name="state">The state of the chosen server.</param>
    public WebLogin(int source, int state)
    {
        var now = Singletons.Get<Device>().Time.GetLocalNow();
        datetime = now.Ticks.ToString(CultureInfo.InvariantCulture);
        (string Name, string Value)[] query =
        [
            ("gi", BaseInterface.GetPlatformID()),
            ("pi", BaseInterface.GetRunPlatform().ToString(CultureInfo.InvariantCulture)),
            ("code", BaseInterface.GetDeviceUniqueID()),
            ("acc", AccountInterface.GetUserName()),
            ("si", AccountInterface.GetServerID()),
            ("app", BaseInterface.GetAppVersion()),
            ("res", BaseInterface.GetResVersion()),
            ("lang", LanguageManager.Instance.GetLanguageString()),
            ("date", now.ToString("yyyy-MM-dd hh:mm", CultureInfo.InvariantCulture)),
            ("datetime", datetime),
            ("pack", BaseInterface.GetIdentifier()),
            ("state", state.ToString(CultureInfo.InvariantCulture)),
        ];
        var signature = EncryptAPI.MD5Encrypt(JoinQuery(static value => value) + BuildKeys.Get("LOGIN_QUERY_SALT"));
        Url = $"{BaseInterface.GetMainUrl()}?p=I&c=Login&a=getLogin&type=0&src={source}"
            + $"&{JoinQuery(Uri.EscapeDataString)}&sign={signature}&token={Uri.EscapeDataString(GameConfig.PushToken)}";

        string JoinQuery(Func<string, string> write) => string.Join('&', query.Select(part => $"{part.Name}={write(part.Value)}"));
    }

    public string Url { get; }

    /// <summary>
    /// Reads an answer; null when it is none. Only the web service itself can let a player in, but he stays out whoever refuses him.
    /// </summary>
    public Answer? Read(string text)
    {
        try
        {
            using var json = JsonDocument.Parse(text);
            var result = ReadMember("result");
            var isSigned = EncryptAPI.MD5Encrypt(result + datetime + BuildKeys.Get("LOGIN_REPLY_SALT")) == ReadMember("sign");
            if (isSigned || result is not ("" or WelcomeCode))
                return new(result, ReadMember("reason"));
            Debug.LogWarning("The answer to the login is not signed by the web service.");

            string ReadMember(string name) => json.RootElement.TryGetProperty(name, out var value) ? value.ToString() : "";
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException)
        {
            Debug.LogWarning($"The answer to the login cannot be read: {e.Message}");
        }

        return null;
    }

    /// <summary>What the web service says; the reason is the id of a text.</summary>
    public sealed record Answer(string Result, string Reason)
    {
        public bool IsWelcome => Result == WelcomeCode;

        /// <summary>
        /// Ends the game of a player who may not play, and says why. Some reasons need time to be read, others are only shown for a moment.
        /// </summary>
        public void Refuse()
        {
            AccountInterface.NetStop();
            AccountInterface.GameLogout();
            var text = Reason.Length > 0 ? LanguageManager.Instance.GetLanguageByTID(Reason) : "";
            var needsTime = Result is "1" or "3" or "4";
            if (needsTime)
                WindowUI.Ask(new() { content = text, isShowCanel = false });
            else
                TipsUIManager.Instance.Show(text);
        }
    }
}
