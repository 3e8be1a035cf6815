using ClientLogic.Data;

namespace Screens.Equipment;

/// <summary>One of the two boxes between which items are moved.</summary>
/// <param name="FullText">The text that says that the other box is full.</param>
/// <param name="CountFreeSlots">How many items the other box can still take.</param>
public sealed record StoreSide(StarUpEquipOneInfinity Cells, int BoxType, [TextId] string FullText, Func<int> CountFreeSlots)
{
    public DItemBox Box => Save.item_lg.GetItemBox(BoxType)!;

    public List<DItem> Items { get; private set; } = [];

    /// <summary>The unique numbers of the items to move, in the order in which the player has chosen them.</summary>
    public List<ulong> ChosenGuids { get; } = [];

    /// <param name="count">The number of cells, including empty ones.</param>
    public void Show(List<DItem> items, int count)
    {
        Items = items;
        Cells.SetItemCount(count);
        Cells.Refresh();
    }

    /// <summary>Takes items that are no longer in this box off the choice.</summary>
    public void ForgetMoved() => ChosenGuids.RemoveAll(itemGUID => Box.GetPosNum(itemGUID) < 0);
}

/// <summary>The tab of a page of the store house.</summary>
public sealed partial class StorePageOne : Component
{
    [View] private ButtonCtrl Button = null!;
    [View] private SceneObject Lock = null!, Chosen = null!;
    [View] private Label Text_Value = null!;

    public void Init(int page, bool isChosen, bool isLocked, Action onPressed)
    {
        Text_Value.Text = isLocked ? "" : Text($"仓库_{page}");
        Button.onClick = onPressed;
        Lock.SetActive(isLocked);
        Chosen.SetActive(isChosen);
    }
}
