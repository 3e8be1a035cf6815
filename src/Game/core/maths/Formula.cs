using Game.App;

namespace Qel.Util;

/// <summary>Rules of the game that are a formula.</summary>
public static class Formula
{
    /// <summary>The share of a hit that defence takes away, against what is usual in the room.</summary>
    public static float GetDefence(long defence) => defence / (float)(defence + MapGoodData.Current.GetStandardDefence + 100);

    /// <summary>
    /// What so much gold costs in diamonds. The shop sells three amounts; between them the price rises evenly, and it is rounded up.
    /// </summary>
    public static long GetNeedDiamond(long gold, IReadOnlyList<long> buy_golds)
    {
        // LATER: the amounts come from LocalSave.ShopLocal.buy_golds
        var shop = LocalModelManager.Instance.Shop_Shop;
        var tier = gold <= buy_golds[0] ? 0 : gold <= buy_golds[1] ? 1 : 2;
        var (fromGold, fromPrice) = tier == 0 ? (0, 0) : (buy_golds[tier - 1], shop.get_buy_gold_diamond(tier - 1));
        var part = (float)(gold - fromGold) / (buy_golds[tier] - fromGold);
        return fromPrice + (long)MathF.Ceiling(part * (shop.get_buy_gold_diamond(tier) - fromPrice));
    }
}
