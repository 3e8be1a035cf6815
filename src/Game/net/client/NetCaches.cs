using System.Text.Json;
using System.Text.Json.Nodes;
using Game.Save;
using Game.Services;
using GameProtocol;

namespace Qel.Net;

/// <summary>A request of the older messages that waits for the network.</summary>
public sealed class NetCacheOne
{
    public ushort sendcode;
    public int trycount;
    public object? data; // the request; read by its own class, written by any
}

/// <summary>
/// The requests of the older messages that one player still has to send, kept in a file of their own. They are sent one after the
/// other while no battle runs. When all are gone, the player logs in.
/// </summary>
public sealed partial class NetCaches : LocalSaveBase
{
    private const string FileName = "netcache.txt";

    public ulong serveruserid;
    public List<NetCacheOne> mList = [];

    [ForScripts]
    public bool IsEmpty => mList.Count == 0;

    private static ulong CurrentUserID => LocalSave.Instance.GetServerUserID();

    public static string GetFileName(ulong serverUserID) => $"{serverUserID}-{FileName}";

    public static void DeleteFile(ulong serverUserID)
    {
        var path = FileUtils.GetFullPath(GetFileName(serverUserID));
        // Before the first save there is not even a folder.
        if (File.Exists(path))
            File.Delete(path);
    }

    /// <summary>
    /// Reads the requests that waited at the end of the last game. The player also takes over those from before his login.
    /// </summary>
    public static NetCaches Read()
    {
        var caches = new NetCaches { serveruserid = CurrentUserID, mList = [.. ReadFile(0)] };
        DeleteFile(0);
        if (CurrentUserID != 0)
            caches.mList.AddRange(ReadFile(CurrentUserID));
        return caches;
    }

    [ForScripts]
    public void Remove(NetCacheOne data)
    {
        if (mList.Remove(data) && IsEmpty)
            LocalSave.Instance.mEquip.check_invalid();
        Refresh();
    }

    internal void Write() => FileUtils.WriteXmlThread(GetFileName(serveruserid), this);

    protected override void OnRefresh() => LocalSave.Instance.DoThreadSave(EThreadWriteType.eNet);

    /// <summary>Reads the requests of a file. One that cannot be read is left out; a damaged file gives none.</summary>
    private static IEnumerable<NetCacheOne> ReadFile(ulong user)
    {
        var text = FileUtils.GetXmlFileString(GetFileName(user));
        JsonArray? list = null;
        try
        {
            if (text.Length > 0 && JsonNode.Parse(text) is JsonObject saved)
                list = saved["mList"] as JsonArray;
        }
        catch (JsonException)
        {
        }

        foreach (var message in (list ?? []).OfType<JsonObject>())
        {
            if (message["sendcode"] is not JsonValue value || !value.TryGetValue<ushort>(out var code))
                continue;
            if (TryRead(code, message["data"], out var data))
                yield return new() { sendcode = code, data = data };
        }
    }

    /// <summary>Reads the data of a request. False for damaged data, which is reported.</summary>
    private static bool TryRead(ushort code, JsonNode? node, out object? request)
    {
        var (name, read) = code switch
        {
            MessageType.MSG_REQ_ITEM_PACKET => ("GameOver", FileUtils.DeserializeObject<CReqItemPacket>),
            MessageType.MSG_REQ_LIFE_TRANS => ("key", FileUtils.DeserializeObject<CLifeTransPacket>),
            MessageType.MSG_REQ_APP_IN_PURCHASE => ("iap", FileUtils.DeserializeObject<CInAppPurchase>),
            _ => ("", (Func<string, object?>?)null),
        };
        request = read?.Invoke(node?.ToJsonString() ?? "");
        // Requests of other kinds are kept without their data.
        if (read is null || request is not null)
            return true;
        SdkManager.CrashReport("NetManager_Cache", $"{name} DeserializeObject failed.");
        return false;
    }
}
