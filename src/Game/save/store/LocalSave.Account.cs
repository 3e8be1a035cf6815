using Game.Services;

namespace Game.Save;

/// <summary>The account that plays, and the small counters that go with it.</summary>
public sealed partial class LocalSave
{
    /// <summary>Set while the player pays for a new name with a card.</summary>
    public bool IsUseConsumeItem;

    public string GetUserID() => userInfo.UserID_Temp is { Length: > 0 } id ? id : userInfo.UserID;

    public string GetUserName() => userInfo.UserName_Temp is { Length: > 0 } name ? name : userInfo.UserName;

    public LoginType GetLoginType() => userInfo.loginType;

    public void SetUserID(LoginType type, string id, string name)
    {
        (userInfo.loginType, userInfo.UserID, userInfo.UserName) = (type, id, name);
        userInfo.Refresh();
    }

    public void SetUserName(string name)
    {
        userInfo.UserName = name;
        userInfo.Refresh();
    }

    public void SetUserTemp(string id, string name) => (userInfo.UserID_Temp, userInfo.UserName_Temp) = (id, name);

    public void SetUserName_Temp(string name) => userInfo.UserName_Temp = name;

    /// <summary>The login has succeeded.</summary>
    public void RefreshUserIDFromTemp()
    {
        (userInfo.UserID, userInfo.UserName) = (userInfo.UserID_Temp, userInfo.UserName_Temp);
        SetUserTemp("", "");
    }

    /// <summary>A number that was never given before.</summary>
    public long GetNetID()
    {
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
        if (id != 0)
            SdkManager.EventAnalyticsLogin(GetServerUserIDSub());
        userInfo.Refresh();
    }

    /// <summary>The form in which reports name the player: the low 40 bits behind a 0.</summary>
    public string GetServerUserIDSub() => $"0{userInfo.ServerUserID & 0xFF_FFFF_FFFF}";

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
        if (userInfo.Score >= score)
            return;
        userInfo.Score = score;
        App.Notice.Send(App.NotifyConst.MainUI.MainUI_LayerUpdate);
    }

    public int GetRebornCount() => userInfo.reborncount;

    public void UserInfo_SetRebornCount(int count)
    {
        userInfo.reborncount = count;
        userInfo.Refresh();
    }

    public void Modify_RebornCount(int value) => UserInfo_SetRebornCount(userInfo.reborncount + value);
}
