using System.Numerics;
using Game.Battle;

namespace Screens.Rewards;

/// <summary>Shows what the player has got, in rows of four.</summary>
[Window(WindowID.WindowID_RewardSimple, "RewardSimpleUIPanel", IsPop = false)]
public sealed partial class RewardSimpleUICtrl : MediatorCtrlBase
{
    private const float CellSize = 140, BackgroundMargin = 50, CellDelaySeconds = 0.03f;
    private const int Columns = 4;
    private const int RaysEffect = 10008286;

    [View] private RectTransform child = null!, itemparent = null!, itembg = null!, RewardShowEffectTran = null!;
    [View] private Label Text_Title = null!;
    [View] private TapToCloseCtrl mTapCloseCtrl = null!;

    private readonly EffectLoader rays = new();
    private LocalViewObjectPool? pool;

    public override void OnLanguageChange() => Text_Title.Text = Text("rewardsimple_title");

    protected override void OnInit()
    {
        ClosePanelAction = mTapCloseCtrl.OnClose = static () => WindowUI.CloseWindow(WindowID.WindowID_RewardSimple);
        LocalViewObjectPool.CreateForItems(this, pool =>
        {
            this.pool = pool;
            if (bOpened)
                InitUI();
        });
    }

    protected override void OnOpen()
    {
        TipsUIManager.Instance.Clear(); // messages about the same gains would lie over the heading
        Singletons.Get<CurrencyFlights>().LandListed();
        rays.PlayUIEffect(RaysEffect, RewardShowEffectTran);
        InitUI();
    }

    protected override void OnClose()
    {
        rays.StopLoad();
        pool?.Collect<PropOneEquip>();
    }

    private void InitUI()
    {
        // The cells may be loaded after the window has opened; it is filled then.
        if (pool is null || RewardSimpleProxy.Arguments is not { list: var drops })
            return;
        pool.Collect<PropOneEquip>();
        mTapCloseCtrl.SceneObject.SetActive(false);
        var columns = Math.Min(drops.Count, Columns);
        var rows = (drops.Count + Columns - 1) / Columns;
        child.AnchoredPosition = new(0, (rows - 1) * CellSize / 2);
        itembg.SizeDelta = itembg.SizeDelta with { Y = rows * CellSize + BackgroundMargin };
        var showing = mSequencePool.Get();
        foreach (var (index, drop) in drops.Index())
        {
            var x = index % Columns * CellSize - (columns - 1) * CellSize / 2;
            var y = -(index / Columns) * CellSize;
            showing.Call(() => PlaceDrop(drop, new(x, y))).Wait(CellDelaySeconds);
        }

        showing.Call(() =>
        {
            mTapCloseCtrl.SceneObject.SetActive(true);
            mTapCloseCtrl.Show(true);
        });
    }

    private void PlaceDrop(DropData drop, Vector2 position)
    {
        if (pool?.DeQueue<PropOneEquip>() is not { } cell)
            return;
        var cellTransform = (RectTransform)cell.Transform;
        GameTools.SetParentNormal(cellTransform, itemparent);
        cellTransform.AnchoredPosition = position;
        cell.InitProp(drop);
        Tweens.New().EndWith(cell).Grow(cellTransform, seconds: 0.2f, fromScale: 0.3f);
    }
}
