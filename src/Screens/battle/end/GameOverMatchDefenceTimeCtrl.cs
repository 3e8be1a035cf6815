using Game.Battle;

namespace Screens.Battle;

/// <summary>The end of a match against another player.</summary>
public sealed partial class GameOverMatchDefenceTimeCtrl : GameOverModeCtrlBase
{
    [View] private TapToCloseCtrl mCloseCtrl = null!;
    [View] private Label Text_Result = null!;

    private Sequence? reveal;

    protected override void OnInit() => ClosePanelAction = mCloseCtrl.OnClose = HomeWay.Go;

    protected override void OnOpen()
    {
        mCloseCtrl.Show(false);
        Text_Result.Text = Text(GameLogic.Hold.BattleData.Win ? "对战_赢" : "对战_输");
        reveal = Tweens.New().RealTime().Wait(1).Call(() => mCloseCtrl.Show(true));
    }

    protected override void OnClose() => reveal?.Kill();
}
