using Game.Save;
using Game.Ui;
using Sdk;

namespace LuaInterfaces;

/// <summary>The list of game servers, and which of them the player enters.</summary>
public static partial class AccountInterface
{
    public static string GetServerName() => Settings.GetString("Account_LastServerName");

    /// <summary>Takes over what is known of a server, while the player is at the login.</summary>
    public static void SelectServer(ServerInfoClass serverinfo)
    {
        if (!WindowUI.IsWindowOpened(WindowID.WindowID_Account))
            return;
        var save = LocalSave.Instance;
        save.view_control_mask = serverinfo.ViewControlMask;
        save.ServerState = serverinfo.State;
        save.ServerTips = serverinfo.Tips;
        SdkManager.Instance.SetServerID(GetServerID());
    }
}
