using Screens.Shared;

namespace Screens.Festivals;

/// <summary>The points of a festival: boxes that they open, two goods that bring more, and who has the most.</summary>
public sealed partial class FestivalJiFenCode : EventTab, IFestivalPage
{
    private const int PointsLight = 10008293, RankLight = 10008550, BuySound = 1060128;

    [View] private ProgressTextCtrl mProgress = null!;
    [View] private SceneObject ProgressEffectTran = null!, RewardBoxTran = null!, RewardBoxCopy = null!, RewardShowPanel = null!, RewardShowCopy = null!;
    [View] private ScrollView RewardShowScroll = null!;
    [View] private ButtonCtrl RewardShowCloseBtn = null!, RankBtn = null!, DuiHuanBtn = null!, RankCloseBtn = null!;
    [View] private Label RankText = null!, DuiHuanText = null!, RankTitleText = null!, Rank_Text = null!, Name_Text = null!, Value_Text = null!, Reward_Text = null!, MyRankText = null!;
    [View] private RedNodeCtrl RankBtnRed = null!;
    [View] private List<ButtonCtrl> BuyBtns = [];
    [View] private List<Label> BuyBtnTexts = [], BuyBtnTextTitles = [], GetTexts = [], HaveGoldNumTexts = [];
    [View] private SceneObject RankInfoPanel = null!, RankEffectTran = null!, RankCopyItem = null!, RankCopyItem2 = null!, MyRankTran = null!;
    [View] private List<SceneObject> mRankTranList = [];
    [View] private FestivalRankItemInfinity mRankInfinity = null!;

    private readonly EffectLoader pointsLight = new(), rankLight = new();
    private RewardTips look = null!;
    private ScoreBoxStrip boxes = null!;
    private Sheet ranks = null!;
    private RankPanel list = null!;
    private int lastPoints = -1;

    public FestivalEdition Edition { get; set; } = FestivalEdition.Kites;

    /// <summary>Turns to the stall.</summary>
    public Action? DuiHuanAction { get; set; }

    protected override EventPage About => new(Edition.Sources, $"春节之旅{Edition.Letter}标题", $"春节之旅{Edition.Letter}广告语", $"春节积分{Edition.Letter}规则");

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        RankText.Text = RankTitleText.Text = Text("排行榜");
        (DuiHuanText.Text, Rank_Text.Text, Name_Text.Text, Value_Text.Text, Reward_Text.Text, MyRankText.Text) =
            (Text("节日兑换"), Text("排名"), Text("名字"), Text("积分"), Text("奖励"), Text("我的排名"));
        (BuyBtnTextTitles[0].Text, BuyBtnTextTitles[1].Text) = (Text("购买"), Text("支付"));
    }

    protected override void OnInit()
    {
        base.OnInit();
        look = new(RewardShowPanel, RewardShowCloseBtn, RewardShowScroll.Content!.SceneObject, RewardShowCopy);
        boxes = new(RewardBoxTran, RewardBoxCopy, mProgress, look, "积分：%s1");
        ranks = AddSheet(RankInfoPanel, RankCloseBtn);
        list = new(mRankInfinity, RankCopyItem, MyRankTran, (mRankTranList, RankCopyItem2));
        DuiHuanBtn.onClick = () => DuiHuanAction?.Invoke();
        RankBtn.onClick = () =>
        {
            ranks.Open();
            rankLight.PlayUIEffect(RankLight, RankEffectTran.Transform);
            list.Open(Edition.PointRank);
        };
        foreach (var (index, button) in BuyBtns.Index())
            button.onClick = () => Buy(Good(index));
    }

    protected override void OnOpen()
    {
        lastPoints = -1;
        base.OnOpen();
    }

    protected override void OnClose()
    {
        base.OnClose();
        look.Hide();
        pointsLight.StopLoad();
        rankLight.StopLoad();
    }

    protected override void Fill(bool isOpening)
    {
        boxes.Show(Edition.PointBoxes);
        var points = Save.PointsOf(ScoreBoxes.Of(Edition.PointBoxes)!);
        if (lastPoints >= 0 && points > lastPoints)
            pointsLight.PlayUIEffect(PointsLight, ProgressEffectTran.Transform);
        lastPoints = points;
        UpdateRedNode(RankBtnRed, RankKind.CanClaim(Edition.PointRank), RedNodeType.eWarning);
        if (ranks.IsOpen)
            list.Show(Edition.PointRank, toTop: false);
        foreach (var (index, button) in BuyBtns.Index())
        {
            var good = Good(index);
            BuyBtnTexts[index].Text = PriceTag.Of(ShopRow.Shown(good?.ConsumeSet.Costs() ?? [])).Now;
            HaveGoldNumTexts[index].Text = good?.ConsumeSet.Costs() is [.., var last] ? Text("剩余货币数量", Save.GetFestivalCurrencyType(last.id), Save.CurrencyData[last.id]) : "";
            GetTexts[index].Text = Text("可获得%s1", string.Concat(ShopRow.Shown(good?.RewardList.Rewards() ?? []).Select(static reward => Text("货币图标大小", reward.count, reward.id, 34))));
            button.SetEnable(Left(About.Event) > 0);
        }
    }

    private FestivalShop? Good(int index) => Tables.FestivalShop.GetBeanById(Tables.Config_config.GetValue<int>(Edition.FirstGoods[index]));

    private void Buy(FestivalShop? good)
    {
        if (good is null || Left(About.Event) <= 0 || !good.ConsumeSet.Costs().TrueForAll(Save.IsCovered))
            return;
        SoundManager.Instance?.PlayUI(BuySound);
        Save.base_lg.FestivalShop_Buy(good.ID, 1);
    }
}
