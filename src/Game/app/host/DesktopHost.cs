using System.Text.Json;
using Com.Main;

namespace Sdk;

/// <summary>
/// The host on a desktop: the player is whoever sits there, so a login always succeeds. It has no store, no telephone and no
/// web view; what asks for them is told so in the log.
/// </summary>
public sealed class DesktopHost : IHost
{
    private string userId = "";

    public object? Call(string method, params object[] args)
    {
        switch (method)
        {
            case "GameCall":
                return RunCommand((string)args[0]);
            case "Login":
                Answer("OnLoginResult", userId);
                return null;
            case "SetSdkUID":
                userId = (string)args[0];
                return null;
            case "GetSdkUID":
                return userId;
            case "GetDeviceUniqueID" or "GetNetInfo" or "GetCurrentChanelID" or "getGameID" or "GetGameChannel":
                return "";
            case "SetCharGUID" or "SetWroldID" or "SetAutoLoginStauts" or "InitVoskServiceInfo" or "HotfixCheck"
                or "InitUserTrack" or "QuestTrackBegin" or "QuestTrackEnd" or "QuestTrackFail":
                // Notes for statistics, which a desktop does not keep.
                return null;
            default:
                throw new MissingMethodException($"a desktop has no {method}");
        }
    }

    /// <summary>
    /// A desktop has a keyboard, so there is nothing to get ready for text fields, and no camera that reaches into the screen.
    /// </summary>
    public object? CallOnNew(string className, string method, params object[] args) => method switch
    {
        "InitSdk" => null,
        "hasNotchScreen" => false,
        _ => throw new MissingMethodException($"a desktop has no {className}.{method}"),
    };

    /// <summary>Does nothing: it would hide the picture of the host at the start, and a desktop shows none.</summary>
    public object? CallOnField(string className, string field, string method, params object[] args) => null;

    private static void Answer(string method, string text) => AppFacade.getInstance().GameMgr?.OnHostAnswer(method, text);

    private static object? RunCommand(string json)
    {
        using var command = JsonDocument.Parse(json);
        switch (command.RootElement.GetProperty("func_name").GetString())
        {
            case "ExitGame":
                Singletons.Get<Device>().Quit();
                return null;
            case "StartGameStage" or "SwitchLanguare" or "NewPlayer" or "OnSetTimeZone":
                return null;
            case var name:
                throw new MissingMethodException($"a desktop has no {name}");
        }
    }
}
