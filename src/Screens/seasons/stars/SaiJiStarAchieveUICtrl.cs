using Screens.Shared;

namespace Screens.Seasons;

/// <summary>The feats for battles with stars. Claimed feats allow the player more stars.</summary>
[Window(WindowID.WindowID_SaiJiStarAchieveUI, "XinSaiJi/SaiJiXingJiChengJiuPanel")]
[Listens(NotifyConst.On_Festival_GetScoreReward_OnCall)]
public partial class SaiJiStarAchieveUICtrl(SeasonEdition season) : MediatorCtrlBase
{
    private const int StarTrackOffset = 10; // from the first track of a season to the one for its stars

    [View] private ButtonCtrl CloseBtn = null!, RewardShowCloseBtn = null!;
    [View] private Label TitleText = null!, TargetText = null!, SaiJiStarNumText = null!, NowPointText = null!;
    [View] private ProgressTextCtrl TargetProgress = null!, BoxRewardProgress = null!;
    [View] private SaiJiStarQuestInfinity mQuestInfinity = null!;
    [View] private SceneObject QuestCopyItem = null!, BoxRewardTran = null!,
        BoxRewardCopy = null!, RewardShowPanel = null!, RewardShowCopy = null!;
    [View] private ScrollView RewardShowScroll = null!;
    [View] private Transform PointEndTran = null!;

    private RewardTips rewardTips = null!;
    private ScoreBoxStrip boxes = null!;

    public SaiJiStarAchieveUICtrl() : this(SeasonEdition.A)
    {
    }

    public override void OnLanguageChange()
    {
        var seasonNumber = Tables.Season.GetBeanById(season.Row)?.SeasonTimes ?? -1;
        TitleText.Text = Text($"赛季{season.Letter}名称", seasonNumber);
        TargetText.Text = Text($"赛季{season.Letter}目标", seasonNumber);
    }

    /// <summary>Called when the points of a claimed feat have arrived.</summary>
    public override void OnHandleNotification(INotification notification) => ShowFeats(scrollsToTop: false);

    protected override void OnInit()
    {
        ClosePanelAction = CloseBtn.onClick = () => WindowUI.CloseWindow(season.StarQuestWindow);
        rewardTips = new(RewardShowPanel, RewardShowCloseBtn, RewardShowScroll.Content!.SceneObject, RewardShowCopy);
        boxes = new(BoxRewardTran, BoxRewardCopy, BoxRewardProgress, rewardTips)
        {
            TipOffset = new(-23, -230), // above the boxes the title would cover it
        };
    }

    protected override void OnOpen()
    {
        SaiJiStarNumText.Text = Save.RunData.SeasonGameStar.SeasonStar.ToString();
        ShowFeats(scrollsToTop: true);
    }

    protected override void OnClose() => rewardTips.Hide();

    private void ShowFeats(bool scrollsToTop)
    {
        var feats = season.TasksOf(SeasonEdition.StarTask);
        var doneCount = feats.Count(feat => season.Quests.StateOf(Save.RunData, feat.ID) == QuestSource.Taken);
        TargetProgress.max = Math.Max(1, feats.Count);
        TargetProgress.current = doneCount;
        TargetProgress.SetText($"{doneCount}/{feats.Count}");
        mQuestInfinity.Show(QuestCopyItem, feats, (row, feat) =>
        {
            row.PointTarget = PointEndTran;
            row.Show(season.StarTasks, feat, season.HubWindow);
        }, scrollsToTop);
        UpdateRewardBox();
    }

    private void UpdateRewardBox()
    {
        if (ScoreBoxes.Of(season.FirstTrack + StarTrackOffset) is not { } kind)
            return;
        boxes.Show(kind.Type);
        NowPointText.Text = Save.Events.PointsOf(kind).ToString();
    }
}

[Window(WindowID.WindowID_SaiJiStarAchieve2UI, "XinSaiJi2/SaiJiXingJiChengJiuPanel2")]
public sealed class SaiJiStarAchieve2UICtrl() : SaiJiStarAchieveUICtrl(SeasonEdition.B);

/// <summary>A feat for battles with stars.</summary>
public sealed class SaiJiStarQuestItem : SeasonBarRow
{
    /// <summary>Also closes the windows of the stars, which would cover the place to which the button leads.</summary>
    protected override void Press(GoTo link, WindowID hostWindow)
    {
        var leaves = Source.StateOf(Save.RunData, Quest.ID) == QuestSource.Running && link.IsReachable;
        base.Press(link, hostWindow);
        if (!leaves || Array.Find(SeasonEdition.All, edition => edition.HubWindow == hostWindow) is not { } season)
            return;
        WindowUI.CloseWindow(season.StarQuestWindow);
        WindowUI.CloseWindow(season.StarLevelWindow);
    }
}

public sealed class SaiJiStarQuestInfinity : InfinityBase<SaiJiStarQuestItem>;
