using Screens.Shared;

namespace Screens.Pets;

/// <summary>An item that something costs, and how many of it the player has.</summary>
public sealed partial class BabyCostOne : MediatorCtrlBase
{
    [View] private Image Image_BG = null!, Image_Icon = null!;
    [View] private Label Text_Value = null!;

    private int itemID, needNum;

    public BabyCostOne() => bInitSize = false;

    /// <summary>Makes cells for the items that something costs.</summary>
    public static CopiedCells<BabyCostOne> CellsIn(SceneObject parent) =>
        new(Singletons.Get<Templates>().Make("UIPanel/MainUI/Baby/BabyCostItem", parent).GetComponent<BabyCostOne>()!, parent);

    /// <summary>Shows one of the items.</summary>
    public void Show(LocalSave.RewardData cost)
    {
        SetArgs(cost.id, cost.count);
        Open();
    }

    public override void OnLanguageChange()
    {
        // Numbers are alike in all languages.
    }

    /// <param name="args">The item, and how many of it; without a number that stays as it was.</param>
    protected override void OnSetArgs(object?[] args)
    {
        if (args is [int item, ..])
            itemID = item;
        if (args is [_, int count, ..])
            needNum = count;
    }

    protected override void OnOpen()
    {
        var cost = LocalSave.RewardData.OfItem(itemID, needNum);
        cost.Draw(Image_BG, Image_Icon);
        var owned = Save.Owned(cost);
        Text_Value.Text = owned < needNum ? $"<color=#ff0000ff>{owned} / {needNum}</color>" : $"{owned}/{needNum}";
    }
}
