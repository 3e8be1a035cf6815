using Game.App;
using Game.Battle;
using Game.Save;
using Game.Ui;
using static Game.Ui.WindowID;

namespace Game.Core;

/// <summary>What follows when windows come and go: back on the home screen, and a battle that waits for its player.</summary>
public sealed partial class ApplicationEvent
{
    /// <summary>Windows that hold up a battle by themselves: the pause window does not open over them.</summary>
    private static readonly WindowID[] battleWindows =
    [
        WindowID_Pause, WindowID_GameOver, WindowID_BabyTalent, WindowID_GetSkillList, WindowID_EventZhongShi, WindowID_LuckDraw,
        WindowID_BattleReborn, WindowID_XuanZeShiZhuangUI,
    ];

    private bool shouldCheckOnlyMain;

    /// <summary>Called when the last window over the home screen has closed.</summary>
    public event Action? OnOnlyMain;

    protected override void Awake()
    {
        WindowUI.OnInGameWindowOpen += OnWindowOpen;
        WindowUI.OnInGameWindowClose += OnWindowClose;
    }

    protected override void OnDestroy()
    {
        WindowUI.OnInGameWindowOpen -= OnWindowOpen;
        WindowUI.OnInGameWindowClose -= OnWindowClose;
    }

    /// <summary>Pauses a running battle until the player goes on with it. A match against another player has no pause.</summary>
    private static void ShowPause()
    {
        if (!GameLogic.InGame || GameLogic.Paused || battleWindows.Any(WindowUI.IsWindowOpened))
            return;
        if (GameLogic.Hold.BattleData.GetMode() != GameMode.eMatchDefenceTime)
            WindowUI.ShowWindow(WindowID_Pause);
    }

    private void OnWindowClose(WindowID id, IReadOnlyList<WindowID> open)
    {
        // The mask goes when the server has answered, and then a show only begins.
        if (id != WindowID_Mask)
            LocalSave.Instance.Purse.ShowWithheld();
        shouldCheckOnlyMain |= open is [WindowID_Main];
    }

    /// <summary>Calls the check off when another window opens in the same frame: then the home screen is not alone.</summary>
    private void OnWindowOpen(WindowID id, IReadOnlyList<WindowID> open) => shouldCheckOnlyMain &= id == WindowID_Main;

    private void CheckOnlyMain()
    {
        if (!shouldCheckOnlyMain)
            return;
        shouldCheckOnlyMain = false;
        OnOnlyMain?.Invoke();
        Notice.Send(NotifyConst.MainUI.MainUI_UpdatePage);
    }
}
