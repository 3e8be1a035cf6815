using System.Globalization;
using Game.App;

namespace Screens.Shared;

/// <summary>What something costs, as it is written on its button.</summary>
/// <param name="CurrentText">The store's own words for a price in money, an amount of each currency, or that it is free.</param>
/// <param name="OldText">What it cost before; empty when it is not cheaper now.</param>
/// <param name="IsTooHigh">Whether the player has too little.</param>
public sealed record PriceTag(string CurrentText, string OldText = "", bool IsTooHigh = false)
{
    /// <summary>Discounts are told in tenths of the old price: ten tenths are the whole of it.</summary>
    public const float WholePrice = 10;

    private const int InGameMoney = 1;

    /// <summary>The price in tenths of what it was.</summary>
    public float Discount { get; private init; } = WholePrice;

    public static PriceTag Of(Shop_Shop row) => OfMoney(row.SKU, row.GetShowPrice(), row.OldPrice);

    public static PriceTag Of(PayGift row) => row.PayType == InGameMoney
        ? Of(row.Costs.Costs(), row.OldPrice)
        : OfMoney(row.SKUAndroid, row.Price, row.OldPrice);

    public static PriceTag Of(PreciseGift row) => row.PayType == InGameMoney
        ? Of(row.Cost.Costs(), row.OldPrice)
        : OfMoney(row.SKUAndroid, row.PriceAndroid, row.OldPrice);

    public static PriceTag Of(IReadOnlyList<LocalSave.RewardData> costs, float oldPrice = 0)
    {
        var sum = costs.Sum(static cost => cost.count);
        if (sum == 0)
            return new(Text("免费"));
        var oldPriceText = oldPrice > sum ? Prices.Write([costs[^1] with { count = (int)oldPrice }], marksShort: false) : "";
        var isShort = costs.Any(static cost => !Save.IsCovered(cost));
        return new(Prices.Write(costs), oldPriceText, isShort) { Discount = DiscountOf(sum, oldPrice) };
    }

    /// <summary>An amount of what the stall takes in place of money.</summary>
    public static string LeavesText(float amount) => Text("元", amount.ToString(CultureInfo.InvariantCulture));

    private static PriceTag OfMoney(string? product, float price, float oldPrice)
    {
        var local = GameConfig.GetSkuInfo(GameConfig.GetSKUPrefix(product ?? ""), "qlocalePrice", "");
        if (local.Length > 0)
            return new(local) { Discount = DiscountOf(price, oldPrice) };
        var oldPriceText = oldPrice > price && price > 0 ? LeavesText(oldPrice) : "";
        return new(LeavesText(price), oldPriceText) { Discount = DiscountOf(price, oldPrice) };
    }

    private static float DiscountOf(float price, float oldPrice) => oldPrice > price ? price * WholePrice / oldPrice : WholePrice;
}
