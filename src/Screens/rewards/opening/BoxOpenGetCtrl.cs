using Game.Battle;

namespace Screens.Rewards;

/// <summary>Shows all that came out of a chest, side by side.</summary>
public sealed partial class BoxOpenGetCtrl : Component
{
    private const float CellSize = 150, PauseSeconds = 0.2f;
    private const float BandHeightWithoutRows = 70;
    private const int Columns = 4;

    [View] private SceneObject child = null!;
    [View] private Label Text_Title = null!;
    [View] private Transform getparent = null!;
    [View] private RectTransform Band = null!;

    private LocalViewObjectPool? pool;

    public void Show(bool isShown) => child.SetActive(isShown);

    /// <summary>Shows one item after the other. Returns the animation, to which more steps can be added.</summary>
    public Sequence Init(IReadOnlyList<DropData> drops)
    {
        Text_Title.Text = Text("BoxOpen_GetTitle");
        pool?.Collect<BoxOpenGetOne>();
        var rowCount = Math.Max(1, (drops.Count + Columns - 1) / Columns);
        Band.SizeDelta = Band.SizeDelta with { Y = BandHeightWithoutRows + rowCount * CellSize };
        var showing = Tweens.New().EndWith(this).HurriedBy(new()).Grow(Text_Title.Transform, fromScale: 1.6f);
        foreach (var (index, drop) in drops.Index())
            showing.Call(() => PlaceDrop(drop, index, drops.Count)).Wait(PauseSeconds);
        return showing;
    }

    protected override void Awake()
    {
        var cell = Singletons.Get<Templates>().Make("UIPanel/BoxGetUI/BoxGetResult", getparent.SceneObject);
        cell.SetActive(false);
        pool = LocalViewObjectPool.Create(SceneObject);
        pool.CreateCache<BoxOpenGetOne>(cell);
    }

    private void PlaceDrop(DropData drop, int index, int count)
    {
        if (pool?.DeQueue<BoxOpenGetOne>() is not { } cell)
            return;
        var cellTransform = (RectTransform)cell.Transform;
        GameTools.SetParentNormal(cellTransform, getparent);
        var columns = Math.Min(count, Columns);
        var x = index % Columns * CellSize - (columns - 1) * CellSize / 2;
        cellTransform.AnchoredPosition = new(x, -(index / Columns) * CellSize);
        cell.Init(drop);
        var group = cell.SceneObject.GetOrAddComponent<CanvasGroup>();
        group.Alpha = 0;
        Growing.Shrink(cellTransform);
        Tweens.New().EndWith(cell).Grow(cellTransform).AlsoChange(Growing.DefaultSeconds, progress => group.Alpha = progress);
    }
}
