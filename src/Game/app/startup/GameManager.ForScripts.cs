using Com.Config;
using Com.Res;
using Game.App;
using Game.Battle;

namespace Com.Manager;

public sealed partial class GameManager
{
    public static bool MatchMask(int a, int b) => (a & b) != 0;

    /// <summary>Nothing waits for the loading mask, or for the versions of a running game.</summary>
    public void MatchLoadMask()
    {
    }

    /// <inheritdoc cref="MatchLoadMask"/>
    public void CompareResVersion()
    {
    }

    // What the heir of a fallen hero takes over: a talent, a skill and an ailment.

    public int talentId { get; private set; }

    public int skillId { get; private set; }

    public int sickId { get; private set; }

    public void SaveHeirChooseData(int talentId, int skillId, int sickId)
    {
        this.talentId = talentId;
        this.skillId = skillId;
        this.sickId = sickId;
    }

    // A battle begins with a stick of its own, and the manager outlives it.

    public void StartGame()
    {
    }

    public void Release()
    {
    }

    /// <summary>The battle ends, and nothing of it stays.</summary>
    public void DeInit()
    {
        GameLogic.SetGameState(EGameState.Over);
        GameLogic.Release.Release();
    }

    public static void ReportMessage(string mainMessage, string error)
    {
        if (mainMessage.Length > 0)
            PostUpdateInfo(mainMessage, error);
    }

    /// <summary>The player comes back to the game: looks for newer resources, if this group of players gets any.</summary>
    /// <param name="isShowUpdatePanel">Whether he is asked.</param>
    /// <param name="forceRestart">Whether the game begins anew for them without asking.</param>
    public void GameReturnCheckUpdate(bool isShowUpdatePanel, bool forceRestart)
    {
        // What the player sees coming is not broken off.
        if (!IsCheckUpdate() || startUpdate)
            return;
        GameMgr_isShowUpdatePanel = isShowUpdatePanel;
        GameMgr_isForceRestart = forceRestart;
        ResUpdateManager.StopVesionCheckThreadProc();
        ResUpdateManager.GameReturnCheckUpdate = true;
        ServerConfig.StartDownLoadResUpdate(AssetsPath.MainUrl, CheckPatchUpdate, reLoad: true);
        Debug.Log(" Check Update patch.... ");
    }

    /// <summary>Compares the installed resources with those of the server, which <see cref="GameReturnCheckUpdate"/> has asked anew.</summary>
    public void CheckPatchUpdate() =>
        ResCopyManager.Instance.StartCopyRes(() => facade.PanelMgr?.UpdateTips?.CheckVersionUpdate(isRunning: true));
}
