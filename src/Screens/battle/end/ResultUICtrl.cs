using Game.App;
using Game.Battle;

namespace Screens.Battle;

/// <summary>Shows for two seconds how a defence or a season's task ended.</summary>
[Window(WindowID.WindowID_ResultUI, "gameoverui/ResultUIPanel", IsPop = false, State = WindowState.Uncounted)]
public sealed partial class ResultUICtrl : MediatorCtrlBase
{
    private const int WonEffect = 10008317, LostEffect = 10008318;
    private const float ShowSeconds = 2;

    [View] private Transform SuccesssTrans = null!, FaildTrans = null!;
    [View] private Label SuccessText = null!, FaildText = null!, FaildDesText = null!;

    private readonly EffectLoader effect = new();
    private ResultProxy.Transfer transfer = new();

    public override void OnLanguageChange()
    {
        SuccessText.Text = Text("胜利");
        FaildText.Text = Text("失败");
        FaildDesText.Text = transfer.mDes is { Length: > 0 } reason ? Text(reason) : "";
    }

    protected override void OnOpen()
    {
        transfer = ResultProxy.Arguments ?? new();
        var isWon = transfer.bSuccess;
        SuccesssTrans.SceneObject.SetActive(isWon);
        FaildTrans.SceneObject.SetActive(!isWon);
        effect.PlayUIEffect(isWon ? WonEffect : LostEffect, isWon ? SuccesssTrans : FaildTrans);
        if (isWon)
            Win();
        else
            Lose();
        mSequencePool.After(ShowSeconds, () =>
        {
            WindowUI.CloseWindow(WindowID.WindowID_ResultUI);
            if (isWon)
                GameLogic.Release.MapCreatorCtrl.CloseTowerUI();
        });
    }

    protected override void OnClose() => effect.StopLoad();

    private void Win()
    {
        if (!transfer.bSeason)
            GameLogic.Release.Mode.RoomGenerate?.SendGameEnd(isWin: true);
    }

    private void Lose()
    {
        Notice.Send(NotifyConst.On_Endless_TimeUpdata_OnCall, body: false);
        // Of a season's tasks, only the knockout race also ends the run.
        if (transfer.bSeason && GameLogic.Release.MapCreatorCtrl.HuntingType != MapCreator.KnockoutRace)
            return;
        // The run cannot be resumed, but its rewards stay for the result.
        Save.BattleIn?.SetHaveBattle(false);
        GameLogic.Release.Mode.RoomGenerate?.SendGameEnd(isWin: false);
        // A season's task has a window of its own for the end.
        if (!transfer.bSeason)
            GameLogic.Release.Mode.RoomGenerate?.ShowGameOver(ShowSeconds);
    }
}
