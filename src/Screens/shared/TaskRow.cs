using System.Numerics;

namespace Screens.Shared;

/// <summary>One task of an event: how far the player is, what it gives, and a button that claims it or leads to where it is done.</summary>
public abstract partial class TaskRow : Component
{
    [View] private Label QuestDescText = null!, GetRewardText = null!;
    [View(Optional = true)] private Label? JingDuText;
    [View] private ButtonCtrl GetRewardBtn = null!;
    [View] private Image GetRewardBtnImg = null!;
    [View] private RedNodeCtrl GetRewardRed = null!;
    [View] private SceneObject RewardTran = null!;
    [View] private RewardZhanShiOne RewardCopyItem = null!;

    private RewardCells cells = null!;

    protected QuestSource Source { get; private set; } = QuestSource.Kites;

    protected EventQuest Quest { get; private set; } = new();

    /// <summary>Where the last of the rewards is shown.</summary>
    protected Vector3 LastRewardPosition => cells.LastPosition;

    /// <summary>Whether the event is over, and no longer counts what the player does.</summary>
    protected virtual bool IsOver => !Save.IsCarnivalOpen(Source.Event);

    /// <summary>Whether the rewards have to fit into the bag. Those of other tasks come by letter if they don't.</summary>
    protected virtual bool NeedsRoom => false;

    /// <param name="hostWindow">The window that closes when the player goes to where the task is done.</param>
    public void Show(QuestSource source, EventQuest quest, WindowID hostWindow)
    {
        Source = source;
        Quest = quest;
        var target = QuestSource.GetQuestNeedNum(quest);
        var done = source.GetQuestNowNum(Save.RunData, quest);
        QuestDescText.Text = Describe(target, $"{done}/{target}");
        JingDuText?.Text = ProgressText(done, target);
        var state = source.StateOf(Save.RunData, quest.ID);
        ShowButton(state, new(quest));
        cells.Show(Rewards(), areTaken: state == QuestSource.Taken);
        GetRewardBtn.onClick = () => Press(new(quest), hostWindow);
    }

    /// <summary>Whether the button leads to where the task is done. Usually it says so even before the building there stands.</summary>
    protected virtual bool ShowsGoTo(GoTo link) => link.Exists;

    protected virtual string ProgressText(int done, int target) => Text("进度：%s1", $"{done}/{target}");

    /// <summary>What the button says and does.</summary>
    protected virtual void ShowButton(int state, GoTo link)
    {
        if (state == QuestSource.Done)
            ShowButton("可领取", isOn: true, hasBadge: true);
        else if (state == QuestSource.Taken)
            ShowButton("已领取", isOn: false, hasBadge: false);
        else if (ShowsGoTo(link))
            ShowButton(IsOver ? "已结束" : "前往", isOn: link.IsReachable && !IsOver, hasBadge: false, isLink: true);
        else
            ShowButton("领取", isOn: false, hasBadge: false);
    }

    /// <param name="isLink">Whether the button leads to another window, and does not claim anything.</param>
    protected void ShowButton([TextId] string text, bool isOn, bool hasBadge, bool isLink = false)
    {
        GetRewardText.Text = Text(text);
        ButtonLooks.Show(GetRewardBtnImg, isLink);
        GetRewardBtn.SetEnable(isOn);
        GetRewardRed.ShowWarning(hasBadge);
    }

    protected virtual void Press(GoTo link, WindowID hostWindow)
    {
        var state = Source.StateOf(Save.RunData, Quest.ID);
        if (state == QuestSource.Done)
            Claim();
        else if (state != QuestSource.Taken && link.IsReachable)
            link.Follow(hostWindow);
    }

    protected void Claim()
    {
        if (NeedsRoom && !BagRoom.CheckFor(Quest.RewardList.Rewards()))
            return;
        SoundManager.Instance?.PlayUI(Source.ClaimSound);
        Source.Claim(Save.base_lg, Quest.ID);
        OnClaimed();
    }

    /// <summary>Called when the player has claimed the rewards.</summary>
    protected virtual void OnClaimed()
    {
    }

    protected override void Awake() => cells = new(RewardTran, RewardCopyItem);

    protected virtual List<LocalSave.RewardData> Rewards() => Source.Rewards(Quest);

    /// <summary>Describes the task. If it has no text of its own, the text of its type is used.</summary>
    protected virtual string Describe(int target, string count)
    {
        var textID = string.Format(Source.Words, Quest.ID);
        return LanguageManager.Instance.IshaveStrByID(textID)
            ? Text(textID, count)
            : Text(string.Format(Source.Words, Quest.Type).Replace("ID_", "Type_"), target);
    }
}
