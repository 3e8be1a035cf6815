namespace Screens.Shop;

/// <summary>A section of the shop with cells of the same size, three in a row.</summary>
public abstract class ShopGrid<TCell>(string template, float width = 220) : ShopOneBase where TCell : Component
{
    private const int Columns = 3;
    private const float RowHeight = 330;

    private LocalViewObjectPool? pool;

    protected List<TCell> Cells { get; } = [];

    protected abstract SceneObject Parent { get; }

    /// <summary>The rows of the shop's table, in their order.</summary>
    protected abstract IEnumerable<int> OfferRows { get; }

    protected abstract void Fill(TCell cell, int offer);

    protected override void Awake() => Singletons.Get<Templates>().Load(template, cellObject =>
    {
        if (!Parent.Exists())
        {
            cellObject.Destroy();
            return;
        }

        cellObject.Transform.SetParent(Parent.Transform, keepWorldPlace: false);
        cellObject.SetActive(false);
        pool = LocalViewObjectPool.Create(SceneObject);
        pool.CreateCache<TCell>(cellObject);
        OnInit(id: -1);
    });

    protected override void OnInit(int id)
    {
        if (pool is null)
            return;
        pool.Collect<TCell>();
        Cells.Clear();
        foreach (var (index, offer) in OfferRows.Index())
        {
            var cell = pool.DeQueue<TCell>()!;
            cell.Transform.SetParent(Parent.Transform, keepWorldPlace: false);
            var (row, column) = Math.DivRem(index, Columns);
            ((RectTransform)cell.Transform).AnchoredPosition = new((column - 1) * width, -row * RowHeight);
            Fill(cell, offer);
            Cells.Add(cell);
        }

        OnLanguageChange();
    }
}
