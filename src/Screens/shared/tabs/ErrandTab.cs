namespace Screens.Shared;

/// <summary>Tasks for each day of an event, with a tab for each day. The days that are still to come are locked.</summary>
public abstract partial class ErrandTab : EventTab
{
    [View] private List<Toggle> DayToggleList = [];
    [View] private List<Image> DayToggleImgList = [];
    [View] private List<Label> DayToggleTextList = [];
    [View] private List<RedNodeCtrl> DayToggleRedList = [];

    protected abstract QuestSource Source { get; }

    /// <summary>The day whose tasks are shown, from 0.</summary>
    protected int Day { get; private set; }

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        foreach (var (day, label) in DayToggleTextList.Index())
            label.Text = Text("第几天", day + 1);
    }

    /// <summary>Whether a task of a day can be handed in.</summary>
    /// <param name="type">The kind of tasks that count; -1 for any.</param>
    protected virtual bool HasReward(int day, int type = -1) => Save.Events.HasQuestReward(Source, day, type);

    protected override void OnInit()
    {
        base.OnInit();
        foreach (var (day, toggle) in DayToggleList.Index())
            toggle.ValueChanged = isOn =>
            {
                if (isOn && day != Day)
                    TurnToDay(day);
            };
    }

    protected override void OnOpen()
    {
        Day = Math.Min(Save.Events.DaysOpen(Source.Event), DayToggleList.Count - 1);
        foreach (var (day, toggle) in DayToggleList.Index())
            toggle.SetQuietly(day == Day);
        base.OnOpen();
    }

    protected override void Fill(bool isOpening)
    {
        var today = Save.Events.DaysOpen(Source.Event);
        foreach (var (day, toggle) in DayToggleList.Index())
        {
            toggle.Interactable = day <= today;
            DayToggleImgList[day].PaintMode = day <= today ? PaintMode.Normal : PaintMode.Gray;
            DayToggleRedList[day].ShowWarning(HasReward(day));
        }
    }

    private void TurnToDay(int day)
    {
        Day = day;
        Fill(isOpening: true);
    }
}
