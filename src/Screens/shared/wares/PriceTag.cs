using System.Globalization;
using Game.App;

namespace Screens.Shared;

/// <summary>The price of something, as it is written on the button.</summary>
/// <param name="CurrentText">The store's own text for a price in money, the amount of each currency, or that it is free.</param>
/// <param name="OldText">The price before a discount; empty if there is no discount.</param>
/// <param name="IsTooHigh">Whether the player has too little.</param>
public sealed record PriceTag(string CurrentText, string OldText = "", bool IsTooHigh = false)
{
    /// <summary>The value of <see cref="Discount"/> for a price that is not reduced.</summary>
    public const float WholePrice = 10;

    private const int InGameMoney = 1;

    /// <summary>The present price in tenths of the old one.</summary>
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

    /// <summary>Writes an amount of leaves, which the stall takes in place of money.</summary>
    public static string LeavesText(float amount) => Text("元", amount.ToString(CultureInfo.InvariantCulture));

    private static PriceTag OfMoney(string? product, float price, float oldPrice)
    {
        var localPriceText = GameConfig.GetSkuInfo(GameConfig.GetSKUPrefix(product ?? ""), "qlocalePrice", defaultText: "");
        if (localPriceText.Length > 0)
            return new(localPriceText) { Discount = DiscountOf(price, oldPrice) };
        if (price <= 0)
            return new(Text("免费"));
        var oldPriceText = oldPrice > price ? LeavesText(oldPrice) : "";
        var priceText = Prices.ColorLeaves(LeavesText(price), price);
        return new(priceText, oldPriceText) { Discount = DiscountOf(price, oldPrice) };
    }

    private static float DiscountOf(float price, float oldPrice) => oldPrice > price ? price * WholePrice / oldPrice : WholePrice;
}
