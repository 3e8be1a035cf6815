using Engine.Ui;
using Game.Save;
using Game.Services;

namespace Game.Ui;

/// <summary>The price that the player pays for saying yes, and the rewards that he gets.</summary>
public sealed partial class PopWindowUICtrl
{
    private static readonly Color notEnoughColor = new(1, 0, 0);

    [View] public SceneObject GoldTran = null!;
    [View] public Image GoldIcon = null!;
    [View] public Label Price_Text = null!;
    [View] public ScrollRectBase RewardScroll = null!;
    [View] public SceneObject RewardParent = null!;

    private PropCells rewards = null!;
    private Color enoughColor;

    private void InitPrices()
    {
        enoughColor = Price_Text.Color;
        rewards = new(RewardParent);
    }

    private void ShowPrice()
    {
        var price = Math.Max(0, transfer.MoneyNum > 0 ? transfer.MoneyNum : transfer.MatItemNum);
        Text_Sure.SceneObject.SetActive(price == 0);
        GoldTran.SetActive(price > 0);
        Price_Text.Text = price.ToString();
        Price_Text.Color = price > 0 && OwnedAmount() < price ? notEnoughColor : enoughColor;
        if (transfer is { MoneyNum: > 0, MoneyType: > 0 })
            SpriteManager.GetUICommonCurrency((CurrencyType)LocalSave.Instance.GetCurrencyID(transfer.MoneyType), GoldIcon);
        else if (price > 0 && LocalModelManager.Instance.Equip_equip.GetBeanById(transfer.MatItemID) is { } item)
            SpriteManager.GetEquip(item.EquipIcon, GoldIcon);
    }

    /// <summary>How much the player has of the currency or item that the price is in.</summary>
    private long OwnedAmount()
    {
        var save = LocalSave.Instance;
        if (transfer.MoneyNum <= 0)
            return save.GetPropByID(transfer.MatItemID)?.Count ?? 0;
        // A price without a currency can always be paid.
        return transfer.MoneyType > 0 ? save.CurrencyData.ElementAtOrDefault(transfer.MoneyType) : long.MaxValue;
    }

    private void ShowRewards()
    {
        RewardScroll.SceneObject.SetActive(transfer.RewardItemList.Count > 0);
        if (transfer.RewardPosTop)
            RewardScroll.Transform.SetAsFirstSibling();
        else
            RewardScroll.Transform.SetAsLastSibling();
        rewards.Show(transfer.RewardItemList);
    }
}
