namespace Screens.Home;

/// <summary>Announces a new season of the ranking.</summary>
[Window(WindowID.WindowID_RankSeason, "MainUI/newseason/seasonuipanel", Layer = eFront, IsPop = false)]
[Listens(NotifyConst.OnReset_Daily_OnCall)]
public sealed partial class RankSeasonUICtrl : MediatorCtrlBase
{
    private const int WelcomeEffect = 10008054;

    [View] private Label Title_Text = null!, Rank_Text = null!, Desc_Text = null!, Sure_Text = null!;
    [View] private ButtonCtrl Button_Sure = null!;

    private readonly EffectLoader effect = new();

    public override void OnLanguageChange()
    {
        // The ranking that opens after this shows the same number. The rounds of the hero road are counted apart from it.
        var number = Save.RankRace.Season.Number;
        Title_Text.Text = Qel.Util.Utils.FormatString(Text("第{0}赛季"), number);
        Rank_Text.Text = number.ToString();
        Sure_Text.Text = Text("确定");
        Desc_Text.Text = Qel.Util.Utils.FormatString(Text("欢迎来到第{0}赛季！快来查看赛季奖励吧"), number);
    }

    public override void OnHandleNotification(INotification notification) => OnLanguageChange();

    /// <summary>Closing this window opens the ranking again, which was closed for it.</summary>
    protected override void OnInit() => ClosePanelAction = Button_Sure.onClick = static () =>
    {
        WindowUI.CloseWindow(WindowID.WindowID_RankSeason);
        WindowUI.ShowWindow(WindowID.WindowID_WarriorRank, new QuestGotoProxy(new() { ChildIndex = WarriorRankUICtrl.RaceTab }));
    };

    protected override void OnOpen() => effect.PlayUIEffect(WelcomeEffect, Transform);

    protected override void OnClose() => effect.StopLoad();
}
