using Engine;
using Engine.Ui;
using Game.Save;
using Game.Ui;

namespace Screens.Equipment;

/// <summary>What came out of it, each thing once.</summary>
public sealed partial class EquipDecomposeUICtrl
{
    private const int RewardEffect = 10008137;

    [View] private SceneObject RewardPanel = null!, RewardTran = null!;
    [View] private ButtonCtrl RewardBgCloseBtn = null!, RewardSureBtn = null!;
    [View] private Label RewardTitleText = null!, RewardSureText = null!;
    [View] private Transform RewardeffectTran = null!;

    private readonly EffectLoader rewardEffect = new();
    private readonly List<PropOneEquip> rewardCells = [];

    private void InitRewards()
    {
        RewardBgCloseBtn.onClick = RewardSureBtn.onClick = HideRewards;
        RewardPanel.SetActive(false);
    }

    private void ShowRewards(List<LocalSave.RewardData> rewards)
    {
        effect.StopLoad();
        RewardPanel.SetActive(true);
        AddEscapeAction(HideRewards);
        rewardEffect.PlayUIEffect(RewardEffect, RewardeffectTran);
        var sums = rewards.GroupBy(static reward => (reward.type, reward.id)).OrderByDescending(static sum => sum.Key.type).ToList();
        while (rewardCells.Count < sums.Count && UIResourceCreator.Instance.GetPropOneEquip(RewardTran.Transform) is { } cell)
            rewardCells.Add(cell);
        foreach (var (index, cell) in rewardCells.Index())
        {
            cell.SceneObject.SetActive(index < sums.Count);
            if (index >= sums.Count)
                continue;
            var ((type, id), count) = (sums[index].Key, sums[index].Sum(static reward => reward.count));
            if (type == (int)PropType.eCurrency)
                cell.InitCurrency(Save.GetCurrencyID(id), count, id);
            else
                cell.InitEquip(id, count);
        }
    }

    private void HideRewards()
    {
        RemoveEscapeAction(HideRewards);
        rewardEffect.StopLoad();
        RewardPanel.SetActive(false);
    }
}
