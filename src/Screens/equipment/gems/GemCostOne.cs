using Screens.Shared;

namespace Screens.Equipment;

/// <summary>An item or a currency that making a gem costs.</summary>
public sealed partial class GemCostOne : Component
{
    private const int PaidEffect = 10008053;

    [View] private Image Frame = null!, Material = null!;
    [View] private ButtonCtrl MaterialBtn = null!;
    [View] private Label Count = null!, Name_Text = null!;
    [View] private SceneObject Plus = null!;

    private readonly EffectLoader effect = new();

    /// <param name="isFirst">Whether this is the first cost. There is a plus before each of the others.</param>
    /// <param name="shines">Whether a gem has just been made of it.</param>
    public void Init(LocalSave.RewardData cost, bool isFirst, bool shines)
    {
        cost.TryShowIcon(Frame, Material);
        var isMoney = cost.type == (int)PropType.eCurrency;
        Name_Text.Text = isMoney ? Text($"货币名称{cost.id}") : LocalSave.EquipOne.GetNameOnlyString(cost.id);
        var isCovered = Save.IsCovered(cost);
        var count = isCovered || isMoney ? $"{cost.count}" : $"{Save.OwnedCount(cost)}/{cost.count}";
        Count.Text = Prices.ColorPrice(count, isCovered);
        MaterialBtn.onClick = () => cost.Explain();
        Plus.SetActive(!isFirst);
        if (shines) // the cell is drawn again while the effect still plays
            effect.PlayUIEffect(PaidEffect, Transform);
    }
}
