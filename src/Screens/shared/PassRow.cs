namespace Screens.Shared;

/// <summary>One level of a pass. Its button claims the gifts of all lanes that are open.</summary>
public partial class ShiLianPassportItem : Component
{
    [View] private Label NeedPointNum = null!, CalimBtnText = null!;
    [View] private ButtonCtrl CalimBtn = null!;
    [View] private RedNodeCtrl CalimBtnRed = null!;
    [View] private SceneObject FreeRewardTran = null!, PayRewardTran = null!, LevelBgImg = null!;
    [View] private RewardZhanShiOne RewardCopyItem = null!;
    [View(Optional = true)] private SceneObject? mProgressParent;
    [View(Optional = true)] private ProgressCtrl? mProgress;

    private RewardCells freeCells = null!, paidCells = null!;

    /// <param name="name">What the level is called: its number or its points.</param>
    public void Show(PassKind pass, PassLevel level, string name)
    {
        NeedPointNum.Text = name;
        LevelBgImg.SetActive(pass.IsReached(level));
        var isFreeTaken = pass.IsTaken(level, isFree: true);
        var isPaidTaken = pass.IsTaken(level, isFree: false);
        var isOpen = pass.IsReached(level) && !(isFreeTaken && isPaidTaken);
        CalimBtnText.Text = Text(ButtonText(isOpen, isFreeTaken, isPaidTaken, pass.HasPaidLane));
        CalimBtn.SetEnable(isOpen);
        CalimBtnRed.ShowWarning(isOpen && (!isFreeTaken || pass.HasPaidLane));
        CalimBtn.onClick = () => Claim(pass, level);
        freeCells.Show(level.FreeReward_2.Rewards(), isFreeTaken);
        paidCells.Show(pass.PaidGifts(level).Rewards(), isPaidTaken);

        var next = pass.Points(Save.RunData) is null ? null : pass.Next(level);
        mProgressParent?.SetActive(next is not null);
        mProgress?.Value = next is null ? 0 : pass.ProgressBetween(level, next);
    }

    /// <summary>Claims what can be claimed, or says why there is nothing.</summary>
    public static void Claim(PassKind pass, PassLevel level)
    {
        if (pass.ClaimAll(level))
            SoundManager.Instance?.PlayUI(Sounds.Claim);
        else if (pass.IsReached(level))
            TipsUIManager.Instance.Show(Text(pass.LockedText));
    }

    protected override void Awake()
    {
        freeCells = new(FreeRewardTran, RewardCopyItem);
        paidCells = new(PayRewardTran, RewardCopyItem);
    }

    private static string ButtonText(bool isOpen, bool isFreeTaken, bool isPaidTaken, bool hasPaidLane)
    {
        if (isFreeTaken && isPaidTaken)
            return "已领取";
        if (!isOpen)
            return "领取";
        return isFreeTaken && !hasPaidLane ? "继续领取" : "可领取";
    }
}

/// <summary>The levels of a pass.</summary>
public sealed class ShiLianPassportInfinity : InfinityBase<ShiLianPassportItem>
{
    /// <param name="isOpening">Whether the list moves to the first level at which there is something left to claim.</param>
    public void Show(SceneObject template, PassKind pass, List<PassLevel> levels, Func<PassLevel, string> name, bool isOpening) =>
        this.Show(template, levels, (row, level) => row.Show(pass, level, name(level)), isOpening,
            isDone: level => pass.IsReached(level) && !pass.ClaimableLanes(level).Any());
}
