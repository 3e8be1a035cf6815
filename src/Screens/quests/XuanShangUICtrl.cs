using Screens.Shared;

namespace Screens.Quests;

/// <summary>Boards of bounties: three quests each, a reward for all of them, and then the next board.</summary>
[Window(WindowID.WindowID_XuanShangUI, "MainUI/XuanShangUiPanel", IsPop = false)]
[Listens(NotifyConst.On_QuestMoney_Updata_OnCall, NotifyConst.Quest_Updata_OnCall)]
public sealed partial class XuanShangUICtrl : MediatorCtrlBase
{
    /// <summary>What the news of the boards says when a reward has been claimed. A higher number: the boards have been renewed.</summary>
    private const int RewardTakenChange = 2;

    private const float ChestSize = 70, LastChestSize = 80;
    private const int TitleEffect = 10008280, FirstBoxEffect = 10008281, BoxEffect = 10008282, DoneEffect = 10008285;

    [View] private ButtonCtrl CloseBtn = null!, RuleTipsBtn = null!, RuleCloseBtn = null!, RewardBoxBtn = null!,
        ReSetBtn = null!, AdvRewardCloseBtn = null!, RefuseBtn = null!, AdvSureBtn = null!;
    [View] private Label TitleText = null!, RuleTitleText = null!, RuleDescText = null!, TaskDescText = null!,
        RewardBoxText = null!, ReSetBtnText = null!, ReSetTimeText = null!, ReSetDescText = null!, AdvRewardTitle = null!,
        AdvRewardDescText = null!, AdvDescText = null!, SkipTipsText = null!, RefuseBtnText = null!, AdvSureBtnText = null!;
    [View] private SceneObject RuleTipsParent = null!, ReSetParent = null!, RewardParent = null!, TaskParentTran = null!,
        mToggleGroup = null!, BoxIconTran = null!, AdvRewardPanel = null!, NormalRewardParent = null!, AdvRewardParent = null!;
    [View] private Image RewardBoxImg = null!;
    [View] private CanvasGroup BoxIconCopy = null!;
    [View] private Toggle ToggleCopyItem = null!;
    [View] private XuanShangTaskItem TaskCopyItem = null!;
    [View] private RewardZhanShiOne RewardCopyItem = null!;
    [View] private RedNodeCtrl RewardBoxBtnRed = null!;
    [View] private ProgressTextCtrl mTaskProgress = null!;

    private readonly EffectLoader titleLight = new(), boxLight = new();
    private readonly Lights doneLights = new();
    private Sheet ruleSheet = null!, choiceSheet = null!;
    private CopiedCells<Toggle> tabs = null!;
    private CopiedCells<XuanShangTaskItem> tasks = null!;
    private CopiedCells<CanvasGroup> chests = null!;
    private RewardCells rewards = null!, rewardsWithoutVideo = null!, rewardsWithVideo = null!;
    private QuestMoney board = new();

    public override void OnLanguageChange()
    {
        TitleText.Text = RuleTitleText.Text = Text("悬赏令");
        RuleDescText.Text = Text("悬赏令规则描述");
        TaskDescText.Text = Text("完成悬赏任务可领取以下奖励");
        RewardBoxText.Text = Text("领取");
        ReSetBtnText.Text = Text("重置");
        ReSetDescText.Text = Text("悬赏令重置规则描述");
        AdvRewardTitle.Text = Text("观看广告");
        AdvRewardDescText.Text = Text("观看广告可额外获得一种奖励，是否观看？");
        AdvDescText.Text = Text("额外奖励");
        RefuseBtnText.Text = Text("直接领取");
        AdvSureBtnText.Text = Text("我都要");
        Fill();
    }

    public override void OnHandleNotification(INotification notification)
    {
        var change = notification is { Name: NotifyConst.On_QuestMoney_Updata_OnCall, Body: int boardChange } ? boardChange : 0;
        if (change == RewardTakenChange)
            WindowUI.ShowRewardSimple([.. PropCells.MergeEqual(Loot.InLastNotice()).Select(static reward => reward.ToDrop())]);
        else if (change > RewardTakenChange)
            SoundManager.Instance?.PlayUI(Sounds.Renew);
        // At midnight the player starts again with the first board.
        if (change > 0 || Bounties.StateOf(board.ID) is null)
            ChooseCurrentBoard();
        Fill();
    }

    protected override void OnInit()
    {
        ClosePanelAction = CloseBtn.onClick = static () => WindowUI.CloseWindow(WindowID.WindowID_XuanShangUI);
        ruleSheet = new(RuleTipsParent, RuleCloseBtn);
        choiceSheet = new(AdvRewardPanel, AdvRewardCloseBtn);
        RuleTipsBtn.onClick = ruleSheet.Open;
        tabs = new(ToggleCopyItem, mToggleGroup);
        tasks = new(TaskCopyItem, TaskParentTran);
        rewards = new(RewardParent, RewardCopyItem);
        rewardsWithoutVideo = new(NormalRewardParent, RewardCopyItem);
        rewardsWithVideo = new(AdvRewardParent, RewardCopyItem);
        chests = new(BoxIconCopy, BoxIconTran);
        RewardBoxBtn.onClick = TakeReward;
        RefuseBtn.onClick = Claim;
        AdvSureBtn.onClick = () =>
        {
            if (Bounties.IsComplete(board) && Save.Videos.DailyCounts(VideoFor.Bounty).Left > 0)
                Save.base_lg.ViewVideoStart(VideoFor.Bounty, board.ID);
        };
        ReSetBtn.onClick = RenewBoards;
    }

    protected override void OnOpen()
    {
        titleLight.PlayUIEffect(TitleEffect, TitleText.Transform);
        Save.Videos.Load(VideoFor.Bounty);
        ChooseCurrentBoard();
        Fill();
    }

    protected override void OnClose()
    {
        ruleSheet.Close();
        choiceSheet.Close();
        titleLight.StopLoad();
        boxLight.StopLoad();
        doneLights.StopAll();
    }

    /// <summary>Shows the board on which the player works, or the last one when all are done.</summary>
    private void ChooseCurrentBoard() =>
        board = Bounties.Boards.Find(static bounty => !Bounties.IsTaken(bounty.ID)) ?? Bounties.Boards.LastOrDefault() ?? new();

    private void Fill()
    {
        var boards = Bounties.Boards;
        tabs.Show(boards, ShowTab);
        tasks.Show(Bounties.QuestsOf(board), static (row, quest) => row.Init(quest));
        rewards.Show(board.ShowRewardList.Rewards(), areTaken: Bounties.IsTaken(board.ID));
        ShowRewardBox();
        chests.Show(boards, (chest, bounty) =>
        {
            ((RectTransform)chest.Transform).Size = new(bounty == boards[^1] ? LastChestSize : ChestSize);
            doneLights.Show(DoneEffect, chest.Transform.GetChild(0), Bounties.IsTaken(bounty.ID));
        });
        mTaskProgress.max = boards.Count;
        mTaskProgress.current = boards.Count(static bounty => Bounties.IsTaken(bounty.ID));
        mTaskProgress.SetText(Text("进度：%s1", $"{mTaskProgress.current}/{boards.Count}"));
        ShowRenewal(isAllDone: mTaskProgress.current == boards.Count);
    }

    /// <summary>Once all boards are done, replaces the button of the reward by the one that renews the boards.</summary>
    private void ShowRenewal(bool isAllDone)
    {
        var renewal = isAllDone ? Bounties.RenewalOffer : null;
        var canReset = renewal is { Times: > 0 };
        ReSetParent.SetActive(canReset);
        TaskDescText.SceneObject.SetActive(!canReset);
        RewardBoxBtn.SceneObject.SetActive(!canReset);
        if (renewal is not { Price: var price })
            return;
        ReSetBtn.SetEnable(Bounties.RenewalsLeft > 0);
        ReSetBtnText.Text = $"{Text("重置")} {Prices.Write([price])}";
        ReSetTimeText.Text = Text("重置剩余次数：%s1", Bounties.RenewalsLeft);
    }

    /// <summary>Lets the chest of the board move and shine while it can be opened.</summary>
    private void ShowRewardBox()
    {
        var isDone = Bounties.IsComplete(board);
        if (!isDone)
            choiceSheet.Close();
        RewardBoxBtn.SetEnable(isDone);
        UpdateRedNode(RewardBoxBtnRed, isDone, RedNodeType.eWarning);
        RewardBoxImg.SceneObject.GetComponent<MotionPlayer>()?.Enabled = isDone;
        boxLight.Show(isDone, board.ID == 0 ? FirstBoxEffect : BoxEffect, RewardBoxImg.Transform);
    }

    private void ShowTab(Toggle tab, QuestMoney bounty)
    {
        tab.ValueChanged = null;
        tab.SetQuietly(bounty.ID == board.ID);
        tab.Interactable = Bounties.StateOf(bounty.ID) is not null;
        tab.SceneObject.GetComponent<Image>()?.PaintMode = tab.Interactable ? PaintMode.Normal : PaintMode.Gray;
        tab.SceneObject.GetComponentInChildren<Label>(alsoInactive: true)?.Text = Text($"悬赏任务_{bounty.ID}");
        UpdateRedNode(tab.SceneObject.GetComponentInChildren<RedNodeCtrl>(alsoInactive: true),
            Bounties.StateOf(bounty.ID) is { } state && Save.Badges.IsBountyDue(state), RedNodeType.eWarning);
        tab.ValueChanged = isOn =>
        {
            if (!isOn || board.ID == bounty.ID)
                return;
            board = bounty;
            Fill();
        };
    }

    /// <summary>Claims the reward of the board. If a video can add to it, the player first sees both and chooses.</summary>
    private void TakeReward()
    {
        if (!Bounties.IsComplete(board))
            return;
        if (Save.Videos.DailyCounts(VideoFor.Bounty).Left < 1)
        {
            Claim();
            return;
        }

        rewardsWithoutVideo.Show(board.ShowRewardList.Rewards());
        rewardsWithVideo.Show(board.ShowViewVideoRewardList.Rewards());
        SkipTipsText.Text = Save.Videos.SkipText();
        choiceSheet.Open();
    }

    private void Claim()
    {
        if (Bounties.IsComplete(board))
            Save.base_lg.QuestMoney_QuestMoneyGetReward(board.ID, isViewVideo: false);
    }

    private static void RenewBoards()
    {
        if (Bounties.RenewalOffer is not { } renewal || Bounties.RenewalsLeft < 1)
            return;
        if (Save.IsCovered(renewal.Price))
            Save.base_lg.QuestMoney_QuestMoneyReset();
        else
            ShopWay.AskRecharge(static () => WindowUI.CloseWindow(WindowID.WindowID_XuanShangUI));
    }
}
