using Game.App;
using Game.Ui;
using static Game.Services.GameTexts;

namespace Game.Save;

/// <summary>The question whether to buy what is short, and what follows a yes.</summary>
public sealed partial class LocalSave
{
    /// <summary>A shop window wants to know when its purchase is through.</summary>
    public Action? QualityShopBuy;

    /// <summary>Set while a shop shows by itself what was bought.</summary>
    public Action<long, int>? QualityShopBuy2;

    /// <summary>Offers a plan, and acts as soon as all that it needs is there.</summary>
    public void OpenBuyGoldTipsWindow(Dictionary<int, int> ShopIDDict, List<RewardData> NeedItemList, Action CallBack, int LayerNum, int PanelPosZ)
    {
        var (costs, goods) = (GetShopCostDict(ShopIDDict), GetShopRewardDict(ShopIDDict));
        var price = string.Join(GetCommaStr(), costs.Select(cost => IsShort(cost) ? $"<color=#FF0000>{Amount(cost.Value, cost.Key)}</color>" : Amount(cost.Value, cost.Key)));
        var isMoneyOnly = goods.TrueForAll(static thing => thing.type == (int)PropType.eCurrency);
        Notice.Send(NotifyConst.Windows.Question, new PopWindowProxy.Transfer
        {
            content = isMoneyOnly
                ? Text("货币不足，是否花费%s1，购买%s2？", price, string.Join(GetCommaStr(), goods.Select(static thing => Amount(thing.count, thing.id))))
                : Text("道具不足，是否花费%s1，购买道具？", price),
            RewardItemList = isMoneyOnly ? [] : goods,
            LayerNum = LayerNum, PanelPosZ = PanelPosZ, callback = Buy,
        });

        // What the act itself costs must not be spent on the way to it.
        bool IsShort(KeyValuePair<int, int> cost) =>
            CurrencyData[cost.Key] < cost.Value + NeedItemList.Where(need => need.type == (int)PropType.eCurrency && need.id == cost.Key).Sum(static need => need.count);

        void Buy()
        {
            if (!HasRoomFor(goods))
                Tell("背包已满", null);
            else if (costs.Any(IsShort))
                Tell("当前珍珠不足，是否前往充值？", GoToShop);
            else
            {
                foreach (var (shop, times) in ShopIDDict)
                    base_lg.FestivalShop_Buy(shop, times);
                QualityShopBuy = () =>
                {
                    if (Missing(NeedItemList).Count > 0)
                        return;
                    QualityShopBuy = null;
                    CallBack();
                };
            }
        }

        void Tell(string text, Action? yes) => Notice.Send(NotifyConst.Windows.Hint, new PopWindow2Proxy.Transfer
        {
            title = Text("UICommon_Tip"), DescStr = Text(text), isShowCanel = yes is not null, LayerNum = LayerNum, PanelPosZ = PanelPosZ, OnClickCall = yes,
        });
    }

    private static void GoToShop() => Notice.Send(NotifyConst.MainUI.MainUI_GotoShop, "ShopOneDiamond");

    private static string Amount(int count, int currency) => Text("货币图标大小", count, currency, 30);
}
