/*
 * Runs a window with two tabs, the day's quests with their reward boxes and the achievements. The
 * hub switches tabs and calls Changed, which hides the tips, sets the title and fills the list of
 * the current tab; notifications fill it again without scrolling. Points of a quest that was
 * handed in fly first, and arePointsFlying holds back the boxes until they arrive. OnClose stops
 * the clock, closes the boxes and leaves the hub.
 */
using Mvc.Patterns;
using Screens.Shared;
using static Game.App.NotifyConst;

namespace Screens.Quests;

/// <summary>The day's quests with their boxes, and achievements.</summary>
[Window(WindowID.WindowID_Achievement, "AchievementUI/AchievementPanel")]
[Listens(Achieve_Updata_OnCall, Quest_Updata_OnCall, Get_QuestBoxReward_OnCall, QuestExp_FlyComplete_OnCall)]
public sealed partial class AchievementUICtrl : MediatorCtrlBase
{
    private const int QuestTab = 0, AchieveTab = 1;

    [View] private Label TitleText = null!, AchieveText = null!, QuestText = null!, DailyTimeText = null!, mNowExpText = null!;
    [View] private Toggle AchieveBtn = null!, QuestBtn = null!;
    [View] private ButtonCtrl CloseBtn = null!, RewardTipsCloseBtn = null!;
    [View] private SceneObject QuestParent = null!, AchieveParent = null!, QuestCopyItem = null!,
        AchieveCopyItem = null!, RewardTipsPanel = null!, TipsRewardParent = null!, TipsRewardCopy = null!;
    [View] private Image mNowExpIcon = null!;
    [View] private QuestItemInfinity mQuestInfinity = null!;
    [View] private AchieveItemInfinity mAchieveInfinity = null!;
    [View] private QuestBoxItem mBoxCopyItem = null!;
    [View] private SceneObject mBoxGrid = null!;

    private readonly Countdown clock = new();
    private CopiedCells<QuestBoxItem> boxes = null!;
    private RewardTips rewardTips = null!;
    private TabHub hub = null!;
    private bool arePointsFlying; // of a quest that was handed in; the boxes wait for them

    public override void OnLanguageChange()
    {
        AchieveText.Text = Text("成就");
        QuestText.Text = Text("每日任务");
        // The title depends on the current tab, which is why a change of tab calls this method as
        // well.
        TitleText.Text = Text(hub.Current == AchieveTab ? "成就" : "每日任务");
    }

    public override void OnHandleNotification(INotification notification)
    {
        // Cleared before Fill, so that this very notification already redraws the boxes with the
        // points that have arrived.
        if (notification.Name == QuestExp_FlyComplete_OnCall)
            arePointsFlying = false;
        // A box that was opened shows it at once.
        Fill(scrollsToTop: false, showsBoxes: !arePointsFlying || notification.Name == Get_QuestBoxReward_OnCall);
        hub.ShowBadges();
    }

    protected override void OnInit()
    {
        boxes = new(mBoxCopyItem, mBoxGrid);
        rewardTips = new(RewardTipsPanel, RewardTipsCloseBtn, TipsRewardParent, TipsRewardCopy, showsQuality: true);
        hub = new(
            new Tab(QuestTab, QuestBtn, () => new(View: null, QuestParent))
            {
                IsDue = static () => Save.Badges.HasQuestBox() || Save.Badges.HasQuest(),
            },
            new Tab(AchieveTab, AchieveBtn,
                () => Save.achieve_lg.GetAchieveBox().AchieveList.IsEmpty() ? null : new(View: null, AchieveParent))
            {
                IsDue = static () => Save.Badges.HasAchievement(),
            })
        {
            Changed = _ =>
            {
                // The tips belong to a reward in the list that is being left.
                rewardTips.Hide();
                OnLanguageChange();
                Fill(scrollsToTop: true, showsBoxes: true);
            },
        };
        ClosePanelAction = CloseBtn.onClick = static () => WindowUI.CloseWindow(WindowID.WindowID_Achievement);
    }

    protected override void OnOpen()
    {
        // If the flag were still set from an earlier opening, notifications would go on skipping
        // the boxes.
        arePointsFlying = false;
        // Without arguments the quests come first. Numbers out of range go to the nearest tab: -1
        // gives 0, and 5 gives 1.
        hub.Open(Math.Clamp(QuestGotoProxy.Arguments?.ChildIndex ?? QuestTab, QuestTab, AchieveTab));
        // The countdown passes this same method as its end action, so at midnight it starts again
        // for the next day.
        InitQuestTime();
    }

    protected override void OnClose()
    {
        clock.Stop();
        rewardTips.Hide();
        foreach (var box in boxes.Shown)
            box.onClose();
        hub.Leave();
        // The request for a tab is dropped with the window, so that it doesn't decide the tab of a
        // later opening.
        Facade.Instance.RemoveProxy(QuestGotoProxy.NAME);
    }

    private void Fill(bool scrollsToTop, bool showsBoxes)
    {
        if (hub.Current == AchieveTab)
        {
            // Achievements have no boxes, so this branch ends before they are drawn.
            mAchieveInfinity.Show(AchieveCopyItem, GoalLists.GetAchieveIfoList(),
                (row, achievement) => row.InitAchiveData(achievement, ShowTipsRewardPanel), scrollsToTop);
            return;
        }

        // The row gets the icon of the points and a callback that sets arePointsFlying;
        // QuestExp_FlyComplete_OnCall clears it again.
        mQuestInfinity.Show(QuestCopyItem, GoalLists.GetQuestInfoList(),
            (row, quest) => row.InitQuestData(quest, mNowExpIcon.Transform, () => arePointsFlying = true), scrollsToTop);
        if (showsBoxes)
            InitQuestBoxInfo();
    }

    private void InitQuestBoxInfo()
    {
        var rows = Tables.QuestReward.GetAllBeans();
        // Each box also gets the row before its own: box 2 gets row 1. For box 0 the index is -1,
        // for which ElementAtOrDefault gives null instead of failing.
        boxes.Show([.. rows.Index()], (box, row) => box.InitData(row.Index, row.Item, rows.ElementAtOrDefault(row.Index - 1)));
        mNowExpText.Text = Save.quest_lg.GetQuestBox().DailyExp.ToString();
    }

    private void ShowTipsRewardPanel(IReadOnlyList<LocalSave.RewardData> rewards, Transform anchor) => rewardTips.Show(rewards, anchor);

    /// <summary>Shows how long it is until the next day.</summary>
    private void InitQuestTime() => clock.Start(TimeAPI.SecondsUntilMidnight(), secondsLeft =>
    {
        var time = Amounts.TimeLeft(secondsLeft);
        // In languages written from right to left the time is put before the caption.
        DailyTimeText.Text = LanguageManager.Instance.IsNeedRightToLeft ? time + Text("剩余时间：") : Text("剩余时间：") + time;
    }, InitQuestTime);
}
