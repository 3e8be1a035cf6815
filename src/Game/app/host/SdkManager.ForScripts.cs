/*
 * Most methods here pass a call to the host by its name, in one of two ways. Commands go through
 * Call, which drops them while acceptsCommands is false. Questions go through CallResult, which
 * sets that flag, so a single question lets later commands through even without Init. When the
 * host fails, HostBridge logs it and the caller gets null or the type's default.
 */
using Game.App;

namespace Sdk;

public sealed partial class SdkManager
{
    private bool isReviewServer;

    /// <summary>Set by scripts while the server under review is in use.</summary>
    public static bool IsReviewServer { get => Instance.isReviewServer; set => Instance.isReviewServer = value; }

    /// <summary>The id that the host gave this device.</summary>
    public string UUID { get; private set; } = "";

    /// <summary>Connects to the host. Until then only questions reach it.</summary>
    public void Init()
    {
        acceptsCommands = true;
        // Goes to HostBridge directly, whatever acceptsCommands says; a failure is logged and does
        // not stop Init.
        ImeSdk.Instance.Init();
        // Forgets an earlier login: IsLoginSuccess stays false until SetIsLoginSuccess(true) is
        // called.
        isLoggedIn = false;
    }

    public bool CallBoolFunc(string methodName, string data) => CallWith<bool>(methodName, data);

    /// <summary>
    /// The answer must be exactly an int: a long or the text "5" gives 0, just as no answer does.
    /// </summary>
    public int CallIntFunc(string methodName, string data) => CallWith<int>(methodName, data);

    public float CallFloatFunc(string methodName, string data) => CallWith<float>(methodName, data);

    public string? CallStringFunc(string methodName, string data) => CallWith<string>(methodName, data);

    /// <summary>Names the script function that gets the host's answers to commands.</summary>
    public void RegisterCallbackFunc(ScriptFunction func) => answerFunction = func;

    /// <summary>
    /// Reads the same flag as IsReviewServer, not the one behind GetDebug.
    /// </summary>
    public bool GetDebugServer() => IsReviewServer;

    public void SetDebugServer(bool isDebug) => IsReviewServer = isDebug;

    public bool GetDebug() => IsDebug;

    public void Pay(string product, string amount, string google_sku, string cp_order_id, string ctext) =>
        Call("SdkPay", product, amount, google_sku, cp_order_id, ctext);

    public void VeritySmsCode(string roleid, string phone_str, string code_str) => Call("VeritySmsCode", roleid, phone_str, code_str);

    public void GetSmsCode(string phone_str) => Call("GetSmsCode", phone_str);

    public void DoHotfixCheck() => Call("HotfixCheck");

    /// <summary>
    /// Returns before any result is known to the caller, and leaves isLoggedIn alone; DesktopHost
    /// reports to the game manager's OnHostAnswer.
    /// </summary>
    public void Login() => Call("Login");

    public void ReLogin() => Call("SetAutoLoginStauts");

    public void InitVoskServiceInfo() => Call("InitVoskServiceInfo");

    public void InitUserTrack(string user_name, string user_level, long server_time) =>
        Call("InitUserTrack", user_name, user_level, server_time);

    public void QuestTrackBegin(string mission_id) => Call("QuestTrackBegin", mission_id);

    public void QuestTrackEnd(string mission_id) => Call("QuestTrackEnd", mission_id);

    public void QuestTrackFail(string mission_id, string cause) => Call("QuestTrackFail", mission_id, cause);

    public void ReStartGame(int delay) => Call("DoRestartApp", delay);

    public string? GetSdkUID() => CallResult<string>("GetSdkUID");

    public string? GetCurrentChanelID() => CallResult<string>("GetCurrentChanelID");

    public string? GetGetNetInfo() => CallResult<string>("GetNetInfo");

    public string? GetGameID() => CallResult<string>("getGameID");

    public string? GetGameChannel() => CallResult<string>("GetGameChannel");

    public bool CheckIsEncryption() => false;

    public bool IsNewVersion() => true;

    public void VersionCheck()
    {
        // The host checks by itself.
    }

    public bool IsSplitPackage() => false;

    /// <summary>
    /// Constant, so code that waits for true would never go on.
    /// </summary>
    public bool IsDownloadFinished() => false;

    public long GetTotalSize() => 0;

    public long GetCurrentDlSize() => 0;

    /// <summary>
    /// Empty or null data is left out altogether: the host then gets no arguments, not one empty
    /// text, and a method that reads args[0] fails.
    /// </summary>
    private T? CallWith<T>(string methodName, string data) =>
        string.IsNullOrEmpty(data) ? CallResult<T>(methodName) : CallResult<T>(methodName, data);
}
