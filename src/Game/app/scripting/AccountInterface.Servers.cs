using Com.Define;
using Game.App;
using Game.Save;
using Game.Ui;
using Sdk;

namespace LuaInterfaces;

/// <summary>The list of game servers, and which of them the player enters.</summary>
public static partial class AccountInterface
{
    private const string ServerListKey = "Account_ServerListStr";

    /// <summary>Set for a server that must not be entered by itself.</summary>
    private const int ClosedState = 3;

    public static string GetServerName() => Settings.GetString("Account_LastServerName");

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
            Notice.Tell(UI_EVENT_TYPE.UI_EVENT_STAGE_ENTER, true);
            Notice.Send(NotifyConst.Account_ShowPanelInfo_OnCall, false);
        }

        GameConfig.IsLoginFristEnterGame = false;
    }

    /// <summary>Takes over what is known of a server, while the player is at the login.</summary>
    public static void SelectServer(ServerInfoClass serverinfo)
    {
        if (!WindowUI.IsWindowOpened(WindowID.WindowID_Account))
            return;
        var save = LocalSave.Instance;
        (save.view_control_mask, save.ServerState, save.ServerTips) = (serverinfo.ViewControlMask, serverinfo.State, serverinfo.Tips);
        SdkManager.Instance.SetServerID(GetServerID());
    }

    /// <summary>Older scripts report their choice; the account window has made its own.</summary>
    public static void SelectServer(string ip, string port, string server_id, int view_control_mask, int state, string tips)
    {
    }

    /// <summary>A forwarded server, else one where the player has a character, else the first.</summary>
    private static ServerInfoClass? Preferred(List<ServerInfoClass> servers) =>
        servers.Find(s => s.ForWard) ?? servers.Find(s => s.PlayerLevel > 0) ?? servers.FirstOrDefault();
}
