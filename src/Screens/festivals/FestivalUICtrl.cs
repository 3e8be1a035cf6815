/*
 * Runs the window of a great festival for whichever edition the constructor receives, so one class
 * serves both festivals. TabOf makes each page available only while its event is open, and
 * PreparePage gives the page the edition and its links to other tabs. Opening the window requests
 * the ranking, resets the pack counts and starts music and an effect; closing undoes the last two.
 * A bag sheet lists the goods that the player holds.
 */
using Screens.Shared;
using static Game.App.NotifyConst;

namespace Screens.Festivals;

/// <summary>The window of a great festival, with a page each for its packs, tasks, goods, points, shop, endless run and wishes.</summary>
[Window(WindowID.WindowID_FestivalUI, "Festival/FestivalUiPanel", Layer = eFront, IsPop = false)]
[Listens(On_FestivalQuest_Update_OnCall, On_Festival_DuiHuan_OnCall, Update_BuyDiscountGift_OnCall, On_Festival_GetScoreReward_OnCall,
    Update_IsGet_Rank_Reward, Update_RankUI_Info, Reload_DiscountGift_OnCall)]
public partial class FestivalUICtrl(FestivalEdition edition) : EventHub(edition.Window, "新春佳节" + edition.Letter, order: 190)
{
    /// <summary>The pages, as tasks name them.</summary>
    public enum CHILD_TYPE
    {
        /// <summary>
        /// The numbers serve as tab indexes, from Gift at 0 to Pray at 6, and PreparePage turns
        /// pages by them. They needn't match the order in which Tabs lists the pages.
        /// </summary>
        Gift, Quest, Born, JiFen, DuiHuan, Endless, Pray,
    }

    /// <summary>The goods of the festival, in the order of their sheet.</summary>
    private static readonly int[] goods = [Currency.KiteString, Currency.KitePaper, Currency.KiteBamboo];

    [View]
    private Toggle GiftBtn = null!, QuestBtn = null!, BornItemBtn = null!,
        JiFenBtn = null!, DuiHuanBtn = null!, PrayBtn = null!, EndlessBtn = null!;
    [View]
    private SceneObject GiftParent = null!, QuestParent = null!, BornItemParent = null!, JiFenParent = null!,
        DuiHuanParent = null!, PrayParent = null!, EndlessParent = null!, EffectTran1 = null!;
    [View] private ButtonCtrl BagBtn = null!, BagTipsCloseBtn = null!;
    [View] private Label BagBtnText = null!, BagTipsTitle = null!;
    [View] private SceneObject BagTipsParent = null!, BagItemTran = null!, BagItemCopy = null!;

    private readonly EffectLoader openingEffect = new();
    private Sheet bag = null!;
    private RewardLines bagLines = null!;

    /// <summary>
    /// Gives the window its default edition. Festival2UICtrl calls the other constructor with Drums
    /// instead.
    /// </summary>
    public FestivalUICtrl() : this(FestivalEdition.Kites)
    {
    }

    /// <summary>
    /// Each read makes new tabs and pages. Events and marks are tested through lambdas, so they
    /// follow the save as it changes and not the moment of building.
    /// </summary>
    protected override IReadOnlyList<Tab> Tabs =>
    [
        TabOf(CHILD_TYPE.Gift, GiftBtn, "节日礼包" + edition.Letter, edition.GiftsEvent, "FestivalGiftPanel", GiftParent),
        TabOf(CHILD_TYPE.Quest, QuestBtn, "春节庆典" + edition.Letter, edition.Festival, "FestivalQingDianUiPanel",
            QuestParent, () => edition.HasErrand() || Save.Badges.HasScoreBox(edition.QuestBoxType)),
        TabOf(CHILD_TYPE.Born, BornItemBtn, "新春物语" + edition.Letter, edition.SourcesEvent, "FestivalBornItemUiPanel", BornItemParent),
        TabOf(CHILD_TYPE.JiFen, JiFenBtn, "积分礼包" + edition.Letter, edition.Festival, "FestivalJiFenUiPanel",
            JiFenParent, () => RankKind.CanClaim(edition.PointRankType) || Save.Badges.HasScoreBox(edition.PointBoxType)),
        TabOf(CHILD_TYPE.DuiHuan, DuiHuanBtn, "节日兑换", edition.Festival, "FestivalDuiHuanUiPanel",
            DuiHuanParent, () => Save.Badges.HasBargain(FestivalDuiHuanCode.Shop, edition.Festival)),
        TabOf(CHILD_TYPE.Endless, EndlessBtn, "无尽挑战", edition.Endless, "FestivalEndlessPanel",
            EndlessParent, () => Save.Badges.HasScoreBox(edition.EndlessBoxType)),
        TabOf(CHILD_TYPE.Pray, PrayBtn, "佳节勇士", edition.WishesEvent, "FestivalPrayPanel",
            PrayParent, () => Save.Badges.HasScoreBox(edition.WishBoxType)),
    ];

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        BagBtnText.Text = BagTipsTitle.Text = Text("我的物资");
    }

    public override void OnHandleNotification(INotification notification)
    {
        // Only a reload whose body is "PayGift" resets the counts, and it does so before the base
        // handles the notification.
        if (notification is { Name: Reload_DiscountGift_OnCall, Body: "PayGift" })
            Save.Packs.ResetChainCounts(edition.PacksRow);
        base.OnHandleNotification(notification);
    }

    protected override void OnInit()
    {
        base.OnInit();
        bag = new(BagTipsParent, BagTipsCloseBtn);
        bagLines = new(BagItemTran, BagItemCopy);
        BagBtn.onClick = OpenBag;
    }

    protected override void OnOpen()
    {
        // Both requests use the edition's point ranking, the same one that the mark of the points
        // tab asks about.
        Save.Rank_lg.Rank_Request((byte)edition.PointRankType);
        Save.Rank_lg.RankReward_Request((byte)edition.PointRankType);
        // Skipped while the packs have no open event, as their tab then has no page.
        if (IsOpen(edition.GiftsEvent))
            Save.Packs.ResetChainCounts(edition.PacksRow);
        SoundManager.Instance?.PlayBackgroundMusic(edition.Music);
        openingEffect.PlayUIEffect(edition.Effect, EffectTran1.Transform);
        base.OnOpen();
    }

    protected override void OnClose()
    {
        base.OnClose();
        bag.Close();
        // The effect and the music belong to the open window, so each start in OnOpen needs its
        // stop here.
        openingEffect.StopLoad();
        SoundManager.Instance?.ReturnToHomeMusic();
    }

    private void OpenBag()
    {
        bag.Open();
        bagLines.Show([.. goods.Select(static money => new LocalSave.RewardData((int)PropType.eCurrency, money))],
            static index => Save.CurrencyData[goods[index]].ToString());
    }

    /// <summary>
    /// Every page in Tabs must implement IFestivalPage, as the cast throws otherwise. The edition
    /// is set first, because the pages derive their events, texts and tables from it.
    /// </summary>
    private void PreparePage(MediatorCtrlBase page)
    {
        ((IFestivalPage)page).Edition = edition;
        // The pages don't know the window, so they get actions that turn it. The link to the
        // endless run is null unless that tab is shown, which lets the sources page hide its
        // button.
        if (page is FestivalJiFenCode points)
            points.DuiHuanAction = () => UpdatePageByIndex((int)CHILD_TYPE.DuiHuan);
        else if (page is FestivalBornCode sources)
            sources.GoToEndless = Hub.IsPageShow((int)CHILD_TYPE.Endless) ? () => UpdatePageByIndex((int)CHILD_TYPE.Endless) : null;
    }

    /// <param name="event">The event that must be open for the tab.</param>
    private Tab TabOf(CHILD_TYPE type, Toggle button, string name, [IdOf("EventCalendar")] int @event,
        string view, SceneObject holder, Func<bool>? isDue = null)
    {
        // One page is made for the tab and kept by the lambda, so repeated calls return the same
        // one. While the event is closed the lambda gives null, and the tab has no page.
        var page = new TabPage(edition.View(view), holder, PreparePage);
        return new((int)type, button, () => IsOpen(@event) ? page : null) { Name = name, IsDue = isDue };
    }
}

/// <summary>The window of the second great festival.</summary>
[Window(WindowID.WindowID_Festival2UI, "Festival2/FestivalUiPanel2", Layer = eFront, IsPop = false)]
public sealed class Festival2UICtrl() : FestivalUICtrl(FestivalEdition.Drums);
