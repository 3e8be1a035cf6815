using Game.App;
using Game.Services;
using GameProtocol;
using Qel.Net;

namespace Game.Save;

/// <summary>
/// The login by an account of the platform, with a message of the older kind. Today's servers answer neither: the player logs in by the
/// account window.
/// </summary>
[ForScripts]
public sealed class PlatformLogin(LocalSave save)
{
    private const int GameTooOld = CCommonRespMsg.MSG_APP_VERSION_TOO_LOW;

    public void Begin(Action? onDone) => SdkManager.Login(_ => Send(SendType.eLoop, () =>
    {
        Debug.Log("====DoLogin_Start DoLogin callback");
        onDone?.Invoke();
    }));

    public void Send(SendType sendType, Action? onDone) => NetManager.SendInternal(new CUserLoginPacket(), sendType, answer =>
    {
        if (answer.error is { } error)
        {
            if (error.m_nStatusCode == GameTooOld)
                Notice.Send(NotifyConst.Windows.GameTooOld);
            return;
        }

        var player = answer.IsSuccess ? answer.data as CRespUserLoginPacket : null;
        var lastUser = save.GetServerUserID();
        var isOther = player is not null && lastUser != 0 && lastUser != player.m_nUserRawId;
        save.DoLoginCallBack(player, isOther ? GoHome : onDone);

        void GoHome()
        {
            onDone?.Invoke();
            Notice.Send(NotifyConst.Windows.Home);
        }
    });
}
