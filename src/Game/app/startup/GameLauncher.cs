using Com.Base;
using Engine;
using Game.Battle;
using Game.Core;
using Game.Save;
using Game.Services;
using Game.Ui;

namespace Com.Manager;

/// <summary>Turns the loaded client into a game that can be played, and knows what the back key does.</summary>
public sealed class GameLauncher : BaseManager, IUpdate
{
    /// <summary>Seconds in which a second press of the back key ends the game.</summary>
    private const double LeaveTime = 2;

    private readonly Input input = Singletons.Get<Input>();
    private double touchtime = double.MinValue;

    /// <summary>The tables and scripts are there: makes the services that live as long as the game, and opens the first window.</summary>
    public void StartGame()
    {
        SceneObject.AddComponent<ApplicationEvent>();
        SceneObject.AddComponent<HoldManager>();
        SceneObject.AddComponent<ReleaseManager>();
        SceneObject.AddComponent<SoundManager>();
        LocalModelManager.Instance.InitializeAll();
        SdkManager.set_first_setup_time();
        SdkManager.send_event(SdkManager.app_start);
        LocalSave.Instance.BattleIn_CheckInit();
        WindowUI.Init();
        if (facade.PanelMgr?.Loading is { } loading)
            loading.SetEndCallBack(Enter, 0.3f);
        else
            Enter();
    }

    public void Update()
    {
        foreach (var e in input.Events)
            if (e is { Kind: InputKind.KeyDown, Key: Key.Escape })
                GoBack();
    }

    /// <summary>The bar is full: the first window opens.</summary>
    private void Enter()
    {
        // LATER: the update window for GameManager.updateTransfer
        WindowUI.ShowAccount();
    }

    private void GoBack()
    {
        if (BackKey.Instance.Press())
            return;
        // LATER: seasons have a pause window of their own
        if (WindowUI.IsWindowOpened(WindowID.WindowID_Battle) && !WindowUI.IsWindowOpened(WindowID.WindowID_Pause))
        {
            WindowUI.ShowWindow(WindowID.WindowID_Pause);
            return;
        }

        if (GameTime.Real - touchtime <= LeaveTime)
        {
            Singletons.Get<Device>().Quit();
            return;
        }

        touchtime = GameTime.Real;
        TipsUIManager.Instance.ShowByTID("再按一次退出游戏");
    }
}
