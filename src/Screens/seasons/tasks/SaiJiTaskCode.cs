using Screens.Shared;

namespace Screens.Seasons;

/// <summary>The daily and weekly tasks of a season.</summary>
public partial class SaiJiTaskCode : SeasonPage
{
    [View] private Toggle DayBtn = null!, WeekBtn = null!;
    [View] private Label DayBtnText = null!, WeekBtnText = null!, TaskTitleText = null!;
    [View] private RedNodeCtrl DayBtnRed = null!, WeekBtnRed = null!;
    [View] private SaiJiQuestInfinity mTaskInfinity = null!;
    [View] private SceneObject TaskCopyItyem = null!;

    private int type;

    protected override EventPage PageInfo => new(Edition.Season);

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        DayBtnText.Text = TypeName(SeasonEdition.DailyTask);
        WeekBtnText.Text = TypeName(SeasonEdition.WeeklyTask);
        TaskTitleText.Text = TypeName(type);
    }

    protected override void OnInit()
    {
        base.OnInit();
        DayBtn.ValueChanged = isOn => SwitchType(isOn, SeasonEdition.DailyTask);
        WeekBtn.ValueChanged = isOn => SwitchType(isOn, SeasonEdition.WeeklyTask);
    }

    protected override void OnOpen()
    {
        type = SeasonEdition.DailyTask;
        DayBtn.SetQuietly(true);
        WeekBtn.SetQuietly(false);
        base.OnOpen();
    }

    protected override void Fill(bool isOpening)
    {
        ShowBadges();
        mTaskInfinity.Show(TaskCopyItyem, Edition.TasksOf(type),
            (row, task) => row.Show(Edition.Quests, task, Edition.HubWindow), isOpening);
    }

    private static string TypeName(int type) => Text(type == SeasonEdition.DailyTask ? "日常任务" : "周常任务");

    private void ShowBadges()
    {
        UpdateRedNode(DayBtnRed, Edition.HasTaskOf(SeasonEdition.DailyTask), RedNodeType.eWarning);
        UpdateRedNode(WeekBtnRed, Edition.HasTaskOf(SeasonEdition.WeeklyTask), RedNodeType.eWarning);
    }

    private void SwitchType(bool isOn, int newType)
    {
        if (!isOn || type == newType)
            return;
        type = newType;
        Fill(isOpening: true);
        OnLanguageChange();
    }
}

public sealed class SaiJiTask2Code : SaiJiTaskCode;
