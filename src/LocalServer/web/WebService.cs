using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Engine;
using Game.App;

namespace LocalServer;

/// <summary>Answers what the client asks over the web: where the game server is, whether an account may log in, and texts.</summary>
public sealed class WebService(ServerOptions options, Func<int> gamePort)
{
    /// <summary>The parts of the game that are shown: gift codes, the stall, and the way to the ranks.</summary>
    private const int ShownViews = 1 | 2 | 64;

    /// <summary>
    /// The switches of the client. Offers that need a video are shown, and granted without one. The player is asked for no agreement, since
    /// all data stays on this machine.
    /// </summary>
    private const int AppSwitches = (int)(AppMask.GateRewardVideos | AppMask.HideAgreement);

    /// <summary>The answer, or null when there is nothing at that address. Questions are told apart by their parameter "a".</summary>
    public string? Answer(WebQuery query) => query["a"] switch
    {
        // The fields: version check, log switches, resources, unused, page of the app, switches, resources, parallel downloads.
        "getGroup" => $"false|7||||{AppSwitches}||1",
        "getServer" => $"1|127.0.0.1|{gamePort()}|{ShownViews}|1||{Texts.ServerName(query["lang"])}|0|0||0",
        "getServerOtherInfo" => JsonSerializer.Serialize(new
        {
            getGroupVersion = "",
            NetworkLicense = "",
            Notice = Texts.Notice(query["lang"]),
            UpdateInfo = "1",
            NextUpdateInfo = "",
            CustomInfo1 = "",
            CustomInfo2 = "",
            CustomInfo3 = "",
        }),
        "getLogin" => Login(query),
        "getAccPlatformInfo" => "",
        "getUserAgreement" => Texts.Agreement(query["lang"]),
        "getNotice" => Texts.Notice(query["lang"]),
        "getVer" or "getVer_new" => $"1.0|{Texts.News(query["lang"])}|{Texts.NextNews(query["lang"])}",
        "getPlaylevel" or "getPlayerPushInfo" or "getServerLog" => "ok",
        _ => null,
    };

    /// <summary>The client signs its question, and checks the signature of the answer against the time it sent.</summary>
    private string Login(WebQuery query)
    {
        var isGenuine = Sign(query.Between("gi", "sign") + options.QuerySalt) == query["sign"];
        if (!isGenuine)
            Log.Warning("The web service refused a log-in whose signature is wrong.");
        var result = isGenuine ? "100" : "2";
        return JsonSerializer.Serialize(new { result, sign = Sign(result + query["datetime"] + options.ReplySalt), reason = "" });
    }

    private static string Sign(string text) => Convert.ToHexString(MD5.HashData(Encoding.UTF8.GetBytes(text)));
}
