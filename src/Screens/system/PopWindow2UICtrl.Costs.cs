using Engine.Ui;
using Game.Battle;
using Game.Ui;

namespace Screens.Systems;

/// <summary>What something costs, beside what the player has.</summary>
public sealed partial class PopWindow2UICtrl
{
    private const int Currency = 1;

    [View] private ScrollRectBase MatScroll = null!;

    private LocalViewObjectPool? mPool;

    private void InitCosts() => UIResourceCreator.Instance.GetPropOneEquip(Transform, cell =>
    {
        if (cell is null)
            return;
        cell.SceneObject.SetActive(false);
        mPool = LocalViewObjectPool.Create(SceneObject);
        mPool.CreateCache<PropOneEquip>(cell.SceneObject);
        if (bOpened)
            InitNeedMatItem();
    });

    private void InitNeedMatItem()
    {
        mPool?.Collect<PropOneEquip>();
        var isEnough = true;
        foreach (var cost in mTransfer.NeedMatList)
        {
            isEnough &= cost.type == Currency ? Owns(cost.id, cost.count) : (Local.GetPropByID(cost.id)?.Count ?? 0) >= cost.count;
            if (mPool?.DeQueue<PropOneEquip>() is not { } cell)
                continue;
            GameTools.SetParentNormal(cell.Transform, MatScroll.Content);
            if (cost.type == Currency)
                cell.InitCurrency(Local.GetCurrencyID(cost.id), cost.count, cost.id, true, mTransfer.PanelPosZ);
            else
                cell.InitEquip(cost.id, cost.count, true, mTransfer.PanelPosZ);
        }

        SureBtn.SetEnable(mTransfer.Interactable || mTransfer.IsCanSure && isEnough);
    }
}
