using Game.App;
using Game.Battle;

namespace Screens.Battle;

/// <summary>Two seconds that say how a defence or a season's task ended.</summary>
[Window(WindowID.WindowID_ResultUI, "gameoverui/ResultUIPanel", IsPop = false, State = WindowState.Uncounted)]
public sealed partial class ResultUICtrl : MediatorCtrlBase
{
    private const int Won = 10008317, Lost = 10008318, HuntWithEnd = 2;
    private const float ShowTime = 2;

    [View] private Transform SuccesssTrans = null!, FaildTrans = null!;
    [View] private Label SuccessText = null!, FaildText = null!, FaildDesText = null!;

    private readonly EffectLoader effect = new();
    private ResultProxy.Transfer transfer = new();

    public override void OnLanguageChange() =>
        (SuccessText.Text, FaildText.Text,
            FaildDesText.Text) = (Text("胜利"), Text("失败"), transfer.mDes is { Length: > 0 } words ? Text(words) : "");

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
        mSequencePool.After(ShowTime, () =>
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
        // Nobody can go on with it; what it has brought stays for the result.
        Save.BattleIn?.SetHaveBattle(false);
        GameLogic.Release.Mode.RoomGenerate?.SendGameEnd(false);
        // A season's task has a window of its own for the end.
        if (!transfer.bSeason)
            GameLogic.Release.Mode.RoomGenerate?.ShowGameOver(ShowTime);
    }
}
