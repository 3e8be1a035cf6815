using Game.App;
using Game.Services;
using Game.Ui;
using static Game.Services.GameTexts;

namespace Game.Save;

/// <summary>
/// Buys what the player lacks in the festival shop. A plan says which offers of the shop are bought, and how often each of them.
/// </summary>
public sealed class Shortage(LocalSave save)
{
    private IEnumerable<FestivalShop> MaterialOffers => LocalModelManager.Instance.FestivalShop.GetAllBeans()
        .Where(offer => offer.ShopType == FestivalShop.MaterialShop && offer.IsOpenIn(save.RunData.GetMaxWeeks(Station.Story)));

    /// <summary>Asks the player whether to buy what a plan names. When all needed items have arrived, the callback runs.</summary>
    /// <param name="layerNum">The order in which the question is drawn; -1 for the usual one.</param>
    /// <param name="panelPosZ">The depth of the question.</param>
    public void AskToBuy(Dictionary<int, int> plan,
        List<LocalSave.RewardData> neededItems, Action callBack, int layerNum, int panelPosZ)
    {
        var costs = CostOf(plan);
        var items = GoodsOf(plan);
        var price = Amounts.List(costs.Select(PriceText));
        var isMoneyOnly = items.TrueForAll(static item => item.type == (int)PropType.eCurrency);
        Notice.Send(NotifyConst.Windows.Question, new PopWindowProxy.Transfer
        {
            content = isMoneyOnly
                ? Text("货币不足，是否花费%s1，购买%s2？", price,
                    Amounts.List(items.Select(static item => AmountText(item.count, item.id))))
                : Text("道具不足，是否花费%s1，购买道具？", price),
            RewardItemList = isMoneyOnly ? [] : items,
            LayerNum = layerNum,
            PanelPosZ = panelPosZ,
            sureName = "购买",
            callback = Buy,
        });

        string PriceText(KeyValuePair<int, int> cost)
        {
            var amount = AmountText(cost.Value, cost.Key);
            return MissingOf(cost) > 0 ? $"<color=#FF0000>{amount}</color>" : amount;
        }

        // The currency that the act itself costs must not be spent on the plan.
        int MissingOf(KeyValuePair<int, int> cost)
        {
            var sameCurrency = neededItems.Where(need => need.type == (int)PropType.eCurrency && need.id == cost.Key);
            return cost.Value + sameCurrency.Sum(static need => need.count) - save.CurrencyData[cost.Key];
        }

        void Buy()
        {
            if (!save.HasRoomFor(items))
            {
                Tell(Text("背包已满"), yes: null);
                return;
            }

            var missing = costs.Where(cost => MissingOf(cost) > 0).Select(cost => AmountText(MissingOf(cost), cost.Key)).ToList();
            if (missing.Count > 0)
            {
                Tell($"{Text("还缺：%s1", Amounts.List(missing))}\n{Text("当前珍珠不足，是否前往充值？")}", GoToShop);
                return;
            }

            foreach (var (shop, times) in plan)
                save.base_lg.FestivalShop_Buy(shop, times);
            save.QualityShopBuy = Act;
            save.base_lg.AfterAnswer(() =>
            {
                if (save.QualityShopBuy == Act)
                    save.QualityShopBuy = null;
            });
        }

        void Act()
        {
            if (save.Missing(neededItems).Count > 0)
                return;
            save.QualityShopBuy = null;
            callBack();
        }

        void Tell(string text, Action? yes) => Notice.Send(NotifyConst.Windows.Hint, new PopWindow2Proxy.Transfer
        {
            title = Text("UICommon_Tip"),
            DescStr = text,
            isShowCanel = yes is not null,
            LayerNum = layerNum,
            PanelPosZ = panelPosZ,
            OnClickCall = yes,
        });
    }

    /// <summary>A plan that covers what the player lacks; empty when the shop does not sell all of it.</summary>
    public Dictionary<int, int> PlanFor(IEnumerable<LocalSave.RewardData> missingItems)
    {
        var plan = new Dictionary<int, int>();
        foreach (var need in missingItems)
        {
            var packs = PacksWith(need);
            if (packs.Count == 0)
                return [];
            foreach (var (pack, times) in packs.Zip(PacksFor(need.count, packs)))
                if (times > 0)
                    plan[pack.Shop] = plan.GetValueOrDefault(pack.Shop) + times;
        }

        return plan;
    }

    /// <summary>The price of a plan by currency.</summary>
    public Dictionary<int, int> CostOf(Dictionary<int, int> plan) =>
        Sum(plan, static offer => offer.ConsumeSet.Costs()).Where(static cost => cost.type == (int)PropType.eCurrency)
            .ToDictionary(static cost => cost.id, static cost => cost.count);

    /// <summary>The items that a plan brings.</summary>
    public List<LocalSave.RewardData> GoodsOf(Dictionary<int, int> plan) =>
        [.. Sum(plan, static offer => offer.RewardList.Rewards())];

    /// <summary>Whether the shop sells an item, be it sold out for today or not.</summary>
    public bool Sells(int type, int id) => MaterialOffers.Any(offer => Holds(offer, type, id));

    private static void GoToShop() => Notice.Send(NotifyConst.MainUI.MainUI_GotoShop, "ShopOneDiamond");

    /// <summary>An amount with the picture of its currency.</summary>
    private static string AmountText(int count, int currency)
    {
        const int iconSize = 30;
        return Text("货币图标大小", count, currency, iconSize);
    }

    /// <param name="type">0 for an item, 1 for a currency; any other number for either.</param>
    private static bool Holds(FestivalShop offer, int type, int id)
    {
        var isAnyType = type is not (0 or 1);
        return offer.RewardList.Rewards() is [var reward, ..] && reward.id == id && (isAnyType || reward.type == type);
    }

    /// <summary>The packs that can be bought of an item, one of each size, the largest first.</summary>
    private List<(int Shop, int Amount, int Price)> PacksWith(LocalSave.RewardData need) =>
    [
        .. from offer in MaterialOffers
        where !offer.IsSoldOut(save.GetFestivalShopBought(offer.ID)) && Holds(offer, need.type, need.id)
        let price = offer.ConsumeSet.Costs().FirstOrDefault()
        where price is { type: (int)PropType.eCurrency }
        let pack = (Shop: offer.ID, Amount: offer.RewardList.Rewards()[0].count, Price: price.count)
        group pack by pack.Amount into sameAmount
        orderby sameAmount.Key descending
        select sameAmount.First(),
    ];

    /// <summary>
    /// How often each pack is bought to get an amount. Large packs come first, and a larger one also replaces smaller ones that would
    /// cost as much.
    /// </summary>
    private static int[] PacksFor(int count, List<(int Shop, int Amount, int Price)> packs)
    {
        var times = new int[packs.Count];
        for (var i = 0; i < times.Length && count > 0; i++)
        {
            var amount = packs[i].Amount;
            var isSmallest = i == times.Length - 1;
            // The smallest pack also has to cover a rest that is less than a pack.
            times[i] = isSmallest ? (count + amount - 1) / amount : count / amount;
            count -= times[i] * amount;
        }

        for (var i = times.Length - 1; i > 0 && packs[i].Price * times[i] >= packs[i - 1].Price; i--)
        {
            times[i] = 0;
            times[i - 1]++;
        }

        return times;
    }

    /// <param name="part">The costs or the rewards of an offer.</param>
    private static IEnumerable<LocalSave.RewardData> Sum(
        Dictionary<int, int> plan, Func<FestivalShop, List<LocalSave.RewardData>> part) => LocalSave.Sum(
        from bought in plan
        let offer = LocalModelManager.Instance.FestivalShop.GetBeanById(bought.Key)
        where offer is not null
        from item in part(offer).Take(1)
        select item.Times(bought.Value));
}
