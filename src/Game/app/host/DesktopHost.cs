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
                return Command((string)args[0]);
            case "Login":
                Answer("OnLoginResult", userId);
                return null;
            case "SetSdkUID":
                userId = (string)args[0];
                return null;
            case "GetSdkUID":
                return userId;
            case "GetDeviceUniqueID" or "GetNetInfo" or "GetCurrentChanelID" or "getGameID" or "getGameChannel":
                return "";
            case "hasNotchScreen":
                return false;
            case "SetCharGUID" or "SetWroldID" or "SetAutoLoginStauts" or "InitVoskServiceInfo" or "HideSplash" or "HotfixCheck"
                or "InitUserTrack" or "QuestTrackBegin" or "QuestTrackEnd" or "QuestTrackFail":
                // Notes for statistics, which a desktop does not keep.
                return null;
            default:
                throw new MissingMethodException($"a desktop has no {method}");
        }
    }

    /// <summary>A desktop has a keyboard: text fields take what is typed, so there is nothing to get ready.</summary>
    public object? CallNew(string className, string method, params object[] args) =>
        (className, method) is (ImeSdk.CLASS_NAME, "InitSdk") ? null : throw new MissingMethodException($"a desktop has no {className}.{method}");

    private static void Answer(string method, string text) => AppFacade.getInstance().GameMgr?.OnHostAnswer(method, text);

    private static object? Command(string json)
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
