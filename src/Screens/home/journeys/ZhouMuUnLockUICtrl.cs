namespace Screens.Home;

/// <summary>Celebrates a journey that has just opened, and lets the player start it.</summary>
[Window(WindowID.WindowID_ZhouMuUnLock, "MainUI/Tribe/ZhouMuUnLockPanel", Layer = eFront)]
[Listens(NotifyConst.Change_ZhouMu_OnCall)]
public sealed partial class ZhouMuUnLockUICtrl : MediatorCtrlBase
{
    private const int RaysEffect = 10008042, FarewellEffect = 10008043;

    [View] private ButtonCtrl EnterBtn = null!;
    [View] private Label TitleText = null!, DescText = null!, EnterText = null!, ZhouMuNumText = null!, ZhouMuDes = null!;
    [View] private Label NewText1 = null!, NewText2 = null!, NewText3 = null!, NewText4 = null!;
    [View] private Image RoleImage = null!;
    [View] private Transform EffectTran = null!;

    private readonly EffectLoader rays = new(), farewellEffect = new();
    private Sequence? closing;
    private int journey;

    public override void OnLanguageChange()
    {
        NewText1.Text = Text("新章节");
        NewText3.Text = Text("新赛季");
        NewText4.Text = Text("更多奖励");
    }

    public override void OnHandleNotification(INotification notification)
    {
        if (notification.Name != NotifyConst.Change_ZhouMu_OnCall)
            return;
        farewellEffect.PlayUIEffect(FarewellEffect, EffectTran);
        closing ??= Tweens.New().Wait(1).Call(static () => WindowUI.CloseWindow(WindowID.WindowID_ZhouMuUnLock));
    }

    protected override void OnInit()
    {
        EnterBtn.onClick = () =>
        {
            Journeys.MarkSeen(journey); // not before: who closes the game here has to be told again
            Journeys.SwitchTo(journey);
        };
        // The back key does nothing here: the window has no other way out.
        ClosePanelAction = static () => { };
    }

    protected override void OnOpen()
    {
        SinkBelowNotch();
        Singletons.Get<CurrencyFlights>().LandAll(); // icons would fly over the title
        journey = Journeys.PickedJourney;
        ZhouMuNumText.Text = $"{journey + 1}";
        ZhouMuDes.Text = Journeys.ChaptersText;
        rays.PlayUIEffect(RaysEffect, EffectTran);
        if (Journeys.IsSeason)
            ShowSeason(Journeys.Mode == Station.Season2);
        else
            Show("%s1周目开启", "%s1周目将开启以下功能", "进入%s1周目", "高阶装备", "Account_36", journey + 1);
        NewText3.Transform.Parent?.SceneObject.SetActive(false);
    }

    protected override void OnClose()
    {
        closing?.Kill();
        closing = null;
        rays.StopLoad();
        farewellEffect.StopLoad();
        Save.Badges.ClickZhouMuNum = -1;
    }

    private void ShowSeason(bool isSecond)
    {
        var hero = isSecond ? "XinSaiB38" : "XinSai38";
        var week = Text(isSecond ? $"赛季B周目_{journey + 1}名称" : $"赛季周目_{journey + 1}名称");
        Show("%s1开启", "%s1将开启以下功能", "进入%s1", "新装备", hero, week);
    }

    private void Show([TextId] string title, [TextId] string description,
        [TextId] string enter, [TextId] string equipment, string hero, object name)
    {
        TitleText.Text = Text(title, name);
        DescText.Text = Text(description, name);
        EnterText.Text = Text(enter, name);
        NewText2.Text = Text(equipment);
        SpriteManager.GetMain(hero, RoleImage);
    }
}
