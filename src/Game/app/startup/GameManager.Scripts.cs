using Client;
using Game.App;
using Game.Ui;
using LuaInterfaces;

namespace Com.Manager;

/// <summary>The end of the start, tables and scripts, and the way back to it without ending the process.</summary>
public sealed partial class GameManager
{
    /// <summary>Whether to end everything that start-up has made. Scripts set this.</summary>
    public bool isDestoryStartMgr { get; set; }

    /// <summary>Whether to run start-up again from the check of versions on. Scripts set this.</summary>
    public bool isReStartMgr { get; set; }

    /// <summary>Ends scripts, tables and listeners, so that start-up can make them anew.</summary>
    public void DestoryMgr()
    {
        // The player leaves the game, for no window may outlast the tables that it reads.
        AccountInterface.NetStop();
        LogicClient.GetSingleton().GetLogicBox().CleanUp();
        WindowUI.CloseEverything();
        WindowUI.ShowNetDoing(false); // the scripts that wait for a lost connection end here
        facade.PanelMgr?.CloseAllPanel();
        facade.UIEventMgr?.Clear();
        facade.LuaMgr?.Close();
        Client.EventManager.Instance.Clear();
        LogicClientConfig.CleanUp();
        facade.CacheMgr?.CleanUp();
        GameTable.Instance.ClearTable();
        initialize = false;
    }

    private void CheckMgr()
    {
        if (isDestoryStartMgr)
        {
            isDestoryStartMgr = false;
            DestoryMgr();
        }

        if (isReStartMgr)
        {
            isReStartMgr = false;
            // The first window opens when the bar is full, and a hidden bar never fills.
            ShowLoading("", !appMask.HasFlag(AppMask.HideLoadingBar));
            RunSteps(StartUpdate());
        }
    }

    private void OnInitialize()
    {
        if (initialize)
            return;
        LogicClient.GetSingleton().Init(new LogicGraphicInterface());
        try
        {
            facade.PanelMgr?.OnInitialize();
            facade.LuaMgr!.InitStart();
            facade.LauncherMgr!.StartGame();
            initialize = true;
            facade.PanelMgr?.Loading?.UpdateProgress(current: 0.95f, next: 0.95f);
            Debug.Log("Tables and scripts are loaded.");
        }
        catch (Exception e)
        {
            Debug.LogException(e);
            // Another try loads the scripts anew: they may have been mended meanwhile.
            facade.UIEventMgr?.Clear();
            facade.LuaMgr?.Close();
            LocalConfig.CleanUp();
            facade.PanelMgr?.UpdateTips?.AskForRestart(e.Message);
        }
    }
}
