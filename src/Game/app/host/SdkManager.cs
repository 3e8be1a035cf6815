using Game.App;

namespace Sdk;

/// <summary>The way to the program around the game: login, device id, restart, and named commands with members in JSON.</summary>
public sealed partial class SdkManager
{
    private bool isConnected;
    private ScriptFunction? answerFunction;
    private bool loggedIn;

    public static SdkManager Instance => Singletons.Get<SdkManager>();

    /// <summary>Set by scripts while the server under review is in use.</summary>
    public bool IsReviewServer { get; set; }

    /// <summary>The id that the host gave this device.</summary>
    public string UUID { get; private set; } = "";

    private bool IsDebug { get; set; }

    /// <summary>Connects to the host. Until then only questions reach it.</summary>
    public void Init()
    {
        isConnected = true;
        ImeSdk.Instance.Init();
        loggedIn = false;
    }

    /// <summary>Calls a method of the host. One that it lacks or that fails is a line in the log.</summary>
    public void Call(string methodName, params object[] args)
    {
        if (isConnected)
            CallResult<object>(methodName, args);
    }

    /// <summary>Asks the host; without a fitting answer it gives the type's default.</summary>
    public T? CallResult<T>(string methodName, params object[] args)
    {
        isConnected = true;
        return HostBridge.Ask(methodName, host => host.Call(methodName, args)) is T answer ? answer : default;
    }

    /// <summary>Sends the host a command in JSON: "GameCall" is the method for all of them.</summary>
    public void CallSDKFunc(string methodName, string data) => Call(methodName, data);

    public bool CallBoolFunc(string methodName, string data) => CallWith<bool>(methodName, data);

    public int CallIntFunc(string methodName, string data) => CallWith<int>(methodName, data);

    public float CallFloatFunc(string methodName, string data) => CallWith<float>(methodName, data);

    public string? CallStringFunc(string methodName, string data) => CallWith<string>(methodName, data);

    /// <summary>Names the script function that gets the host's answers to commands.</summary>
    public void RegisterCallbackFunc(ScriptFunction func) => answerFunction = func;

    /// <summary>Hands an answer of the host to the scripts.</summary>
    public void CallGameFunc(string func_data) => answerFunction?.Call(func_data);

    public bool IsLoginSuccess() => loggedIn;

    public void SetIsLoginSuccess(bool is_res) => loggedIn = is_res;

    public bool GetDebugServer() => IsReviewServer;

    public void SetDebugServer(bool isDebug) => IsReviewServer = isDebug;

    public bool GetDebug() => IsDebug;

    public void SetDebug(bool isDebug) => IsDebug = isDebug;

    public void SetUUID(string uid) => UUID = uid;

    private T? CallWith<T>(string methodName, string data) => string.IsNullOrEmpty(data) ? CallResult<T>(methodName) : CallResult<T>(methodName, data);
}
