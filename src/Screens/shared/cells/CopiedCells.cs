namespace Screens.Shared;

/// <summary>Copies of one cell, one for each thing that is shown. Those that are left over wait for a longer list.</summary>
/// <param name="template">The cell that is copied; it stays hidden.</param>
/// <param name="parent">Where the copies go; beside the template unless it is set.</param>
public sealed class CopiedCells<TCell>(TCell template, SceneObject? parent = null) where TCell : Component
{
    private readonly List<TCell> cells = [];
    private int count;

    public IEnumerable<TCell> Shown => cells.Take(count);

    /// <summary>Fills a cell for each thing, in their order.</summary>
    public void Show<TThing>(IReadOnlyList<TThing> things, Action<TCell, TThing> fill)
    {
        template.SceneObject.SetActive(false);
        while (cells.Count < things.Count)
            cells.Add(template.SceneObject.Copy(parent ?? template.Transform.Parent!.SceneObject).GetComponent<TCell>()!);
        count = things.Count;
        foreach (var (index, cell) in cells.Index())
        {
            cell.SceneObject.SetActive(index < count);
            if (index < count)
                fill(cell, things[index]);
        }
    }
}
