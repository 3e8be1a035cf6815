namespace Screens.Shared;

/// <summary>A page on which points open boxes, with a ranking of the players who have the most points.</summary>
/// <param name="pointsText">The text id into which the player's points are written.</param>
/// <param name="prizeText">The text id over the rewards of the ranking; empty if it has none.</param>
public abstract partial class ScoreTab([TextId] string pointsText, [TextId] string prizeText = "") : EventTab
{
    private const int RankEffect = 10008550;

    [View] private ButtonCtrl RankBtn = null!, RankCloseBtn = null!, RewardShowCloseBtn = null!;
    [View] private Label RankTitleText = null!, Rank_Text = null!, Name_Text = null!,
        Value_Text = null!, Reward_Text = null!, MyRankText = null!;
    [View] private SceneObject RewardBoxTran = null!, RewardBoxCopy = null!, RewardShowPanel = null!, RewardShowCopy = null!,
        RankInfoPanel = null!, RankCopyItem = null!, RankCopyItem2 = null!, MyRankTran = null!;
    [View] private ScrollView RewardShowScroll = null!;
    [View] private ProgressTextCtrl mProgress = null!;
    [View] private Transform RankEffectTran = null!;
    [View] private List<SceneObject> mRankTranList = [];
    [View] private FestivalRankItemInfinity mRankInfinity = null!;

    private readonly EffectLoader rankLight = new();
    private RewardTips rewardTips = null!;
    private ScoreBoxStrip boxes = null!;
    private Sheet rankSheet = null!;
    private RankPanel ranks = null!;

    /// <summary>The type of the ranking.</summary>
    protected abstract int RankType { get; }

    /// <summary>The kind of points that open the boxes.</summary>
    protected abstract int BoxType { get; }

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        RankTitleText.Text = Text("排行榜");
        Rank_Text.Text = Text("排名");
        Name_Text.Text = Text("名字");
        Value_Text.Text = Text("积分");
        MyRankText.Text = Text("我的排名");
        Reward_Text.Text = prizeText.Length > 0 ? Text(prizeText) : "";
    }

    protected override void OnInit()
    {
        base.OnInit();
        rewardTips = new(RewardShowPanel, RewardShowCloseBtn, RewardShowScroll.Content!.SceneObject, RewardShowCopy);
        boxes = new(RewardBoxTran, RewardBoxCopy, mProgress, rewardTips, pointsText);
        rankSheet = AddSheet(RankInfoPanel, RankCloseBtn);
        ranks = new(mRankInfinity, RankCopyItem, MyRankTran, (mRankTranList, RankCopyItem2));
        RankBtn.onClick = OnOpenRankPanel;
    }

    protected override void OnClose()
    {
        base.OnClose();
        rewardTips.Hide();
        rankLight.StopLoad();
    }

    protected override void Fill(bool isOpening)
    {
        boxes.Show(BoxType);
        if (rankSheet.IsOpen)
            ranks.Show(RankType, scrollsToTop: false);
    }

    private void OnOpenRankPanel()
    {
        rankSheet.Open();
        rankLight.PlayUIEffect(RankEffect, RankEffectTran);
        ranks.Open(RankType);
    }
}
