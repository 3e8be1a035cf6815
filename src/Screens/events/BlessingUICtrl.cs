using Screens.Shared;
using static Game.App.NotifyConst;

namespace Screens.Events;

/// <summary>The window with the village's events. Each open event has a tab.</summary>
[Window(WindowID.WindowID_BlessingUI, "BlessingUIPanel/BlessingUIPanel", Layer = eFront)]
[Listens(Get_BlessUpdate_OnCall, Get_BlessSmallReward_OnCall, Get_BlessBigReward_OnCall, Pay_Start_Gift_OnCall,
    Update_BuyDiscountGift_OnCall, OnReset_Daily_OnCall, Get_TotalChargeReward_OnCall, On_LuckyRecharge_OnCall, On_LuckyRechargeNew_OnCall,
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
        Passport, Turntable, Blessing, BlessNew, Recharge, FestCharge, LuckyRecharge, LuckyRechargeNew, LuckyRechargeNew2,
        Gift, RechargeGift, RechargeGift2, MonthGift, TouTaoBaoLi, KaiFuSign, KaiFuCharge, KaiFuDayCharge, ChengZhangJiJin,
        RanSe, DingZhiZhouKa, JiFen, JiFenRank, ZhenZhuXunHui, FishActivity, FishDuiHuan, BlessShovel, RechargeGiftB,
        RechargeGiftB2, ChaoZhiHuiKui, Passport2, FineFood,
    }

    [View]
    private Toggle PassportBtn = null!, TurntableBtn = null!, RechargeBtn = null!, KaiFuSignBtn = null!,
        KaiFuChargeBtn = null!, KaiFuDayChargeBtn = null!, FestChargeBtn = null!, TouTaoBaoLiBtn = null!,
        LuckyRechargeBtn = null!, LuckyRechargeNewBtn = null!, LuckyRechargeNewBtn2 = null!, Passport2Btn = null!,
        ChengZhangJiJinBtn = null!, DayGiftBtn = null!, RechargeGiftBtn = null!, RechargeGiftBtn2 = null!,
        RechargeGiftBBtn = null!, RechargeGiftBBtn2 = null!, MonthGiftBtn = null!, ChaoZhiHuiKuiBtn = null!,
        DingZhiZhouKaBtn = null!, JiFenBtn = null!, JiFenRankBtn = null!, BlessingBtn = null!, BlessNewBtn = null!,
        BlessShovelBtn = null!, FishActivityBtn = null!, FishDuiHuanBtn = null!, FineFoodBtn = null!, RanSeBtn = null!,
        ZhenZhuXunHuiBtn = null!;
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
            var positions = Tables.WelfareSort.GetAllBeans()
                .Where(static row => Enum.IsDefined(typeof(CHILD_TYPE), row.ChildType ?? ""))
                .ToDictionary(static row => (int)Enum.Parse<CHILD_TYPE>(row.ChildType!), static row => row.Sort);
            return [.. AllTabs.OrderBy(tab => positions.GetValueOrDefault(tab.Index, int.MaxValue))];
        }
    }

    private Tab[] AllTabs =>
    [
        Of(CHILD_TYPE.Passport, PassportBtn, "先锋试炼",
            While(GameEvent.Trail, "BlessingUIPanel/XianFengShiLianPanel", PassportParent), Save.Badges.HasTrail),
        Of(CHILD_TYPE.Turntable, TurntableBtn, "小节日转盘",
            While(GameEvent.PetalWheel, "AprilFestival/DaZhuanPanPanel", TurntableParent),
            static () => Save.Events.HasBox(ScoreBoxes.Of(ScoreBoxes.PetalWheel)!)),
        Of(CHILD_TYPE.Recharge, RechargeBtn, "累充",
            PageOfOpenEvent(GameEvent.Market, GameEvent.Market2, "BlessingUIPanel/LeiJiChongZhiPanel", LeiJiChargeParent),
            static () => Save.Badges.HasMarket(GameEvent.Market) || Save.Badges.HasMarket(GameEvent.Market2)),
        Of(CHILD_TYPE.FestCharge, FestChargeBtn, "圣诞狂欢",
            While(GameEvent.Lanterns, "BlessingUIPanel/FestivalRechargePanel", FestChargeParent), Save.Badges.HasLanterns),
        Of(CHILD_TYPE.LuckyRecharge, LuckyRechargeBtn, "充值豪礼",
            PageWhile(Save.Badges.IsPicnicOpen, "BlessingUIPanel/LuckyRechargeUiPanel", LuckyRechargeParent), Save.Badges.HasPicnic),
        Of(CHILD_TYPE.LuckyRechargeNew, LuckyRechargeNewBtn, "充值豪礼",
            While(GameEvent.Basket, "BlessingUIPanel/LuckyRechargeUINew", LuckyRechargeNewParent), Save.Badges.HasBasket),
        Of(CHILD_TYPE.LuckyRechargeNew2, LuckyRechargeNewBtn2, "充值豪礼",
            While(GameEvent.Basket2, "BlessingUIPanel/LuckyRechargeUINew2", LuckyRechargeNewParent2), Save.Badges.HasBasket2),
        Of(CHILD_TYPE.TouTaoBaoLi, TouTaoBaoLiBtn, "投桃报李",
            While(GameEvent.WellSpent, "BlessingUIPanel/TouTaoBaoLiPanel", TouTaoBaoLiParent),
            static () => TouTaoBaoLiCode.IsNew || Save.Events.HasQuestReward(QuestSource.WellSpent)),
        Of(CHILD_TYPE.Passport2, Passport2Btn, "先锋试炼2",
            HighTrail(), Save.Badges.HasHighTrail),
        Of(CHILD_TYPE.ChengZhangJiJin, ChengZhangJiJinBtn, "成长基金",
            PageWhile(static () => ChengZhangJiJinCode.IsOffered, "BlessingUIPanel/ChengZhangJiJinPanel", ChengZhangJiJinParent),
            ChengZhangJiJinCode.HasNews),
        Of(CHILD_TYPE.KaiFuSign, KaiFuSignBtn, "开服签到",
            While(GameEvent.FirstMornings, "BlessingUIPanel/KaiFuQianDaoPanel", KaiFuSignParent), Save.Badges.HasFirstMorning),
        Of(CHILD_TYPE.KaiFuCharge, KaiFuChargeBtn, "开服累充",
            While(GameEvent.Glow, "BlessingUIPanel/KaiFuQianDaoWeekPanel", KaiFuChargeParent), Save.Badges.HasGlow),
        Of(CHILD_TYPE.KaiFuDayCharge, KaiFuDayChargeBtn, "每日累充",
            While(GameEvent.GlowOfTheDay, "BlessingUIPanel/KaiFuQianDaoDayPanel", KaiFuDayChargeParent), Save.Badges.HasGlowOfTheDay),
        Of(CHILD_TYPE.Blessing, BlessingBtn, "祈福",
            PageWhile(Save.Badges.AreTorchesOpen, "BlessingUIPanel/BlessingUI", SalesParent), Save.Badges.HasTorches),
        Of(CHILD_TYPE.BlessNew, BlessNewBtn, "祈福天数",
            PageWhile(Save.Badges.AreTorchDaysOpen, "BlessingUIPanel/BlessingUINew", SalesParent), Save.Badges.HasTorchDays),
        Of(CHILD_TYPE.BlessShovel, BlessShovelBtn, "祈福方块",
            PageWhile(Save.Badges.AreGlowTorchesOpen, "BlessingUIPanel/BlessingUI_Shovel", SalesParent), Save.Badges.HasGlowTorches),
        Of(CHILD_TYPE.Gift, DayGiftBtn, "每日优惠",
            PageWhile(static () => DayDiscountCode.IsOpen, "BlessingUIPanel/DayDiscountPanel", SalesParent), Save.Packs.HasNewChoice),
        Weekend(CHILD_TYPE.RechargeGift, RechargeGiftBtn, "每周特卖_0", RechargeGiftCode.Sale, 0),
        Weekend(CHILD_TYPE.RechargeGift2, RechargeGiftBtn2, "每周特卖_1", RechargeGiftCode.Sale, 1),
        Weekend(CHILD_TYPE.RechargeGiftB, RechargeGiftBBtn, "每周特卖B_0", RechargeGiftCode2.Sale, 0),
        Weekend(CHILD_TYPE.RechargeGiftB2, RechargeGiftBBtn2, "每周特卖B_1", RechargeGiftCode2.Sale, 1),
        Of(CHILD_TYPE.MonthGift, MonthGiftBtn, "月度礼包",
            PageWhile(static () => Save.Offers.NowOfTheMonth > 0, "BlessingUIPanel/YueDuGiftPanel", SalesParent)),
        Of(CHILD_TYPE.ChaoZhiHuiKui, ChaoZhiHuiKuiBtn, "超值回馈",
            PageWhile(Save.IsChaoZhiHuiKuiOpen, "BlessingUIPanel/ChaoZhiHuiKuiPanel", SalesParent), Save.Badges.HasThanks),
        Of(CHILD_TYPE.DingZhiZhouKa, DingZhiZhouKaBtn, "定制周卡",
            PageWhile(Save.Cards.AreOffered, "BlessingUIPanel/DingZhiZhouKaPanel", SalesParent), Save.Badges.HasWeekCard),
        Of(CHILD_TYPE.FishActivity, FishActivityBtn, "黄金海岸",
            While(GameEvent.Bay, "HuangJinHaiAn/HuangJinHaiAnPanel", SalesParent), static () => Save.Badges.HasBayBox(ScoreBoxes.Bay)),
        Of(CHILD_TYPE.FishDuiHuan, FishDuiHuanBtn, "黄金海岸兑换",
            While(GameEvent.Bay, "HuangJinHaiAn/HuangJinHaiAnDuiHuanPanel", SalesParent)) with { HasButton = false },
        Of(CHILD_TYPE.RanSe, RanSeBtn, "染色活动",
            While(GameEvent.Colours, "BlessingUIPanel/RanSePanel", SalesParent), Save.Badges.HasPainting),
        Of(CHILD_TYPE.ZhenZhuXunHui, ZhenZhuXunHuiBtn, "珍珠寻回",
            PageWhile(static () => ZhenZhuXunHuiCode.IsOpen, "BlessingUIPanel/ZhenZhuXunHuiPanel", SalesParent), Save.Badges.HasPearlBox),
        Of(CHILD_TYPE.FineFood, FineFoodBtn, "美食大师",
            While(GameEvent.BakeOff, "Food/FineFoodPanel", SalesParent), Save.Badges.HasBaking),
        Of(CHILD_TYPE.JiFen, JiFenBtn, "积分宝箱活动",
            While(GameEvent.OpeningDays2, "KaiFu/KaiFuBaoXiangPanel", SalesParent,
                static page => ((KaiFuJiFenCode)page).Edition = GameEvent.OpeningDays2)) with { HasButton = false },
        Of(CHILD_TYPE.JiFenRank, JiFenRankBtn, "积分榜活动",
            While(GameEvent.OpeningRanks2, "KaiFu/KaiFuJiFenBangPanel", SalesParent,
                static page => ((KaiFuJiFenRankCode)page).RankType = RankList.Opening2)) with { HasButton = false },
    ];

    /// <summary>The packs that the first weekend sells; none where packs that follow each other are hidden.</summary>
    [ForScripts]
    public static List<int> GetWeekGiftIDList() => Save.IsViewControlMaskIsValid(VIEW_CONTROL_TYPE.HIDE_CHAINS)
        ? []
        : [.. Tables.Config_config.GetValueList(RechargeGiftCode.Sale.List).Distinct()];

    /// <summary>Leaves the page of the month's packs when the last of them is gone.</summary>
    public override void OnHandleNotification(Mvc.Interfaces.INotification notification)
    {
        base.OnHandleNotification(notification);
        if (Hub.Current != (int)CHILD_TYPE.MonthGift || Save.Offers.NowOfTheMonth > 0)
            return;
        OpenAsked();
        if (Hub.Place.Count == 0)
            Leave();
    }

    protected override void OnInit()
    {
        base.OnInit();
        var toggles = new List<Toggle>();
        mToggleGroup.GetComponentsInChildren(toggles, alsoInactive: true);
        foreach (var toggle in toggles)
            toggle.SceneObject.SetActive(false);
        foreach (var tab in Tabs)
            tab.Button.Transform.SetAsLastSibling();
    }

    protected override void OnOpen()
    {
        Save.Rank_lg.Rank_Request(RankList.Opening2);
        Save.Rank_lg.RankReward_Request(RankList.Opening2);
        base.OnOpen();
    }

    private static Tab Of(CHILD_TYPE type, Toggle button, string name, Func<TabPage?> page, Func<bool>? isDue = null) =>
        new((int)type, button, page) { Name = name, IsDue = isDue };

    private Tab Weekend(CHILD_TYPE type, Toggle button, string name, WeekendSale sale, int index)
    {
        var page = new TabPage(sale.View, SalesParent, page => ((WeekendTab)page).PackIndex = index);
        return Of(type, button, name, () => IsOpen(sale.Event) && sale.Pack(index) is not null ? page : null);
    }

    /// <summary>The page of the high trail, which opens on a later journey.</summary>
    private Func<TabPage?> HighTrail()
    {
        var page = While(GameEvent.HighTrail, "BlessingUIPanel/XianFengShiLianPanel2", Passport2Parent);
        return () =>
        {
            var journey = Tables.Config_config.GetValue<int>(Tuning.HighTrailJourney);
            return journey >= 0 && Save.RunData.GetMaxWeeks(Station.Story) >= journey - 1 ? page() : null;
        };
    }

    private static Func<TabPage?> PageOfOpenEvent([IdOf("EventCalendar")] int first, [IdOf("EventCalendar")] int second,
        string view, SceneObject holder) => PageWhile(() => IsOpen(first) || IsOpen(second), view, holder);

    private static Func<TabPage?> PageWhile(Func<bool> isOpen, string view, SceneObject holder)
    {
        var page = new TabPage(view, holder);
        return () => isOpen() ? page : null;
    }
}
