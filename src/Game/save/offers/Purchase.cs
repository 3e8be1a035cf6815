using Game.App;
using Game.Services;
using Game.Ui;
using static Game.Services.GameTexts;

namespace Game.Save;

/// <summary>Acts that cost something. When the player lacks a part of the costs, he is offered to buy it first.</summary>
public static class Purchase
{
    private static LocalSave Save => LocalSave.Instance;

    /// <summary>Whether the player has all that an act costs, or can buy what he lacks.</summary>
    public static bool CanPay(IEnumerable<LocalSave.RewardData> costs)
    {
        var missing = Save.Missing(costs);
        return missing.Count == 0 || Save.Shortage.PlanFor(missing).Count > 0;
    }

    /// <summary>Enables a button whose action costs something. While it is disabled, a press on it says what the player lacks.</summary>
    public static void SetEnable(this ButtonCtrl button, bool isEnabled, IEnumerable<LocalSave.RewardData> costs)
    {
        button.SetEnable(isEnabled);
        button.onDisabledClick = () => ExplainShortage(costs);
    }

    /// <summary>Says what the player lacks, and offers to go to the snail if he sells it. A player who lacks nothing is told nothing.</summary>
    public static void ExplainShortage(IEnumerable<LocalSave.RewardData> costs)
    {
        var missing = Save.Missing(costs);
        if (missing.Count == 0)
            return;
        var names = Amounts.List(missing.Select(static cost => cost.NameAndCount()));
        if (missing.Exists(IsSoldBySnail))
            Notice.Send(NotifyConst.Windows.Question, new PopWindowProxy.Transfer
            {
                content = Text("还缺：%s1，蜗牛有卖", names),
                callback = static () => Notice.Send(NotifyConst.Windows.SnailShop),
            });
        else
            TipsUIManager.Instance.Show(Text("还缺：%s1", names));
    }

    /// <summary>Acts at once, or when the player has bought what he lacks.</summary>
    /// <param name="costs">All that the act costs.</param>
    /// <param name="action">Sends the request that the costs are for.</param>
    /// <param name="onNotSold">
    /// Called when the shop does not sell what is lacking. Without it the player is told what that is.
    /// </param>
    public static void RunWhenCovered(IEnumerable<LocalSave.RewardData> costs, Action action, Action? onNotSold = null)
    {
        List<LocalSave.RewardData> costList = [.. costs];
        var missing = Save.Missing(costList);
        if (missing.Count == 0)
            action();
        else if (Save.Shortage.PlanFor(missing) is { Count: > 0 } plan)
            Save.Shortage.AskToBuy(plan, costList, action, layerNum: -1, panelPosZ: 0);
        else if (onNotSold is not null)
            onNotSold();
        else
            ExplainShortage(costList);
    }

    /// <summary>Whether an item is among the goods that the snail brings at times.</summary>
    private static bool IsSoldBySnail(LocalSave.RewardData item) => item.type != (int)PropType.eCurrency
        && LocalModelManager.Instance.Shop.GetAllBeans().Exists(offer => offer.ShopType == Shop.SnailShop && offer.ItemID == item.id);
}
