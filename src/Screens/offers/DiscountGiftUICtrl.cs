using Game.App;
using Mvc.Patterns;
using Screens.Shared;
using static Game.App.NotifyConst;

namespace Screens.Offers;

/// <summary>A window with pages for cards, gift codes and refunds.</summary>
public abstract partial class WelfareHub(WindowID window, string title) : EventHub(window, title)
{
    [View] private Toggle Welfare_Btn = null!, Gift_Btn = null!, Reward_Btn = null!;
    [View] private SceneObject mCardparent = null!, mWelGiftparent = null!, mRewardparent = null!;

    /// <summary>Whether the server takes gift codes.</summary>
    public static bool IsShowGiftBtn() => Save.IsViewControlMaskIsValid(VIEW_CONTROL_TYPE.GIFT_CODE);

    /// <summary>Whether players of an earlier test of the game can get back what they paid.</summary>
    public static bool IsShowRewardBtn() => Save.IsViewControlMaskIsValid(VIEW_CONTROL_TYPE.RETURN_REWARD);

    /// <param name="firstPage">The number of the first page.</param>
    /// <param name="secondPage">The number of the second page; that of the third is one higher.</param>
    protected IReadOnlyList<Tab> CardTabs(int firstPage, int secondPage) =>
    [
        new(firstPage, Welfare_Btn, PageWhen(Save.IsShowCharge, "WelfareCard", mCardparent))
        {
            Name = "特权卡",
            IsDue = Save.Packs.HasCardGift,
        },
        new(secondPage, Gift_Btn, PageWhen(IsShowGiftBtn, "WelfareGiftCode", mWelGiftparent)) { Name = "礼品码" },
        new(secondPage + 1, Reward_Btn, PageWhen(IsShowRewardBtn, "ReturnReward", mRewardparent))
        {
            Name = "删档返还",
            IsDue = Save.Packs.HasRefund,
        },
    ];

    protected override void OnOpen()
    {
        Save.Packs.AskForRefund();
        base.OnOpen();
    }

    protected static Func<TabPage?> PageWhen(Func<bool> isOpen, string view, SceneObject holder, Action<MediatorCtrlBase>? prepare = null)
    {
        var page = new TabPage(view, holder, prepare);
        return () => isOpen() ? page : null;
    }
}

/// <summary>The cards in a window of their own.</summary>
[Window(WindowID.WindowID_WelfareCard, "Welfare_CardPanel", Layer = eFront)]
[Listens(Update_MonthCardInfo_OnCall, Pay_Start_Charge_OnCall, Update_ReturnReward_Flag_OnCall)]
public sealed class WelfareCardUICtrl() : WelfareHub(WindowID.WindowID_WelfareCard, "特权卡")
{
    protected override IReadOnlyList<Tab> Tabs => CardTabs(firstPage: 0, secondPage: 1);
}

/// <summary>The stall: monthly and special packs, the snail's shop, cards, gift codes and refunds.</summary>
[Window(WindowID.WindowID_DiscountGift, "DiscountGiftPanel", Layer = eFront)]
[Listens(Update_BuyDiscountGift_OnCall, Reload_DiscountGift_OnCall, Pay_Start_Gift_OnCall, Shop_Refresh_OnCall, Shop_Buy_OnCall,
    CurrencyNum_Change_OnCall, Goto_DiscountGift_OnCall, Update_MonthCardInfo_OnCall, Pay_Start_Charge_OnCall,
    Update_ReturnReward_Flag_OnCall, On_QuestGoto_OnCall)]
public sealed partial class DiscountGiftUICtrl() : WelfareHub(WindowID.WindowID_DiscountGift, "特权礼包")
{
    private const int MonthPage = 1, SpecialPage = 2, SnailPage = 4;

    /// <summary>Windows that would lie over this one.</summary>
    private static readonly WindowID[] coveringWindows =
    [
        WindowID.WindowID_TribeInfo, WindowID.WindowID_WelfareCard, WindowID.WindowID_GodMusicPanel, WindowID.WindowID_WarriorRank,
    ];

    [View] private Toggle MonthBtn = null!, DiscountBtn = null!, SpecialShopBtn = null!;
    [View] private SceneObject mGiftparent = null!, mShopParent = null!;

    private readonly Countdown clock = new();

    protected override IReadOnlyList<Tab> Tabs
    {
        get
        {
            var snail = new Tab(SnailPage, SpecialShopBtn, PageWhen(static () => true, "specialshopone", mShopParent)) { Name = "神秘商店" };
            Tab[] tabs =
            [
                PacksTab(MonthPage, MonthBtn, "月度优惠"), PacksTab(SpecialPage, DiscountBtn, "特惠礼包"), snail,
                .. CardTabs(firstPage: 3, secondPage: 5),
            ];
            return [.. tabs.OrderBy(static tab => tab.Index)];
        }
    }

    /// <summary>The page to open with: the one to which a task leads, or else the one for which the window was opened.</summary>
    protected override int AskedPage => base.AskedPage >= 0 ? base.AskedPage : GivenPage;

    private static int GivenPage => DiscountGiftProxy.Arguments?.PageIndex ?? -1;

    public override void OnHandleNotification(INotification notification)
    {
        if (notification.Name != Goto_DiscountGift_OnCall)
        {
            base.OnHandleNotification(notification);
            return;
        }

        Hub.Open(GivenPage);
        ShowPack();
    }

    protected override void OnOpen()
    {
        Notice.Send(MainUI_GotoTribe);
        foreach (var other in coveringWindows)
            WindowUI.CloseWindow(other);
        Save.Videos.Load(VideoFor.DoubledPack);
        base.OnOpen();
        UpdateAtNextEnd();
        ShowPack();
    }

    protected override void OnClose()
    {
        base.OnClose();
        clock.Stop();
        Facade.Instance.RemoveProxy(DiscountGiftProxy.NAME);
    }

    private static void ShowPack()
    {
        if (Pack.Of(DiscountGiftProxy.Arguments?.PayGiftID ?? -1) is not null)
            WindowUI.ShowWindow(WindowID.WindowID_DisGiftTip);
    }

    /// <summary>Updates the pages each time a pack runs out.</summary>
    private void UpdateAtNextEnd()
    {
        var secondsLeft = Pack.SecondsToNextEnd;
        if (secondsLeft > 0)
            clock.Start(secondsLeft, static _ => { }, () =>
            {
                OpenAsked();
                UpdateAtNextEnd();
            });
    }

    private Tab PacksTab(int type, Toggle button, string name) =>
        new(type, button,
            PageWhen(() => Pack.PacksOnPage(type).Count > 0, "DiscountGift", mGiftparent, page => ((DiscountGift)page).GiftType = type))
        {
            Name = name,
            IsDue = () => Save.Packs.HasNews(type),
        };
}
