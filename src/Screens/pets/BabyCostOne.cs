using Screens.Shared;

namespace Screens.Pets;

/// <summary>A thing that something costs, with how many the player has.</summary>
public sealed partial class BabyCostOne : MediatorCtrlBase
{
    [View] private Image Image_BG = null!, Image_Icon = null!;
    [View] private Label Text_Value = null!;

    private int itemID, needNum;

    public BabyCostOne() => bInitSize = false;

    /// <summary>Cells for the things that something costs.</summary>
    public static CopiedCells<BabyCostOne> CellsIn(SceneObject parent) =>
        new(Singletons.Get<Templates>().Make("UIPanel/MainUI/Baby/BabyCostItem", parent).GetComponent<BabyCostOne>()!, parent);

    /// <summary>Shows one of them; the cell of another pet before it is used again.</summary>
    public void Show(LocalSave.RewardData cost)
    {
        SetArgs(cost.id, cost.count);
        Open();
    }

    public override void OnLanguageChange()
    {
        // Numbers are alike in all languages.
    }

    /// <param name="args">The thing, and how many; without a number it stays as it was.</param>
    protected override void OnSetArgs(object?[] args)
    {
        if (args is [int item, ..])
            itemID = item;
        if (args is [_, int count, ..])
            needNum = count;
    }

    protected override void OnOpen()
    {
        var cost = new LocalSave.RewardData(0, itemID, needNum);
        cost.Draw(Image_BG, Image_Icon);
        var owned = Save.Owned(cost);
        Text_Value.Text = owned < needNum ? $"<color=#ff0000ff>{owned} / {needNum}</color>" : $"{owned}/{needNum}";
    }
}
