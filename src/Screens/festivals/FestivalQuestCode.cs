/*
 * Lists a festival's tasks by day and kind, and runs the one box that grows with their points.
 * Fill settles the kind first, then lists its tasks, then draws the box, since the list depends on
 * the kind. ReachedStep turns the points into a step of the box, from which the picture, the
 * level, the time text and the claim all follow. The last points and step are kept between fills
 * to tell when an effect should play. A claim goes to the server through OnBoxClick.
 */
using ClientLogic.Common.ConfigBase;
using Screens.Shared;

namespace Screens.Festivals;

public sealed class FestivalQuestItem : TaskRow
{
    protected override bool NeedsRoom => true;
}

public sealed class FestivalQuestItemInfinity : InfinityBase<FestivalQuestItem>;

/// <summary>
/// The page with the tasks of a great festival, by day and kind. Their points improve a box, which the player claims after the last day.
/// </summary>
public sealed partial class FestivalQuestCode : ErrandTab, IFestivalPage
{
    private const int PointsEffect = 10008292, BetterBoxEffect = 10008299;

    private static readonly Color chosenColor = new(60 / 255f, 26 / 255f, 20 / 255f);

    [View] private FestivalQuestItemInfinity mItemInfinity = null!;
    [View]
    private SceneObject QuestItemCopy = null!, TypeToggleGroup = null!, TypeToggleCopy = null!,
        ProgressEffectTran = null!, RewardShowPanel = null!, RewardShowCopy = null!;
    [View] private ProgressTextCtrl mProgress = null!;
    [View] private ButtonCtrl mRewardBoxBtn = null!, RewardShowCloseBtn = null!;
    [View] private Image mRewardBoxImg = null!;
    [View] private Label mRewardBoxTime = null!, mRewardBoxLevel = null!;
    [View] private RedNodeCtrl mRewardBoxRed = null!;
    [View] private ScrollView RewardShowScroll = null!;

    private readonly List<SceneObject> kindTabs = [];
    private readonly EffectLoader pointsLight = new(), betterLight = new(), openLight = new() { IsBehind = true };
    private RewardTips rewardTips = null!;
    /// <summary>
    /// In each of these, -1 stands for none yet: no kind chosen, or no points seen since the page
    /// opened.
    /// </summary>
    private int kind = -1, lastPoints = -1, lastStepPoints = -1;

    public FestivalEdition Edition { get; set; } = FestivalEdition.Kites;

    protected override EventPage PageInfo =>
        new(Source.Event, "春节庆典" + Edition.Letter, Rules: $"春节庆典{Edition.Letter}规则", ClaimsEvent: Edition.Festival);

    protected override QuestSource Source => Edition.Quests;

    private ScoreBoxes Box => ScoreBoxes.Of(Edition.QuestBoxType)!;

    /// <summary>
    /// Null when the table has no row for this box. ReachedStep is then null too, which is why code
    /// that has found a step may use the row without a check.
    /// </summary>
    private FestivalScore? ScoreRow => Tables.FestivalScore.GetBeanById(Edition.QuestBoxType);

    /// <summary>The best step of the box that the points have reached; null before the first.</summary>
    private DBCKeyValue? ReachedStep =>
        ScoreRow?.ScoreRewardList?.Where(step => step.IntValue <= Save.Events.PointsOf(Box)).MaxBy(static step => step.IntValue);

    /// <summary>
    /// The box has a countdown of its own, which is renewed along with that of the page.
    /// </summary>
    public override void InitLeftTime()
    {
        base.InitLeftTime();
        ShowBoxTime();
    }

    /// <summary>Whether a task of a day and kind has a reward to claim, even on the last day, which has no new tasks.</summary>
    /// <param name="type">The kind; -1 for all kinds.</param>
    protected override bool HasReward(int day, int type = -1) => Edition.HasErrand(day, type);

    protected override void OnInit()
    {
        base.OnInit();
        rewardTips = new(RewardShowPanel, RewardShowCloseBtn, RewardShowScroll.Content!.SceneObject, RewardShowCopy);
        mRewardBoxBtn.onClick = OnBoxClick;
        // The template stays hidden; ShowKindTabs activates the copies made from it.
        TypeToggleCopy.SetActive(false);
    }

    protected override void OnOpen()
    {
        // Makes the next fill a mere starting point, so no effect plays for points won before the
        // page was opened.
        lastPoints = lastStepPoints = -1;
        base.OnOpen();
    }

    protected override void OnClose()
    {
        base.OnClose();
        rewardTips.Hide();
        foreach (var light in (ReadOnlySpan<EffectLoader>)[pointsLight, betterLight, openLight])
            light.StopLoad();
    }

    protected override void Fill(bool isOpening)
    {
        base.Fill(isOpening);
        List<EventQuest> today = [.. Source.Quests.Where(quest => quest.DelayDay == Day)];
        // Must come before the list, which filters by the kind that this call may change.
        ShowKindTabs([.. today.Select(static quest => quest.Type).Distinct().Order()], isOpening);
        // Tasks that the save has no record of are left out, though their kind still gets a tab.
        mItemInfinity.Show(QuestItemCopy,
            Source.Sort(Save.RunData, today.Where(quest => quest.Type == kind && Source.Find(Save.RunData, quest.ID) is not null)),
            (row, quest) => row.Show(Source, quest, Edition.Window), isOpening);
        ShowBox();
    }

    private void ShowKindTabs(List<int> kinds, bool isOpening)
    {
        // A kind survives a refresh only if the day has it. With kinds 1, 2 and 4, a chosen 4
        // stays, while a 3 falls back to 1. A day without tasks gives -1.
        if (isOpening || !kinds.Contains(kind))
            kind = kinds.Count > 0 ? kinds[0] : -1;
        // Tabs are reused and only ever added. After a day with four kinds, a day with two hides
        // the last two tabs.
        while (kindTabs.Count < kinds.Count)
            kindTabs.Add(TypeToggleCopy.Copy(TypeToggleGroup));
        foreach (var (index, tab) in kindTabs.Index())
        {
            tab.SetActive(index < kinds.Count);
            if (index >= kinds.Count || tab.GetComponent<Toggle>() is not { } toggle)
                continue;
            var tabKind = kinds[index];
            // Taken off before the toggle is set, so that a handler made for another day's kind
            // can't run. The new one then holds the kind that the tab has now.
            toggle.ValueChanged = null;
            toggle.SetQuietly(tabKind == kind);
            toggle.ValueChanged = isOn => ChooseKind(isOn, tabKind);
            var label = tab.FindDeep("Text_Value")!.GetComponent<Label>()!;
            label.Text = Text($"{(Edition.Letter.Length > 0 ? "新" : "")}节日任务类型_{tabKind}");
            label.Color = tabKind == kind ? chosenColor : Color.White;
            UpdateRedNode(tab.FindDeep("RedNode")?.GetComponent<RedNodeCtrl>(), HasReward(Day, tabKind), RedNodeType.eWarning);
        }
    }

    private void ChooseKind(bool isOn, int chosenKind)
    {
        // Ignores the toggle that goes off and a repeated choice, so a switch between kinds
        // refreshes the page once.
        if (!isOn || chosenKind == kind)
            return;
        kind = chosenKind;
        Refresh();
    }

    private void ShowBox()
    {
        var step = ReachedStep;
        // No step counts as 0 points here, the same as a first step at 0, so going from none to
        // that step plays no effect.
        ShowProgress(step?.IntValue ?? 0);
        var isOpen = step is not null && Save.Events.CanTake(Box, step);
        mRewardBoxImg.PaintMode = step is null ? PaintMode.Gray : PaintMode.Normal;
        // The order of the cases matters: 0 and the maximum have names of their own, and other
        // steps show their points. If the maximum is 300, a step at 100 reads as a box of 100
        // points and the one at 300 as the final box.
        mRewardBoxLevel.Text = step?.IntValue switch
        {
            null => "",
            0 => Text("初级宝箱"),
            var points when points == ScoreRow!.ScoreMax => Text("终级宝箱"),
            var points => Text("%s1积分宝箱", points),
        };
        mRewardBoxLevel.Transform.Parent?.SceneObject.SetActive(step is not null);
        ShowBoxTime();
        UpdateRedNode(mRewardBoxRed, isOpen, RedNodeType.eWarning);
        // KeyInt of the step, not its points, selects the picture, and below also the light and
        // the rewards.
        if (step is not null && ScoreRow!.RewardBoxIcon.EntryAt(step.KeyInt)?.StrValue is { } sprite)
            SpriteManager.GetMain(sprite, mRewardBoxImg);
        // The light runs only while the box can be claimed, so a refresh after the claim stops it.
        if (isOpen && ScoreRow!.RewardBoxEffect.EntryAt(step!.KeyInt) is { IntValue: var shine })
            openLight.PlayUIEffect(shine, mRewardBoxBtn.Transform, playSound: false);
        else
            openLight.StopLoad();
    }

    /// <summary>Shows the points, with an effect when there are more than before, and another when they reach a better box.</summary>
    private void ShowProgress(int stepPoints)
    {
        var points = Save.Events.PointsOf(Box);
        mProgress.max = ScoreRow?.ScoreMax ?? 0;
        // Capped for the bar alone; the comparison below uses the full points, so the light still
        // plays beyond the maximum.
        mProgress.current = Math.Min(points, ScoreRow?.ScoreMax ?? 0);
        if (lastPoints >= 0 && points > lastPoints)
            PlayProgressEffect();
        // Going from 90 to 120 points past a step at 100 plays both effects; from 120 to 130, only
        // the one for points.
        if (lastStepPoints >= 0 && stepPoints > lastStepPoints)
            betterLight.PlayUIEffect(BetterBoxEffect, mRewardBoxBtn.Transform);
        lastPoints = points;
        lastStepPoints = stepPoints;
    }

    /// <summary>Says when the box can be claimed.</summary>
    private void ShowBoxTime() => mRewardBoxTime.Text = ReachedStep is { } step ? BoxTimeText(step) : "";

    private string BoxTimeText(DBCKeyValue step)
    {
        // Tested first, so a claimed box never shows a countdown. The time comes last, and is
        // empty once the event is over.
        if (Box.IsTaken(Save.RunData, box: 0))
            return Text("已领取");
        if (Save.Events.CanTake(Box, step))
            return Text("可领取");
        var secondsLeft = SecondsUntilEnd(Source.Event);
        return secondsLeft > 0 ? Text("%s1后可领取", Amounts.TimeLeft(secondsLeft, isShort: true)) : "";
    }

    private void PlayProgressEffect() => pointsLight.PlayUIEffect(PointsEffect, ProgressEffectTran.Transform);

    /// <summary>
    /// Claims the box, or shows what is in it. The player is asked first if tasks still have rewards, which he would lose.
    /// </summary>
    private void OnBoxClick()
    {
        // Before any step is reached, the lowest one stands in, so the player can still see what
        // the box may hold. Without steps in the table, a click does nothing.
        if ((ReachedStep ?? ScoreRow?.ScoreRewardList?.MinBy(static step => step.IntValue)) is not { } step)
            return;
        // A box that can't be taken, whether too early or already claimed, only shows its rewards.
        if (!Save.Events.CanTake(Box, step))
            rewardTips.Show(ScoreRow!.ShowReward.EntriesAt(step.KeyInt).Rewards(), mRewardBoxBtn.Transform, new(0, -200));
        else if (Edition.HasErrand())
            WindowUI.Ask(new() { content = Text("春节庆典宝箱领取确认描述"), callback = Claim });
        else
            Claim();

        // Shared by the direct claim and the confirmed one, so both send the same request.
        void Claim() => Save.base_lg.FestivalLottery_BoxExchange(Box.Type, selectIndex: -1);
    }
}
