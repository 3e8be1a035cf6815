using Game.Battle;
using Screens.Pets;
using static Game.Ui.WindowID;

namespace Screens.Battle;

/// <summary>Asks the player whether to bring the fallen hero back, or to end the run.</summary>
[Window(WindowID.WindowID_BattleReborn, "BattleRebornUIPanel", Layer = eInGame, State = WindowState.InBattle)]
[Listens(NotifyConst.On_ViewVideo_Canel_OnCall)]
public sealed partial class BattleRebornUICtrl() : RevivalPanel(WindowID_BattleReborn)
{
    private const float OfferHeight = 92, GapHeight = 14;

    /// <summary>The heights of what stands above the offers, and of what is below them with and without notes.</summary>
    private const float HeightAbove = 348, NotesHeight = 92, EdgeHeight = 44;

    /// <summary>Where the number of revivals stands: above that of the videos, or alone in the middle of the gap.</summary>
    private const float CountAboveVideosY = -270, CountAloneY = -282;

    [View] private Label Text_Content = null!, Text_Room = null!, Text_Count = null!, AdvFreeText = null!, AdvLeftTimeText = null!;
    [View] private Label Text_Killer = null!;
    [View] private PetBody Killer = null!;
    [View] private Image Heart = null!;
    [View] private ButtonCtrl Button_Close = null!, Button_Adv = null!;
    [View] private SceneObject Button_Shadow = null!;
    [View] private RectTransform Panel = null!, Offers = null!;

    protected override ButtonCtrl VideoButton => Button_Adv;

    protected override (Label Videos, Label Revivals) CountLabels => (AdvLeftTimeText, Text_Count);

    public override void OnLanguageChange()
    {
        Text_Content.Text = Text("rebornui_title");
        AdvFreeText.Text = Text("免费");
    }

    protected override void OnInit()
    {
        base.OnInit();
        ClosePanelAction = Button_Close.onClick = AskToGiveUp;
    }

    protected override void OnOpen()
    {
        WindowUI.ShowCurrency(WindowID_Currency);
        SoundManager.Instance?.PlayUI(Sounds.Countdown);
        // A tap that was meant for the battle must not end the run.
        Button_Shadow.SetActive(true);
        mSequencePool.Get().InRealTime().Wait(0.5f).Call(() => Button_Shadow.SetActive(false));
        ShowOffer();
        var hasVideos = AdvLeftTimeText.Text.Length > 0;
        Text_Count.Rect.AnchoredPosition = Text_Count.Rect.AnchoredPosition with { Y = hasVideos ? CountAboveVideosY : CountAloneY };
        Text_Room.Text = BattleLevelUICtrl.RoomText();
        ShowKiller();
        FitHeight();
    }

    protected override void OnClose()
    {
        Killer.Hide();
        GameLogic.SetPause(false);
        WindowUI.CloseCurrency();
    }

    /// <summary>Whoever sees what has felled him, and how near the end of the boss was, knows whether to get up.</summary>
    private void ShowKiller()
    {
        Heart.SceneObject.SetActive(LastKiller is null);
        if (LastKiller is { } killer)
            Killer.Show(killer.CharID, isCalm: true);
        Text_Killer.Text = DefeatText();
    }

    /// <summary>Makes the window as high as what it offers.</summary>
    private void FitHeight()
    {
        var offerCount = new[] { ItemReBornBtn, GoldReBornBtn, Button_Adv }.Count(static offer => offer.SceneObject.ActiveSelf);
        var offersHeight = (OfferHeight + GapHeight) * offerCount - GapHeight;
        Offers.Size = Offers.Size with { Y = offersHeight };
        Panel.Size = Panel.Size with { Y = HeightAbove + offersHeight + (HasNotes ? NotesHeight : EdgeHeight) };
    }

    protected override bool TryGiveUp()
    {
        if (!base.TryGiveUp())
            return false;
        Report("NO", gems: 0);
        return true;
    }

    protected override bool TryRevive(bool isFree)
    {
        if (!base.TryRevive(isFree))
            return false;
        Report("YES", (int)Price);
        return true;
    }

    private static void Report(string answer, int gems) =>
        SdkManager.send_event_revival(answer, Run.Level_CurrentStage, GameLogic.Release.Mode.GetCurrentRoomID(), gems);
}
