using Engine;
using Game.Save;
using Game.Ui;

namespace Screens.Equipment;

/// <summary>Rewards or costs side by side. The cells are used again for the next list.</summary>
public sealed class PropCells(SceneObject parent)
{
    private readonly List<PropOneEquip> cells = [];

    /// <param name="showhave">Each says how much of it the player has.</param>
    public void Show(IReadOnlyList<LocalSave.RewardData> things, bool showhave = false)
    {
        while (cells.Count < things.Count && UIResourceCreator.Instance.GetPropOneEquip(parent.Transform) is { } cell)
            cells.Add(cell);
        foreach (var (index, cell) in cells.Index())
        {
            cell.SceneObject.SetActive(index < things.Count);
            if (index >= things.Count)
                continue;
            var (type, id, count) = (things[index].type, things[index].id, things[index].count);
            if (type == (int)PropType.eCurrency)
                cell.InitCurrency(LocalSave.Instance.GetCurrencyID(id), count, id, showhave);
            else
                cell.InitEquip(id, count, showhave);
        }
    }

    /// <summary>One entry for each thing, currencies first.</summary>
    public static List<LocalSave.RewardData> Sum(IEnumerable<LocalSave.RewardData> things) =>
        [.. things.GroupBy(static thing => (thing.type, thing.id)).OrderByDescending(static sum => sum.Key.type)
            .Select(static sum => new LocalSave.RewardData(sum.Key.type, sum.Key.id, sum.Sum(static thing => thing.count)))];
}
