/*
 * Builds one window out of many event tabs. AllTabs pairs each CHILD_TYPE with its toggle, a name,
 * a function that yields the page or null, and often a check for news. Tabs sorts that list by the
 * WelfareSort table, and OnInit lines the toggles up in the same order. The inherited Hub tracks
 * the page shown: its Changed event picks the music, and notifications use it to leave the month's
 * packs once they run out. Whether a tab has a page is decided anew whenever its function is
 * called, so an event can open or end while the window exists.
 */
using Screens.Shared;
using static Game.App.NotifyConst;

namespace Screens.Events;

/// <summary>The window with the village's events. Each open event has a tab.</summary>
[Window(WindowID.WindowID_BlessingUI, "BlessingUIPanel/BlessingUIPanel", Layer = eFront)]
[Listens(Get_BlessUpdate_OnCall, Get_BlessSmallReward_OnCall, Get_BlessBigReward_OnCall, Pay_Start_Gift_OnCall,
    Update_BuyDiscountGift_OnCall, Get_TotalChargeReward_OnCall, On_LuckyRecharge_OnCall, On_LuckyRechargeNew_OnCall,
    On_LuckyRechargeNew_OnCall2, On_AprilPassportUpdate_OnCall, On_AprilTurnTableUpdate_OnCall, On_Festival_GetScoreReward_OnCall,
    Precise_Gift_Buy_OnCall, On_TouTaoBaoLi_OnCall, On_KaiFuSign_Update_OnCall, On_QuestGoto_OnCall, On_ChengZhangJiJin_Update_OnCall,
    MainUI.MainUI_UpdateExp, On_ChangeDayDiscountIndex_OnCall, Reload_DiscountGift_OnCall, On_DingZhiZhouKa_Update_OnCall,
    Update_MonthCardInfo_OnCall, On_RanSeExpUpdate_OnCall, On_RanSeChargeUpdate_OnCall, Shop_Buy_OnCall, Update_RankUI_Info,
    Update_IsGet_Rank_Reward, On_CollectPearlBuyUpdate_OnCall, On_FishTimes_Update_OnCall, On_FishCurrency_Update_OnCall,
    On_Festival_DuiHuan_OnCall, On_Feedback_Update_OnCall)]
public sealed partial class BlessingUICtrl() : EventHub(WindowID.WindowID_BlessingUI)
{
    /// <summary>The tabs, as tasks and the table with their order name them.</summary>
    public enum CHILD_TYPE
    {
        /// <summary>
        /// The names are data: the table's ChildType text is matched against them exactly, case
        /// included. A renamed member no longer matches its row, and its tab drops to the end. The
        /// numbers serve as Tab.Index and are compared with Hub.Current, so Passport is 0 and
        /// MonthGift is 12.
        /// </summary>
        Passport, Turntable, Blessing, BlessNew, Recharge, FestCharge, LuckyRecharge, LuckyRechargeNew, LuckyRechargeNew2,
        Gift, RechargeGift, RechargeGift2, MonthGift, TouTaoBaoLi, KaiFuSign, KaiFuCharge, KaiFuDayCharge, ChengZhangJiJin,
        RanSe, DingZhiZhouKa, JiFen, JiFenRank, ZhenZhuXunHui, FishActivity, FishDuiHuan, BlessShovel, RechargeGiftB,
        RechargeGiftB2, ChaoZhiHuiKui, Passport2, FineFood,
    }

    /// <summary>
    /// Each toggle belongs to one tab in AllTabs. A new toggle needs an entry there too, because
    /// OnInit hides the whole group and orders only the toggles that have a tab.
    /// </summary>
    [View]
    private Toggle PassportBtn = null!, TurntableBtn = null!, RechargeBtn = null!, KaiFuSignBtn = null!,
        KaiFuChargeBtn = null!, KaiFuDayChargeBtn = null!, FestChargeBtn = null!, TouTaoBaoLiBtn = null!,
        LuckyRechargeBtn = null!, LuckyRechargeNewBtn = null!, LuckyRechargeNewBtn2 = null!, Passport2Btn = null!,
        ChengZhangJiJinBtn = null!, DayGiftBtn = null!, RechargeGiftBtn = null!, RechargeGiftBtn2 = null!,
        RechargeGiftBBtn = null!, RechargeGiftBBtn2 = null!, MonthGiftBtn = null!, ChaoZhiHuiKuiBtn = null!,
        DingZhiZhouKaBtn = null!, JiFenBtn = null!, JiFenRankBtn = null!, BlessingBtn = null!, BlessNewBtn = null!,
        BlessShovelBtn = null!, FishActivityBtn = null!, FishDuiHuanBtn = null!, FineFoodBtn = null!, RanSeBtn = null!,
        ZhenZhuXunHuiBtn = null!;
    /// <summary>
    /// Each of these holders serves a single tab's page, while the remaining tabs share
    /// SalesParent.
    /// </summary>
    [View]
    private SceneObject PassportParent = null!, TurntableParent = null!, LeiJiChargeParent = null!,
        KaiFuSignParent = null!, KaiFuChargeParent = null!, KaiFuDayChargeParent = null!, FestChargeParent = null!,
        TouTaoBaoLiParent = null!, LuckyRechargeParent = null!, LuckyRechargeNewParent = null!, LuckyRechargeNewParent2 = null!,
        Passport2Parent = null!, ChengZhangJiJinParent = null!;
    [View] private SceneObject mToggleGroup = null!, SalesParent = null!;

    /// <summary>The tabs in the order of their table.</summary>
    protected override IReadOnlyList<Tab> Tabs
    {
        get
        {
            // Rows whose ChildType is empty or unknown are dropped first, since Enum.Parse would
            // throw on them. Two rows with the same ChildType would make ToDictionary throw, so a
            // type may have only one row.
            var positions = Tables.WelfareSort.GetAllBeans()
                .Where(static row => Enum.IsDefined(typeof(CHILD_TYPE), row.ChildType ?? ""))
                .ToDictionary(static row => (int)Enum.Parse<CHILD_TYPE>(row.ChildType!), static row => row.Sort);
            // Lower Sort values come first: with 10 for Recharge and 20 for Gift, Recharge stands
            // before Gift. Tabs without a row get int.MaxValue and go last. OrderBy is stable, so
            // those keep the order in which AllTabs lists them.
            return [.. AllTabs.OrderBy(tab => positions.GetValueOrDefault(tab.Index, int.MaxValue))];
        }
    }

    /// <summary>
    /// Each read builds new Tab and TabPage objects, so two reads never give the same instances;
    /// compare tabs by Index. A page function that returns null means that the tab has nothing to
    /// show now. Tabs that share one view or need to know their event pass a callback that sets up
    /// the page, as JiFen does with BoxesEvent. Entries with HasButton = false are still tabs with
    /// pages and a place in the order.
    /// </summary>
    private Tab[] AllTabs =>
    [
        TabOf(CHILD_TYPE.Passport, PassportBtn, "先锋试炼",
            PageDuring(GameEvent.Trail, "BlessingUIPanel/XianFengShiLianPanel", PassportParent), Save.Badges.HasTrail),
        TabOf(CHILD_TYPE.Turntable, TurntableBtn, "小节日转盘",
            PageDuring(GameEvent.PetalWheel, "AprilFestival/DaZhuanPanPanel", TurntableParent),
            static () => Save.Events.HasBox(ScoreBoxes.Of(ScoreBoxes.PetalWheel)!)),
        TabOf(CHILD_TYPE.Recharge, RechargeBtn, "累充",
            PageOfEither(GameEvent.Market, GameEvent.Market2, "BlessingUIPanel/LeiJiChongZhiPanel", LeiJiChargeParent),
            static () => Save.Badges.HasMarket(GameEvent.Market) || Save.Badges.HasMarket(GameEvent.Market2)),
        TabOf(CHILD_TYPE.FestCharge, FestChargeBtn, "圣诞狂欢",
            PageDuring(GameEvent.Lanterns, "BlessingUIPanel/FestivalRechargePanel", FestChargeParent), Save.Badges.HasLanterns),
        TabOf(CHILD_TYPE.LuckyRecharge, LuckyRechargeBtn, "充值豪礼",
            PageWhen(Save.Badges.IsPicnicOpen, "BlessingUIPanel/LuckyRechargeUiPanel", LuckyRechargeParent), Save.Badges.HasPicnic),
        TabOf(CHILD_TYPE.LuckyRechargeNew, LuckyRechargeNewBtn, "充值豪礼",
            PageDuring(GameEvent.Basket, "BlessingUIPanel/LuckyRechargeUINew", LuckyRechargeNewParent), Save.Badges.HasBasket),
        TabOf(CHILD_TYPE.LuckyRechargeNew2, LuckyRechargeNewBtn2, "充值豪礼",
            PageDuring(GameEvent.Basket2, "BlessingUIPanel/LuckyRechargeUINew2", LuckyRechargeNewParent2), Save.Badges.HasBasket2),
        TabOf(CHILD_TYPE.TouTaoBaoLi, TouTaoBaoLiBtn, "投桃报李",
            PageDuring(GameEvent.WellSpent, "BlessingUIPanel/TouTaoBaoLiPanel", TouTaoBaoLiParent),
            static () => TouTaoBaoLiCode.IsNew || Save.Events.HasQuestReward(QuestSource.WellSpent)),
        TabOf(CHILD_TYPE.Passport2, Passport2Btn, "先锋试炼2",
            HighTrailPage(), Save.Badges.HasHighTrail),
        TabOf(CHILD_TYPE.ChengZhangJiJin, ChengZhangJiJinBtn, "成长基金",
            PageWhen(static () => ChengZhangJiJinCode.IsOffered, "BlessingUIPanel/ChengZhangJiJinPanel", ChengZhangJiJinParent),
            ChengZhangJiJinCode.HasNews),
        TabOf(CHILD_TYPE.KaiFuSign, KaiFuSignBtn, "开服签到",
            PageDuring(GameEvent.FirstMornings, "BlessingUIPanel/KaiFuQianDaoPanel", KaiFuSignParent), Save.Badges.HasFirstMorning),
        TabOf(CHILD_TYPE.KaiFuCharge, KaiFuChargeBtn, "开服累充",
            PageDuring(GameEvent.Glow, "BlessingUIPanel/KaiFuQianDaoWeekPanel", KaiFuChargeParent), Save.Badges.HasGlow),
        TabOf(CHILD_TYPE.KaiFuDayCharge, KaiFuDayChargeBtn, "每日累充",
            PageDuring(GameEvent.GlowOfTheDay, "BlessingUIPanel/KaiFuQianDaoDayPanel", KaiFuDayChargeParent), Save.Badges.HasGlowOfTheDay),
        TabOf(CHILD_TYPE.Blessing, BlessingBtn, "祈福",
            PageWhen(Save.Badges.AreTorchesOpen, "BlessingUIPanel/BlessingUI", SalesParent), Save.Badges.HasTorches),
        TabOf(CHILD_TYPE.BlessNew, BlessNewBtn, "祈福天数",
            PageWhen(Save.Badges.AreTorchDaysOpen, "BlessingUIPanel/BlessingUINew", SalesParent), Save.Badges.HasTorchDays),
        TabOf(CHILD_TYPE.BlessShovel, BlessShovelBtn, "祈福方块",
            PageWhen(Save.Badges.AreGlowTorchesOpen, "BlessingUIPanel/BlessingUI_Shovel", SalesParent), Save.Badges.HasGlowTorches),
        TabOf(CHILD_TYPE.Gift, DayGiftBtn, "每日优惠",
            PageWhen(static () => DayDiscountCode.IsOpen, "BlessingUIPanel/DayDiscountPanel", SalesParent), Save.Packs.HasNewChoice),
        WeekendSaleTab(CHILD_TYPE.RechargeGift, RechargeGiftBtn, "每周特卖_0", RechargeGiftCode.Sale, index: 0),
        WeekendSaleTab(CHILD_TYPE.RechargeGift2, RechargeGiftBtn2, "每周特卖_1", RechargeGiftCode.Sale, index: 1),
        WeekendSaleTab(CHILD_TYPE.RechargeGiftB, RechargeGiftBBtn, "每周特卖B_0", RechargeGiftCode2.Sale, index: 0),
        WeekendSaleTab(CHILD_TYPE.RechargeGiftB2, RechargeGiftBBtn2, "每周特卖B_1", RechargeGiftCode2.Sale, index: 1),
        TabOf(CHILD_TYPE.MonthGift, MonthGiftBtn, "月度礼包",
            PageWhen(static () => Save.Offers.CurrentMonthPack > 0, "BlessingUIPanel/YueDuGiftPanel", SalesParent)),
        TabOf(CHILD_TYPE.ChaoZhiHuiKui, ChaoZhiHuiKuiBtn, "超值回馈",
            PageWhen(Save.IsChaoZhiHuiKuiOpen, "BlessingUIPanel/ChaoZhiHuiKuiPanel", SalesParent), Save.Badges.HasThanks),
        TabOf(CHILD_TYPE.DingZhiZhouKa, DingZhiZhouKaBtn, "定制周卡",
            PageWhen(Save.Cards.AreWeekCardsOffered, "BlessingUIPanel/DingZhiZhouKaPanel", SalesParent), Save.Badges.HasWeekCard),
        TabOf(CHILD_TYPE.FishActivity, FishActivityBtn, "黄金海岸",
            PageDuring(GameEvent.Bay, "HuangJinHaiAn/HuangJinHaiAnPanel", SalesParent), static () => Save.Badges.HasBayBox(ScoreBoxes.Bay)),
        TabOf(CHILD_TYPE.FishDuiHuan, FishDuiHuanBtn, "黄金海岸兑换",
            PageDuring(GameEvent.Bay, "HuangJinHaiAn/HuangJinHaiAnDuiHuanPanel", SalesParent)) with { HasButton = false },
        TabOf(CHILD_TYPE.RanSe, RanSeBtn, "染色活动",
            PageDuring(GameEvent.Colours, "BlessingUIPanel/RanSePanel", SalesParent), Save.Badges.HasColoursGift),
        TabOf(CHILD_TYPE.ZhenZhuXunHui, ZhenZhuXunHuiBtn, "珍珠寻回",
            PageWhen(static () => ZhenZhuXunHuiCode.IsOpen, "BlessingUIPanel/ZhenZhuXunHuiPanel", SalesParent), Save.Badges.HasPearlBox),
        TabOf(CHILD_TYPE.FineFood, FineFoodBtn, "美食大师",
            PageDuring(GameEvent.BakeOff, "Food/FineFoodPanel", SalesParent), Save.Badges.HasBaking),
        TabOf(CHILD_TYPE.JiFen, JiFenBtn, "积分宝箱活动",
            PageDuring(GameEvent.OpeningDays2, "KaiFu/KaiFuBaoXiangPanel", SalesParent,
                static page => ((KaiFuJiFenCode)page).BoxesEvent = GameEvent.OpeningDays2)) with { HasButton = false },
        TabOf(CHILD_TYPE.JiFenRank, JiFenRankBtn, "积分榜活动",
            PageDuring(GameEvent.OpeningRanks2, "KaiFu/KaiFuJiFenBangPanel", SalesParent,
                static page => ((KaiFuJiFenRankCode)page).RankType = RankList.Opening2)) with { HasButton = false },
    ];

    /// <summary>The packs that the first weekend sells; none where packs that follow each other are hidden.</summary>
    [ForScripts]
    public static List<int> GetWeekGiftIDList() => Save.IsViewControlMaskIsValid(VIEW_CONTROL_TYPE.HIDE_CHAINS)
        ? []
        : [.. Tables.Config_config.GetValueList(RechargeGiftCode.Sale.PacksRow).Distinct()];

    /// <summary>Leaves the page of the month's packs when the last of them is gone.</summary>
    public override void OnHandleNotification(INotification notification)
    {
        // The base handles the notification first, so the check below sees whatever page that
        // leaves current.
        base.OnHandleNotification(notification);
        // Goes on only when the month's page is current and CurrentMonthPack is 0 or less, the
        // same limit at which that tab's page function starts to return null.
        if (Hub.Current != (int)CHILD_TYPE.MonthGift || Save.Offers.CurrentMonthPack > 0)
            return;
        // The page has to be chosen anew before Position is read. If Position is still empty after
        // that, no other page took over and the window closes instead of staying blank.
        OpenAsked();
        if (Hub.Position.Count == 0)
            CloseWindow();
    }

    protected override void OnInit()
    {
        base.OnInit();
        var toggles = new List<Toggle>();
        // Inactive toggles are collected as well, so all toggles under the group start from the
        // same hidden state, including any that have no tab.
        mToggleGroup.GetComponentsInChildren(toggles, alsoInactive: true);
        foreach (var toggle in toggles)
            toggle.SceneObject.SetActive(false);
        // Moving each button to the end in turn leaves them in table order: A, B, C moved one
        // after the other end up as A, B, C. Siblings that are not tab buttons stay in front of
        // them.
        foreach (var tab in Tabs)
            tab.Button.Transform.SetAsLastSibling();
        // Subscribed here and not in OnOpen, so that reopening the window doesn't add a second
        // handler.
        Hub.Changed += static page => SoundManager.Instance?.PlayBackgroundMusic(MusicOf((CHILD_TYPE)page));
    }

    protected override void OnOpen()
    {
        // The JiFenRank page shows this same list. Ranking and rank rewards are requested at each
        // opening, whether or not that event is running.
        Save.Rank_lg.Rank_Request(RankList.Opening2);
        Save.Rank_lg.RankReward_Request(RankList.Opening2);
        if (Save.Badges.HasFirstMorning())
            Save.Badges.MarkMorningSeen(); // so that the window doesn't come by itself later
        base.OnOpen();
    }

    protected override void OnClose()
    {
        // The base closes first, and only then does the home music return, so it has the last word
        // over music that a page change may have started.
        base.OnClose();
        SoundManager.Instance?.ReturnToHomeMusic();
    }

    /// <summary>
    /// Pages without an entry, new ones included, play the main music. Both FishActivity pages
    /// share a track, so switching between them asks for the same music.
    /// </summary>
    private static BackgroundMusicType MusicOf(CHILD_TYPE page) => page switch
    {
        CHILD_TYPE.FestCharge => BackgroundMusicType.Christmas,
        CHILD_TYPE.FishActivity or CHILD_TYPE.FishDuiHuan => BackgroundMusicType.FishActivity,
        _ => BackgroundMusicType.eMain,
    };

    /// <summary>
    /// The type becomes the tab's Index, which links it to its row in the order table. Without
    /// isDue the tab has no check for news, as with MonthGift.
    /// </summary>
    private static Tab TabOf(CHILD_TYPE type, Toggle button, string name, Func<TabPage?> page, Func<bool>? isDue = null) =>
        new((int)type, button, page) { Name = name, IsDue = isDue };

    /// <summary>
    /// Serves four tabs: two sales with two packs each. The tabs of one sale share a view, so the
    /// callback tells the page through PackIndex which pack it is for.
    /// </summary>
    private Tab WeekendSaleTab(CHILD_TYPE type, Toggle button, string name, WeekendSale sale, int index)
    {
        var page = new TabPage(sale.View, SalesParent, page => ((WeekendTab)page).PackIndex = index);
        // The event must be open and the sale must have a pack at this index. If Pack(1) gives
        // null, the second tab has no page while the first can still have one.
        return TabOf(type, button, name, () => IsOpen(sale.Event) && sale.Pack(index) is not null ? page : null);
    }

    /// <summary>The page of the high trail, which opens on a later journey.</summary>
    private Func<TabPage?> HighTrailPage()
    {
        // The page function is made once and wrapped, so both conditions are checked at each call:
        // the journey first, then the event. The tab can therefore gain its page as soon as the
        // player reaches HighTrailJourney.
        var page = PageDuring(GameEvent.HighTrail, "BlessingUIPanel/XianFengShiLianPanel2", Passport2Parent);
        return () => Save.Progress.HasReachedJourney(Tuning.HighTrailJourney) ? page() : null;
    }

    /// <summary>
    /// One view serves both events and is open while at least one of them is. The page isn't told
    /// which, so it has to find that out itself.
    /// </summary>
    private static Func<TabPage?> PageOfEither([IdOf("EventCalendar")] int firstEvent, [IdOf("EventCalendar")] int secondEvent,
        string view, SceneObject holder) => PageWhen(() => IsOpen(firstEvent) || IsOpen(secondEvent), view, holder);

    private static Func<TabPage?> PageWhen(Func<bool> isOpen, string view, SceneObject holder)
    {
        // Created outside the returned function, so repeated calls on one tab give the same page
        // object, while isOpen is asked again each time.
        var page = new TabPage(view, holder);
        return () => isOpen() ? page : null;
    }
}
