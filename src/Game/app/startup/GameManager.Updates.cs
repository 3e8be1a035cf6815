using Com.Config;
using Com.Res;
using Engine;

namespace Com.Manager;

/// <summary>Watches an update of the resources that runs on threads of its own.</summary>
public sealed partial class GameManager
{
    private void StartResourceUpdate()
    {
        startUpdate = true;
        Tell("CHECK_UPDATE_TIPS", "正在检测补丁包");
        // LATER: the update panel asks the player first
        ResUpdateManager.StartPatchUpdate(ServerConfig.GetResUpdateUrl());
    }

    private void WatchUpdate()
    {
        ResUpdateManager.NetWorkState = (int)Singletons.Get<Device>().Network;
        if (ResUpdateManager.DownLoadFailed)
        {
            // LATER: the update panel offers to try again; until then the game plays with what it has
            startUpdate = false;
            Routines.Run(StartGame(), this);
        }
        else if (ResUpdateManager.PatchUpdateComplete)
        {
            startUpdate = false;
            var again = ResUpdateManager.NeedReInitGameConfig;
            ResUpdateManager.NeedReInitGameConfig = false;
            Routines.Run(again ? Configure() : StartGame(), this);
        }
    }
}
