using Game.App;

namespace Sdk;

/// <summary>The way to the program around the game: login, device id, restart, and named commands with members in JSON.</summary>
public sealed partial class SdkManager
{
    /// <summary>Whether commands reach the host: not before scripts call Init, or somebody asks the host a question.</summary>
    private bool acceptsCommands;

    private ScriptFunction? answerFunction;
    private bool isLoggedIn;

    public static SdkManager Instance => Singletons.Get<SdkManager>();

    private bool IsDebug { get; set; }

    /// <summary>Calls a method of the host, if commands reach it already. A method that is missing or fails is only logged.</summary>
    public void Call(string methodName, params object[] args)
    {
        if (acceptsCommands)
            CallResult<object>(methodName, args);
    }

    /// <summary>
    /// Asks the host a question: calls a method and returns its answer, or the default value when there is none of this type. From then
    /// on commands reach the host too.
    /// </summary>
    public T? CallResult<T>(string methodName, params object[] args)
    {
        acceptsCommands = true;
        return HostBridge.Ask(methodName, host => host.Call(methodName, args)) is T answer ? answer : default;
    }

    /// <summary>Sends the host a command in JSON: "GameCall" is the method for all of them.</summary>
    public void CallSDKFunc(string methodName, string data) => Call(methodName, data);

    /// <summary>Hands an answer of the host to the scripts.</summary>
    public void CallGameFunc(string answer) => answerFunction?.Call(answer);

    public bool IsLoginSuccess() => isLoggedIn;

    public void SetIsLoginSuccess(bool isSuccess) => isLoggedIn = isSuccess;

    public void SetDebug(bool isDebug) => IsDebug = isDebug;

    public void SetUUID(string userID) => UUID = userID;
}
