/*
 * Gives scripts the login, the player's ids and a few small values of the account, nearly all kept
 * in userInfo. A login first parks the platform's id and name in the temporary fields;
 * RefreshUserIDFromTemp makes them the real ones once it has succeeded. Some setters call
 * userInfo.Refresh and others only change the field, so check which kind you are using before
 * relying on it.
 */
using Game.Services;
using Game.Ui;
using GameProtocol;
using Qel.Net;

namespace Game.Save;

/// <summary>The account by the names that scripts know.</summary>
public sealed partial class LocalSave
{
    /// <summary>Another character has come in.</summary>
    public void InitCharGUID(long guid)
    {
        // The same guid coming in again leaves the windows open. CharGUID itself is not set here.
        if (guid != CharGUID)
            CommonNews.CloseCharacterWindows();
    }

    public void DoLogin_Start(Action? callback) => PlatformLogin.Begin(callback);

    public void DoLogin(SendType sendType, Action? callback) => PlatformLogin.Send(sendType, callback);

    /// <summary>The server's modules tell all that the answer did.</summary>
    public void DoLoginCallBack(CRespUserLoginPacket? data, Action? callback)
    {
    }

    /// <summary>Looks whether the platform knows another player by now.</summary>
    /// <param name="callback">Whether it is the same one, and what the server says of another.</param>
    public void TryLogin(Action<bool, CRespUserLoginPacket?> callback) => SdkManager.TryLogin((_, user) =>
    {
        // UserID keeps the old player while the server is being asked.
        SetUserTemp(user.userid, user.username);
        TryLoginServer(callback);
    });

    public void TryLoginServer(Action<bool, CRespUserLoginPacket?> callback) =>
        NetManager.SendInternal(new CUserLoginPacket(), SendType.eUDP, answer =>
        {
            // On a failed or unexpected answer the callback is not called at all, so a caller must
            // not wait for it.
            if (!answer.IsSuccess || answer.data is not CRespUserLoginPacket player)
                return;
            var isSame = GetServerUserID() == player.m_nUserRawId;
            // The packet is passed on only for another player; for the same one the callback gets
            // true and null.
            callback(isSame, isSame ? null : player);
        });

    public LoginType GetLoginType() => userInfo.loginType;

    /// <summary>
    /// Writes the real fields directly, without the temporary ones.
    /// </summary>
    public void SetUserID(LoginType type, string id, string name)
    {
        userInfo.loginType = type;
        userInfo.UserID = id;
        userInfo.UserName = name;
        userInfo.Refresh();
    }

    public void SetUserTemp(string id, string name) => (userInfo.UserID_Temp, userInfo.UserName_Temp) = (id, name);

    public void SetUserName_Temp(string name) => userInfo.UserName_Temp = name;

    /// <summary>The login has succeeded.</summary>
    public void RefreshUserIDFromTemp()
    {
        // Copy before clearing, or the id and name would be lost.
        userInfo.UserID = userInfo.UserID_Temp;
        userInfo.UserName = userInfo.UserName_Temp;
        SetUserTemp("", "");
    }

    /// <summary>A number that was never given before.</summary>
    public long GetNetID()
    {
        // NetID holds the next free number: at 41 the caller gets 41 and 42 is stored. The step
        // comes before the return, so two calls in a row cannot get the same number.
        var id = userInfo.NetID;
        UpdateNetID();
        return id;
    }

    public void UpdateNetID()
    {
        userInfo.NetID++;
        userInfo.Refresh();
    }

    public void SetServerUserID(ulong id)
    {
        userInfo.ServerUserID = id;
        // An id of 0 is stored too, but is not reported as a login.
        if (id != 0)
            SdkManager.EventAnalyticsLogin(GetServerUserIDSub());
        userInfo.Refresh();
    }

    public bool GetUserLoginSDK() => userInfo.bLoginedSDK;

    public void SetUserLoginSDK(bool logined) => userInfo.bLoginedSDK = logined;

    public bool GetDiamondBoxGuide() => userInfo.guide_diamondbox;

    public void SetDiamondBoxGuide()
    {
        userInfo.guide_diamondbox = true;
        userInfo.Refresh();
    }

    public int GetScore() => userInfo.Score;

    public void UserInfo_SetBestScore(int score)
    {
        // The score only rises; an equal one changes nothing and sends no notice.
        if (userInfo.Score >= score)
            return;
        userInfo.Score = score;
        App.Notice.Send(App.NotifyConst.MainUI.MainUI_LayerUpdate);
    }

    public int GetRebornCount() => userInfo.reborncount;

    public bool GetUserInfoInit() => userInfo.isInit;
}
