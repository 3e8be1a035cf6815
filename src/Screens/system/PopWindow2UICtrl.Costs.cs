using ClientLogic.Logic;
using Screens.Shared;

namespace Screens.Systems;

/// <summary>Shows what something costs, and how much of it the player has.</summary>
public sealed partial class PopWindow2UICtrl
{
    [View] private ScrollRectBase MatScroll = null!;

    private PropCells cells = null!;

    /// <summary>The first cost of which the player has too little; null if he can pay.</summary>
    private LocalSave.RewardData? missing;

    private void InitCosts() => cells = new(MatScroll.Content!.SceneObject);

    private void ShowCosts()
    {
        if (transfer.ForgeIndex >= 0)
            ShowFurnacePrice(transfer.ForgeIndex);
        else
            ShowPrice();
    }

    /// <summary>
    /// Shows what it costs to raise a furnace. A player who has too little can press the button all the same, and is led to where he gets
    /// more.
    /// </summary>
    private void ShowFurnacePrice(int furnace)
    {
        var level = Save.Furnaces.ByPlace.GetValueOrDefault(furnace)?.IsLock ?? 0;
        Show(Save.Furnaces.PriceOf(furnace, level));
        DescText.Text = Text("是否升阶锻造炉", level + 1);
        SureBtn.SetEnable(true);
    }

    private void ShowPrice()
    {
        Show(transfer.NeedMatList);
        DescText.Text = Question;
        if (missing is { type: not (int)PropType.eCurrency } item)
            DescText.Text += "\n" + new LocalSave.EquipOne { EquipID = item.id }.InfoString;
        SureBtn.SetEnable(transfer.Interactable || transfer.IsCanSure && missing is null, transfer.NeedMatList);
        if (missing is null)
            SureBtn.onDisabledClick = () => TipsUIManager.Instance.Show(Question); // which names another condition
    }

    private void Show(List<LocalSave.RewardData> costs)
    {
        missing = costs.Find(static cost => !Save.IsCovered(cost));
        cells.Show(costs, showOwned: true, transfer.PanelPosZ);
    }

    private void RaiseFurnace(int furnace)
    {
        if (missing is null)
            LogicClient.GetSingleton().GetLogicBox().GetLogic<BaseLogic>().Item_BuildSmithOpenSlot(furnace);
        else if (missing is { type: (int)PropType.eCurrency, id: Currency.Diamonds })
            ShopWay.GoToDiamondShop();
        else
        {
            TipsUIManager.Instance.ShowByTID("卷轴不足");
            Save.Packs.Open(Tuning.MaterialPack);
        }
    }
}
