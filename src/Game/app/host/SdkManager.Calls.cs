using System.Text.Json;

namespace Sdk;

/// <summary>The host's methods, one by one, under the names that it gives them.</summary>
public sealed partial class SdkManager
{
    /// <summary>Sends a named command with members, all of them texts: the answer, if any, reaches the scripts.</summary>
    public void GameCall(string func_name, params ReadOnlySpan<(string Name, string Value)> members)
    {
        var json = new Dictionary<string, string> { ["func_name"] = func_name };
        foreach (var (name, value) in members)
            json[name] = value;
        CallSDKFunc("GameCall", JsonSerializer.Serialize(json));
    }

    public void Pay(string product, string amount, string google_sku, string cp_order_id, string ctext) =>
        Call("SdkPay", product, amount, google_sku, cp_order_id, ctext);

    public void VeritySmsCode(string roleid, string phone_str, string code_str) => Call("VeritySmsCode", roleid, phone_str, code_str);

    public void GetSmsCode(string phone_str) => Call("GetSmsCode", phone_str);

    public void DoHotfixCheck() => Call("HotfixCheck");

    public void Login() => Call("Login");

    public void ReLogin() => Call("SetAutoLoginStauts");

    public void SetCharGUID(string char_guid) => Call("SetCharGUID", char_guid);

    public void SetServerID(string server_id) => Call("SetWroldID", server_id);

    public void SetSdkUID(string uid) => Call("SetSdkUID", uid);

    public void InitVoskServiceInfo() => Call("InitVoskServiceInfo");

    public void InitUserTrack(string user_name, string user_level, long server_time) => Call("InitUserTrack", user_name, user_level, server_time);

    public void QuestTrackBegin(string mission_id) => Call("QuestTrackBegin", mission_id);

    public void QuestTrackEnd(string mission_id) => Call("QuestTrackEnd", mission_id);

    public void QuestTrackFail(string mission_id, string cause) => Call("QuestTrackFail", mission_id, cause);

    public void ReStartGame(int delay) => Call("DoRestartApp", delay);

    public string? GetSdkUID() => CallResult<string>("GetSdkUID");

    public string? GetCurrentChanelID() => CallResult<string>("GetCurrentChanelID");

    public string? GetDeviceUniqueID() => CallResult<string>("GetDeviceUniqueID");

    public string? GetGetNetInfo() => CallResult<string>("GetNetInfo");

    public string? GetGameID() => CallResult<string>("getGameID");

    public string? GetGameChannel() => CallResult<string>("GetGameChannel");

    /// <summary>Whether screens are arranged for a tablet.</summary>
    public bool CheckIsiPad() => false;

    public bool CheckIsEncryption() => false;

    public bool IsNewVersion() => true;

    public void VersionCheck()
    {
        // The host checks by itself.
    }

    public bool IsSplitPackage() => false;

    public bool IsDownloadFinished() => false;

    public long GetTotalSize() => 0;

    public long GetCurrentDlSize() => 0;
}
