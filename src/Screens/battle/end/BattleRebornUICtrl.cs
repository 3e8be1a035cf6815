using Game.Battle;
using static Game.Ui.WindowID;

namespace Screens.Battle;

/// <summary>Asks whether the hero gets up again.</summary>
public sealed partial class BattleRebornUICtrl() : RevivalPanel(WindowID_BattleReborn)
{
    private const int Sound = 1000014;

    [View] private Label Text_Content = null!, Text_Count = null!, AdvFreeText = null!, AdvLeftTimeText = null!;
    [View] private ButtonCtrl Button_Close = null!, Button_Adv = null!;
    [View] private SceneObject Button_Shadow = null!;

    protected override ButtonCtrl VideoButton => Button_Adv;

    protected override (Label Videos, Label Revivals) Counts => (AdvLeftTimeText, Text_Count);

    public override void OnLanguageChange()
    {
        Text_Content.Text = Text("rebornui_title");
        AdvFreeText.Text = Text("免费");
    }

    protected override void OnInit()
    {
        base.OnInit();
        ClosePanelAction = Button_Close.onClick = () => GiveUp();
    }

    protected override void OnOpen()
    {
        WindowUI.ShowCurrency(WindowID_Currency);
        SoundManager.Instance?.PlayUI(Sound);
        // A tap that was meant for the battle does not give up.
        Button_Shadow.SetActive(true);
        mSequencePool.Get().RealTime().Wait(0.5f).Call(() => Button_Shadow.SetActive(false));
        Offer();
    }

    protected override void OnClose()
    {
        GameLogic.SetPause(false);
        WindowUI.CloseCurrency();
    }

    protected override bool GiveUp() => base.GiveUp() && Report("NO", 0);

    protected override bool GetUp(bool free) => base.GetUp(free) && Report("YES", (int)Price);

    private static bool Report(string answer, int gems)
    {
        SdkManager.send_event_revival(answer, Run.Level_CurrentStage, GameLogic.Release.Mode.GetCurrentRoomID(), gems);
        return true;
    }
}
