using Game.App;
using Game.Save;

namespace Qel.Util;

/// <summary>Rules of the game that are a formula.</summary>
public static class Formula
{
    /// <summary>The share of a hit that defence takes away, against what is usual in the room.</summary>
    public static float GetDefence(long defence) => defence / (float)(defence + MapGoodData.Current.GetStandardDefence + 100);

    /// <summary>What so much gold costs in the player's shop.</summary>
    public static long GetNeedDiamond(long gold)
    {
        var shop = LocalSave.Instance.mShop;
        return GetNeedDiamond(gold, [shop.get_buy_golds(0), shop.get_buy_golds(1), shop.get_buy_golds(2)]);
    }

    /// <summary>
    /// What so much gold costs in diamonds. The shop sells three amounts; between them the price rises evenly, and it is rounded up.
    /// </summary>
    public static long GetNeedDiamond(long gold, IReadOnlyList<long> buy_golds)
    {
        // A shop without gold has no price for it.
        if (buy_golds[^1] < 1)
            return long.MaxValue;
        var shop = LocalModelManager.Instance.Shop_Shop;
        var tier = gold <= buy_golds[0] ? 0 : gold <= buy_golds[1] ? 1 : 2;
        var (fromGold, fromPrice) = tier == 0 ? (0, 0) : (buy_golds[tier - 1], shop.get_buy_gold_diamond(tier - 1));
        var part = (float)(gold - fromGold) / (buy_golds[tier] - fromGold);
        return fromPrice + (long)MathF.Ceiling(part * (shop.get_buy_gold_diamond(tier) - fromPrice));
    }
}
