using ClientLogic.Common.Base;
using Com.Define;
using Game.App;
using Game.Core;
using Game.Save;
using Game.Services;
using Game.Ui;

namespace LuaInterfaces;

public static partial class AccountInterface
{
    private const string ServerListKey = "Account_ServerListStr";

    /// <summary>Set for a server that must not be entered by itself.</summary>
    private const int ClosedState = 3;

    public static bool IsConnectNet() => LogicClient.GetSingleton().GetMainPlayer().GetIsConnected();

    /// <summary>Whether a lost connection is to come back: the player is in the game.</summary>
    public static bool IsNeedConnectNet() => LocalSave.IsInGame;

    public static void DoReconnect()
    {
        if (IsNeedConnectNet())
            LogicClient.GetSingleton().Reconect();
    }

    /// <summary>Asks the account window to log in.</summary>
    public static void CallLogin() => Notice.Send(NotifyConst.AccountLoginOnCall);

    /// <summary>What the web service gets in place of a password.</summary>
    public static string GetPWD(string input) => EncryptAPI.MD5Encrypt(input + BuildKeys.Get("PASSWORD_SALT"));

    public static void ShowWindow(int windown_id)
    {
        if (!WindowUI.IsWindowOpened((WindowID)windown_id))
            WindowUI.ShowWindow((WindowID)windown_id);
    }

    /// <summary>Opens the tribe's window at a building.</summary>
    public static void ShowWindowBuildType(int windown_id, int mBuildType) =>
        WindowUI.ShowWindow((WindowID)windown_id, new TribeWindowProxy(new() { mBuildType = mBuildType }));

    /// <summary>Opens a window at one of its pages.</summary>
    public static void ShowWindowBlessingUI(int windown_id, int ChildIndex) =>
        WindowUI.ShowWindow((WindowID)windown_id, new QuestGotoProxy(new() { ChildIndex = ChildIndex }));

    public static void CloseWindow(int windown_id)
    {
        if (WindowUI.IsWindowOpened((WindowID)windown_id))
            WindowUI.CloseWindow((WindowID)windown_id);
    }

    public static void SetZoneList(string zone_list)
    {
        GameConfig.SetZoneList(zone_list);
        Notice.Send(NotifyConst.Account_ZoneList_OnCall);
    }

    public static void SetDefineZone(string define_zone)
    {
        GameConfig.LoadRegionID(define_zone);
        Notice.Send(NotifyConst.Account_DefineZone_OnCall);
    }

    public static void OnSetTimeZone(string old_zone, string zone, string code)
    {
        if (code == "1")
            Notice.Send(NotifyConst.Account_DefineZoneUpdate_OnCall, zone, old_zone);
    }

    public static void UseBindDataGoogle(bool is_bind_google) => GameConfig.SetBindInfoGoogle(is_bind_google);

    public static void UseBindDataFacebook(bool is_bind_facebook) => GameConfig.SetBindInfoFacebook(is_bind_facebook);

    public static void UseBindDataIOS(bool is_bind_ios) => GameConfig.SetBindInfoIOS(is_bind_ios);

    public static void VoskGameServiceInfo(bool is_fbshow, bool ismore_payshow, bool is_fbeffectshow, bool is_evalshow, bool isRecallShow) =>
        GameConfig.VoskGameServiceInfo(is_fbshow, ismore_payshow, is_fbeffectshow, is_evalshow, isRecallShow);

    public static void SetSdkPushToken(string push_token) => GameConfig.SetPushToken(push_token);

    public static void SetGameID(string game_id)
    {
        Debug.Log($"game_id:{game_id}");
        GameConfig.SetGameID(game_id);
        if (LogicClientConfig.Instance.GetTable("StringCheckerName") is { } rules)
            StringChecker.Instance.LoadRules(CHECK_TYPE.CHK_CHAR_NAME, rules, append: false, game_id);
    }

    public static void SetSwitchLanguare(int language)
    {
        Debug.Log($"language:{language}");
        LanguageManager.Instance.ChangeLanguageID(language);
    }

    /// <summary>Asks the host for its language; the answer comes to the scripts.</summary>
    public static void GetSwitchLanguge() => Sdk.SdkManager.Instance.GameCall("GetLanguage");

    /// <summary>Shows a scene of the game's own in place of a host's video, and rewards whoever has seen its end.</summary>
    public static void ShowAdInsideUI(int video_id, int param1) =>
        WindowUI.ShowAdInsideUI(AdInsideProxy.EnterSource.eKey, () => ShowRewardVideoAD("0", video_id, param1));

    /// <summary>What came of a video that is rewarded: "0" when it was watched to its end.</summary>
    public static void ShowRewardVideoAD(string result, int video_id, int param1)
    {
        if (result == "0")
            LocalSave.Instance.base_lg.ViewVideoEnd(video_id, param1);
        else if (result is "1" or "2")
            Notice.Send(NotifyConst.On_ViewVideo_Canel_OnCall);
    }

    public static void SetIsLoginFristEnterGame() => GameConfig.IsLoginFristEnterGame = false;

    /// <summary>Takes the list of servers. The account window shows it; the operator's build also picks one at the first start.</summary>
    public static void SetServerListStr(string str)
    {
        Settings.Set(ServerListKey, str);
        if (!GameConfig.IsOperation_Ostrel || !GameConfig.IsLoginFristEnterGame)
        {
            Notice.Send(NotifyConst.Account_GetServerList_OnCall);
            return;
        }

        var servers = ServerInfoClass.Parse(str);
        var last = Settings.GetString(LastServerKey);
        var chosen = last.Length > 0 ? servers.Find(s => s.ServerID == last) : Preferred(servers);
        if (chosen is not null)
            SelectServer(chosen);
        if (chosen?.State != ClosedState && (chosen is not null || last.Length > 0))
        {
            Notice.TellScripts(UI_EVENT_TYPE.UI_EVENT_STAGE_ENTER, true);
            Notice.Send(NotifyConst.Account_ShowPanelInfo_OnCall, body: false);
        }

        GameConfig.IsLoginFristEnterGame = false;
    }

    /// <summary>Older scripts report their choice; the account window has made its own.</summary>
    public static void SelectServer(string ip, string port, string server_id, int view_control_mask, int state, string tips)
    {
    }

    /// <summary>A forwarded server, else one where the player has a character, else the first.</summary>
    private static ServerInfoClass? Preferred(List<ServerInfoClass> servers) =>
        servers.Find(s => s.ForWard) ?? servers.Find(s => s.PlayerLevel > 0) ?? servers.FirstOrDefault();
}
