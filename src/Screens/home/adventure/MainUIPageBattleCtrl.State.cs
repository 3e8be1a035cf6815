using Game.Core;
using Screens.Quests;

namespace Screens.Home;

/// <summary>Shows either the chapters or the treasure stages. This device stores which of them the player has opened.</summary>
public sealed partial class MainUIPageBattleCtrl
{
    private const string StateKey = "mainui_battle_state";

    [View] private SceneObject battleui = null!, activeui = null!;

    private ActiveUICtrl? activeCtrl;

    public enum eBattleState
    {
        eBattle = 0,
        eActive = 1,
    }

    public static eBattleState mState
    {
        get => (eBattleState)PlayerPrefsEncrypt.GetInt(StateKey, 0);
        set => PlayerPrefsEncrypt.SetInt(StateKey, (int)value);
    }

    /// <summary>Shows the chapters or the treasure stages. The latter are created when they are first shown.</summary>
    private void ShowState()
    {
        var isActive = mState == eBattleState.eActive;
        battleui.SetActive(!isActive);
        activeui.SetActive(isActive);
        if (!isActive)
            return;
        if (activeCtrl is null)
        {
            activeCtrl = Singletons.Get<Templates>().Make("UIPanel/ActiveUIPanel", activeui).GetComponent<ActiveUICtrl>();
            activeCtrl?.Init();
        }

        activeCtrl?.Open();
    }
}
