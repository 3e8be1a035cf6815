namespace Screens.Shared;

/// <summary>Copies of one cell, one for each thing that is shown. Those that are left over wait for a longer list.</summary>
/// <param name="template">The cell that is copied; it stays hidden.</param>
/// <param name="parent">Where the copies go; beside the template unless it is set.</param>
public sealed class CopiedCells<TCell>(TCell template, SceneObject? parent = null) where TCell : Component
{
    private readonly List<TCell> cells = [];
    private int count;
    private Sequence? turn;

    /// <summary>Whether cells still come one after the other.</summary>
    public bool IsShowing => turn is { IsAlive: true };

    private SceneObject Parent => parent ?? template.Transform.Parent!.SceneObject;

    public IEnumerable<TCell> Shown => cells.Take(count);

    /// <summary>Fills a cell for each thing, in their order.</summary>
    public void Show<TThing>(IReadOnlyList<TThing> items, Action<TCell, TThing> fill)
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

    /// <summary>Fills a cell for each thing, one after the other: so a long list does not hold up the frame in which it opens.</summary>
    /// <param name="stepSeconds">Seconds from one to the next.</param>
    public void ShowInTurn<TThing>(IReadOnlyList<TThing> items, float stepSeconds, Action<TCell, TThing> fill)
    {
        Clear();
        turn = Tweens.New().InRealTime();
        foreach (var item in items)
            turn.Wait(stepSeconds).Call(() =>
            {
                // The rest would come to a list that was closed meanwhile.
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
