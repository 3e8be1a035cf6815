using Engine.Ui;
using Game.Save;
using Game.Services;

namespace Game.Ui;

/// <summary>What a yes costs, and what it brings.</summary>
public sealed partial class PopWindowUICtrl
{
    private static readonly Color Short = new(1, 0, 0);

    [View] public SceneObject GoldTran = null!;
    [View] public Image GoldIcon = null!;
    [View] public Label Price_Text = null!;
    [View] public ScrollRectBase RewardScroll = null!;
    [View] public SceneObject RewardParent = null!;

    private PropCells rewards = null!;
    private Color TextColor;

    private void PricesInit()
    {
        TextColor = Price_Text.Color;
        rewards = new(RewardParent);
    }

    private void ShowPrice()
    {
        var (price, owned) = mTransfer switch
        {
            { MoneyNum: > 0 } => (mTransfer.MoneyNum, mTransfer.MoneyType > 0 ? LocalSave.Instance.CurrencyData.ElementAtOrDefault(mTransfer.MoneyType) : int.MaxValue),
            { MatItemNum: > 0 } => (mTransfer.MatItemNum, LocalSave.Instance.GetPropByID(mTransfer.MatItemID)?.Count ?? 0),
            _ => (0, 0),
        };
        Text_Sure.SceneObject.SetActive(price == 0);
        GoldTran.SetActive(price > 0);
        (Price_Text.Text, Price_Text.Color) = (price.ToString(), owned < price ? Short : TextColor);
        if (mTransfer is { MoneyNum: > 0, MoneyType: > 0 })
            SpriteManager.GetUICommonCurrency((CurrencyType)LocalSave.Instance.GetCurrencyID(mTransfer.MoneyType), GoldIcon);
        else if (price > 0 && LocalModelManager.Instance.Equip_equip.GetBeanById(mTransfer.MatItemID) is { } item)
            SpriteManager.GetEquip(item.EquipIcon, GoldIcon);
    }

    private void ShowRewards()
    {
        RewardScroll.SceneObject.SetActive(mTransfer.RewardItemList.Count > 0);
        if (mTransfer.RewardPosTop)
            RewardScroll.Transform.SetAsFirstSibling();
        else
            RewardScroll.Transform.SetAsLastSibling();
        rewards.Show(mTransfer.RewardItemList);
    }
}
