using ClientLogic.Data;

namespace Screens.Equipment;

/// <summary>One of the two boxes between which items are moved.</summary>
/// <param name="FullText">The text that says that the other box is full.</param>
/// <param name="ReadSlots">Tells the first slot of the other box that items can be moved to, and the first one behind them.</param>
public sealed record StoreSide(StarUpEquipOneInfinity Cells, int BoxType, int OtherBoxType, [TextId] string FullText, Func<int[]> ReadSlots)
{
    private DItemBox Box => Save.item_lg.GetItemBox(BoxType)!;

    public List<DItem> Items { get; private set; } = [];

    /// <summary>The unique numbers of the items to move, in the order in which the player has chosen them.</summary>
    public List<ulong> ChosenGuids { get; } = [];

    /// <param name="count">The number of cells, including empty ones.</param>
    public void Show(List<DItem> items, int count)
    {
        Items = items;
        Cells.SetItemCount(count);
    }

    /// <summary>Whether the other box has a place for each chosen item.</summary>
    public bool HasRoom() => FindMoves().All(static move => move.Place >= 0);

    public void MoveChosen()
    {
        foreach (var (slot, place) in FindMoves())
            Save.item_lg.SwapItem(new((byte)BoxType, (uint)slot), new((byte)OtherBoxType, (uint)place));
    }

    /// <summary>The slots of the chosen items, and their places in the other box; -1 for those that find none.</summary>
    private List<(int Slot, int Place)> FindMoves()
    {
        var otherBox = Save.item_lg.GetItemBox(OtherBoxType)!;
        var moves = new List<(int Slot, int Place)>();
        foreach (var slot in ChosenGuids.Select(Box.GetPosNum))
            moves.Add((slot, otherBox.FindPlace(Box.GetItem(slot)!, [.. moves.Select(static move => move.Place)], ReadSlots())));
        return moves;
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
        Button.SceneObject.GetComponent<Graphic>()?.PaintMode = isLocked ? PaintMode.Gray : PaintMode.Normal;
        Lock.SetActive(isLocked);
        Chosen.SetActive(isChosen);
    }
}
