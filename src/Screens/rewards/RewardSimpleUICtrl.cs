using System.Numerics;
using Game.Battle;

namespace Screens.Rewards;

/// <summary>What one has got, in rows of four.</summary>
[Window(WindowID.WindowID_RewardSimple, "RewardSimpleUIPanel", IsPop = false)]
public sealed partial class RewardSimpleUICtrl : MediatorCtrlBase
{
    private const float Pitch = 140;
    private const int Columns = 4;
    private const int Rays = 10008286;

    [View] private RectTransform child = null!, itemparent = null!, itembg = null!, RewardShowEffectTran = null!;
    [View] private Label Text_Title = null!;
    [View] private TapToCloseCtrl mTapCloseCtrl = null!;

    private readonly EffectLoader rays = new();
    private LocalViewObjectPool? pool;

    public override void OnLanguageChange() => Text_Title.Text = Text("rewardsimple_title");

    protected override void OnInit()
    {
        ClosePanelAction = mTapCloseCtrl.OnClose = static () => WindowUI.CloseWindow(WindowID.WindowID_RewardSimple);
        LocalViewObjectPool.OfItems(this, pool =>
        {
            this.pool = pool;
            if (bOpened)
                InitUI();
        });
    }

    protected override void OnOpen()
    {
        rays.PlayUIEffect(Rays, RewardShowEffectTran);
        InitUI();
    }

    protected override void OnClose()
    {
        rays.StopLoad();
        pool?.Collect<PropOneEquip>();
    }

    private void InitUI()
    {
        // The cells may come after the window; it is filled then.
        if (pool is null || RewardSimpleProxy.Given is not { list: var drops })
            return;
        pool.Collect<PropOneEquip>();
        mTapCloseCtrl.SceneObject.SetActive(false);
        var columns = Math.Min(drops.Count, Columns);
        var rows = (drops.Count + Columns - 1) / Columns;
        child.AnchoredPosition = new(0, (rows - 1) * Pitch / 2);
        itembg.SizeDelta = itembg.SizeDelta with { Y = rows * Pitch + 50 };
        var showing = mSequencePool.Get();
        foreach (var (index, drop) in drops.Index())
            showing.Call(() => Place(drop, new(index % Columns * Pitch - (columns - 1) * Pitch / 2, -(index / Columns) * Pitch)))
                .Wait(0.03f);
        showing.Call(() =>
        {
            mTapCloseCtrl.SceneObject.SetActive(true);
            mTapCloseCtrl.Show(true);
        });
    }

    private void Place(DropData drop, Vector2 at)
    {
        if (pool?.DeQueue<PropOneEquip>() is not { } cell)
            return;
        var cellTransform = (RectTransform)cell.Transform;
        GameTools.SetParentNormal(cellTransform, itemparent);
        cellTransform.AnchoredPosition = at;
        cell.InitProp(drop);
        Tweens.New().With(cell).Grow(cellTransform, 0.2f, from: 0.3f);
    }
}
