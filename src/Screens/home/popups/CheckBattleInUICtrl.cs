using Game.App;
using Game.Battle;
using Game.Core;
using Screens.Battle;
using static Game.Ui.WindowID;

namespace Screens.Home;

/// <summary>Asks the player whether to go on with a battle that was broken off, or to give it up.</summary>
[Window(WindowID.WindowID_CheckBattleIn, "CheckBattleInUIPanel", Layer = eFront2, IsPop = false, Place = WindowPlace.OverAll)]
public sealed partial class CheckBattleInUICtrl : MediatorCtrlBase
{
    /// <summary>The layer of the questions that this window asks. They lie before all other windows.</summary>
    private const int QuestionLayer = 550;

    [View] private Label Text_Title = null!, Text_Content = null!, Text_Sure = null!, Text_Refuse = null!;
    [View] private ButtonCtrl Button_Sure = null!, Button_Refuse = null!;

    /// <summary>Whether the server was asked to continue the battle. From then on, the player can no longer give it up.</summary>
    private bool isBattleRequested;

    public override void OnLanguageChange()
    {
        Text_Title.Text = Text("UICommon_Tip");
        Text_Content.Text = Text("恢复战斗");
        Text_Sure.Text = Text("恢复战斗确定");
        Text_Refuse.Text = Text("恢复战斗取消");
    }

    protected override void OnInit()
    {
        Button_Sure.onClick = Continue;
        ClosePanelAction = Button_Refuse.onClick = AskToGiveUp;
    }

    protected override void OnClose()
    {
        if (Save.Resumption.CheckOffer())
            ApplicationEvent.AskToResumeBattleLater();
    }

    /// <summary>Goes on with the battle; the window stays until that begins.</summary>
    private void Continue()
    {
        if (Save.BattleIn is { } run)
        {
            if (Save.Resumption.ClosedText is { } closedText)
            {
                WindowUI.Ask(new() { content = Text(closedText), isShowCanel = false, LayerNum = QuestionLayer });
                return;
            }

            if (run.BattleHeroModel >= 0)
                Tables.Stage_Level_chapter1.Init(run.BattleHeroModel, forceInit: false);
        }

        // A welcome after the battle would come too late: he gets what the village has gathered at once.
        if (ApplicationEvent.WasAway)
            Save.Request_OfflineReward();
        Save.Resumption.ResumeBattle();
        isBattleRequested = true;
        Save.base_lg.AfterAnswerOrLoss(() => isBattleRequested = false);
    }

    /// <summary>Gives the battle up. In the last week of a season the player is asked once more, since his progress is lost.</summary>
    private void AskToGiveUp()
    {
        if (isBattleRequested)
            return;
        if (Save.Resumption.IsInLastWeek)
            WindowUI.ShowWindow(WindowID_PopWindow2,
                new PopWindow2Proxy(new()
                {
                    title = Text("UICommon_Tip"),
                    DescStr = Text("赛季进度重置提示"),
                    OnClickCall = GiveUp,
                    LayerNum = QuestionLayer,
                }));
        else
            GiveUp();
    }

    private static void GiveUp()
    {
        if (Save.BattleIn is { } run && Save.IsSeaSonModel(run.BattleHeroModel))
            Save.base_lg.Game_SeasonSail(run.BattleHeroModel, Save.RunData.RunStage);
        Save.SetCustomData(PlayerSlot.RunIsWon, 0);
        var showFinds = RunFinds.Keep();
        Save.Resumption.Forget();
        WindowUI.CloseWindow(WindowID_CheckBattleIn);
        GameLogic.Hold.BattleData.SetHeroMode(Station.Story);
        Notice.Send(NotifyConst.MainUI.MainUI_Update_Guide);
        Notice.Send(NotifyConst.MainUI.MainUI_InitStageItem, body: true);
        ApplicationEvent.TryShowGreeting();
        showFinds();
        Save.OpenChargeResetTipsPanel();
    }
}
