using Screens.Shared;

namespace Screens.Festivals;

/// <summary>The sheets of the page: the boxes that spins open, the rules, and the chance of each field.</summary>
public sealed partial class AprilFestTurntableCode
{
    [View]
    private SceneObject RewardBoxParent = null!, RewardBoxTran = null!,
        RewardBoxCopy = null!, RewardShowPanel = null!, RewardShowCopy = null!;
    [View] private ButtonCtrl BoxCloseBtn = null!, RewardShowCloseBtn = null!, TipsCloseBtn = null!;
    [View] private ProgressTextCtrl BoxProgress = null!;
    [View] private ScrollView RewardShowScroll = null!, ChanceScroll = null!;
    [View]
    private Label BoxTitleText = null!, RuleAndChanceTitle = null!,
        RuleInfoText = null!, RuleToggleText = null!, ChanceToggleText = null!;
    [View] private SceneObject RuleAndChanceParent = null!, RuleInfoParent = null!, ChanceParent = null!, ChanceCopyItem = null!;
    [View] private Toggle RuleToggle = null!, ChanceToggle = null!;

    private RewardTips rewardTips = null!;
    private RewardLines chances = null!;
    private ScoreBoxStrip boxes = null!;
    private Sheet boxSheet = null!;

    private void InitSheets()
    {
        rewardTips = new(RewardShowPanel, RewardShowCloseBtn, RewardShowScroll.Content!.SceneObject, RewardShowCopy);
        boxes = new(RewardBoxTran, RewardBoxCopy, BoxProgress, rewardTips, "积分：%s1");
        chances = new(ChanceScroll.Content!.SceneObject, ChanceCopyItem);
        boxSheet = AddSheet(RewardBoxParent, BoxCloseBtn);
        BoxRewardBtn.onClick = () =>
        {
            boxSheet.Open();
            boxes.Show(ScoreBoxes.PetalWheel);
        };
        TipsBtn?.onClick = AddSheet(RuleAndChanceParent, TipsCloseBtn).Open;
        RuleToggle.ValueChanged = isOn =>
        {
            SoundManager.Instance?.PlayOnce(Sounds.Page);
            ShowRules(isOn);
        };
        ShowRules(true);
    }

    private void WriteSheets()
    {
        BoxTitleText.Text = Text("额外奖励");
        RuleAndChanceTitle.Text = Text("小节日转盘规则");
        RuleInfoText.Text = Text("小节日转盘规则文字描述");
        RuleToggleText.Text = Text("转盘规则");
        ChanceToggleText.Text = Text("转盘概率");
        ShowChances();
    }

    private void ShowRules(bool isOn)
    {
        RuleInfoParent.SetActive(isOn);
        ChanceParent.SetActive(!isOn);
    }

    private void FillBoxes()
    {
        if (Tables.FestivalScore.GetBeanById(ScoreBoxes.PetalWheel) is { } row)
        {
            BoxRewardProgress.max = row.ScoreMax;
            BoxRewardProgress.current = Math.Min(row.ScoreMax, Save.Events.PointsOf(ScoreBoxes.Of(ScoreBoxes.PetalWheel)!));
        }

        UpdateRedNode(BoxRewardRed, Save.Events.HasBox(ScoreBoxes.Of(ScoreBoxes.PetalWheel)!), RedNodeType.eWarning);
        if (boxSheet.IsOpen)
            boxes.Show(ScoreBoxes.PetalWheel);
    }

    /// <summary>Lists the chance of each prize. The weights are ten-thousandths, and the player reads whole percents.</summary>
    private void ShowChances()
    {
        var weights = (Wheel?.SingleDrop0).ByKey(static entry => entry.IntValue);
        var prizes = (Wheel?.ShowRewardList ?? [])
            .Where(entry => weights.ContainsKey(entry.KeyInt))
            .OrderBy(static entry => entry.KeyInt)
            .ToArray();
        var rewards = prizes.Rewards();
        chances.Show(rewards, index => $"{Text("数量：%s1", rewards[index].count)}   {weights[prizes[index].KeyInt] / 100}%");
    }
}
