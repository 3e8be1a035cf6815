using Game.App;
using Game.Services;
using GameProtocol;
using Qel.Net;

namespace Game.Save;

/// <summary>The login by an account of the platform and an older message. Neither answers any more; the player logs in by the account window.</summary>
public sealed partial class LocalSave
{
    private const int TooOld = CCommonRespMsg.MSG_APP_VERSION_TOO_LOW;

    public void DoLogin_Start(Action? callback) => SdkManager.Login(_ => DoLogin(SendType.eLoop, () =>
    {
        Debug.Log("====DoLogin_Start DoLogin callback");
        callback?.Invoke();
    }));

    public void DoLogin(SendType sendType, Action? callback) => NetManager.SendInternal(new CUserLoginPacket(), sendType, answer =>
    {
        if (answer.error is { } error)
        {
            if (error.m_nStatusCode == TooOld)
                Notice.Send(NotifyConst.Windows.GameTooOld);
            return;
        }

        var player = answer.IsSuccess ? answer.data as CRespUserLoginPacket : null;
        var isOther = player is not null && GetServerUserID() is not 0 and var known && known != player.m_nUserRawId;
        DoLoginCallBack(player, !isOther ? callback : () =>
        {
            callback?.Invoke();
            Notice.Send(NotifyConst.Windows.Home);
        });
    });

    /// <summary>The server's modules tell all that the answer did.</summary>
    public void DoLoginCallBack(CRespUserLoginPacket? data, Action? callback)
    {
    }
}
