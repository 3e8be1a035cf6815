using Screens.Shared;
using static Game.App.NotifyConst;

namespace Screens.Events;

/// <summary>The window for the opening days of a server, with their boxes and a ranking.</summary>
[Window(WindowID.WindowID_KaiFuActivityUI, "KaiFu/KaiFuUIPanel", Layer = eFront)]
[Listens(Update_RankUI_Info, Update_IsGet_Rank_Reward, Shop_Buy_OnCall, Precise_Gift_Buy_OnCall, Reload_DiscountGift_OnCall,
    On_KaiFuSign_Update_OnCall, Get_TotalChargeReward_OnCall)]
public sealed partial class KaiFuActivityUICtrl() : EventHub(WindowID.WindowID_KaiFuActivityUI)
{
    /// <summary>The pages, as tasks name them. The first three are in the window of the village's events.</summary>
    public enum CHILD_TYPE
    {
        KaiFuSign, KaiFuCharge, Recharge, JiFen, JiFenRank,
    }

    private static readonly Edition[] editions =
    [
        new(GameEvent.OpeningRanks, RankList.Opening, GameEvent.OpeningDays),
        new(GameEvent.OpeningRanks2, RankList.Opening2, GameEvent.OpeningDays2),
    ];

    [View] private Toggle JiFenRankBtn = null!, JiFenBtn = null!;
    [View] private SceneObject JiFenRankParent = null!;

    /// <summary>An edition of the opening days.</summary>
    /// <param name="Event">The event of the ranking.</param>
    /// <param name="Rank">The ranking.</param>
    /// <param name="BoxesEvent">The event of the boxes.</param>
    private sealed record Edition([IdOf("EventCalendar")] ushort Event, int Rank, [IdOf("EventCalendar")] ushort BoxesEvent);

    protected override IReadOnlyList<Tab> Tabs
    {
        get
        {
            var boxPage = new TabPage("KaiFu/KaiFuBaoXiangPanel", JiFenRankParent,
                static page => ((KaiFuJiFenCode)page).BoxesEvent = RunningEdition!.BoxesEvent);
            var rankPage = new TabPage("KaiFu/KaiFuJiFenBangPanel", JiFenRankParent,
                static page => ((KaiFuJiFenRankCode)page).RankType = RunningEdition!.Rank);
            return
            [
                new((int)CHILD_TYPE.JiFen, JiFenBtn, () => RunningEdition is { } edition && IsOpen(edition.BoxesEvent) ? boxPage : null)
                {
                    Name = "积分宝箱活动",
                    IsDue = static () => RunningEdition is { } edition && Save.Badges.HasOpeningBox(edition.BoxesEvent),
                },
                new((int)CHILD_TYPE.JiFenRank, JiFenRankBtn, () => RunningEdition is null ? null : rankPage)
                {
                    Name = "积分榜活动",
                    IsDue = static () => RunningEdition is { } edition && Save.Badges.HasOpeningRank(edition.Event),
                },
            ];
        }
    }

    private static Edition? RunningEdition =>
        Tables.Config_config.GetValue<int>(Tuning.HasOpeningDays) == 1
            ? Array.Find(editions, static edition => IsOpen(edition.Event))
            : null;

    protected override void OnOpen()
    {
        base.OnOpen();
        if (RunningEdition is { } edition)
            Save.Rank_lg.RankReward_Request((byte)edition.Rank);
    }
}

/// <summary>The page with the ranking of the opening days.</summary>
public sealed partial class KaiFuJiFenRankCode : EventTab
{
    [View] private Label RankText = null!, NameText = null!, JiFenText = null!, RewardText = null!, mRankTitleText = null!;
    [View] private FestivalRankItemInfinity mRankInfinity = null!;
    [View] private SceneObject RankCopyItem = null!, mRankTran = null!;

    private RankPanel ranks = null!;

    public int RankType { get; set; } = RankList.Opening;

    protected override EventPage PageInfo => RankType == RankList.Opening
        ? new(GameEvent.OpeningDays, "积分榜活动", ClaimsEvent: GameEvent.OpeningRanks)
        : new(GameEvent.OpeningDays2, "积分榜活动", ClaimsEvent: GameEvent.OpeningRanks2);

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        RankPanel.WriteHeadings(RankText, NameText, JiFenText, RewardText, mRankTitleText);
    }

    protected override void OnInit()
    {
        base.OnInit();
        ranks = new(mRankInfinity, RankCopyItem, mRankTran);
    }

    protected override void Fill(bool isOpening) => ranks.Fill(RankType, isOpening, scrollsToTop: true);
}
