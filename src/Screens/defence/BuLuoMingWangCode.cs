using Screens.Shared;

namespace Screens.Defence;

/// <summary>A level of renown, with the progress to it and its gift.</summary>
public sealed partial class BuLuoMingWangItem : Component
{
    private const int LevelEffect = 10009115, ProgressEffect = 10009114;

    [View] private Label ShaoZhanName = null!, CalimBtnText = null!;
    [View] private SceneObject RewardScroll = null!;
    [View] private RewardZhanShiOne RewardCopyItem = null!;
    [View] private ProgressTextCtrl mProgress = null!;
    [View] private ButtonCtrl CalimBtn = null!;
    [View] private RedNodeCtrl CalimBtnRed = null!;

    private readonly EffectLoader levelEffect = new(), progressEffect = new();
    private RewardCells cells = null!;

    /// <param name="onClaim">Called when the player claims the gift.</param>
    public void Show(GuardTribeRenownLevel level, int renown, bool isTaken, bool isFirst, Action onClaim)
    {
        var isReached = renown >= level.MaxExp;
        ShaoZhanName.Text = Text($"哨站名望等级_{level.Level + 1}");
        mProgress.max = level.MaxExp;
        mProgress.current = Math.Min(renown, level.MaxExp);
        CalimBtnText.Text = Text(isTaken ? "已领取" : "领取");
        CalimBtn.SetEnable(isReached && !isTaken);
        CalimBtn.onClick = () =>
        {
            SoundManager.Instance?.PlayUI(Sounds.ClaimRenown);
            onClaim();
            Save.base_lg.GuardTribeRenown_GetReward(level.Type, level.Level);
        };
        CalimBtnRed.ShowWarning(isReached && !isTaken);
        cells.Show((isFirst ? level.Reward : level.Reward2).Rewards(), isTaken);
    }

    /// <summary>Celebrates that the gift was taken.</summary>
    public void Celebrate()
    {
        levelEffect.PlayUIEffect(LevelEffect, Transform);
        progressEffect.PlayUIEffect(ProgressEffect, mProgress.Transform);
    }

    protected override void OnDisable()
    {
        levelEffect.StopLoad();
        progressEffect.StopLoad();
    }

    protected override void Awake() => cells = new(RewardScroll, RewardCopyItem);
}

public sealed class BuLuoMingWangInfinity : InfinityBase<BuLuoMingWangItem>;

/// <summary>The page of renown: how well the tribe knows the player, and the gifts for it.</summary>
public sealed partial class BuLuoMingWangCode() : DefencePage("名望", "部落名望规则")
{
    private const int PageEffect = 10009116;

    [View] private BuLuoMingWangInfinity mInfinity = null!;
    [View] private SceneObject mCopyItem = null!;

    /// <summary>The level whose gift the player has claimed last; -1 for none.</summary>
    private int claimedLevel = -1;

    /// <summary>The level whose gift has just come; -1 for none.</summary>
    private int rewardedLevel = -1;

    protected override EventPage PageInfo => base.PageInfo with { Effect = PageEffect };

    public override void OnHandleNotification(INotification notification)
    {
        rewardedLevel = notification.Name == NotifyConst.On_GuardTribeRenown_GetReward_OnCall ? claimedLevel : -1;
        base.OnHandleNotification(notification);
    }

    protected override void Show(bool isOpening)
    {
        var renown = Defence.RenownLevel.FirstOrNull(static entry => entry.RenownType == DefenceEdition.ShownRenown);
        mInfinity.Show(mCopyItem,
            Tables.GuardTribeRenownLevel.GetAllBeans().FindAll(static level => level.Type == DefenceEdition.ShownRenown),
            (row, level) =>
            {
                row.Show(level, renown?.CurrentyNum ?? 0, renown?.RewardFlag[level.Level] == true,
                    Edition == DefenceEdition.First, () => claimedLevel = level.Level);
                if (level.Level != rewardedLevel)
                    return;
                row.Celebrate();
                rewardedLevel = -1;
            }, isOpening, isDone: level => renown?.RewardFlag[level.Level] == true);
    }
}
