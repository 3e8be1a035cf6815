namespace Screens.Shared;

/// <summary>Copies of one cell, one for each item that is shown. Copies that are not needed now are hidden and kept.</summary>
/// <param name="template">The cell that is copied; it stays hidden.</param>
/// <param name="parent">The parent of the copies; null for the template's own parent.</param>
public sealed class CopiedCells<TCell>(TCell template, SceneObject? parent = null) where TCell : Component
{
    private readonly List<TCell> cells = [];
    private int count;
    private Sequence? turn;

    /// <summary>Whether cells still come one after the other.</summary>
    public bool IsShowing => turn is { IsAlive: true };

    private SceneObject Parent => parent ?? template.Transform.Parent!.SceneObject;

    public IEnumerable<TCell> Shown => cells.Take(count);

    /// <summary>Shows a cell for each item, in their order.</summary>
    public void Show<TItem>(IReadOnlyList<TItem> items, Action<TCell, TItem> fill)
    {
        turn?.Kill();
        template.SceneObject.SetActive(false);
        EnsureCount(items.Count);
        count = items.Count;
        foreach (var (index, cell) in cells.Index())
        {
            cell.SceneObject.SetActive(index < count);
            if (index < count)
                fill(cell, items[index]);
        }
    }

    public void Clear() => Show<object>([], static (_, _) => { });

    /// <summary>Shows the cells one after the other, so that a long list does not hold up the frame in which it opens.</summary>
    /// <param name="stepSeconds">Seconds from one cell to the next.</param>
    public void ShowInTurn<TItem>(IReadOnlyList<TItem> items, float stepSeconds, Action<TCell, TItem> fill)
    {
        Clear();
        turn = Tweens.New().InRealTime();
        foreach (var item in items)
            turn.Wait(stepSeconds).Call(() =>
            {
                // The list was closed meanwhile, so the rest is not needed.
                if (!template.Exists() || !Parent.ActiveInHierarchy)
                {
                    turn.Kill();
                    return;
                }

                EnsureCount(count + 1);
                var cell = cells[count];
                count++;
                cell.SceneObject.SetActive(true);
                fill(cell, item);
            });
    }

    private void EnsureCount(int needed)
    {
        while (cells.Count < needed)
            cells.Add(template.SceneObject.Copy(Parent).GetComponent<TCell>()!);
    }
}
