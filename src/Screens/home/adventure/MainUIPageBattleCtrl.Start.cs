using Game.App;
using Game.Battle;
using Qel.Net;

namespace Screens.Home;

/// <summary>Setting off: the server is asked for a battle, which begins with its answer.</summary>
public sealed partial class MainUIPageBattleCtrl
{
    private const int MaskTime = 8203, GameIsWin = 332;

    private void OnClickPlay()
    {
        var save = LocalSave.Instance;
        var cost = GameConfig.GetModeLevelKey();
        save.BattleIn_DeInit();
        if (!NetManager.IsNetConnect && !save.TrustCount_Use((short)cost))
        {
            TipsUIManager.Instance.Show(ETips.Tips_NeedNet);
            return;
        }

        if (save.GetKey() < cost)
        {
            WindowUI.ShowWindow(WindowID.WindowID_KeyBuy);
            return;
        }

        // Only one battle can be about to start, from whichever screen.
        GameLogic.mStartGameSeq?.Kill();
        GameLogic.mStartGameSeq = null;
        Tables.Stage_Level_chapter1.Init(0, false);
        Notice.Send(NotifyConst.UI_Currency.UseCurrencyKey);
        WindowUI.ShowMask(true, ShowRotate: true);
        GameLogic.mStartGameSeq = Tweens.New().Wait(0.4f).Call(PlayInternal).Wait(GameConfig.GetValue<float>(MaskTime)).Call(static () => WindowUI.ShowMask(false));
    }

    private static void PlayInternal()
    {
        Run.SetHeroMode(0);
        var save = LocalSave.Instance;
        save.SetCustomData(GameIsWin, 0);
        save.base_lg.GamePreStartGame(save.IsHeroMode(), true, -1, true);
    }
}
