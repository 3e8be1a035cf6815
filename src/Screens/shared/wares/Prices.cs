namespace Screens.Shared;

/// <summary>Prices as text, each currency with its picture; red where the player has too little.</summary>
public static class Prices
{
    /// <param name="marksShort">Whether a price is red that the player cannot pay.</param>
    public static string Write(IEnumerable<LocalSave.RewardData> prices, bool marksShort = true) => string.Concat(prices.Select(price =>
    {
        var text = Text("需求货币数量", Save.GetFestivalCurrencyType(price.id), price.count);
        return ColorPrice(text, isCovered: !marksShort || Save.IsCovered(price));
    }));

    /// <summary>Writes how many the player has, and how many are needed.</summary>
    public static string WriteOwned(LocalSave.RewardData price) =>
        ColorPrice($"{Save.OwnedCount(price)}/{price.count}", Save.IsCovered(price));

    /// <summary>A price that is written already; red where the player has too little.</summary>
    public static string ColorPrice(string price, bool isCovered) => isCovered ? price : $"<color=#FF0000>{price}</color>";
}
