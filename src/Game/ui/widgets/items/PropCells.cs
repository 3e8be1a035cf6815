using System.Numerics;
using Engine.Ui;
using Game.Save;

namespace Game.Ui;

/// <summary>Shows rewards or costs side by side. The cells are used again for the next list.</summary>
public sealed class PropCells(SceneObject parent)
{
    private readonly List<PropOneEquip> cells = [];
    private IReadOnlyList<LocalSave.RewardData> rewards = [];
    private bool showsOwned;
    private float depth;
    private int requestedCellCount;

    /// <summary>Shows a list of things.</summary>
    /// <param name="showOwned">Whether each cell also says how much of it the player has.</param>
    /// <param name="posZ">The depth of the window that explains a cell.</param>
    public void Show(IReadOnlyList<LocalSave.RewardData> list, bool showOwned = false, float posZ = 0)
    {
        rewards = list;
        showsOwned = showOwned;
        depth = posZ;
        for (var i = 0; i < cells.Count; i++)
            Fill(i);
        for (; requestedCellCount < rewards.Count; requestedCellCount++)
            UIResourceCreator.Instance.GetPropOneEquip(parent.Transform, Add);
    }

    /// <summary>Adds up equal things. Each stands where it came first.</summary>
    public static List<LocalSave.RewardData> MergeEqual(IEnumerable<LocalSave.RewardData> allRewards) =>
        [.. allRewards.GroupBy(static reward => (reward.type, reward.id))
            .Select(static sum => new LocalSave.RewardData(sum.Key.type, sum.Key.id, sum.Sum(static reward => reward.count)))];

    /// <summary>The position of the cell that shows the thing with an index.</summary>
    public Vector3 PositionOf(int index) => (cells.ElementAtOrDefault(index)?.Transform ?? parent.Transform).Position;

    /// <summary>The cell that shows the thing with an index; null until it is loaded.</summary>
    public RectTransform? PlaceOf(int index) => cells.ElementAtOrDefault(index)?.Transform as RectTransform;

    private void Add(PropOneEquip? cell)
    {
        if (cell is null)
            return;
        // The cell needs its size now, since its number is scaled with it. The grid would set it only at the end of the frame.
        if (parent.GetComponent<GridLayout>() is { } grid)
            ((RectTransform)cell.Transform).Size = grid.CellSize;
        cells.Add(cell);
        Fill(cells.Count - 1);
    }

    private void Fill(int index)
    {
        var cell = cells[index];
        cell.SceneObject.SetActive(index < rewards.Count);
        if (index >= rewards.Count)
            return;
        var (type, id, count) = rewards[index];
        if (type == (int)PropType.eCurrency)
            cell.InitCurrency(LocalSave.Instance.GetCurrencyID(id), count, id, showsOwned, depth);
        else
            cell.InitEquip(id, count, showsOwned, depth);
    }
}
