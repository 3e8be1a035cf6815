using System.Text.Json;

namespace Sdk;

/// <summary>The host's methods, one by one, under the names that it gives them.</summary>
public sealed partial class SdkManager
{
    /// <summary>Sends a named command with members, all of them texts: the answer, if any, reaches the scripts.</summary>
    public void GameCall(string funcName, params ReadOnlySpan<(string Name, string Value)> members)
    {
        var json = new Dictionary<string, string> { ["func_name"] = funcName };
        foreach (var (name, value) in members)
            json[name] = value;
        CallSDKFunc("GameCall", JsonSerializer.Serialize(json));
    }

    public void SetCharGUID(string charGuid) => Call("SetCharGUID", charGuid);

    public void SetServerID(string serverID) => Call("SetWroldID", serverID);

    public void SetSdkUID(string userID) => Call("SetSdkUID", userID);

    public string? GetDeviceUniqueID() => CallResult<string>("GetDeviceUniqueID");

    /// <summary>Whether screens are arranged for a tablet.</summary>
    public bool CheckIsiPad() => false;
}
