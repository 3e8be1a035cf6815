using System.Collections;
using System.Net;
using Game.App;
using Game.Save;
using Game.Ui;
using Sdk;

namespace LuaInterfaces;

/// <summary>The way into the game server and out of it.</summary>
public static partial class AccountInterface
{
    /// <summary>The body of On_AccountProgessUpdate_OnCall for a login that has come to nothing.</summary>
    private const int LoginFailed = 2;

    /// <summary>Ends the connection, for a reason of <see cref="SOCKET_CLOSE_REASON"/>.</summary>
    public static void NetStop(int netType = (int)SOCKET_CLOSE_REASON.SCR_CLIENT_LOGIC_STOP_INITIATIVE) =>
        LogicClient.GetSingleton().Stop(netType);

    /// <summary>Leads back to the login, and forgets everything that belongs to the player.</summary>
    public static void GameLogout()
    {
        if (WindowUI.IsWindowOpened(WindowID.WindowID_Account))
        {
            Notice.Send(NotifyConst.On_AccountProgessUpdate_OnCall, LoginFailed);
            if (!LocalSave.Instance.GetIsGameReturn())
                Notice.TellScripts(Com.Define.UI_EVENT_TYPE.UI_EVENT_ACCOUNT_UI_CTRL_OPEN);
            return;
        }

        LogicClient.GetSingleton().GetLogicBox().CleanUp();
        WindowUI.CloseWindow(WindowID.WindowID_Main);
        WindowUI.ShowAccount();
        WindowUI.ShowNetDoing(false);
        LocalSave.Instance.SetIsFirstLogin(true);
    }

    /// <summary>Connects to the chosen server with the stored account, once the host has let the player in.</summary>
    public static void AccountLogin()
    {
        if (!SdkManager.Instance.IsLoginSuccess())
            return;
        if (GetUserName().Length == 0)
            RandRegAccount();
        Com.Main.AppFacade.getInstance().PanelMgr?.ShowWaiting(true);
        Routines.Run(Connect(Settings.GetString("Account_LastLoginIP"), Settings.GetInt("Account_LastLoginPort")));
    }

    private static IEnumerator Connect(string server, int port)
    {
        // Looking up a name takes as long as the network likes; the game goes on meanwhile.
        var addresses = IPAddress.TryParse(server, out var givenAddress)
            ? Task.FromResult(new[] { givenAddress })
            : Dns.GetHostAddressesAsync(server);
        while (!addresses.IsCompleted)
            yield return null;

        try
        {
            var address = addresses.GetAwaiter().GetResult()[0];
            ChangePlayer();
            _ = ushort.TryParse(BaseInterface.GetPlatformID(), out var platform);
            _ = int.TryParse(GetServerID(), out var serverID);
            LogicClient.GetSingleton()
                .Start(address.ToString(), port, GetUserName(), GetPassWord(), platform, (ushort)GetRunPlatform(), serverID);
        }
        catch (Exception e)
        {
            Com.Main.AppFacade.getInstance().PanelMgr?.ShowWaiting(false);
            BaseInterface.TipsUIManagerShow(nameof(Game.Services.ETips.Tips_NetError));
            Notice.Send(NotifyConst.On_AccountProgessUpdate_OnCall, LoginFailed);
            Debug.LogError($"There is no game server '{server}:{port}': {e.Message}");
        }
    }

    /// <summary>A battle belongs to the account that began it, as does all else that the device remembers of a player.</summary>
    private static void ChangePlayer()
    {
        var lastUser = Settings.GetString("Last_Account_UserName");
        if (lastUser.Length > 0 && lastUser != GetUserName())
        {
            LocalSave.Instance.Resumption.Forget();
            LocalSave.Instance.ChangePlayer(lastUser, GetUserName());
        }

        Settings.Set("Last_Account_UserName", GetUserName());
    }
}
