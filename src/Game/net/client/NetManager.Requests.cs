using Game.App;
using Game.Save;
using GameProtocol;

namespace Qel.Net;

/// <summary>How urgently an older request was to be delivered.</summary>
public enum SendType
{
    eUDP = 0,
    eCache = 1,
    eCacheForce = 2,
    eLoop = 3,
    eForceLoop = 4,
    eForceOnce = 5,
}

/// <summary>
/// The requests of the older messages. No server takes them any more, so nothing is sent and no callback runs: the modules of the
/// logic do this work now.
/// </summary>
public static partial class NetManager
{
    /// <summary>The requests that wait for a server of the older messages.</summary>
    public static NetCaches mNetCache => Singletons.Find<NetCaches>() ?? ReadCache();

    public static void SendInternal<T>(T packet, SendType sendType, Action<NetResponse>? callback) where T : CProtocolBase
    {
    }

    [ForScripts]
    public static void SendInternal(NetCacheOne sendData, Action<NetResponse>? callback)
    {
    }

    /// <summary>Tells screens when the network has come or gone. When it has come, the player is logged in again.</summary>
    [ForScripts]
    public static void UpdateNetConnect()
    {
        if (Login.IsReachable == IsNetConnect)
            return;
        Login.IsReachable = !Login.IsReachable;
        if (Login.IsReachable)
        {
            NetCaches.DeleteFile(0);
            LocalSave.Instance.DoLogin(SendType.eLoop, callback: null);
        }

        Notice.Send(NotifyConst.PUB_NETCONNECT_UPDATE);
    }

    /// <summary>Reads the waiting requests and saves them, as those from before the login have moved to the player's file.</summary>
    private static NetCaches ReadCache()
    {
        var waiting = Singletons.Set(NetCaches.Read());
        waiting.Refresh();
        return waiting;
    }
}

/// <summary>The answer to an older request: its data, or what was wrong. It has neither when the server did not answer.</summary>
public sealed class NetResponse
{
    private const int HighestSuccessCode = 1;

    public IProtocol? data;
    public CCommonRespMsg? error;

    [ForScripts]
    public bool IsTimeOut => data is null && error is null;

    /// <summary>
    /// Whether the request has succeeded. An answer about items carries its own message: reading this property copies the message to
    /// <see cref="error"/>, and drops the data when it is a refusal.
    /// </summary>
    [ForScripts]
    public bool IsSuccess
    {
        get
        {
            if (data is not CRespItemPacket { m_commMsg: { } message })
                return data is not null || error?.m_nStatusCode <= HighestSuccessCode;
            error = message;
            if (message.m_nStatusCode > HighestSuccessCode)
                data = null;
            return data is not null;
        }
    }
}
