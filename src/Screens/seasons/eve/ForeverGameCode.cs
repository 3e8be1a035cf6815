using ClientLogic.GameCommon;
using Game.App;
using Screens.Shared;

namespace Screens.Seasons;

/// <summary>The immortal's game, which is played on the eve of a season: a few games a day are free, further ones cost more and more. The rooms that were won open boxes.</summary>
public sealed partial class ForeverGameCode : SeasonPage
{
    private const int FreeGames = 10073, Prices = 10072, RankLight = 10008550;
    private const int Plain = 22, Large = 25;

    [View] private ButtonCtrl StartBtn = null!, RankBtn = null!, RankCloseBtn = null!, RewardShowCloseBtn = null!;
    [View] private Label StartBtnText = null!, ToDayNumText = null!, RankBtnText = null!, RankTitleText = null!, Rank_Text = null!, Name_Text = null!, Value_Text = null!, Reward_Text = null!, MyRankText = null!;
    [View] private SceneObject RewardBoxTran = null!, RewardBoxCopy = null!, RewardShowPanel = null!, RewardShowCopy = null!, RankInfoPanel = null!, RankCopyItem = null!, RankCopyItem2 = null!, MyRankTran = null!;
    [View] private ScrollView RewardShowScroll = null!;
    [View] private ProgressTextCtrl mProgress = null!;
    [View] private Transform RankEffectTran = null!;
    [View] private List<SceneObject> mRankTranList = [];
    [View] private FestivalRankItemInfinity mRankInfinity = null!;

    private readonly EffectLoader rankLight = new();
    private RewardTips look = null!;
    private ScoreBoxStrip boxes = null!;
    private Sheet ranks = null!;
    private RankPanel list = null!;

    protected override EventPage About => new(Edition.Eve, "永生者游戏", "永生者游戏活动描述", "永生者游戏规则", RuleText: "永生者游戏规则描述") { Running = "前夕剩余时间：%s1" };

    private int Played => (Edition == SeasonEdition.A ? Save.RunData.FestivalBox : Save.RunData.FestivalBox2).SeasonPreFesivalGameTimes;

    private static int Free => GameConfig.GetValue<int>(FreeGames);

    private static List<int> PriceList => Tables.Config_config.GetValueList(Prices);

    /// <summary>Diamonds for the next game; 0 for a free one, null when the day's games are over.</summary>
    private int? Price => Played < Free ? 0 : PriceList.Cast<int?>().ElementAtOrDefault(Played - Free);

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        StartBtnText.Text = Text("开始");
        RankBtnText.Text = RankTitleText.Text = Text("排行榜");
        (Rank_Text.Text, Name_Text.Text, Value_Text.Text, Reward_Text.Text, MyRankText.Text) = (Text("排名"), Text("名字"), Text("积分"), "", Text("我的排名")); // its places are for glory
    }

    protected override void OnInit()
    {
        base.OnInit();
        look = new(RewardShowPanel, RewardShowCloseBtn, RewardShowScroll.Content!.SceneObject, RewardShowCopy);
        boxes = new(RewardBoxTran, RewardBoxCopy, mProgress, look, "分数：%s1");
        ranks = AddSheet(RankInfoPanel, RankCloseBtn);
        list = new(mRankInfinity, RankCopyItem, MyRankTran, (mRankTranList, RankCopyItem2));
        StartBtn.onClick = Press;
        RankBtn.onClick = () =>
        {
            ranks.Open();
            rankLight.PlayUIEffect(RankLight, RankEffectTran);
            list.Open(Edition.EndlessRank);
        };
    }

    protected override void OnOpen()
    {
        Save.Rank_lg.Rank_Request((byte)Edition.EndlessRank);
        base.OnOpen();
    }

    protected override void OnClose()
    {
        base.OnClose();
        look.Hide();
        rankLight.StopLoad();
    }

    protected override void Fill(bool isOpening)
    {
        boxes.Show(Edition.EndlessBoxes);
        if (ranks.IsOpen)
            list.Show(Edition.EndlessRank, toTop: false);
        var isOpen = SecondsLeft > 0;
        StartBtn.SetEnable(isOpen && Price is not null);
        (ToDayNumText.FontSize, ToDayNumText.Color) = (Price == 0 ? Plain : Large, Price > Save.GetDiamond() ? new Color(1, 0, 0) : Color.White);
        ToDayNumText.Text = !isOpen ? "" : Price switch
        {
            0 => Text("今日免费次数：%s1", Free - Played),
            { } price => Text("需求货币数量", Currency.Diamonds, price) + Text("（次数：%s1）", $"{Free + PriceList.Count - Played}/{PriceList.Count}"),
            null => Text("今日剩余次数：%s1", 0),
        };
    }

    private void Press()
    {
        if (Price is not { } price || SecondsLeft <= 0)
            return;
        if (price == 0)
            Begin();
        else if (price > Save.GetDiamond())
            ShopWay.AskRecharge(() => WindowUI.CloseWindow(Edition.Hub), question: "当前珍珠不足，是否前往充值？");
        else
            WindowUI.ShowWindow(WindowID.WindowID_PopWindow, new PopWindowProxy(new()
            {
                title = Text("UICommon_Tip"), content = Text("是否消耗%s1开始永生者游戏？", Text("需求货币数量", Currency.Diamonds, price)), LayerNum = 240, callback = Begin,
            }));
    }

    private void Begin()
    {
        var mode = STATION_TYPE.IMMORTAL;
        new ModeStart(mode, Edition.Hub) { Keys = 0 }.Begin(Tables.CarnivalWeeks.GetConf((int)mode, 0)?.BeginStageIndex ?? -1);
    }
}
