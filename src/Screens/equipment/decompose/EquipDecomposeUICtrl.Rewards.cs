namespace Screens.Equipment;

/// <summary>The panel that lists what the player has got for the items.</summary>
public sealed partial class EquipDecomposeUICtrl
{
    private const int RewardEffectId = 10008137;

    [View] private SceneObject RewardPanel = null!, RewardTran = null!;
    [View] private ButtonCtrl RewardBgCloseBtn = null!, RewardSureBtn = null!;
    [View] private Label RewardTitleText = null!, RewardSureText = null!;
    [View] private Transform RewardeffectTran = null!;

    private readonly EffectLoader rewardEffect = new();
    private PropCells rewards = null!;

    private void InitRewards()
    {
        rewards = new(RewardTran);
        RewardBgCloseBtn.onClick = RewardSureBtn.onClick = HideRewards;
        RewardPanel.SetActive(false);
    }

    private void ShowRewards(List<LocalSave.RewardData> foundRewards)
    {
        effect.StopLoad();
        RewardPanel.SetActive(true);
        AddEscapeAction(HideRewards);
        rewardEffect.PlayUIEffect(RewardEffectId, RewardeffectTran);
        var currenciesFirst = foundRewards.OrderByDescending(static reward => reward.type == (int)PropType.eCurrency);
        rewards.Show(PropCells.MergeEqual(currenciesFirst));
    }

    private void HideRewards()
    {
        RemoveEscapeAction(HideRewards);
        rewardEffect.StopLoad();
        RewardPanel.SetActive(false);
    }
}
