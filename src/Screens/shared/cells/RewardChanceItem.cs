namespace Screens.Shared;

/// <summary>A reward that a lottery can give, and how likely it is.</summary>
public sealed partial class RewardChanceItem : Component
{
    [View] private Image RewardBg = null!, RewardIcon = null!;
    [View] private ButtonCtrl RewardBtn = null!;
    [View] private Label RewardName = null!, RewardNum = null!, RewardRate = null!;

    private BabyBoxDropChance? rewardData;

    private LocalSave.RewardData? Reward => rewardData?.Reward.Rewards().FirstOrDefault();

    public void InitData(int index, BabyBoxDropChance rewardData)
    {
        this.rewardData = rewardData;
        if (Reward is { } reward && reward.TryShowIcon(RewardBg, RewardIcon))
            RewardName.Text = reward.NameOf();
        RewardNum.Text = rewardData.ShowNum is { Length: > 0 } words ? words : $"{Reward?.count}";
        RewardRate.Text = rewardData.Chance ?? "";
    }

    [ForScripts]
    public void onClose()
    {
        // The list keeps its rows.
    }

    [ForScripts]
    public void OnLanguageChange()
    {
        // The rows are filled again whenever the list is shown.
    }

    protected override void Awake() => RewardBtn.onClick = () => Reward?.Explain();
}

public sealed class RewardChanceInfinity : InfinityBase<RewardChanceItem>;
