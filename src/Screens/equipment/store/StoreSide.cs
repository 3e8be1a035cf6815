using ClientLogic.Data;

namespace Screens.Equipment;

/// <summary>One of the two boxes between which items move.</summary>
/// <param name="Full">The text that says that the other one is full.</param>
/// <param name="Room">Counts how much the other one can still take.</param>
public sealed record StoreSide(StarUpEquipOneInfinity Cells, int BoxType, [TextId] string Full, Func<int> Room)
{
    public DItemBox Box => Save.item_lg.GetItemBox(BoxType)!;
    public List<DItem> Items { get; private set; } = [];

    /// <summary>The unique numbers of what is to move, in the order in which the player chose it.</summary>
    public List<ulong> Chosen { get; } = [];

    /// <param name="count">How many cells there are, with the empty ones.</param>
    public void Show(List<DItem> items, int count)
    {
        Items = items;
        Cells.SetItemCount(count);
        Cells.Refresh();
    }

    public void ForgetMoved() => Chosen.RemoveAll(number => Box.GetPosNum(number) < 0);
}

/// <summary>The tab of a page of the store house.</summary>
public sealed partial class StorePageOne : Component
{
    [View] private ButtonCtrl Button = null!;
    [View] private SceneObject Lock = null!, Chosen = null!;
    [View] private Label Text_Value = null!;

    public void Init(int page, bool isChosen, bool isLocked, Action press)
    {
        Text_Value.Text = isLocked ? "" : Text($"仓库_{page}");
        Button.onClick = press;
        Lock.SetActive(isLocked);
        Chosen.SetActive(isChosen);
    }
}
