using ClientLogic.GameCommon;
using Game.App;
using Game.Battle;
using Qel.Net;

namespace Screens.Shared;

/// <summary>The one way into every battle: the server is asked for it behind a mask, and its answer begins it.</summary>
/// <param name="HubWindow">The window that leads to it, which closes then.</param>
public sealed record ModeStart(STATION_TYPE Mode, WindowID? HubWindow = null)
{
    private const int MaskSecondsRow = 8203;
    private const float DelaySeconds = 0.4f;

    /// <summary>Keys that the battle costs; 0 where it is paid otherwise.</summary>
    public int Keys { get; init; } = GameConfig.GetModeLevelKey();

    /// <summary>The feat that the battle is to be judged by; 0 for none.</summary>
    public int Feat { get; init; }

    /// <summary>
    /// Begins the battle, if the player has the keys. One that was broken off is given up by that, even if this one cannot begin.
    /// </summary>
    /// <param name="stage">-1 for the one that was chosen last.</param>
    public bool Begin(int stage = -1)
    {
        var save = Save;
        save.Resumption.Forget();
        if (!NetManager.IsNetConnect && !save.TrustCount_Use((short)Keys))
        {
            TipsUIManager.Instance.Show(ETips.Tips_NeedNet);
            return false;
        }

        if (save.GetKey() < Keys)
        {
            WindowUI.ShowWindow(WindowID.WindowID_KeyBuy);
            return false;
        }

        // Only one battle can be about to start, from whichever screen.
        GameLogic.mStartGameSeq?.Kill();
        GameLogic.mStartGameSeq = null;
        Tables.Stage_Level_chapter1.Init((int)Mode, forceInit: false);
        if (Keys > 0)
            Notice.Send(NotifyConst.UI_Currency.UseCurrencyKey);
        WindowUI.ShowMask(true, showRotate: true);
        if (HubWindow is { } hub)
            WindowUI.CloseWindow(hub);
        GameLogic.mStartGameSeq = Tweens.New().Wait(DelaySeconds).Call(() => RequestBattle(stage))
            .Wait(GameConfig.GetValue<float>(MaskSecondsRow)).Call(static () => WindowUI.ShowMask(false));
        return true;
    }

    private void RequestBattle(int stage)
    {
        var save = Save;
        var run = GameLogic.Hold.BattleData;
        run.SetHeroMode((int)Mode);
        run.ActiveID = Feat;
        if (stage >= 0)
            run.Level_CurrentStage = stage;
        save.SetCustomData(PlayerSlot.RunIsWon, 0);
        save.base_lg.GamePreStartGame(save.IsHeroMode(), isModifyKey: true, targetGuid: -1, isFirst: true);
    }
}
