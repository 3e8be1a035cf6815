using Screens.Shared;

namespace Screens.Pets;

/// <summary>An item that something costs, and how many of it the player has.</summary>
public sealed partial class BabyCostOne : MediatorCtrlBase
{
    [View] private Image Image_BG = null!, Image_Icon = null!;
    [View] private Label Text_Value = null!;

    private int itemID, neededCount;

    public BabyCostOne() => bInitSize = false;

    /// <summary>Makes cells for the items that something costs.</summary>
    public static CopiedCells<BabyCostOne> MakeCells(SceneObject parent) =>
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

    /// <param name="args">The id of the item, and how many of it are needed. The last number is kept if none is given.</param>
    protected override void OnSetArgs(object?[] args)
    {
        if (args is [int item, ..])
            itemID = item;
        if (args is [_, int count, ..])
            neededCount = count;
    }

    protected override void OnOpen()
    {
        var cost = LocalSave.RewardData.OfItem(itemID, neededCount);
        cost.TryShowIcon(Image_BG, Image_Icon);
        var owned = Save.OwnedCount(cost);
        Text_Value.Text = owned < neededCount ? $"<color=#ff0000ff>{owned} / {neededCount}</color>" : $"{owned}/{neededCount}";
    }
}
