/*
 * Shows the tasks of the chosen day in a scrolling list, and the score boxes above a shared panel
 * of reward tips. OnInit builds the helpers once, Fill hands them fresh data from the save, and
 * OnClose hides the tips. The list, the boxes and the day choice rest on the shared classes, to
 * which this page supplies its quest source and event.
 */
using Screens.Shared;

namespace Screens.Festivals;

public sealed class AprilQuestItem : TaskRow
{
    protected override bool NeedsRoom => true;
}

public sealed class AprilFestQuestItemInfinity : InfinityBase<AprilQuestItem>;

/// <summary>The page with the tasks of the small festival, and with the boxes that their petals open.</summary>
public sealed partial class AprilQuestCode : ErrandTab
{
    [View] private AprilFestQuestItemInfinity mItemInfinity = null!;
    [View] private SceneObject QuestItemCopy = null!;
    [View] private ProgressTextCtrl mProgress = null!;
    [View] private SceneObject RewardBoxTran = null!, RewardBoxCopy = null!, RewardShowPanel = null!, RewardShowCopy = null!;
    [View] private ScrollView RewardShowScroll = null!;
    [View] private ButtonCtrl RewardShowCloseBtn = null!;

    private RewardTips rewardTips = null!;
    private ScoreBoxStrip boxes = null!;

    protected override EventPage PageInfo { get; } = new(GameEvent.BlossomErrands, "春节庆典", Rules: "小节日庆典规则");

    protected override QuestSource Source => QuestSource.BlossomErrands;

    protected override void OnInit()
    {
        base.OnInit();
        // Made before the boxes, because the strip takes this panel in its constructor.
        rewardTips = new(RewardShowPanel, RewardShowCloseBtn, RewardShowScroll.Content!.SceneObject, RewardShowCopy);
        boxes = new(RewardBoxTran, RewardBoxCopy, mProgress, rewardTips, "积分：%s1");
    }

    protected override void OnClose()
    {
        base.OnClose();
        rewardTips.Hide();
    }

    protected override void Fill(bool isOpening)
    {
        base.Fill(isOpening);
        boxes.Show(ScoreBoxes.BlossomErrands);
        // Only quests whose DelayDay equals the chosen Day are listed, in the order that
        // Source.Sort gives.
        mItemInfinity.Show(QuestItemCopy, Source.Sort(Save.RunData, Source.Quests.Where(quest => quest.DelayDay == Day)),
            (row, quest) => row.Show(Source, quest, WindowID.WindowID_AprilFestUI), isOpening);
    }
}
