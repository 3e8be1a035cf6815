using Game.Save;
using Game.Ui;
using Sdk;

namespace LuaInterfaces;

/// <summary>The list of game servers, and which of them the player enters.</summary>
public static partial class AccountInterface
{
    public static string GetServerName() => Settings.GetString("Account_LastServerName");

    /// <summary>Takes over what is known of a server, while the player is at the login.</summary>
    public static void SelectServer(ServerInfoClass serverInfo)
    {
        if (!WindowUI.IsWindowOpened(WindowID.WindowID_Account))
            return;
        var save = LocalSave.Instance;
        save.view_control_mask = serverInfo.ViewControlMask;
        save.ServerState = serverInfo.State;
        save.ServerTips = serverInfo.Tips;
        SdkManager.Instance.SetServerID(GetServerID());
    }
}
