using Screens.Events;
using Screens.Shared;

namespace Screens.Offers;

/// <summary>Announces the event of the torches, and shows two of its rewards.</summary>
[Window(WindowID.WindowID_GiftCard01UI, "MainUI/SpecialOffer/GiftCard01Panel")]
public sealed partial class GiftCard01UICtrl : MediatorCtrlBase
{
    private const int TorchEffect = 10009080;

    private static readonly LocalSave.RewardData firstReward = LocalSave.RewardData.OfItem(1300039, count: 1);
    private static readonly LocalSave.RewardData secondReward = LocalSave.RewardData.OfItem(40026, count: 1);

    [View] private Label TitleText = null!, DescText = null!, LeftTimeText = null!,
        RewardItemTitle1 = null!, RewardItemTitle2 = null!, mGotoBtnText = null!;
    [View] private ButtonCtrl CloseBtn = null!, mGotoBtn = null!;
    [View] private SceneObject RewardItemParent = null!;
    [View] private RewardZhanShiOne RewardItemObj1 = null!, RewardItemObj2 = null!;

    private readonly EffectLoader light = new();
    private Sequence? clock;

    /// <summary>The page of the torch event that is open now; null for none.</summary>
    private static BlessingUICtrl.CHILD_TYPE? OpenTorchPage
    {
        get
        {
            if (Save.Badges.AreTorchesOpen())
                return BlessingUICtrl.CHILD_TYPE.Blessing;
            if (Save.Badges.AreTorchDaysOpen())
                return BlessingUICtrl.CHILD_TYPE.BlessNew;
            return Save.Badges.AreGlowTorchesOpen() ? BlessingUICtrl.CHILD_TYPE.BlessShovel : null;
        }
    }

    public override void OnLanguageChange()
    {
        TitleText.Text = Text("祈福广告界面标题");
        DescText.Text = Text("祈福广告界面活动文字描述");
        mGotoBtnText.Text = Text("前往");
        RewardItemTitle1.Text = firstReward.NameOf();
        RewardItemTitle2.Text = secondReward.NameOf();
    }

    protected override void OnInit()
    {
        ClosePanelAction = CloseBtn.onClick = CloseWindow;
        mGotoBtn.onClick = static () =>
        {
            if (OpenTorchPage is { } page)
                WindowUI.ShowWindow(WindowID.WindowID_BlessingUI, new QuestGotoProxy(new() { ChildIndex = (int)page }));
            CloseWindow();
        };
    }

    protected override void OnOpen()
    {
        RewardItemObj1.InitData(firstReward);
        RewardItemObj2.InitData(secondReward);
        light.PlayUIEffect(TorchEffect, RewardItemParent.Transform);
        clock = Tweens.New().InRealTime().Call(ShowTime).Wait(1).Loop();
    }

    protected override void OnClose()
    {
        clock?.Kill();
        light.StopLoad();
    }

    private static void CloseWindow() => WindowUI.CloseWindow(WindowID.WindowID_GiftCard01UI);

    private void ShowTime()
    {
        var secondsLeft = Save.Events.SecondsLeft(GameEvent.TorchNews);
        LeftTimeText.Text = secondsLeft > 0 ? Text("活动剩余时间：%s1", Amounts.TimeLeft(secondsLeft, isShort: true)) : Text("活动已结束");
    }
}
