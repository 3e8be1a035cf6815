using Game.App;
using Game.Battle;

namespace Screens.Battle;

/// <summary>Says for two seconds how a defence or a season's task ended.</summary>
[Window(WindowID.WindowID_ResultUI, "gameoverui/ResultUIPanel", IsPop = false, State = WindowState.Uncounted)]
public sealed partial class ResultUICtrl : MediatorCtrlBase
{
    private const int Won = 10008317, Lost = 10008318, HuntWithEnd = 2;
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
        transfer = ResultProxy.Given ?? new();
        var isWon = transfer.bSuccess;
        SuccesssTrans.SceneObject.SetActive(isWon);
        FaildTrans.SceneObject.SetActive(!isWon);
        effect.PlayUIEffect(isWon ? Won : Lost, isWon ? SuccesssTrans : FaildTrans);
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
            GameLogic.Release.Mode.RoomGenerate?.SendGameEnd(true);
    }

    private void Lose()
    {
        Notice.Send(NotifyConst.On_Endless_TimeUpdata_OnCall, false);
        if (transfer.bSeason && GameLogic.Release.MapCreatorCtrl.HuntingType != HuntWithEnd)
            return;
        // The run cannot be taken up again; what it has brought stays for the result.
        Save.BattleIn?.SetHaveBattle(false);
        GameLogic.Release.Mode.RoomGenerate?.SendGameEnd(false);
        // A season's task has a window of its own for the end.
        if (!transfer.bSeason)
            GameLogic.Release.Mode.RoomGenerate?.ShowGameOver(ShowSeconds);
    }
}
