using Game.Battle;

namespace Screens.Rewards;

/// <summary>All that came out of a chest, side by side.</summary>
public sealed partial class BoxOpenGetCtrl : Component
{
    private const float Pitch = 150, Pause = 0.2f;
    private const int Columns = 4;

    [View] private SceneObject child = null!;
    [View] private Label Text_Title = null!;
    [View] private Transform getparent = null!;

    private LocalViewObjectPool? pool;

    public void Show(bool value) => child.SetActive(value);

    /// <summary>Places one thing after the other. More steps can follow.</summary>
    public Sequence Init(IReadOnlyList<DropData> list)
    {
        Text_Title.Text = Text("BoxOpen_GetTitle");
        pool?.Collect<BoxOpenGetOne>();
        var showing = Tweens.New().With(this).Grow(Text_Title.Transform, from: 1.6f);
        foreach (var (index, drop) in list.Index())
            showing.Call(() => Place(drop, index, list.Count)).Wait(Pause);
        return showing;
    }

    protected override void Awake()
    {
        var cell = Singletons.Get<Templates>().Make("UIPanel/BoxGetUI/BoxGetResult", getparent.SceneObject);
        cell.SetActive(false);
        pool = LocalViewObjectPool.Create(SceneObject);
        pool.CreateCache<BoxOpenGetOne>(cell);
    }

    private void Place(DropData drop, int index, int count)
    {
        if (pool?.DeQueue<BoxOpenGetOne>() is not { } cell)
            return;
        var cellTransform = (RectTransform)cell.Transform;
        GameTools.SetParentNormal(cellTransform, getparent);
        var inRow = Math.Min(count, Columns);
        cellTransform.AnchoredPosition = new(index % Columns * Pitch - (inRow - 1) * Pitch / 2, -(index / Columns) * Pitch);
        cell.Init(drop);
        var look = cell.SceneObject.GetOrAddComponent<CanvasGroup>();
        look.Alpha = 0;
        Growing.Shrink(cellTransform);
        Tweens.New().With(cell).Grow(cellTransform).Beside(Growing.Time, done => look.Alpha = done);
    }
}
