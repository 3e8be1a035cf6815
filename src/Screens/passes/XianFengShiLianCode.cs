namespace Screens.Passes;

/// <summary>The first trail: daily tasks, and some that can be done only once.</summary>
public sealed partial class XianFengShiLianCode()
    : PassTab(PassKind.Trail, QuestSource.Trail, CardProductRow, new(GameEvent.Trail, "先锋试炼", "先锋试炼广告语", "先锋试炼规则"))
{
    private const int CardProductRow = 10039;
    private const int DailyType = 0, OnceType = 1;

    [View] private Toggle AchieveBtn = null!;
    [View] private Label AchieveBtnText = null!;
    [View] private RedNodeCtrl AchieveBtnRed = null!;

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        AchieveBtnText.Text = Text("目标任务");
    }

    protected override void OnInit()
    {
        base.OnInit();
        RefreshWhenChosen(AchieveBtn);
    }

    protected override void Fill(bool isOpening)
    {
        base.Fill(isOpening);
        AchieveBtnRed.ShowWarning(Save.Events.HasQuestReward(QuestSource.Trail, type: OnceType));
    }

    protected override IEnumerable<EventQuest> ListedTasks(int today) => QuestSource.Trail.Quests.Where(quest =>
        quest.Type == (AchieveBtn.IsOn ? OnceType : DailyType) && quest.DelayDay <= today
            && QuestSource.Trail.Find(Save.RunData, quest.ID) is not null);
}
