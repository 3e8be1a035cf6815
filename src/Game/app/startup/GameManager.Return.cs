using Com.Config;
using Com.Res;
using Game.App;

namespace Com.Manager;

/// <summary>Updates that come out while the player is in the game.</summary>
public sealed partial class GameManager
{
    /// <summary>The player comes back to the game: looks for newer resources, if this group of players gets any.</summary>
    /// <param name="isShowUpdatePanel">Whether he is asked.</param>
    /// <param name="forceRestart">Whether the game begins anew for them without asking.</param>
    public void GameReturnCheckUpdate(bool isShowUpdatePanel, bool forceRestart)
    {
        // What the player sees coming is not broken off.
        if (!IsCheckUpdate() || startUpdate)
            return;
        (GameMgr_isShowUpdatePanel, GameMgr_isForceRestart) = (isShowUpdatePanel, forceRestart);
        ResUpdateManager.StopVesionCheckThreadProc();
        ResUpdateManager.GameReturnCheckUpdate = true;
        ServerConfig.StartDownLoadResUpdate(AssetsPath.MainUrl, CheckPatchUpdate, reLoad: true);
        Debug.Log(" Check Update patch.... ");
    }

    private void CheckPatchUpdate() => ResCopyManager.Instance.StartCopyRes(() => facade.PanelMgr?.UpdateTips?.CheckVersionUpdate(isRuning: true));
}
